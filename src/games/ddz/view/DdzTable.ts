/*
 * Holds the parts of a Dou Di Zhu table and draws them from the record. DdzJdPlayView calls the
 * draw and say methods on events, while the settings in look and touches, and the functions set in
 * assemble, are called back by the shared parts. Much depends on the phase: before Playing the
 * bottom cards are kept out of the own hand and lie face down in the middle; from then on they
 * belong to the hand and show in the top bar. isFlagFlying keeps the landlord's mark hidden until
 * the flag has landed.
 */
import { without } from '../../../cards/without';
import { engine } from '../../../engine/engine';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import type { PokerSystem } from '../../../table/flow/PokerSystem';
import type { TableLook } from '../../../table/TableGame';
import { TableParts } from '../../../table/TableParts';
import { ddzSystem } from '../flow/DdzSystem';
import { DdzCardPromotMgr } from '../rules/DdzCardPromotMgr';
import { DdzCardType, DdzGamePhase } from '../rules/DdzDef';
import { DdzOutCardSort } from '../rules/DdzOutCardSort';
import { guessType } from '../rules/patterns';
import type { DdzData } from '../state/DdzData';
import type { DdzPlayerInfo } from '../state/DdzPlayerInfo';
import type { BottomCards } from './BottomCards';
import { drawBottomRow } from './bottomRow';
import type { DdzSurplusBar } from './DdzSurplusBar';
import { DdzTurn } from './DdzTurn';
import { DdzUiAtlas } from './DdzUiAtlas';
import { DdzAnimLayer } from './effects/DdzAnimLayer';
import type { LastPlay, LastPlays } from './LastPlays';
import type { LordFlag } from './LordFlag';

/** Units between the cards of the own hand; the landlord's twenty have to fit as well as seventeen. */
const GAP = 69;
/**
 * Twenty cards then span 19 * 58 = 1102 units, about as much as seventeen at the wider gap: 16 *
 * 69 = 1104.
 */
const LANDLORD_GAP = 58;

/** The card of a raised bomb on which the flame burns, and how. */
const flames: Partial<Record<DdzCardType, { card: number; animation: string }>> = {
  [DdzCardType.JOKER_BOMB]: { card: 1, animation: 'two' },
  [DdzCardType.BOMB]: { card: 2, animation: 'four' },
};

/**
 * A pair of pictures, the second for seats on the right: text_3fen gives
 * playview_qipao_text_3fen.png and playview_qipao_text_3fen_right.png.
 */
const bubble = (words: string): [string, string] => [
  `playview_qipao_${words}.png`,
  `playview_qipao_${words}_right.png`,
];

/** What a Dou Di Zhu table has besides the parts of every table. */
@component('DdzTable')
export class DdzTable extends TableParts<DdzPlayerInfo, DdzData> {
  // From the prefab.
  bottom!: BottomCards;
  flag!: LordFlag;
  counter!: DdzSurplusBar;
  /** The bottom cards in the top bar. */
  bottomRow!: Node;
  lastPlays!: LastPlays;

  /**
   * These two are not in the prefab; assemble makes them, so they must not be used before it has
   * run.
   */
  effects!: DdzAnimLayer;
  decisions!: DdzTurn;
  /** The landlord's mark is still on its way to him. */
  isFlagFlying = false;

  protected override readonly look: TableLook<DdzPlayerInfo, DdzData> = {
    pictures: DdzUiAtlas,
    pass: ['playview_qipao_text_buchu.png', 'playview_qipao_text_buchu_right.png'],
    // Either sign of the landlord is enough, the player's own flag or the record's lordSeat, but
    // only once lordSeat is known.
    marks: ({ seat, isLandlord, doubled }, { lordSeat }) => ({
      dzSprite: lordSeat >= 0 && (isLandlord || seat === lordSeat) && !this.isFlagFlying,
      double: doubled,
    }),
    // A winner of 240 reads +240 and a loser -240, whose sign is part of the number. A loser of 0
    // reads -0, or plain 0 when there was no landlord.
    resultText: ({ winScores }, hasWon, { lordSeat }) => {
      if (hasWon) return `+${winScores}`;
      return winScores === 0 && lordSeat >= 0 ? '-0' : String(winScores); // nobody loses a hand without a landlord
    },
    sortPlay: DdzOutCardSort.sortForDisplay,
    showDown: { scale: 0.5, columns: () => (engine.view.width / engine.view.height >= 2 ? 8 : 6) },
  };
  protected override readonly touches = {
    smartFollow: DdzCardPromotMgr,
    canSmartFollow: () => this.turn.isPlaying,
    getFollowCards: () => ddzSystem.ddzData?.lastPlayCards ?? [],
    onSelectionChange: () => this.markBomb(),
  };

  override assemble(system: PokerSystem<DdzData>): void {
    super.assemble(system);
    this.effects = new DdzAnimLayer(this.node);
    this.decisions = new DdzTurn(this);
    // Asks system.gameData at each call, so it follows the record of the moment; with no record
    // the bar stays hidden.
    this.topBar.canShow = () => {
      const data = system.gameData;
      return Boolean(data?.surplus.isReady() && data.getCardRecorder());
    };
    this.lastPlays.find = () => this.findLastPlays(system.gameData);
  }

  protected override get isMoving(): boolean {
    return super.isMoving || this.bottom.isRevealing;
  }

  /** Of the others. */
  private findLastPlays(data: DdzData | null): LastPlay[] {
    if (data?.phase !== DdzGamePhase.Playing) return [];
    // The own seat and players without a real play drop out. A pass does not hide the play before
    // it, since passes are not in the discard list.
    return data.playerInfoMap.flatMap((player) => {
      const slot = this.seats.slotOf(player.seat);
      const cards = DdzOutCardSort.sortForDisplay(player.getLastRealDiscard(), 0);
      if (slot === 'self' || cards.length === 0) return [];
      return [{ place: this.seats.nodes[slot].child('lastOutCard'), cards, isRight: slot === 'right' }];
    });
  }

  private markBomb(): void {
    const { hand, flame } = this;
    // Looked up by the type of all raised cards together, so one card too many puts the flame out.
    // The index fits the type: 1 of a rocket's two cards, 2 of a bomb's four.
    const burning = flames[guessType(hand.raised)];
    const raised = hand.nodes.filter(PokerCardNode.isSelected);
    if (burning) flame.burn(raised[burning.card]!, burning.animation);
    else flame.clear();
  }

  override clear(): void {
    super.clear();
    this.bottom.clear();
    this.flag.cancel();
    // Left true after a cancelled flight, it would keep the landlord's mark hidden in the next
    // hand.
    this.isFlagFlying = false;
    this.effects.clear();
    this.lastPlays.hide();
  }

  /** 0 is no call. */
  sayCall(seat: number, score: number): void {
    this.seats.say(seat, ...bubble(score > 0 ? `text_${score}fen` : 'text_bujiao'));
  }

  sayDouble(seat: number): void {
    this.seats.say(seat, ...bubble('jiabei'));
  }

  /** Before the first card, what the seats have called, and who has doubled. */
  override drawPlays(data: DdzData): void {
    super.drawPlays(data);
    const { phase, currentActionSeat, playerInfoMap } = data;
    for (const { seat, callScore, doubled } of playerInfoMap) {
      // Leaves out seats not asked yet, whose -1 sayCall would show as no call, and the seat that
      // is being asked now.
      const hasCalled = callScore >= 0 && seat !== currentActionSeat;
      if (phase === DdzGamePhase.Calling && hasCalled) this.sayCall(seat, callScore);
      else if (phase === DdzGamePhase.Doubling && doubled) this.sayDouble(seat);
    }
  }

  protected override drawTop({ phase }: DdzData): void {
    if (phase === DdzGamePhase.Playing) this.topBar.show();
    else this.bottom.showBacks();
  }

  /** Gives the new cards. The landlord gets those at the bottom when the first play is due. */
  drawHand(data: DdzData): Node[] {
    const { phase, bottomCards, selfSeat, lordSeat } = data;
    const cards = data.ownHand;
    this.bombFrames.clear();
    this.hand.gap = selfSeat === lordSeat ? LANDLORD_GAP : GAP;
    // The record gives an own landlord his bottom cards early, so they are taken out until the
    // first play: 20 become 17. For the others this changes nothing, as they hold none of them.
    return this.hand.show(phase < DdzGamePhase.Playing ? without(cards, bottomCards) : cards);
  }

  drawCounts(data: DdzData): void {
    const { bottomRow, counter } = this;
    // A cap of 0 means no limit. A multiplier of 24 shows as 8 under a cap of 8, and as 24 without
    // one; the record keeps the full value.
    this.drawFacts(data, Math.min(data.multiplier, data.getBombCap() || Number.POSITIVE_INFINITY));
    bottomRow.active = data.phase >= DdzGamePhase.Playing;
    if (bottomRow.active) drawBottomRow(bottomRow, data);
    // The tracker is cleared when the hand ends, so the counter then keeps its last numbers.
    if (data.surplus.isReady()) counter.draw(data);
  }
}
