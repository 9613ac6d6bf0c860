import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Action, GangType, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { engine } from '../../../../engine/engine';
import type { Node } from '../../../../engine/node';
import { type ComponentMaker, component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { userMatch } from '../../../../net/records/UserMatch';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { mahjongData, tableData } from '../../state/currentTable';
import { MahjongContainer } from '../tiles/MahjongContainer';
import type { TouchStep } from './HandHooks';
import type { ActionListener, HandView } from './HandView';
import { OtherHandView } from './OtherHandView';
import { OwnHandView } from './OwnHandView';

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;
const others = [SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT] as const;

/** Where a side's kong comes together. */
const gangMiddles: Readonly<Record<number, Point>> = {
  [SIDE_LEFT]: { x: 288, y: 360 },
  [SIDE_RIGHT]: { x: 983, y: 360 },
  [SIDE_OPPOSITE]: { x: 640, y: 500 },
  [SIDE_BOTTOM]: { x: 640, y: 160 },
};

/** A win as the server tells it. */
export interface HuRecord {
  hu_data: readonly { seat: number }[];
  /** Who discarded the tile, or added it to a kong; -1 for a drawn one. */
  pao_seat: number;
  tile: number;
}

/** All tiles of a table. It tells each side what happened to it, and lets the own player discard when he may. */
@component('MahjongBord')
export class MahjongBord extends BaseComponent {
  private readonly hands = new Map<Side, HandView>();
  private labels: readonly (Node | null)[] = [];
  private container!: MahjongContainer;
  /** The touch under way began while a discard was allowed. */
  private mayDiscard = false;

  /** A rule set may have hand views of its own. */
  onInit(
    own: ComponentMaker<OwnHandView> = OwnHandView,
    other: ComponentMaker<OtherHandView> = OtherHandView,
  ): void {
    const part = (name: string) => this.node.child(name);
    this.container = part('mahjongContainer').addComponent(MahjongContainer);
    const setting = { mahjongContainer: this.container, gameData: mahjongData() };
    const bottom = part(`handView_${SIDE_BOTTOM}`).addComponent(own);
    bottom.onInit(setting);
    bottom.setOnTileViewTouchListener((step, id) => this.onOwnHandTileViewTouch(step, id));
    this.hands.set(SIDE_BOTTOM, bottom);
    for (const side of others) {
      const hand = part(`handView_${side}`).addComponent(other);
      hand.onInit(side, setting);
      this.hands.set(side, hand);
    }
    const labels = this.node.getChildByName('tingLabels');
    this.labels = ['0', '1', '2', '3'].map((side) => labels?.getChildByName(side) ?? null);
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.GAME_CHECK_DISCARD, this, this.onCheckDiscardTile);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  setMahjongActionStartListener(side: Side, listener: ActionListener): void {
    this.hands.get(side)?.setMahjongActionStartListener(listener);
  }

  setMahjongActionEndListener(side: Side, listener: ActionListener): void {
    this.hands.get(side)?.setMahjongActionEndListener(listener);
  }

  getHandView(side: Side): HandView | undefined {
    return this.hands.get(side);
  }

  private ofSeat(seat: number): HandView | undefined {
    return this.hands.get(mahjongData()?.getSideBySeat(seat) ?? Side.SIDE_UNKNOW);
  }

  // ---- From the record

  /** The hands give their tiles back before the table is emptied of what flies. */
  reset(): void {
    for (const hand of this.hands.values()) hand.reset();
    for (const label of this.labels) if (label) label.active = false;
    this.container.removeAllTileView();
  }

  initHand(): void {
    for (const [side, hand] of this.hands) {
      const player = mahjongData()?.getPlayerInfoBySide(side);
      if (player) hand.setHand(player.getHand());
    }
  }

  /** Draws the whole table as it is. */
  initData(): void {
    this.initHand();
    const data = mahjongData();
    if (!data?.hasOpenDoor() || !(userMatch.isPlaying || data.isResultDataStage())) return;
    for (const [side, hand] of this.hands) {
      hand.initHandTiles();
      if (data.getPlayerInfoBySide(side)?.isCalled()) this.showTingLabel(side);
    }
  }

  private showTingLabel(side: Side): void {
    const label = this.labels[side];
    if (label) label.active = true;
  }

  /** Each step of the deal shows four more tiles of the others; 0 ends it. */
  onDispatchStep(step: number): void {
    if (step <= 0) {
      this.initData();
      return;
    }
    for (const side of others) {
      const hand = this.hands.get(side) as OtherHandView | undefined;
      const player = mahjongData()?.getPlayerInfoBySide(side);
      if (!hand || !player) continue;
      hand.initHandTiles();
      hand.hideTiles(0, player.getHand().getSize() - 4 * step);
    }
  }

  refreshSelfView(): void {
    this.hands.get(SIDE_BOTTOM)?.initHandTiles();
  }

  layOpenHandViewBySide(side: Side): void {
    this.hands.get(side)?.renderResultTileViews();
  }

  /** @others */
  refreshMeldInHandBySide(side: Side): void {
    this.hands.get(side)?.refreshMelds();
  }

  // ---- What happens at the table

  /** True: the player feels the tile first, and the table waits. */
  doDrawTile(seat: number, id: number): boolean {
    return this.ofSeat(seat)?.doDraw(id) ?? false;
  }

  doDiscard(seat: number, id: number | undefined, isSilent: boolean, isCall = false): void {
    const hand = this.ofSeat(seat);
    hand?.doDiscard(id, isCall);
    this.othersThan(hand);
    if (isSilent || id === undefined) return;
    MahjongSoundProxy.Instance.playTileVoice(id);
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_DISCARD);
  }

  /** Their last discards are no longer the latest. */
  private othersThan(hand?: HandView): void {
    for (const other of this.hands.values()) if (other !== hand) other.dealDiscardOperation();
  }

  doChi(seat: number, hasVoice = true): void {
    this.ofSeat(tableData().getLastDiscardSeat())?.dealChiOperation();
    this.ofSeat(seat)?.doChi();
    MahjongSoundProxy.Instance.playEffectById(MahjongSoundDef.Effect_Chi);
    if (hasVoice) MahjongSoundProxy.Instance.playVoiceById(MahjongSoundDef.VOICE_CHI);
  }

  doPeng(seat: number): void {
    this.ofSeat(tableData().getLastDiscardSeat())?.dealPengOperation();
    this.ofSeat(seat)?.doPeng();
  }

  /** A claimed discard flies to where the kong comes together. */
  doGang(seat: number, id: number, type: GangType): void {
    const data = tableData();
    const side = data.getSideBySeat(seat);
    const middle = this.getMiddlePositionOfGangAction(side);
    const giver = this.ofSeat(data.getLastDiscardSeat());
    const isOnTriplet = data.getPlayerInfoBySide(side)?.getHand().hasPengHouGangMeld(id);
    if (type === GangType.GANG_TYPE_ZHI && !isOnTriplet && middle && giver) {
      const tile = giver.getLastDiscardTile();
      if (tile) {
        tile.node.zIndex = 3000;
        tween(tile.node)
          .to(0.2, { ...middle })
          .call(() => giver.removeLastDiscardTile())
          .start();
      }
    }
    if (middle) this.hands.get(side)?.doGang({ middlePos: middle });
  }

  getMiddlePositionOfGangAction(side: Side): Point | undefined {
    return gangMiddles[side];
  }

  /** A hand is declared ready, with this discard or without one (0). */
  doCallTile(seat: number, id: number, hasVoice = true): void {
    const hand = this.ofSeat(seat);
    if (id) {
      this.othersThan(hand);
      hand?.doCall(id);
    } else {
      hand?.refreshHandTiles();
    }
    if (hasVoice) MahjongSoundProxy.Instance.playVoiceById(MahjongSoundDef.VOICE_TING);
    if (hand) this.showTingLabel(hand.side);
  }

  doWinTile(isRobbed: boolean, { hu_data, pao_seat, tile }: HuRecord): void {
    if (hu_data.length === 0) {
      engine.console.warn('MahjongBord', 'a win without a winner');
      return;
    }
    this.othersThan();
    this.ofSeat(pao_seat)?.dealPaoOperation(isRobbed, null, tile);
    for (const { seat } of hu_data) this.ofSeat(seat)?.doWin();
    this.requestRedrawHuTiles();
  }

  doClean(): void {
    this.clearTileHightlight();
    this.othersThan();
  }

  /** A rule set in which hands go on after a win keeps rows of winning tiles. */
  requestRedrawHuTiles(): void {}

  // ---- The own player's finger

  enableTouchOwnHand(can: boolean): void {
    this.hands.get(SIDE_BOTTOM)?.setHandTouchEnable(can);
  }

  showTingSign(isShown: boolean): void {
    this.hands.get(SIDE_BOTTOM)?.showTingSign(isShown);
  }

  /** Lights up the tiles on the table that are like the touched one, and discards that when it's let go. */
  onOwnHandTileViewTouch(step: TouchStep, id?: number): void {
    if (step === 'began') this.updateDiscardFlag(id);
    if (step === 'ended' && this.mayDiscard) {
      this.mayDiscard = false;
      this.onCheckDiscardTile({ tileId: id });
    }
    this.clearTileHightlight();
    if (id !== undefined && (step === 'began' || step === 'moved')) this.showTileHighlightByTid(id);
  }

  updateDiscardFlag(id?: number): void {
    const data = mahjongData();
    const isAllowed = data?.hasActionPermission(Action.ACTION_TYPE_DISCARD) && !data.isSelfTing();
    this.mayDiscard = id !== undefined && isAllowed === true && !data?.getCheckTingFlag();
  }

  onCheckDiscardTile({ tileId }: { tileId?: number }): void {
    this.updateDiscardFlag(tileId);
    if (!this.mayDiscard) return;
    this.mayDiscard = false;
    msgCenter.notify(MahjongEventDef.GAME_REQUEST_DISCARD, { tileId });
  }

  /** A tile that was just claimed for a run. Some rules forbid to discard it at once. */
  checkChiTu(id: number): boolean {
    const data = mahjongData();
    const claimed = data?.getSelfCurChiTileId() ?? -1;
    return !data?.isSelfCalled() && claimed !== -1 && claimed === id;
  }

  showTileHighlightByTid(id: number): void {
    for (const hand of this.hands.values()) hand.setUnfoldTileViewHighlightByTid(id);
  }

  clearTileHightlight(): void {
    for (const hand of this.hands.values()) hand.clearTileViewHightlight();
  }
}
