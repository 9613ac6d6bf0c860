import { without } from '../../../cards/without';
import { engine } from '../../../engine/engine';
import type { Node } from '../../../engine/node';
import { stopTweens } from '../../../engine/tween';
import { resolveScoreBase } from '../../../table/flow/scoreBase';
import { holds } from '../../../table/holds';
import { MatchEconomyDisplay } from '../../../table/MatchEconomyDisplay';
import { cancelLiveAiPrelude } from '../../../table/prelude/LiveAiPlayPrelude';
import { DdzGamePhase } from '../rules/DdzDef';
import { DdzOutCardSort } from '../rules/DdzOutCardSort';
import type { DdzData } from '../state/DdzData';
import { drawBottomRow } from './bottomRow';
import type { DdzTable } from './DdzTable';

/** Units between the cards of the own hand; the landlord's twenty have to fit as well as seventeen. */
const GAP = 69;
const LANDLORD_GAP = 58;

/** An empty table, on which nothing moves and no message waits any more. */
export function clearDesk(table: DdzTable): void {
  stopTweens(table);
  cancelLiveAiPrelude(table);
  table.turn.close();
  table.deal.cancel();
  table.bottom.clear();
  table.flag.cancel();
  table.effects.clear();
  table.hand.show([]);
  table.bombFrames.clear();
  for (const played of Object.values(table.plays)) played.clear();
  for (const hand of Object.values(table.showDowns)) hand.clear();
  table.lastPlays.hide();
  table.seats.clear();
  table.topBar.hide();
  showFacts(table, false);
  holds.freeAll();
}

/** Everything that the record knows of the hand, for who comes in the middle of it. */
export function drawTable(table: DdzTable, data: DdzData): void {
  clearDesk(table);
  if (data.phase === DdzGamePhase.None) return;
  table.seats.refresh();
  drawFacts(table, data);
  if (data.isResultStage()) {
    layOutHands(table, data);
    for (const hand of Object.values(table.showDowns)) hand.reveal();
    return;
  }
  drawHand(table, data);
  for (const { seat, lastPlayCards } of data.playerInfoMap)
    if (lastPlayCards.length > 0) drawPlay(table, data, seat);
  if (data.phase === DdzGamePhase.Playing) table.topBar.show();
  else table.bottom.showBacks();
  table.turn.show(data);
}

/** Gives the new cards. The landlord gets those at the bottom when the first play is due. */
export function drawHand({ hand, bombFrames }: DdzTable, data: DdzData): Node[] {
  const { phase, bottomCards, selfSeat, lordSeat } = data;
  const cards = data.getSelfPlayer()?.handCards ?? [];
  bombFrames.clear();
  hand.gap = selfSeat === lordSeat ? LANDLORD_GAP : GAP;
  return hand.show(phase < DdzGamePhase.Playing ? without(cards, bottomCards) : cards);
}

/** What a seat has played last. */
export function drawPlay({ seats, plays }: DdzTable, data: DdzData, seat: number): void {
  const cards = data.getPlayer(seat)?.lastPlayCards ?? [];
  const type = seat === data.lastPlaySeat ? data.lastCardType : 0;
  plays[seats.slotOf(seat)].show(DdzOutCardSort.sortForDisplay(cards, type));
}

/** The bar at the upper edge, and the line that names the fee. */
function showFacts({ node, topBar }: DdzTable, isShown: boolean): void {
  topBar.node.active = isShown;
  MatchEconomyDisplay.apply(MatchEconomyDisplay.ensureLabel(node), { visible: isShown });
}

export function drawFacts(table: DdzTable, data: DdzData): void {
  const { baseScore, multiplier, bottomRow, counter } = table;
  showFacts(table, true);
  baseScore.text = String(resolveScoreBase(data.scoreBase));
  multiplier.text = String(Math.min(data.multiplier, data.getBombCap() || Number.POSITIVE_INFINITY));
  bottomRow.active = data.phase >= DdzGamePhase.Playing;
  if (bottomRow.active) drawBottomRow(bottomRow, data);
  if (data.surplus.isReady()) counter.draw(data);
}

/** What everybody still holds, to be shown beside the seats; of the winner the last play. */
export function layOutHands({ showDowns, seats }: DdzTable, data: DdzData): void {
  const { width, height } = engine.view;
  const columns = width / height >= 2 ? 8 : 6;
  for (const { seat, handCards } of data.playerInfoMap) {
    const hasWon = handCards.length === 0 && seat === data.lastPlaySeat;
    const cards = hasWon ? data.lastPlayCards : handCards;
    if (cards.length > 0) showDowns[seats.slotOf(seat)].prepare(cards, columns, hasWon);
  }
}
