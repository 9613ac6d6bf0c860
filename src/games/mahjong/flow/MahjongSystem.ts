import { msgCenter } from '../../../core/bus/MsgCenter';
import type { News } from '../../../core/bus/News';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { Statistic } from '../../../core/Statistic';
import { events } from '../../../engine/events';
import type { Body } from '../../../net/connection/envelope';
import { msgQueue } from '../../../net/queue/MsgQueue';
import type { GamePlayer } from '../../../net/records/GamePlayer';
import { userMatch } from '../../../net/records/UserMatch';
import type { Reply, ReplyName } from '../../../net/replies/Schema';
import { BaseGameSystem, type MatchEntry } from '../../../net/systems/BaseGameSystem';
import type { TableRecord } from '../state/TableRecord';
import type { MahjongBaseMsgController } from './MahjongBaseMsgController';

/** Each with what `News` promises to its listeners. */
type Raised = readonly {
  [Event in MahjongEventDef & keyof News]: undefined extends News[Event]
    ? [Event, News[Event]?]
    : [Event, News[Event]];
}[MahjongEventDef & keyof News][];
type EventTable = { [Name in ReplyName]?: (ack: Reply<Name>, data: TableRecord | null) => Raised };

/** What the views hear of each message, the record being up to date. `events.ts` has the types of what comes with it. */
const viewEvents: EventTable = {
  'pbmj.MJGameStartAck': () => [[MahjongEventDef.MJE_GAME_BEGIN], [MahjongEventDef.MJE_INIT_DEALER]],
  'pbmj.MJOpenDoorAck': ({ seat, tiles }, data) =>
    seat === data?.selfSeat ? [[MahjongEventDef.MJE_TIDY_TILES, { tiles }]] : [],
  // While the player is asked, others are in silence.
  'pbmj.MJRequestAck': ({ seat }, data) =>
    seat !== data?.selfSeat && data?.getActiveSeat() === data?.selfSeat
      ? []
      : [[MahjongEventDef.MJE_SERVER_REQUEST_ACTION, { seat }]],
  'pbmj.MJChowAck': ({ seat, from, tile, ting }) => [
    [MahjongEventDef.MJE_ACTION_CHI, { seat, discardSeat: from, tileid: tile, ting }],
  ],
  'pbmj.MJPonAck': ({ seat, from, tile, ting }) => [
    [MahjongEventDef.MJE_ACTION_PENG, { seat, discardSeat: from, tileid: tile, ting }],
  ],
  'pbmj.MJKonAck': ({ seat, tile, kon_type }) => [
    [MahjongEventDef.MJE_ACTION_GANG, { seat, tileid: tile, gangType: kon_type }],
  ],
  'pbmj.MJHuAck': (ack) => [[MahjongEventDef.MJE_ACTION_WIN, ack]],
  'pbmj.MJDrawAck': ({ seat, tile }) => [[MahjongEventDef.MJE_ACTION_DRAWING, { seat, tileId: tile }]],
  'pbmj.MJDiscardAck': ({ seat, tile }) => [[MahjongEventDef.MJE_ACTION_DISCARD, { seat, tileId: tile }]],
  'pbmj.MJTingAck': ({ seat, tile }) => [[MahjongEventDef.MJE_ACTION_TING, { seat, tileId: tile }]],
  'pbbase.TrustAck': ({ seat, trust }, data) => [
    [MahjongEventDef.MJE_TRUST_PLAY, { userId: data?.getPlayerInfo(seat)?.userId ?? 0, trust }],
  ],
  'pbmj.MJScoreChangeAck': (ack) => [
    [MahjongEventDef.MJE_SCORE_CHANGE, ack],
    [MahjongEventDef.MJE_PLAYER_REFRESH_SCORE],
  ],
  'pbmj.MJResultAck': (subAck) => [[MahjongEventDef.MJE_RESULT, { subAck }]],
  'pbmj.MJCallDataAck': () => [[MahjongEventDef.MJE_CALLDATA_NOTIFY]],
  'pbmj.MJTipAck': ({ tip }) => [[MahjongEventDef.GAME_HINT_MSG, { hintType: tip }]],
  'pbmj.MJRcmdFanAck': () => [
    [MahjongEventDef.REFRESH_SUGGEST_FAN],
    [MahjongEventDef.SET_SUGGEST_FAN_VIS, true],
  ],
  'pbbase.BankruptAck': (ack) => [[MahjongEventDef.MJE_BANKRUPT_RESULT, ack]],
};

/**
 * The base of each mahjong rule set's system. A rule set makes its records and its controller, opens its scene, and
 * turns what the views ask for into requests.
 */
export abstract class MahjongSystem<
  Data extends TableRecord = TableRecord,
  Controller extends MahjongBaseMsgController = MahjongBaseMsgController,
> extends BaseGameSystem<Data, Controller> {
  /** The table's scene has been hidden: once it's destroyed the game is over, unless another has been entered. */
  preclear = false;

  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    events.offOwner(this);
    this.preclear = false;
    Statistic.record('mahjong_enterGame');
    this.addEvent();
  }

  /** What the system hears on the bus while its table is open. */
  addEvent(): void {}
  removeEvent(): void {}

  /** What a table has to have loaded before it opens. @others */
  getDepsPrefabs(): string[] {
    return [
      'MeldSelectOption.prefab',
      'jipaiqiView.prefab',
      'chatCell1.prefab',
      'chatCell2.prefab',
      'effectSpine.prefab',
      'showTingTip.prefab',
      'fanCell.prefab',
      'MahjongBackTileNode.prefab',
    ];
  }

  /** Whoever sits down ends the result of the hand before. */
  createPlayerInfo(): GamePlayer | null {
    this.gameData?.setResultDataStage(false);
    this.gameData?.setResultStage(false);
    return null;
  }

  override handleMsg(name: string, ack: Body): void {
    msgCenter.notify(MahjongEventDef.GAME_JIPAIQI_REFRESH);
    const eventsOf = viewEvents[name as ReplyName] as ((ack: Body, data: Data | null) => Raised) | undefined;
    for (const [event, payload] of eventsOf?.(ack, this.gameData) ?? []) msgCenter.notify(event, payload);
  }

  override exitToHallFromGame(onlyHall = false, inHall?: () => void, isSending = true): void {
    super.exitToHallFromGame(onlyHall, inHall, isSending);
    this.removeEvent();
  }

  /** For rule sets that catch up at once when the player comes back to the program. */
  _onSwitchFront(): void {
    if (this.gameData && userMatch.current) msgQueue.msgProcessForStack();
  }
}
