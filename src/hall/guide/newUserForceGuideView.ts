/*
 * Shows a single game button chosen by the link that started the program, with a finger tapping at
 * it. onLoad reads the link's main_game_type and settles the offer; the click handler later opens
 * that same offer's game and hides the view. The finger's movement runs only while the view is
 * enabled.
 */
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameType } from '../../core/defs/GameDef';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { stopTweens } from '../../engine/tween';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { UIUtil } from '../UIUtil';
import { pointAt } from './pointAt';

interface Offer {
  large: GameType;
  largeImage: string;
}

/**
 * Used for its own link and for hzxl, and also whenever the link names no known game.
 */
const guandan: Offer = { large: GameType.GUANDAN, largeImage: 'icon_guandan.png' };
const ddz: Offer = { large: GameType.DDZ, largeImage: 'icon_jdddz.png' };
const runfast: Offer = { large: GameType.RUNFAST, largeImage: 'icon_runfast.png' };
const ddzbxp: Offer = { large: GameType.DDZBXP, largeImage: 'icon_bxp_middle.png' };

/** By the game that the player's link speaks of. Links for mahjong lead to a card game, too. */
const offers: Readonly<Record<string, Offer>> = {
  ddz,
  xlmj: ddz,
  guandan,
  hzxl: guandan,
  runfast,
  tdh: runfast,
  stare: { large: GameType.STARE, largeImage: 'icon_stare_middle.png' },
  ddzbxp,
  dz: ddzbxp,
};

/** One large button for the game that brought the player here, and nothing else to touch. */
@component('newUserForceGuideView')
@useBind
export class newUserForceGuideView extends BaseView {
  @bindPath('GameNode/BtnLarge') btnLarge!: Node;
  @bindPath('GameNode/finger') finger!: Node;
  gameNodeData = guandan;

  override onLoad(): void {
    super.onLoad();
    // Each step may be missing, and the empty text then matches no offer.
    const game = sdkMgr.channel?.getLanchOption()?.query?.main_game_type ?? '';
    // The name comes from outside, so only the table's own keys count. A plain lookup of
    // "constructor" would find an inherited member instead of an offer.
    this.gameNodeData = Object.hasOwn(offers, game) ? offers[game]! : guandan;
    this.btnLarge.getComponent(Sprite)?.setSFAsyncEx(this.gameNodeData.largeImage);
  }

  override onEnable(): void {
    super.onEnable();
    // The resting point repeats the finger's place in the prefab. From there it moves to 42, -42
    // and back.
    pointAt(this.finger, { x: 72, y: -72 });
  }

  override onDisable(): void {
    super.onDisable();
    // The movement repeats forever and would not end by itself.
    stopTweens(this.finger);
  }

  override addEvent(): void {
    super.addEvent();
    this.btnLarge.on('click', this.onBtnLargeClick, this);
  }

  override removeEvent(): void {
    // Must name the same handler and target as addEvent, or the listener stays.
    this.btnLarge.off('click', this.onBtnLargeClick, this);
    super.removeEvent();
  }

  private onBtnLargeClick(): void {
    UIUtil.showProductView(this.gameNodeData.large);
    this.hide();
  }
}
