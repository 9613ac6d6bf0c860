/*
 * Answers requests to the own seat while `isAIDiscarding` is set. `_onDeal` reads the bits of a
 * request and passes, discards at once, or starts a timer for a win or a discard. In one game type
 * a request may first wait in `_tmpAck` until `GAME_MIYAN_ACTION_END` brings it back. `init` has
 * to run before that, as it subscribes to the events that release the request and switch the mode
 * off.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EventId } from '../../../core/defs/EventDef';
import { GameType } from '../../../core/defs/GameDef';
import {
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_GIVEUP,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_WIN,
} from '../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { timer } from '../../../core/Timer';
import { MsgProcessForStackFinish } from '../../../net/queue/MsgQueue';
import { game } from '../../../net/records/Game';
import { mahjongData } from '../state/currentTable';
import { askRules } from './askRules';
import { MahjongClientReqDef } from './MahjongClientReqDef';

const WIN_MS = 1500;
const DISCARD_MS = 500;

interface Request {
  seat?: number;
  request_type: number;
}

/** Plays the own turns while the player lets it: wins, claims nothing else, and discards what was drawn. */
export class AIDiscardMgr {
  static readonly Instance = new AIDiscardMgr();

  /** Switching it off leaves what is under way; `stopAutoDiscard` ends that too. */
  isAIDiscarding = false;
  /** Waits until the player has felt the tile that he drew. */
  private _tmpAck: Request | null = null;

  init(): void {
    // Lets `init` run again without every handler being subscribed twice.
    msgCenter.offAll(this);
    msgCenter.on(MahjongEventDef.MJE_GAME_BEGIN, this, this.onGameBegin);
    msgCenter.on(MahjongEventDef.MJE_RESULT, this, this.onResult);
    msgCenter.on(MahjongEventDef.GAME_MIYAN_ACTION_END, this, this.onMiyanEnd);
    for (const caughtUp of [convertMsg2ViewMsg(EventId.HISTORY_END_ACK), MsgProcessForStackFinish])
      msgCenter.on(caughtUp, this, this.onCaughtUp);
  }

  stopAutoDiscard(): void {
    this.isAIDiscarding = false;
    timer.clearAll(this);
  }

  onGameBegin(): void {
    this.isAIDiscarding = false;
  }

  onResult(): void {
    this.isAIDiscarding = false;
  }

  /** After a lost line or a look elsewhere the player's ting call tells whether it's still the same hand. */
  onCaughtUp(): void {
    if (!this.isAIDiscarding) return; // at a table of cards too
    const data = mahjongData();
    // Without a table the first test is already true, so `isResultStage` isn't reached on null.
    if (!data?.isSelfCalled() || data.isResultStage()) this.isAIDiscarding = false;
  }

  onMiyanEnd(): void {
    const held = this._tmpAck;
    // Emptied before the replay, and `false` keeps the request from being put aside again.
    this._tmpAck = null;
    if (held) this._onDeal(held, false);
  }

  _onDeal(ack: Request | null | undefined, isFirst = true): void {
    const data = mahjongData();
    // A request without a seat counts as the own one, and so does any while the table or the own
    // seat is unknown.
    const isOwn = data === null || data.selfSeat === -1 || (ack?.seat ?? data.selfSeat) === data.selfSeat;
    if (!this.isAIDiscarding || !ack || !isOwn) return;
    const isBlood = game.GameType === GameType.MJXZ;
    if (isFirst && isBlood && data?.getMinpaiType()) {
      this._tmpAck = ack;
      return;
    }
    const may = (bits: number) => (ack.request_type & bits) !== 0;
    const offers = REQUEST_TYPE_GANG | REQUEST_TYPE_PENG | (isBlood ? REQUEST_TYPE_GIVEUP : 0);
    if (!may(REQUEST_TYPE_WIN) && may(offers)) {
      // With a discard due, the drawn tile goes at once in place of a pass.
      if (may(REQUEST_TYPE_GANG) && may(REQUEST_TYPE_DISCARD_TILE)) this.discardDrawn();
      else askRules({ requestId: MahjongClientReqDef.MJE_REQ_PASS_ACTION });
      return;
    }
    // At most one answer may wait: an older timer would still answer the request that this one
    // replaces.
    timer.clearAll(this);
    if (may(REQUEST_TYPE_WIN)) timer.once(WIN_MS, this, this.win);
    else if (may(REQUEST_TYPE_DISCARD_TILE)) timer.once(DISCARD_MS, this, this.discardDrawn);
  }

  private win(): void {
    askRules({ requestId: MahjongClientReqDef.MJE_REQ_HU });
    // Later requests are ignored until the mode is switched on again.
    this.stopAutoDiscard();
  }

  private discardDrawn(): void {
    // Read at the moment of discarding, not when the timer was set; without a drawn tile nothing
    // is sent, while an id of 0 still counts.
    const id = mahjongData()?.getSelfPlayerInfo()?.getDrawTile()?.id;
    if (id !== undefined) msgCenter.notify(MahjongEventDef.GAME_REQUEST_DISCARD, { foeceId: id, tileId: id });
  }
}
