import type { Action } from '../../../core/defs/MahjongDef';
import type { Id } from '../../../core/utils/sameId';
import type { Reply } from '../../../net/replies/Schema';
import type { Meld } from './Meld';

/** What a win says, with what only some rule sets send. */
export type WinMessage = Reply<'pbmj.MJHuAck'> & {
  paoseat?: number;
  winmode?: number;
  wintileid?: number;
  winseatcount?: number;
};

/** The permitted actions. */
export type Permissions = { readonly [action in Action]?: true };

const TILES = 108;

/**
 * The part of the table's record that each hand begins anew. Seats are 0 to 3 and -1 for none, tiles are ids and -1 for
 * none, times are in milliseconds unless they say otherwise.
 */
export const newHand = () => ({
  dealerSeat_: -1,
  /** For the winds on the table's clock. */
  windEast_: 0,
  /** Bits of `MahjongStateDef`; those of a rule set apart. */
  gameStatus_: 0,
  commonStatus_: 0,

  // The server's request
  actionRequestId_: 0 as Id,
  requestActions_: {} as Permissions,
  requestType_: -1,
  activeSeat_: -1,
  requestStartTime_: 0,
  /** Seconds to think about a discard, and about a claim. */
  requestDiscardSeconds_: 8,
  requestWaitSeconds_: 6,
  /** Seconds that the server gives the own player; 0 for as many as all have. */
  selfDiscardTime_: 0,
  recommendTileId_: -1,
  recommendOperate_: false,
  recommendMeldType_: -1,
  recommendMeldId_: -1,
  /** The own player may not pass a win by. */
  bmusthu_: false,
  /** The own player has claimed a triplet and not discarded since. */
  isNotDiscardForPeng_: false,
  /** What the own player can claim, and the gangs that he let pass before his last discard. */
  selfChiMelds_: [] as Meld[],
  selfPengMelds_: [] as Meld[],
  selfGangMelds_: [] as Meld[],
  selfLastGangIdMelds_: [] as Meld[],

  // Discards and wins
  /** Whose discard can still be claimed, and whose was claimed last. */
  curDiscardSeat_: -1,
  lastDiscardSeat_: -1,
  huMsg_: null as WinMessage | null,
  /** In the order of their wins. */
  winSeats_: [] as number[],
  /** Who gave the winning tile. */
  paoSeat_: -1,
  paoTileId_: 0,
  /** It has left his discards. */
  dianPaoDiscardRemoved_: false,
  /** The last win took the tile of an added gang. */
  isQiangGangHu_: false,
  winMode_: 0,
  winFan_: 0,
  /** What the hand would win now, as a multiple. */
  _huTimes: -1,
  isHeadWin: false,
  resultAck_: null as unknown,

  // The wall and what has been seen
  totalTileCount_: TILES,
  leftTileCount_: TILES,
  /** By tile id, up to 4. */
  visualTilePool_: new Map<number, number>(),
  hunTileId_: -1,
  hunTileIds_: [] as number[],
  lastPossibleTile_: -1 as number | null,
  _dealerlastdrawtileid: -1,

  // The own hand
  /** The ting panel has to be drawn anew. */
  needUpdateCallInfo_: false,
  /** How many tiles it is away from ready. */
  xiangTingCount_: 0,
  isClickCheckTing_: false,
  tianTingState: false,
  suggestFan: [] as readonly number[],

  // @others
  fdShowRound: false,
  fdRoundData: null as unknown,
  flagFdScore: false,
  isRecordMode_: false,
  isRecord_: false,
  isOnlyWinZimo_: false,
  aOnlyWinZimoFlag: [] as boolean[],
  inCMFBS_: false,
  haveCMFBSView_: false,
  isPossibleTianHu: false,
  isPossibleDiHu: false,
  isAfterGang_: false,
  isLastAfterGang_: false,
  outCardStage_: false,
  actionCount_: 0,
  /** The drawn tile is felt before it's seen: 0 for no, and in which way. */
  minpaiType_: 0,
  minpaiCombinationType_: 1,
  showQysEffect: false,
  canShowNote_: false,
  isQingKong_: false,
  isAfterGoodZimo_: false,
  isShowGoodZimoTip_: false,
  lostDrawChanceCount_: 0,
  continousZiMoCount_: 0,
  continousPaoCount_: 0,
  hasPaoThisTurn_: false,
  isLeftSidePeng_: false,
  isZiMoAfterPeng_: false,
});
