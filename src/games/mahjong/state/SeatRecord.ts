import {
  FLOW_TYPE_HU,
  HandViewType,
  OfflineType,
  Side,
  TILE_COLOR_UNKONWN,
} from '../../../core/defs/MahjongDef';
import { YuxTime } from '../../../core/utils/YuxTime';
import { GamePlayer } from '../../../net/records/GamePlayer';
import { withFields } from '../../../net/records/withFields';
import { withAccess, withPart } from './access';
import { mahjongData } from './currentTable';
import { Hand } from './Hand';
import { MahjongStateDef } from './MahjongStateDef';
import type { HuData, ScoreFlow } from './ScoreFlow';
import { TileGenerator } from './TileGenerator';

/** One win of a player. */
export interface WinRecord {
  winTileId: number;
  /** Who gave the tile; -1 for a drawn one. */
  paoSeat: number;
  winSeats: readonly number[];
  huData: HuData;
}

/** What a player begins each hand with. */
const newHand = () => ({
  side_: Side.SIDE_UNKNOW,
  isShowHandTile_: false,
  isDealer_: false,
  /** 0 without a win. */
  winMode_: 0,
  winType_: 0,
  trustType_: OfflineType.UNTRUST,
  /** Bits of `MahjongStateDef`. */
  playerStatus_: 0,
  winScores: 0,
  nTotalScore_: 0,
  initScore_: 0,
  discardTileTimesCount_: 0,
  /** What the player has just taken for a run; -1 for nothing. */
  curChiTileId_: -1,
  /** How often he has discarded such a tile at once. */
  chituTimes_: 0,
  fixMissingColor_: TILE_COLOR_UNKONWN,
  playerWinType_: -1,
  /** What the result calls his win. */
  fanType_: -1,
  flowInfo_: [] as ScoreFlow[],
  winInfo_: [] as WinRecord[],
  reliveAddHpNum_: 0,
  isBankrupt_: false,
  bankruptLoseGold: '',
  /** In the exchange of three tiles: whose tiles he gets, and who gets his. */
  exchangeInSeat_: -1,
  exchangeOutSeat_: -1,
  /** By user id, whether a friend request was sent. */
  isHasSendAddFriend_: new Map<string, boolean>(),
  magicEmotionStartTime_: 0,
  magicCountTime_: 0,
  // @others
  nHuntNum_: 0,
  nHuntRank_: 0,
  isFake_: false,
});

class Player extends withFields(GamePlayer, newHand) {
  offlineStartTime_?: number;
  /** In seconds. */
  offlineTimeCount_ = 0;
  isSVIP_ = false;
  location = '';
  /** @others */
  defaultCardInfo_: unknown = [];
  /** Made when it's first asked for, since a rule set's `initHand` may need fields of its own. */
  protected handTile_: Hand | null = null;

  /** A rule set may have a class of its own. */
  initHand(): Hand {
    return new Hand();
  }

  getHand(): Hand {
    this.handTile_ ??= this.initHand();
    return this.handTile_;
  }
}

const ofHand = [
  'setHandTiles',
  'isHandReal',
  'setHandReal',
  'setDrawTile',
  'getDrawTile',
  'addTile',
  'deleteTileById',
  'deleteTileByIndex',
  'setCurDiscardTileId',
  'getCurDiscardTileId',
  'popOneDiscardTile',
  'removeDiscardTileById',
  'tidyDrawTile',
  'setSortedHandTiles',
  'reverseProcess',
  'isPengHouGang',
  'adjustTileListByTileColor',
  'adjustSortedSuitByTileId',
  'adjustSortedSuitByTileColor',
  'getSpecifyTileIdCount',
  'getCurTilesIdCount',
  'qiangGangHuProcess',
] as const;

/** Who sits at a mahjong table, with his hand. */
export class SeatRecord extends withAccess(
  withPart(Player, (player: Player) => player.getHand(), ofHand),
  {
    getSide: 'side_',
    getTrustType: 'trustType_',
    getCurChiTileId: 'curChiTileId_',
    getChiTuTimes: 'chituTimes_',
    getnCurScore: 'winScores',
    getFanType: 'fanType_',
    getFlows: 'flowInfo_',
    getFixMissingColor: 'fixMissingColor_',
    getWinInfo: 'winInfo_',
    isBankruptStage: 'isBankrupt_',
    getExchangeOutSeat: 'exchangeOutSeat_',
  },
  {
    setSide: 'side_',
    setDealer: 'isDealer_',
    setShowHandTile: 'isShowHandTile_',
    setTrustType: 'trustType_',
    setCurChiTileId: 'curChiTileId_',
    setChiTuTimes: 'chituTimes_',
    setInitScore: 'initScore_',
    setnCurScore: 'winScores',
    setBankruptStage: 'isBankrupt_',
    setBankruptLoseGold: 'bankruptLoseGold',
    setExchangeOutSeat: 'exchangeOutSeat_',
    setExchangeInSeat: 'exchangeInSeat_',
  },
) {
  override reset(): void {
    this.renew();
    this.getHand().clear();
  }

  // The hand

  getTileSize(): number {
    return this.getHand().getSize();
  }

  getSortedColor(): number[] {
    return this.getHand().getSortedSuit();
  }

  pushDiscardTile(tile: Parameters<Hand['pushDiscardTile']>[0]): void {
    this.getHand().pushDiscardTile(tile);
    this.setCurDiscardTileId(tile.id);
  }

  discardTile(id: number): void {
    this.pushDiscardTile(TileGenerator.newTileByID(id));
    this.deleteTileById(id);
    this.addDiscardTileTimesCount(1);
    if (this.isHandReal()) this.tidyDrawTile();
  }

  /** Takes a discard back that was made before the server had agreed. */
  discardTileRollback(id: number): void {
    const tile = this.removeDiscardTileById(id);
    if (!tile) return;
    this.addTile(tile);
    this.getHand().sortFirstTile();
    this.addDiscardTileTimesCount(-1);
  }

  /** The same, where the player is to discard again. */
  discardTileOnlyRollback(id: number): void {
    this.discardTileRollback(id);
    if (this.getTileSize() % 3 === 2 && this.getDrawTile()) this.getHand().sortDrawTile();
  }

  addDiscardTileTimesCount(count: number): void {
    this.discardTileTimesCount_ += count;
  }

  // How far he is

  setStatusFlag(bit: MahjongStateDef, isOn: boolean): void {
    this.playerStatus_ = isOn ? this.playerStatus_ | bit : this.playerStatus_ & ~bit;
  }

  getStatusFlag(bit: MahjongStateDef): boolean {
    return (this.playerStatus_ & bit) !== 0;
  }

  /** Others cover their tiles then. */
  setCalled(hasCalled: boolean): void {
    this.setStatusFlag(MahjongStateDef.STATUS_REPORT_TING, hasCalled);
    if (hasCalled && this.side_ !== Side.SIDE_BOTTOM)
      this.getHand().setHandViewStatus(HandViewType.HAND_VIEW_COVERED);
  }

  isCalled(): boolean {
    return this.getStatusFlag(MahjongStateDef.STATUS_REPORT_TING);
  }

  setWin(hasWon: boolean): void {
    this.setStatusFlag(MahjongStateDef.STATUS_WIN, hasWon);
  }

  isWin(): boolean {
    return this.getStatusFlag(MahjongStateDef.STATUS_WIN);
  }

  setOfflineStartTime(): void {
    this.offlineStartTime_ = YuxTime.getCurrentServerTime();
    this.offlineTimeCount_ = 0;
  }

  isFixmissingConfirmed(): boolean {
    return this.fixMissingColor_ !== TILE_COLOR_UNKONWN;
  }

  /** His hand is too good for the exchange of three tiles. */
  isHaoPaiBuHuan(): boolean {
    return false;
  }

  /** How many tiles he gives away in it. */
  getExchangeCount(): number {
    return this.isHaoPaiBuHuan() ? 0 : (mahjongData()?.getExchangeCount() ?? 0);
  }

  // Wins and scores

  getWinCount(): number {
    return this.winMode_ === 0 ? 0 : 1;
  }

  setWinInfo(win: WinRecord): void {
    this.winInfo_.push(win);
  }

  getLastWinInfo(): WinRecord | null {
    return this.winInfo_.at(-1) ?? null;
  }

  addFlow(flow: ScoreFlow): void {
    this.flowInfo_.push(flow);
    if (flow.hu_info && flow.score_reason === FLOW_TYPE_HU && flow.score > 0)
      this.fanType_ = mahjongData()?.getResultShowFantype(this.fanType_, flow.hu_info.hu_types) ?? 0;
  }
}
