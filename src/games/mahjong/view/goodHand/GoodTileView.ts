/*
 * Runs a short show for a good hand, driven by two timers and by the events of the ground
 * animation. Enabling the window prepares the titles unseen and starts both timers: the first
 * plays the animations, the second asks the hand to light its tiles. Events of the ground
 * animation fade the titles in and out, and its end closes the window. `titles` carries the
 * prepared nodes from `setTitles` to `fadeTitles`, so it must be filled before the animation
 * starts.
 */
import type { EventData } from '@esotericsoftware/spine-core';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Initial } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { tween } from '../../../../engine/tween';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { SPINE_EVENTS, Spine } from '../../../../ui/skeletons/Spine';
import { MahjongHintDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import type { LitTile } from '../../state/TableRecord';
import { goodHandTitles, type Title } from './goodHandTitles';

/** What `isInitialGoodTile` says of a hand. */
export interface GoodHand {
  /**
   * Bits of `Initial`, several of which may be set at once.
   */
  state: number;
  tIndex: readonly LitTile[];
}

const WAIT_MS = 400;
/**
 * Counted from the opening like `WAIT_MS`, so the tiles light up 1000 ms after the animations
 * start.
 */
const LIGHT_MS = 1400;
const FADE_SECONDS = 2 / 30;

/** Praises a good hand as it's dealt. */
@component('GoodTileView')
export class GoodTileView extends BaseWindow<GoodHand> {
  private titles: { node: Node; picture: string | null }[] = [];

  override get usePool(): boolean {
    return false;
  }

  private spine(path: string): Spine {
    return this.node.child(path, Spine);
  }

  override onEnable(): void {
    super.onEnable();
    // Without data the state is 0 and the list empty: no title is shown and no tile lit, but the
    // animations still play.
    const { state = 0, tIndex = [] } = this._data ?? {};
    this.titles = this.setTitles(goodHandTitles(state));
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.EFFECT_INITIAL_GOOD_TILE);
    timer.once(WAIT_MS, this, () => this.play());
    timer.once(LIGHT_MS, this, () => this.light(state, tIndex));
  }

  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
  }

  private setTitles(titles: readonly Title[]): typeof this.titles {
    const title = this.node.child('title');
    // Includes `titlespine`, which the prefab leaves active. Each title stays off until the
    // animation calls for it.
    for (const node of title.children) node.active = false;
    return titles.map(({ picture, x, y, scale }, i) => {
      // Names count from 1 and follow the position among the titles, not the kind of praise. The
      // prefab has `title1` to `title4`, enough for the four that `goodHandTitles` returns at
      // most.
      const node = title.child(picture ? `title${i + 1}` : 'titlespine');
      assign(node, { x, y, scale });
      if (picture) node.requireComponent(Sprite).setSFAsyncEx(picture);
      return { node, picture };
    });
  }

  private play(): void {
    const ground = this.spine('bgSpine');
    // Listens before the animation starts, so that no early event is missed. Every event with
    // another name fades the titles out.
    ground.on(SPINE_EVENTS.EVENT, ({ name }: EventData) => this.fadeTitles(name === 'wenzi_chuxian'));
    playOnce(ground, { file: 'good_hand_ground.json', animation: 'mj_gongzai_2' }, () => this.end());
    this.spine('lightSpine').playAnimation('good_hand_light.json', 'mj_gongzai_1', false);
  }

  private fadeTitles(isComing: boolean): void {
    for (const { node, picture } of this.titles) {
      // Starts from 0, or the title would appear at once instead of fading in. On the way out the
      // node stays active at opacity 0.
      if (isComing) assign(node, { active: true, opacity: 0 });
      if (isComing && !picture)
        this.spine('title/titlespine').playAnimation('good_hand_title.json', 'dui-hengfu-DZYS', false);
      tween(node)
        .to(FADE_SECONDS, { opacity: isComing ? 255 : 0 })
        .start();
    }
  }

  /** The list is the listeners' one argument. */
  private light(state: number, tiles: readonly LitTile[]): void {
    // This message goes out even with an empty list; the other one needs at least one tile.
    if (state & Initial.INITIAL_DZYS)
      msgCenter.notify(MahjongEventDef.GAME_HIGHLIGHT_GOOD_TILE_DZYS, [tiles]);
    else if (tiles.length > 0) msgCenter.notify(MahjongEventDef.GAME_HIGHLIGHT_GOOD_TILE, [tiles]);
  }

  /** Who deals hears only now that he is to begin. */
  private end(): void {
    const data = mahjongData();
    // Without a current table this is falsy, and the window just hides.
    const isFirst = data && data.getActiveSeat() === data.selfSeat && data.getDealerSeat() === data.selfSeat;
    if (isFirst && data.getAllOutTileNum() === 0)
      msgCenter.notify(MahjongEventDef.GAME_HINT_MSG, { hintType: MahjongHintDef.HINT_TYPE_BANKER });
    this.hide();
  }
}
