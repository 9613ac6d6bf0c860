/*
 * Keeps the state of a mahjong table through a hand: who sits where, what the server asks, how far
 * the hand is, which tiles have been seen and who has won. Seat number and player count together
 * determine two maps between seats and screen sides, which are rebuilt whenever either is set.
 * Progress is kept as bits in one number, so several stages can be on at once. Questions about a
 * player go on to his seat record and fall back to a neutral answer if there is none. Each hand
 * begins with initData.
 */
import { sum } from 'es-toolkit';
import {
  type Action,
  OfflineType,
  Side,
  TILE_COLOR_UNKONWN,
  WIN_MODE_QIANGGANG,
  Wind,
} from '../../../core/defs/MahjongDef';
import type { Id } from '../../../core/utils/sameId';
import { YuxTime } from '../../../core/utils/YuxTime';
import { withFields } from '../../../net/records/withFields';
import { withAccess } from './access';
import { MahjongStateDef } from './MahjongStateDef';
import type { MyCallData } from './MyCallData';
import { newHand, type Permissions, type WinMessage } from './newHand';
import { type DetailsRecord, RuleHooks } from './RuleHooks';
import type { SeatRecord, WinRecord } from './SeatRecord';

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM, SIDE_UNKNOW } = Side;

/** By the number of players, where they sit: the own one first, then in the order of the seats. */
const places: Record<number, readonly Side[]> = {
  2: [SIDE_BOTTOM, SIDE_OPPOSITE],
  3: [SIDE_BOTTOM, SIDE_RIGHT, SIDE_LEFT],
};
/**
 * Also used for any number of players without an entry of its own above.
 */
const fourPlaces = [SIDE_BOTTOM, SIDE_RIGHT, SIDE_OPPOSITE, SIDE_LEFT];

/**
 * Every tile exists four times, which caps what can have been seen and is the start for what
 * remains.
 */
const COPIES = 4;

abstract class Fields extends withFields(RuleHooks, newHand) {
  /**
   * Four until a positive count arrives, so players can be placed before the number is known.
   */
  playerCnt_ = 4;
  /**
   * This map and the next are the inverse of each other; placePlayers replaces both together.
   */
  sideToSeat_ = new Map<Side, number>();
  seatToSide_ = new Map<number, Side>();
  seatToWind_ = new Map<number, Wind>();
  castDiceData_: { seat: number; dicevalue: number } | undefined;
  /** Of the last animation that the server waits for. */
  requestid: Id = 0;
  curDiscardId = 0;
  /** The own tile that was discarded before the server has agreed. */
  selfTakeOutTileId_: number | null = null;
  /** The hand has ended without a winner. */
  liuju: boolean | undefined;
  isNoviceGuide_ = false;
  disableCMFBS_ = false;
  /** @others */
  isShowQYS = false;
  playResultAddGoldNum_ = -1;
  needSwitchResult = false;
  canChangeTable_ = false;
  needRecoverChangeTableView_ = false;
  callInfo_: unknown;

  // Made when they are first asked for, since a rule set's own may need fields of its record.
  private callData: MyCallData | undefined;
  /**
   * Undefined means not asked for yet, null that the rule set has none.
   */
  private detailsData: DetailsRecord | null | undefined;

  get myCallData_(): MyCallData {
    // Made on the first read and kept from then on, so each later read gives the same object.
    this.callData ??= this.newMyCallData();
    return this.callData;
  }

  get myDetailsData_(): DetailsRecord | null {
    // Compares with undefined on purpose: null is an answer too and is remembered, where ??= would
    // ask the rule set again on each read.
    if (this.detailsData === undefined) this.detailsData = this.newMyDetailsData();
    return this.detailsData;
  }
}

/** The seats of a mahjong table, the server's request, the wall and the wins. */
export abstract class MahjongTable extends withAccess(
  Fields,
  {
    getSelfSeat: 'selfSeat',
    getPlayerCnt: 'playerCnt_',
    getDealerSeat: 'dealerSeat_',
    getWindEast: 'windEast_',
    getActionRequestId: 'actionRequestId_',
    getActiveSeat: 'activeSeat_',
    getRequestStartTime: 'requestStartTime_',
    getDiscardSeconds: 'requestDiscardSeconds_',
    getWaitSeconds: 'requestWaitSeconds_',
    getSelfDiscardTime: 'selfDiscardTime_',
    getCurDiscardSeat: 'curDiscardSeat_',
    getLastDiscardSeat: 'lastDiscardSeat_',
    getSelfTakeOutTile: 'selfTakeOutTileId_',
    isRecommendOperate: 'recommendOperate_',
    getLeftTileCount: 'leftTileCount_',
    getHunTileId: 'hunTileId_',
    getWinSeats: 'winSeats_',
    isQiangGangHu: 'isQiangGangHu_',
    getPaoSeat: 'paoSeat_',
    getPaoTileId: 'paoTileId_',
    isDianPaoDiscardRemoved: 'dianPaoDiscardRemoved_',
    getMyCallData: 'myCallData_',
    isNeedUpdateCallInfo: 'needUpdateCallInfo_',
    isRecordMode: 'isRecordMode_',
    isNoviceGuide: 'isNoviceGuide_',
    getMinpaiType: 'minpaiType_',
    getMinpaiCombinationType: 'minpaiCombinationType_',
  },
  {
    setDealerSeat: 'dealerSeat_',
    setWindEast: 'windEast_',
    setRequestType: 'requestType_',
    setActiveSeat: 'activeSeat_',
    setSelfDiscardTime: 'selfDiscardTime_',
    setCurDiscardSeat: 'curDiscardSeat_',
    setLastDiscardSeat: 'lastDiscardSeat_',
    setSelfTakeOutTile: 'selfTakeOutTileId_',
    setRecommendTileId: 'recommendTileId_',
    setNotDiscardForPeng: 'isNotDiscardForPeng_',
    setLeftTileCount: 'leftTileCount_',
    setHunTileId: 'hunTileId_',
    setPaoTileId: 'paoTileId_',
    setDianPaoDiscardRemoved: 'dianPaoDiscardRemoved_',
    setHuTimes: '_huTimes',
    setBaseScore: 'scoreBase',
    setNeedUpdateCallInfo: 'needUpdateCallInfo_',
    setXiangTingCount: 'xiangTingCount_',
    setClickCheckTing: 'isClickCheckTing_',
    setIsAfterGang: 'isAfterGang_',
    setIsLastAfterGang: 'isLastAfterGang_',
    setLastPossibleTile: 'lastPossibleTile_',
    setPossibleTianHu: 'isPossibleTianHu',
    setHasPaoThisTurn: 'hasPaoThisTurn_',
    setLeftSidePeng: 'isLeftSidePeng_',
  },
) {
  /** Before each hand. The players stay where they sit, and a vote on the end of their room goes on. */
  initData(): void {
    this.renew();
    this.bonusRewards = null;
    // The getter makes the object if nobody has read it before, so it exists after the first
    // initData.
    this.myCallData_.init();
    this.resetPlayerInfo();
  }

  override resetGame(): void {
    this.initData();
    super.resetGame();
  }

  override isLandMatch(): boolean {
    return true;
  }

  // Seats, sides and winds

  override get selfSeat(): number {
    // Needed beside the setter: an accessor in a subclass that has a setter alone hides the
    // inherited getter, and reading the seat would give undefined.
    return super.selfSeat;
  }

  override set selfSeat(seat: number) {
    // Stored first, because placePlayers reads the seat back.
    super.selfSeat = seat;
    this.placePlayers();
  }

  /** Some servers seat the players before they say how many there are, or never do: 0. */
  setPlayerCnt(count: number): void {
    // A count of 0 leaves the number as it was. Players are placed anew either way, and since the
    // setter of selfSeat does so too, the two can arrive in either order.
    if (count > 0) this.playerCnt_ = count;
    this.placePlayers();
  }

  /** From the own seat and the number of players follows where everybody sits on screen. */
  private placePlayers(): void {
    const seat = this.selfSeat;
    // While the own seat is unknown, the maps stay as they are.
    if (seat !== -1) [this.sideToSeat_, this.seatToSide_] = this.convertSeatBySelfSeat(seat);
  }

  convertSeatBySelfSeat(self: number): [Map<Side, number>, Map<number, Side>] {
    // The position in the turned list is the seat. With four players and own seat 1, bottom,
    // right, opposite, left becomes left, bottom, right, opposite: seat 0 is on the left and seat
    // 1 at the bottom. With three players and own seat 2, seat 0 is on the right, seat 1 on the
    // left and seat 2 at the bottom.
    const sides = this.moveFirstNToLast(places[this.playerCnt_] ?? fourPlaces, self);
    return [new Map(sides.map((side, seat) => [side, seat])), new Map(sides.entries())];
  }

  /** The last `count` come first. */
  moveFirstNToLast<T>(list: readonly T[], count: number): T[] {
    // `|| 1` keeps an empty list from giving NaN. A count of 0 or of the full length leaves the
    // order as it is.
    const start = list.length - (count % (list.length || 1));
    return [...list.slice(start), ...list.slice(0, start)];
  }

  isThreePlayer(): boolean {
    return this.playerCnt_ === 3;
  }

  /** @others */
  isTwoPlayer(): boolean {
    return this.playerCnt_ === 2;
  }

  getEenterCnt(): number {
    // The number of places at the table, 2, 3 or else 4, and not how many players have come.
    return places[this.playerCnt_]?.length ?? fourPlaces.length;
  }

  getSideBySeat(seat: number): Side {
    return this.seatToSide_.get(seat) ?? SIDE_UNKNOW;
  }

  getSeatBySide(side: Side): number {
    // -1 for a side where nobody sits, as on the left at a table of two.
    return this.sideToSeat_.get(side) ?? -1;
  }

  getPlayerInfoBySide(side: Side): SeatRecord | undefined {
    return this.getPlayerInfo(this.getSeatBySide(side));
  }

  getDealerSide(): Side {
    return this.getSideBySeat(this.dealerSeat_);
  }

  /** The dealer is East, and the others follow. */
  setWind(dealer: number): void {
    const count = this.getPlayerCount();
    // A dealer outside the table leaves the winds as they were.
    if (dealer < 0 || dealer >= count) return;
    // Counts the seats from the dealer onwards. With dealer 2 of four, seat 2 gets 0, seat 3 gets
    // 1, seat 0 gets (0 - 2 + 4) % 4 = 2 and seat 1 gets 3, each added to East. The winds must
    // therefore have consecutive values in this order.
    const wind = (seat: number) => Wind.WIND_EAST + ((seat - dealer + count) % count);
    this.seatToWind_ = new Map(Array.from({ length: count }, (_, seat) => [seat, wind(seat)]));
  }

  getWindBySeat(seat: number): Wind {
    return this.seatToWind_.get(seat) ?? Wind.WIND_UNKNOW;
  }

  /** @others */
  getWindBySide(side: Side): Wind {
    return this.getWindBySeat(this.getSeatBySide(side));
  }

  setCastDiceData(seat: number, dicevalue: number): void {
    this.castDiceData_ = { seat, dicevalue };
  }

  // The server's request

  setActionRequest(id: Id, actions: Permissions): void {
    // The id and the permissions belong to the same request and are replaced together.
    this.actionRequestId_ = id;
    this.requestActions_ = actions;
  }

  resetRequest(): void {
    // With no permissions left, hasActionPermission says false to every action. The request type
    // is not touched.
    this.setActionRequest(0, {});
  }

  hasActionPermission(action: Action): boolean {
    return this.requestActions_[action] ?? false;
  }

  /** @others */
  isRequestTypeOnly(bits: number): boolean {
    // Compares the whole value, so a further bit in the request type makes this false.
    return this.requestType_ === bits;
  }

  /** @others */
  isActiveSeatCalled(): boolean {
    return this.getPlayerInfo(this.activeSeat_)?.isCalled() ?? false;
  }

  /** @others */
  isActiveSeatChi(): boolean {
    // -1 stands for no tile; a missing player counts the same.
    return (this.getPlayerInfo(this.activeSeat_)?.getCurChiTileId() ?? -1) !== -1;
  }

  /**
   * The default is worked out anew at each call, so leaving out the time means now.
   */
  setRequestStartTime(time = YuxTime.getCurrentServerTime()): void {
    this.requestStartTime_ = time;
  }

  getCurDiscardTileId(): number | undefined {
    return this.getPlayerInfo(this.curDiscardSeat_)?.getCurDiscardTileId();
  }

  setRecommendMeld(type: number, id: number): void {
    this.recommendMeldType_ = type;
    this.recommendMeldId_ = id;
  }

  getRecommendMeld(): [type: number, id: number] {
    return [this.recommendMeldType_, this.recommendMeldId_];
  }

  // How far the hand is

  setGameStatusFlag(bit: MahjongStateDef, isOn: boolean): void {
    // Touches the given bit and leaves the others. With GAMEBEGIN (2) and OPENDOOR (8) on, the
    // status is 10; turning GAMEBEGIN off leaves 8.
    this.gameStatus_ = isOn ? this.gameStatus_ | bit : this.gameStatus_ & ~bit;
  }

  getGameStatusFlag(bit: MahjongStateDef): boolean {
    // STATUS_NONE is 0 and has no bit to find, so asking for it gives false.
    return (this.gameStatus_ & bit) !== 0;
  }

  /** @others */
  setCommonStatusFlag(bit: number, isOn: boolean): void {
    // Works like the game status but in a number of its own, so the same bit can mean something
    // else here.
    this.commonStatus_ = isOn ? this.commonStatus_ | bit : this.commonStatus_ & ~bit;
  }

  /** @others */
  getCommonStatusFlag(bit: number): boolean {
    return (this.commonStatus_ & bit) !== 0;
  }

  setCheckTingFlag(isOn: boolean): void {
    this.setGameStatusFlag(MahjongStateDef.STATUS_CHECK_TING, isOn);
  }

  getCheckTingFlag(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_CHECK_TING);
  }

  /** @others */
  setCheckBaiFlag(isOn: boolean): void {
    this.setGameStatusFlag(MahjongStateDef.STATUS_CHECK_BAIPAI, isOn);
  }

  /** @others */
  getCheckBaiFlag(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_CHECK_BAIPAI);
  }

  setResultStage(isOn: boolean): void {
    this.setGameStatusFlag(MahjongStateDef.STATUS_RESULT, isOn);
  }

  isResultStage(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_RESULT);
  }

  /**
   * Apart from STATUS_RESULT, so that the result can be known without being on show.
   */
  setResultDataStage(isOn: boolean): void {
    this.setGameStatusFlag(MahjongStateDef.STATUS_RESULT_DATA, isOn);
  }

  isResultDataStage(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_RESULT_DATA);
  }

  hasGameBegin(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_GAMEBEGIN);
  }

  hasConfirmDealer(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_CONFIRM_DEALER);
  }

  hasOpenDoor(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_OPENDOOR);
  }

  /** @others */
  hasHandOver(): boolean {
    return this.getGameStatusFlag(MahjongStateDef.STATUS_HANDOVER);
  }

  // The wall and what has been seen

  decreaseLeftTileCount(count = 0): void {
    this.leftTileCount_ -= count;
  }

  addToVisualTilePool(_seat: number, id: number, count = 1): void {
    // A count of 0 is taken as 1. The sum stops at four: three seen and two more still give 4, so
    // telling of a tile twice can't push the number beyond the copies there are.
    this.visualTilePool_.set(id, Math.min(COPIES, this.getOutTileNum(id) + (count || 1)));
  }

  getOutTileNum(id: number): number {
    return this.visualTilePool_.get(id) ?? 0;
  }

  getAllOutTileNum(): number {
    return sum([...this.visualTilePool_.values()]);
  }

  /** Copies that the own player hasn't seen. */
  getRemainTileNum(id: number): number {
    // Takes away what lies open and what the own player has himself: with one seen and two of his
    // own, one remains.
    return COPIES - this.getOutTileNum(id) - (this.getSelfPlayerInfo()?.getSpecifyTileIdCount(id) ?? 0);
  }

  isHunTile(id: number | undefined): boolean {
    // Either the single tile or the list can name it. Undefined is ruled out first, so that it
    // can't match a tile that isn't set.
    return id !== undefined && (id === this.hunTileId_ || this.hunTileIds_.includes(id));
  }

  // Wins

  handleHuAck(message: WinMessage): void {
    // Must come before checkQiangGang is called below, since that reads the stored message.
    this.huMsg_ = message;
    this.paoSeat_ = message.pao_seat;
    this.paoTileId_ = message.tile;
    // A paoseat of -1 settles it as false without looking further, whatever winmode says.
    this.isQiangGangHu_ = message.paoseat !== -1 && this.checkQiangGang();
  }

  /** Whether the winning tile was to be added to a gang. */
  checkQiangGang(): boolean {
    if (!this.huMsg_) return false;
    const { winmode, paoseat = -1, wintileid, hu_data } = this.huMsg_;
    const isSaid = hu_data.some(({ hu_types }) => hu_types.includes(WIN_MODE_QIANGGANG));
    // A function, so that the hand is searched just when neither of the two cheaper signs in the
    // message has settled it.
    const hasGang = () => this.getPlayerInfo(paoseat)?.getHand().hasGangMeld(wintileid) !== undefined;
    // Any one of three signs is enough: the win type in hu_data, the mode of the win, or a gang of
    // the winning tile in the hand at paoseat.
    return isSaid || winmode === this.getQiangGangType() || hasGang();
  }

  /** @others */
  getWinTile(): number | undefined {
    // Prefers wintileid and falls back to tile when the message lacks it.
    return this.huMsg_?.wintileid ?? this.huMsg_?.tile;
  }

  /** @others */
  getWinSeatCount(): number {
    return this.huMsg_?.winseatcount ?? 0;
  }

  addWinSeat(seat: number): void {
    // Seats are added without a look at those already there, so one that wins twice is listed
    // twice and counted twice by getnWinInfo.
    this.winSeats_.push(seat);
    this.getPlayerInfo(seat)?.setWin(true);
  }

  /** @others */
  getnWinInfo(): number {
    return this.winSeats_.length;
  }

  isLiuJu(): boolean {
    // Judged by the list of winners alone and not by the field liuju, so it is also true while a
    // hand is running and nobody has won yet.
    return this.winSeats_.length === 0;
  }

  isSelfWin(): boolean {
    return this.winSeats_.includes(this.selfSeat);
  }

  getSelfWinCount(): number {
    return this.getSelfPlayerInfo()?.getWinCount() ?? 0;
  }

  getWinInfoBySeat(seat: number): WinRecord[] | undefined {
    return this.getPlayerInfo(seat)?.getWinInfo();
  }

  /** @others */
  getSelfWinInfo(): WinRecord[] | undefined {
    return this.getWinInfoBySeat(this.selfSeat);
  }

  /** Of this hand, by seat. */
  setPlayerWinScore(scores: readonly number[]): void {
    scores.forEach((score, seat) => {
      // A missing or invalid score is set as 0.
      this.getPlayerInfo(seat)?.setnCurScore(score || 0);
    });
  }

  /** @others */
  setResultAck(message: unknown): void {
    // Stored before init runs, so details that read it there find the new message. Both the
    // details and their init may be absent.
    this.resultAck_ = message;
    this.myDetailsData_?.init?.();
  }

  /** @others */
  initMyDetailsData(...args: unknown[]): void {
    this.myDetailsData_?.initData?.(...args);
  }

  getDetailsData(): unknown {
    return this.myDetailsData_?.getDetailsData();
  }

  // The own player

  /** @others */
  setSelfCalled(hasCalled: boolean): void {
    this.getSelfPlayerInfo()?.setCalled(hasCalled);
  }

  isSelfCalled(): boolean {
    return this.getSelfPlayerInfo()?.isCalled() ?? false;
  }

  /** The server plays for him. In a friend room who has taken his hand back stays marked as one who was away. */
  isSelfTrust(): boolean {
    // Without an own player the answer is that nobody plays for him.
    const trust = this.getSelfPlayerInfo()?.getTrustType() ?? OfflineType.UNTRUST;
    return trust !== OfflineType.UNTRUST && trust !== OfflineType.OFFLINE_BACK;
  }

  override isMyselfTrust(): boolean {
    return this.isSelfTrust();
  }

  /** @others */
  isSelfOnLine(): boolean {
    return !this.isSelfTrust();
  }

  getSelfCurChiTileId(): number {
    return this.getSelfPlayerInfo()?.getCurChiTileId() ?? -1;
  }

  getSelfFixMissingColor(): number {
    return this.getSelfPlayerInfo()?.getFixMissingColor() ?? TILE_COLOR_UNKONWN;
  }

  isPengHouGang(seat: number, id: number): boolean {
    return this.getPlayerInfo(seat)?.isPengHouGang(id) ?? false;
  }

  /** @others */
  isSelf4Hun(): boolean {
    return this.getSelfPlayerInfo()?.getHand().is4Hun() ?? false;
  }

  // @others

  setMinpaiType(type: number | null | undefined): void {
    // Null or undefined keeps the type that was set before; 0 does replace it.
    this.minpaiType_ = type ?? this.minpaiType_;
  }

  setMinpaiCombinationType(type: number | null | undefined): void {
    this.minpaiCombinationType_ = type ?? this.minpaiCombinationType_;
  }

  /** True only with the first call of a hand. */
  setOutCardStage(isOn: boolean): void {
    // Each call counts, also one with false. After setOutCardStage(false), a call with true still
    // gives false, because actionCount_ is 1 by then.
    this.outCardStage_ = isOn && this.actionCount_ === 0;
    this.actionCount_++;
  }

  setIsShowGoodZimoTip(isOn: boolean): void {
    this.isShowGoodZimoTip_ = isOn;
    // Cleared whether the tip is turned on or off.
    this.isAfterGoodZimo_ = false;
  }

  disableCMFBS(): void {
    this.disableCMFBS_ = true;
  }

  enableCMFBS(): void {
    this.disableCMFBS_ = false;
  }

  resetLostDrawChanceCount(): void {
    // This counter and the two below grow by one at a time and go back to 0 when told to; the
    // caller decides when a run is broken.
    this.lostDrawChanceCount_ = 0;
  }

  addLostDrawChanceCount(): void {
    this.lostDrawChanceCount_++;
  }

  resetContinousZiMoCount(): void {
    this.continousZiMoCount_ = 0;
  }

  addContinousZiMoCount(): void {
    this.continousZiMoCount_++;
  }

  resetContinousPaoCount(): void {
    this.continousPaoCount_ = 0;
  }

  addContinousPaoCount(): void {
    this.continousPaoCount_++;
  }
}
