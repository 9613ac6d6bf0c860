/*
 * Shows discards, claims, gangs and calls on the table and keeps other messages back while they
 * are being seen. A move usually settles the turn or the offer first, then the board draws it, and
 * an effect whose end releases what was held comes last. Listeners on the hands do the same
 * holding for plain draws and discards. The own discard may be drawn ahead of the server:
 * `discardEarly` leaves the tile in the record, and `discard` compares it with the answer.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Action, GangType, HoldMsg, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { MahjongSoundDef as sounds } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { askRules } from '../../flow/askRules';
import type { GangMade, TileMoved } from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { hold, release } from '../../flow/QueueHolds';
import { mahjongData, tableData } from '../../state/currentTable';
import { MahjongEffectDef } from '../effects/MahjongEffectDef';
import { sides } from '../sides';
import type { MahjongParts } from './MahjongParts';

/** The player sees his own tiles lie a moment before they move. */
const OWN_DELAY = 160;

const { EFFECT_GANG, EFFECT_ANGANG, EFFECT_TING } = MahjongEffectDef;

/**
 * A gang type that isn't listed here gets `plainGang` in `gang`.
 */
const gangLooks: Readonly<Record<number, { effect: MahjongEffectDef; sound: number; voice: number }>> = {
  [GangType.GANG_TYPE_AN]: { effect: EFFECT_ANGANG, sound: sounds.Effect_AnGang, voice: sounds.VOICE_ANGANG },
  [GangType.GANG_TYPE_BU]: { effect: EFFECT_GANG, sound: sounds.Effect_Gang, voice: sounds.VOICE_BUGANG },
};
const plainGang = { effect: EFFECT_GANG, sound: sounds.Effect_Gang, voice: sounds.VOICE_GANG };

/** Which action of a hand holds the messages until it has been seen. */
const animationHolds: { readonly [action in Action]?: HoldMsg } = {
  [Action.ACTION_TYPE_DISCARD]: HoldMsg.HOLD_BIT_DISCARD_TILE,
  [Action.ACTION_TYPE_DRAW]: HoldMsg.HOLD_BIT_DRAW_TILE,
};

/**
 * Paused and resumed together, so neither kind of score change overtakes the other's pause.
 */
const scoreEvents = [MahjongEventDef.MJE_SCORE_CHANGE, MahjongEventDef.MJE_PLAYER_REFRESH_SCORE];

/** Discards, claims and calls, as the table shows them. */
export class Moves {
  /**
   * Does nothing while no pause is open, so `pauseScores` can call it without asking.
   */
  private resumeScores = () => {};

  /**
   * The board must have its hands already, since the listeners are set on them here.
   */
  constructor(private readonly table: MahjongParts) {
    for (const side of sides) {
      table.board.setMahjongActionStartListener(side, (action) => this.onStart(action, side));
      table.board.setMahjongActionEndListener(side, (action) => this.onEnd(action, side));
    }
  }

  /**
   * Actions without an entry in `animationHolds` hold nothing.
   */
  private onStart(action: Action, side: Side): void {
    const bit = animationHolds[action];
    if (bit !== undefined) hold(bit);
    if (action === Action.ACTION_TYPE_GANG && side === Side.SIDE_BOTTOM) this.table.turn.markCalls();
  }

  /**
   * Releases the same bit that `onStart` took for this action. The lucky draw waits until the own
   * tile has been seen to arrive, and a played-back record has none.
   */
  private onEnd(action: Action, side: Side): void {
    const bit = animationHolds[action];
    if (bit !== undefined) release(bit);
    const isOwnDraw = action === Action.ACTION_TYPE_DRAW && side === Side.SIDE_BOTTOM;
    if (isOwnDraw && !mahjongData()?.isRecordMode()) this.table.rules.playLuckyDraw();
  }

  /** The own discard, before the server has agreed. */
  discardEarly(tile: number): void {
    const data = mahjongData();
    // Without a record the left side is undefined, which isn't null either, so this returns too. A
    // tile still waiting for its answer also stops a second early discard.
    if (data?.getSelfTakeOutTile() !== null || !data.hasActionPermission(Action.ACTION_TYPE_DISCARD)) return;
    data.getSelfPlayerInfo()?.discardTile(tile);
    // Tells `discard` that this tile lies on the table already.
    data.setSelfTakeOutTile(tile);
    this.table.board.doDiscard(data.selfSeat, tile, true);
  }

  discard({ seat, tileId }: TileMoved): void {
    const data = tableData();
    const { board, turn } = this.table;
    MahjongSoundProxy.Instance.playTileVoice(tileId);
    MahjongSoundProxy.Instance.playEffectByName(sounds.GAME_DISCARD);
    if (seat === data.selfSeat) {
      const early = data.getSelfTakeOutTile();
      turn.end();
      // With no early tile the discard is drawn now. If 5 was put out early and the server says 5,
      // nothing is left to draw; if it says 7, the own view is refreshed instead.
      if (early === null) board.doDiscard(seat, tileId, true);
      else if (early !== tileId) board.refreshSelfView();
      // Null again, or the next `discardEarly` would be refused.
      data.setSelfTakeOutTile(null);
    } else {
      board.doDiscard(seat, tileId, true);
    }
    this.recount();
  }

  /** More tiles have been seen: fewer of those that the own hand waits for may come. */
  recount(): void {
    if (mahjongData()?.isSelfCalled())
      askRules({ requestId: MahjongClientReqDef.MJE_REQ_REFRESH_VISUAL_TILE_POOL });
  }

  /**
   * `draw` runs at once here, without the delay that an own gang or call has.
   */
  claim(seat: number, effect: MahjongEffectDef, draw: () => void): void {
    const { turn } = this.table;
    turn.clearOffer();
    if (seat !== tableData().selfSeat) turn.give(seat);
    draw();
    // The argument is worked out first, so scores are paused before the effect starts, and the end
    // of the effect resumes them.
    this.playEffect(seat, effect, this.pauseScores());
    this.recount();
  }

  /**
   * What a claim costs is seen after it. Of several changes the last one counts. The bus is the whole program's:
   * whatever ends the table or the effect must call what this gives, which leaves a later claim's pause alone.
   */
  private pauseScores(): () => void {
    // Ends a pause that is still open, so pauses never pile up on the bus.
    this.resumeScores();
    for (const event of scoreEvents) msgCenter.pause(event);
    const resume = () => {
      // If claim B comes during the effect of claim A, B has ended A's pause and stored its own
      // function. When A's effect ends later, A's function finds B's here and leaves it alone. A
      // second call of the same function does nothing either.
      if (this.resumeScores !== resume) return;
      this.resumeScores = () => {};
      for (const event of scoreEvents) msgCenter.resume(event);
    };
    this.resumeScores = resume;
    return resume;
  }

  gang({ seat, tileid, gangType }: GangMade): void {
    const { effect, sound, voice } = gangLooks[gangType] ?? plainGang;
    this.table.turn.clearOffer();
    // Held before the drawing, which may come later, so the wait of an own gang is covered as
    // well.
    hold(HoldMsg.HOLD_BIT_GANG_TILE);
    this.drawSoon(seat, () => {
      this.table.board.doGang(seat, tileid, gangType);
      this.playEffect(seat, effect, () => release(HoldMsg.HOLD_BIT_GANG_TILE));
      MahjongSoundProxy.Instance.playEffectById(sound);
      MahjongSoundProxy.Instance.playVoiceById(voice);
    });
    // Runs without waiting for `drawSoon`: for an own gang that is before the board has drawn it.
    this.recount();
    this.refreshCall();
  }

  call({ seat, tileId }: TileMoved): void {
    hold(HoldMsg.HOLD_BIT_CALL_TILE);
    // The own turn ends at once, not after the delay.
    if (seat === tableData().selfSeat) this.table.turn.end();
    this.drawSoon(seat, () => {
      this.table.board.doCallTile(seat, tileId);
      this.table.seats.initData();
      this.playEffect(seat, EFFECT_TING, () => release(HoldMsg.HOLD_BIT_CALL_TILE));
    });
    this.recount();
  }

  /** A call may wait for other tiles now. */
  refreshCall(): void {
    const data = mahjongData();
    if (data?.isSelfCalled() && data.isNeedUpdateCallInfo()) this.table.waits.refreshTingInfo();
  }

  /**
   * An own move waits `OWN_DELAY`, the others are drawn within this call. The timer belongs to
   * `table.rules`, so clearing that owner's timers drops a draw that still waits.
   */
  private drawSoon(seat: number, draw: () => void): void {
    if (seat === tableData().selfSeat) timer.once(OWN_DELAY, this.table.rules, draw);
    else draw();
  }

  /**
   * Callers speak of seats, effects are placed by side; the record translates.
   */
  private playEffect(seat: number, effect: MahjongEffectDef, done?: () => void): void {
    this.table.effects.playEffectBySide(effect, tableData().getSideBySeat(seat), done);
  }
}
