import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EventId } from '../../../core/defs/EventDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { timer } from '../../../core/Timer';
import { events as platform } from '../../../engine/events';
import { component } from '../../../engine/registry';
import { tween } from '../../../engine/tween';
import { MahjongSoundDef } from '../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../hall/sound/MahjongSoundProxy';
import { showToast } from '../../../net/notices';
import { hideZuzhuoView, showZuzhuoView } from '../../../net/systems/tableOverlays';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { bindPokerFdPlayEvents, fdSystem } from '../../../table/flow/friendRooms';
import { leaveSettlementLayer, openLandResult } from '../../../table/flow/tableViews';
import { holds } from '../../../table/holds';
import { PokerPlayView } from '../../../table/PokerPlayView';
import { consumeLiveAiReplay, deferLiveAiSelfPlay } from '../../../table/prelude/LiveAiPlayPrelude';
import { uiManager } from '../../../ui/UIManagerEx';
import { ddzSystem } from '../flow/DdzSystem';
import type { DdzViewPayloads } from '../flow/viewEvents';
import {
  DdzSpringType,
  type DdzWinnerRole,
  DdzCardType as Type,
  DdzViewEvents as View,
} from '../rules/DdzDef';
import type { DdzData } from '../state/DdzData';
import { bindTouches } from './bindTouches';
import { bombsIn } from './bombsIn';
import type { DdzTable } from './DdzTable';
import { clearDesk, drawFacts, drawHand, drawPlay, drawTable, layOutHands } from './drawTable';
import { DdzAudio } from './effects/DdzAudio';
import { loadTable, mountTable } from './mountTable';

/** Milliseconds after which the next message comes, whatever has become of an animation. */
const LIMIT = 6000;
/** The next message waits so long for a rocket. */
const ROCKET_MS = 1350;
/** Another player's turn lasts at least so long, or plays that have waited for an animation would come all at once. */
const TURN_MS = 350;

/** Seconds in which the landlord's new cards fall into the hand, from so many units above it. */
const DROP = { seconds: 0.4, height: 65 };

type Events = {
  [Event in View]?: (table: DdzTable, data: DdzData, told: DdzViewPayloads[Event]) => void;
};

/**
 * The table of a Dou Di Zhu scene. It alone hears what happens, and says to each part of the table what to do about
 * it. What nobody saw, while the table was loading or a hand was replayed, is drawn from the record.
 */
@component('DdzJdPlayView')
export class DdzJdPlayView extends PokerPlayView {
  /** Null until it is loaded. */
  private table: DdzTable | null = null;
  /** The server plays for the own seat. */
  private isTrusted = false;

  /** What each event does. The record is up to date before it comes. */
  private readonly events: Events = {
    [View.GAME_START]: (table, data) => {
      DdzAudio.resetRound();
      clearDesk(table);
      this.followTrust(table, data);
      table.seats.refresh();
      drawFacts(table, data);
    },

    [View.DEAL]: (table, data) => {
      const { deal, seats, bombFrames, bottom, hand } = table;
      DdzAudio.playDeal();
      holds.take('deal', LIMIT);
      const count = (dealt: number | null) => {
        seats.dealt = dealt;
        seats.refresh();
      };
      count(0);
      deal.play(drawHand(table, data), count, () => {
        DdzAudio.playTurnCards();
        count(null);
        bombFrames.show(bombsIn(hand.nodes));
        bottom.showBacks();
        holds.free('deal');
      });
    },

    [View.CALL_REQUEST]: ({ seats, turn }, data, { seat }) => {
      seats.hush(seat);
      turn.show(data);
    },

    [View.CALL]: ({ seats, turn }, _data, { seat, score }) => {
      turn.close();
      seats.sayCall(seat, score);
      DdzAudio.playCall(score);
    },

    [View.LANDLORD]: (table, data, { lordSeat }) => {
      const { seats, flag, bottom, turn } = table;
      turn.close();
      seats.hushAll();
      drawFacts(table, data);
      drawHand(table, data);
      seats.isFlagFlying = true;
      seats.refresh();
      const mark = seats.nodes[seats.slotOf(lordSeat)].getChildByPath('marks/dzSprite')!;
      flag.fly(bottom.node, mark, () => {
        seats.isFlagFlying = false;
        seats.refresh();
      });
    },

    [View.DOUBLE_REQUEST]: ({ turn }, data) => turn.show(data),

    [View.DOUBLE]: ({ seats, turn }, data, { seat, doubled }) => {
      if (seat === data.selfSeat) turn.close();
      if (doubled) seats.sayDouble(seat);
      seats.refresh();
      DdzAudio.playDouble(doubled);
    },

    [View.PLAY_REQUEST]: (table, data) => {
      table.turn.close();
      if (table.bottom.areHidden) this.revealBottom(table, data);
      else this.beginTurn(table, data);
    },

    [View.PLAY]: (table, data, told) => {
      if (!consumeLiveAiReplay(table) && this.raisePlay(table, data, told)) return;
      const { seats, turn, effects, hand } = table;
      const { seat, cardType } = told;
      const cards = data.getPlayer(seat)?.lastPlayCards ?? [];
      turn.close();
      drawPlay(table, data, seat);
      if (cards.length > 0) seats.hush(seat);
      else seats.sayPass(seat);
      DdzAudio.playDiscard(cardType, cards);
      effects.playCardType(seats.slotOf(seat), cardType, cards);
      if (cardType === Type.JOKER_BOMB) holds.take('rocket', ROCKET_MS);
      if (seat === data.selfSeat) {
        drawHand(table, data);
        if (cards.length === 0) hand.raise([]);
      }
      seats.refresh();
      drawFacts(table, data);
      for (const other of data.playerInfoMap)
        if (other.seat !== data.selfSeat) DdzAudio.playAlarm(other.handCount);
    },

    [View.GAME_OVER]: (table, data, { winnerRole, springType }) => {
      const { seats, turn, hand, plays, showDowns, effects, topBar, bottom } = table;
      holds.take('settle', LIMIT);
      turn.close();
      bottom.clear();
      this.hideTrust();
      seats.closeCards();
      seats.hushAll();
      seats.holdScores = true;
      seats.refresh();
      topBar.hide();
      drawFacts(table, data);
      hand.show([]);
      layOutHands(table, data);
      const selfIsWinner = DdzAudio.isSelfWinner(
        data.selfSeat === data.lordSeat,
        winnerRole as DdzWinnerRole,
      );
      DdzAudio.playGameOver({ springType, selfIsWinner });
      if (springType !== DdzSpringType.None) effects.playSpring();
      tween<DdzTable>(table)
        .delay(1.5)
        .call(() => {
          for (const played of Object.values(plays)) played.clear();
          for (const left of Object.values(showDowns)) left.reveal();
          seats.showResults(winnerRole);
        })
        .delay(0.3)
        .call(() => seats.writeTotals())
        .delay(1.2)
        .call(() => {
          holds.free('settle');
          if (ddzSystem.ddzData) openLandResult();
        })
        .start();
    },

    [View.TABLE_PLAYER]: ({ seats }) => seats.refresh(),

    [View.TRUST]: (table, data) => this.followTrust(table, data),
  };

  override onEnable(): void {
    this.listen();
    MahjongSoundProxy.Instance.playBg(MahjongSoundDef.BG_NORAML);
    uiManager.hideByName('matchview.prefab');
    if (this.table) timer.frameOnce(1, this, this.redraw);
    else this.mount();
  }

  override onDisable(): void {
    msgCenter.offAll(this);
    platform.offOwner(this);
    timer.clearAll(this);
    this.hideTrust();
    if (this.table) clearDesk(this.table);
  }

  /** The last scores are on the table, and the messages wait. */
  isGameOverSequencePlaying(): boolean {
    return holds.has('settle');
  }

  private listen(): void {
    this.bindPlayViewEvents();
    for (const event of Object.values(View)) {
      msgCenter.on(event, this, (told: never) => {
        const data = ddzSystem.ddzData;
        if (this.table && data && !data.isInHistory) this.events[event]?.(this.table, data, told);
      });
    }
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.redraw);
    msgCenter.on(convertMsg2ViewMsg(EventId.CONTINUE_ACK), this, this.onContinue);
    msgCenter.on(MahjongEventDef.CUSTOM_MATCH_CLEAR, this, this.onMatchClear);
    msgCenter.on(MahjongEventDef.GAME_LAND_RESULT_OPEN, this, this.onResultOpen);
    bindPokerFdPlayEvents(this);
    // Nobody has seen the cards that were dealt while the program was in the background.
    platform.on('show', () => this.table?.deal.finish(), this);
  }

  private async mount(): Promise<void> {
    const parts = await loadTable().catch(() => null);
    if (!parts) {
      showToast('加载玩法资源出错，请清理缓存后再试');
      ddzSystem.exitToHallFromGame(true);
      return;
    }
    if (this.table || !this.node.activeInHierarchy) return; // if need be, the next enable mounts it
    const table = mountTable(this.node, parts);
    this.table = table;
    this._lbl_rank = table.rank;
    this.setPlayerCount();
    bindTouches(table);
    this.redraw();
    ddzSystem.notifyPlayViewReady();
  }

  private redraw(): void {
    const data = ddzSystem.ddzData;
    if (!this.table || !data || data.isInHistory) return;
    drawTable(this.table, data);
    this.followTrust(this.table, data);
  }

  private onContinue(answer?: { param?: unknown }): void {
    if (answer?.param) return;
    leaveSettlementLayer();
    if (!fdSystem.isFdTable()) showZuzhuoView();
  }

  private onMatchClear(): void {
    if (this.table) clearDesk(this.table);
    ddzSystem.ddzData?.clearSeatedPlayers();
  }

  private onResultOpen(): void {
    this.table?.turn.close();
    this.table?.seats.closeCards();
    hideZuzhuoView();
  }

  /** Before the first play. The landlord's cards then fall into the own hand, if it is the own player. */
  private revealBottom(table: DdzTable, data: DdzData): void {
    holds.take('reveal', LIMIT);
    DdzAudio.playTurnCards();
    table.bottom.reveal(data.bottomCards, () => {
      drawFacts(table, data);
      table.topBar.show();
      const added = drawHand(table, data);
      if (added.length > 0) DdzAudio.playTurnCards();
      for (const card of added) {
        card.y = DROP.height;
        tween(card).to(DROP.seconds, { y: 0 }).start();
      }
      tween<DdzTable>(table)
        .delay(added.length > 0 ? DROP.seconds : 0)
        .call(() => {
          if (added.length > 0) table.bombFrames.show(bombsIn(table.hand.nodes, data.bottomCards));
          holds.free('reveal');
          this.beginTurn(table, data);
        })
        .start();
    });
  }

  /** What lies on the table stays there until the seat's next turn, or until somebody leads. */
  private beginTurn({ seats, plays, turn }: DdzTable, data: DdzData): void {
    const { lead, currentActionSeat: seat } = data;
    if (lead) {
      for (const played of Object.values(plays)) played.clear();
      seats.hushAll({ after: 0.8 });
    } else {
      plays[seats.slotOf(seat)].clear();
      seats.hush(seat);
      seats.hushCalls();
    }
    if (seat !== data.selfSeat) holds.take('turn', TURN_MS);
    turn.show(data, { passes: true, raises: true });
  }

  /** Lets the cards of an own play rise before it is drawn. */
  private raisePlay(table: DdzTable, data: DdzData, told: DdzViewPayloads[View.PLAY]): boolean {
    const { seat, cardType } = told;
    return deferLiveAiSelfPlay({
      host: table,
      isSelf: seat === data.selfSeat,
      cards: data.getPlayer(seat)?.lastPlayCards ?? [],
      nodes: table.hand.nodes,
      cardOps: PokerCardNode,
      hint: {
        isBomb: cardType === Type.BOMB || cardType === Type.JOKER_BOMB,
        isSequence: cardType === Type.STRAIGHT || cardType === Type.DOUBLE_STRAIGHT,
      },
      play: () => this.events[View.PLAY]!(table, data, told),
    });
  }

  /** The server says more than once that it plays for the own seat, or that it doesn't. */
  private followTrust({ deal, hand, turn }: DdzTable, data: DdzData): void {
    const isTrusted = data.isMyselfTrust();
    if (isTrusted === this.isTrusted) return;
    deal.finish();
    if (isTrusted) {
      this.isTrusted = true;
      uiManager.showInRootAsync({
        name: 'trustView.prefab',
        data: { callback: () => this.cancelTrust() },
        notUseLoading: true,
      });
      hand.raise([]);
    } else {
      this.hideTrust();
    }
    // While the last play is being shown, the turn is not begun, or over already.
    const isBetweenTurns = ['reveal', 'prelude', 'rocket'].some((name) => holds.has(name));
    if (data.currentActionSeat === data.selfSeat && !isBetweenTurns) turn.show(data, { passes: true });
  }

  private hideTrust(): void {
    this.isTrusted = false;
    uiManager.hideByName('trustView.prefab');
  }

  /** The table doesn't wait for the server's answer. */
  private cancelTrust(): void {
    const data = ddzSystem.ddzData;
    ddzSystem.sendTrust(false);
    data?.setTrust(data.selfSeat, false);
  }
}
