/*
 * Plays the opening of a mahjong hand and tells the table when it's over. `onEnable` fits the
 * banner to the screen, and `refreshView` prepares the heads and starts the skeleton. Its START
 * event leads to `showPlayerHeadInfo`, which finds the seats, and after a delay to `fly`. Three
 * ways lead to `animEnd`: the heads' arrival, too few seats, or the `PATIENCE` timer; `isOver`
 * lets only the first of them through.
 */
import { timer } from '../../../core/Timer';
import { assign } from '../../../engine/assign';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import type { Point } from '../../../engine/transform';
import { stopTweens, tween } from '../../../engine/tween';
import { DESIGN_HEIGHT, DESIGN_WIDTH, view } from '../../../engine/view';
import type { GameData } from '../../../net/records/GameData';
import type { GamePlayer } from '../../../net/records/GamePlayer';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { MahjongSoundDef } from '../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../sound/MahjongSoundProxy';
import { BaseScene } from '../../../ui/BaseScene';
import { BaseView } from '../../../ui/BaseView';
import { bindPath, useBind } from '../../../ui/bindPath';
import { sceneManager } from '../../../ui/SceneManager';
import { SPINE_EVENTS, Spine } from '../../../ui/skeletons/Spine';
import { showPlayerHead } from '../../seats/playerHead';

/** The sides of a mahjong table: left, opposite, right, and the player's own. */
const sides = [
  { rest: { x: -250, y: 0 }, from: { x: -90, y: 0 } },
  { rest: { x: 0, y: 200 }, from: { x: 0, y: 90 } },
  { rest: { x: 250, y: 0 }, from: { x: 90, y: 0 } },
  { rest: { x: 0, y: -180 }, from: { x: 0, y: -90 } },
];

/** Milliseconds from the banner to the heads, and until a hand begins without either. */
const HEADS_DELAY = 200;
/**
 * Has to outlast the regular course, or the heads vanish in flight: 200 ms of delay and 0.15 + 0.8
 * + 0.5 s of tween make 1650 ms from the START event.
 */
const PATIENCE = 3000;

/**
 * Both methods are optional: a table without them still gets its opening, only with no dealer
 * marked and no players filled in.
 */
type MahjongTable = GameData & {
  getDealerSide?(): number;
  getPlayerInfoBySide?(side: number): GamePlayer | undefined;
};
/** What the scene of a mahjong table can say: the players' heads by side. */
type SeatedScene = BaseScene & { getCharcterNodes?(): Node[] };

/**
 * Starts a hand of mahjong: a banner, then the four players meet in the middle and fly to their seats. `callback` runs
 * once in any case, as the table's messages wait for it; whoever has opened the view closes it then.
 */
@component('MatchBeginAnim')
@useBind
export class MatchBeginAnim extends BaseView<{ callback: () => void }> {
  @bindPath(Spine) private anim!: Spine;
  private isOver = false;

  override onEnable(): void {
    super.onEnable();
    this.isOver = false;
    // Enlarges the banner only on wide screens. With a design of 1280 by 720, a view of 1600 by
    // 720 gives 1.25, as 900 exceeds 720; a view of 1280 by 960 stays at 1.
    const stretch = view.width / DESIGN_WIDTH;
    this.anim.node.scale = DESIGN_HEIGHT * stretch > view.height ? stretch : 1;
    this.refreshView();
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_TOUXIANG_ZHUANGJI_PUTONG);
  }

  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
    this.anim.offAll();
    // Clearing the timers doesn't stop the tweens, and the last head's would still call `animEnd`
    // on a closed view.
    for (const head of this.heads) stopTweens(head);
  }

  private get heads(): Node[] {
    return sides.map((_, side) => this.node.child(`character${side}`));
  }

  private refreshView(): void {
    const table: MahjongTable | null | undefined = gameSystemMgr.curGameSystem?.gameData;
    for (const [side, head] of this.heads.entries()) {
      const { rest, from } = sides[side]!;
      // `from` is added to `rest`, so the left head starts at -250 - 90 = -340 and moves in to
      // -250.
      assign(head, { x: rest.x + from.x, y: rest.y + from.y, active: false });
      head.child('dealer').active = table?.getDealerSide?.() === side;
      const player = table?.getPlayerInfoBySide?.(side);
      if (!player) continue;
      head.child('name', Label).text = player.nickName;
      showPlayerHead(player, head.child('mask/avatar', Sprite));
    }
    // Set before the skeleton plays, so that the callback comes even if START never does.
    timer.once(PATIENCE, this, this.animEnd);
    this.anim.node.active = true;
    this.anim.on(SPINE_EVENTS.START, this.showPlayerHeadInfo, this);
    this.anim.playAnima('KaiJu');
  }

  private showPlayerHeadInfo(): void {
    this.anim.off(SPINE_EVENTS.START);
    const scene: SeatedScene | null | undefined = sceneManager.getCurScenView()?.getComponent(BaseScene);
    const seats = scene?.getCharcterNodes?.() ?? [];
    // `fly` needs a goal for each of the four heads, so with fewer seats the opening ends here.
    if (seats.length < sides.length) {
      this.animEnd();
      return;
    }
    // Seats and heads have different parents, so each seat's origin goes through world space into
    // this view's own.
    const places = seats.map((seat) => this.node.toLocal(seat.toWorld({ x: 0, y: 0 })));
    timer.once(HEADS_DELAY, this, this.fly, [places]);
  }

  private fly(places: Point[]): void {
    for (const [side, head] of this.heads.entries()) {
      head.active = true;
      const way = tween(head).to(0.15, sides[side]!.rest).delay(0.8).to(0.5, places[side]!);
      // The four tweens last equally long, so the end of the last one stands for all.
      if (side === sides.length - 1) way.call(() => this.animEnd());
      way.start();
    }
  }

  private animEnd(): void {
    if (this.isOver) return;
    this.isOver = true;
    timer.clear(this, this.animEnd);
    this.anim.node.active = false;
    for (const head of this.heads) head.active = false;
    this._data?.callback();
  }
}
