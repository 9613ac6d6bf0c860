/*
 * Fills in the parts of the table around the hands: seats, info bar, action buttons, waiting
 * tiles, effects, scores and the switch for the result. Each class hooks into a base class that
 * drives it, so the order of events is decided there. The overrides either pass the call on,
 * sometimes with one more step, leave the step empty, or return a fixed number or flag by which
 * the base lays itself out. None of them keeps state of its own.
 */
import {
  ActionPanel,
  CharacterInfo,
  CharacterManager,
  type EffectConfig,
  EffectManager,
  type EffectSound,
  FanCapTingView,
  GameInfoView,
  type GamePlayer,
  ResultHideProxy,
  ScoreAction,
  sameId,
  type TileMoved,
  TingInfoLayer,
  tableData,
  userinfo,
} from '../../../src/rulesets';

// What stands around the hands.

export class Seats extends CharacterManager {
  override initData(): void {
    // The base comes first, so that the two steps below run on data that is already set up.
    super.initData();
    this.initRankViews();
    this.resetCharacters();
  }
  override initRankViews(): void {}
  override resetCharacters(): void {}
}

export class Seat extends CharacterInfo {
  override onInit(): void {
    this.initMagicTime();
  }
  override initMagicTime(): void {}
  override setPlayInfo(player: GamePlayer): void {
    super.setPlayInfo(player);
    // The own seat goes without a name: where the userId equals that of userinfo, sameId is true
    // and false is passed on.
    this.setNickNameVisible(!sameId(player.userId, userinfo.userId));
  }
  override showDiscardEffect(): void {
    super.showDiscardEffect();
    this.countDown();
  }
  override countDown(): void {}
  /**
   * False only skips the call; it does not undo an earlier showing.
   */
  override setNickNameVisible(isVisible: boolean): void {
    if (isVisible) this.showRecordNickName();
  }
  override showRecordNickName(): void {}
}

/** In the upper left corner. */
export class Bar extends GameInfoView {
  override onInit(): void {}
  override reset(): void {}
  override refreshGameInfoView(): void {}
  /** The tiles left in the wall. */
  override refreshRemainTileCount(): void {
    super.refreshRemainTileCount();
  }
  override setRemainNum(count: number): void {
    super.setRemainNum(count);
  }
  /** The tiles have another skin. */
  override refreshTileFace(): void {}
}

/** What the player can do. */
export class Panel extends ActionPanel {
  override showCurServerActionButton(): void {
    super.showCurServerActionButton();
    this.updateHuButton();
  }
  override updateHuButton(): void {}
}

/** What his hand waits for. */
export class Waits extends TingInfoLayer {
  override addClickEvent(): void {
    super.addClickEvent();
  }
  override checkSelectAutoHu(): void {}
  override onServerRequestAction(): void {
    super.onServerRequestAction();
  }
  override onCleanOperation(): void {
    super.onCleanOperation();
  }
  override onDrawTile(_drawn: TileMoved): void {}
  override onDiscardTile(discard: TileMoved): void {
    super.onDiscardTile(discard);
  }
  override onTingTile(call: TileMoved): void {
    super.onTingTile(call);
    // Only the player's own call passes true: with selfSeat 0, a call from seat 2 passes false.
    this.showAutoHuBtn(call.seat === tableData().selfSeat);
  }
  override onHuAck(): void {
    super.onHuAck();
  }
}

/** The same for one discard. */
export class WaitPanel extends FanCapTingView {
  override shouldReloadHuTilesOnDraw(): boolean {
    return true;
  }
  override useFanZeroAsOne(): boolean {
    return true;
  }
  override getGridSpacingY(hasLimit: boolean): number {
    // A limit needs 30 more between the rows: 180 in place of 150.
    return hasLimit ? 180 : 150;
  }
  override getTileYOffset(): number {
    return 10;
  }
  override getPanelHeightExtra(): number {
    return 20;
  }
  override getFewTilesGroupOffsetX(count: number): number {
    // Only a group of exactly two is shifted, by 10 towards negative x; one or three tiles stay at
    // 0.
    return count === 2 ? -10 : 0;
  }
}

export class Effects extends EffectManager {
  override onInit(): void {}
  /** One effect in place of another. */
  override getEffectIdRemap(): { readonly [effect in number]?: number } {
    // Looking up an id in the empty map gives undefined, so no effect is replaced.
    return {};
  }
  override mapLocalToCommonEffectId(_effect: number): number | null {
    return null;
  }
  override getLocalOverrideEffectConfig(_effect: number): EffectConfig | null {
    return null;
  }
  override getSoundNameByEffectId(_effect: number): EffectSound | undefined {
    return undefined;
  }
  override getFanEffectDurationScale(): number {
    return 0.5;
  }
}

/** What a claim costs, and brings. */
export class Scores extends ScoreAction {
  override getScoreActionDuration(): number {
    return 800;
  }
}

/** Lets the player look under a result. */
export class Curtain extends ResultHideProxy {
  override canSwitchResult(): boolean {
    return true;
  }
}
