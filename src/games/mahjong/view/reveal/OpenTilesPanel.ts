/*
 * Runs a reveal whose steps come from events in its skeleton animation, not from timers. Enabling
 * the panel adds the optional custom node and hint, listens for events and plays the film once.
 * The event 'instead' opens the tiles, 'cover' hands over their row and usually hides it, and the
 * film's end hides the panel and calls back. The request is read from `_data`, which must be set
 * before the panel is enabled.
 */
import type { EventData } from '@esotericsoftware/spine-core';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { SPINE_EVENTS, Spine } from '../../../../ui/skeletons/Spine';
import { OpenTilesView, type RevealedTiles } from './OpenTilesView';

/** The title over the tiles. @others */
export const MLC_SKIN_TITLE = {
  DEFAULT: 'default',
  KAI_HUN: 'kaihun',
  ZHUO_JI_PAI: 'zhuojipai',
  S_X_JING: 'shangxiajing',
  BEN_JIN: 'fanbenjin',
  ZHA_NIAO: 'zhaniao',
  TILLE_SKIN_CAISHENG: 'fancaishen',
  TILLE_SKIN_FEICANGYING: 'feicangying',
  TILLE_SKIN_SHANGXIAJING: 'shangxiajing',
  TILLE_SKIN_SHANGJING: 'shangjing',
} as const;

export interface RevealRequest extends RevealedTiles {
  /** One of `MLC_SKIN_TITLE`. */
  skinName?: string;
  /** A picture below the tiles. */
  hintImg?: string;
  /**
   * Called at the film's end, after the panel has been told to hide.
   */
  callback?: () => void;
  /** The tiles go now; their row may be moved elsewhere instead, with `showCover`. */
  coverCallback?: (row: Node) => void;
  /**
   * Keeps the tiles and the hint in sight after 'cover'; otherwise both vanish at that event.
   */
  showCover?: boolean;
  /** Something of the rule set's own on the panel. */
  customChildProvider?: {
    /**
     * The panel adds the returned node to itself. Null or undefined adds nothing.
     */
    create?(panel: OpenTilesPanel): Node | null | undefined;
    /**
     * Takes over the node's removal; the panel then doesn't destroy it itself.
     */
    destroy?(node: Node, panel: OpenTilesPanel): void;
  };
}

/**
 * Turns over the tiles that rule: wild tiles, birds, the treasure.
 */
@component('OpenTilesPanel')
@useBind
export class OpenTilesPanel extends BaseView<RevealRequest> {
  @bindPath(Spine) private ani!: Spine;
  @bindPath() private contxt!: Node;
  @bindPath(OpenTilesView, 'OpenTiles') private tiles!: OpenTilesView;
  private custom: Node | null = null;

  override get usePool(): boolean {
    // `onEnable` adds an event listener that nothing here takes off, so a panel used again could
    // answer an event twice.
    return false;
  }

  override onEnable(): void {
    super.onEnable();
    const request = this._data!;
    this.addCustomChild(request);
    this.contxt.active = Boolean(request.hintImg);
    if (request.hintImg) this.contxt.requireComponent(Sprite).setSFAsyncEx(request.hintImg);
    this.tiles.node.active = false;
    // Set before the film starts, so that an early event isn't missed.
    this.ani.on(SPINE_EVENTS.EVENT, ({ name }: EventData) => this.onStep(name, request));
    const film = { file: 'eff_opentile.json', animation: 'eff_opentile', skin: request.skinName };
    playOnce(this.ani, film, () => {
      this.hide();
      request.callback?.();
    });
  }

  private onStep(name: string, request: RevealRequest): void {
    if (name === 'instead') {
      this.tiles.node.active = true;
      this.tiles.open(request);
    } else if (name === 'cover') {
      // The first child is the row 'con'. The callback gets it before anything is hidden, while it
      // can still be moved elsewhere.
      request.coverCallback?.(this.tiles.node.children[0]!);
      if (!request.showCover) this.contxt.active = this.tiles.node.active = false;
    }
  }

  private addCustomChild({ customChildProvider }: RevealRequest): void {
    this.custom = customChildProvider?.create?.(this) ?? null;
    if (this.custom) this.node.addChild(this.custom);
  }

  override onDestroy(): void {
    const { custom } = this;
    // The node may be gone already, for instance if the provider's owner destroyed it.
    if (!custom?.isValid) return;
    const destroy = this._data?.customChildProvider?.destroy;
    if (destroy) destroy(custom, this);
    else custom.destroy();
  }
}
