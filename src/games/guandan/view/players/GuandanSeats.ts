import { mapValues } from 'es-toolkit';
import type { Node } from '../../../../engine/node';
import { DrawnSeats } from '../../../../table/seats/DrawnSeats';
import { PlayerCards } from '../../../../table/seats/PlayerCards';
import { PokerEmotions } from '../../../../table/seats/PokerEmotions';
import type { SeatSlot } from '../../../../table/seats/slots';
import type { TableSeats } from '../../../../table/seats/tableSeats';
import { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import type { GuandanData, GuandanPlayerInfo } from '../../state/GuandanData';
import { isLevelMatch } from '../isLevelMatch';
import { GuandanSeat } from './GuandanSeat';

const names: Record<SeatSlot, string> = {
  self: 'playerBottom',
  right: 'playerRight',
  top: 'playerTop',
  left: 'playerLeft',
};

/** Where the partner sits, in units from the middle. */
const BESIDE_MIDDLE = -235;
const CORNER = -582;

/** Where the rules hide larger hands. */
const FEW_CARDS = 10;

/** The four seats of a table, drawn from its record. */
export class GuandanSeats
  extends DrawnSeats<GuandanPlayerInfo, GuandanData, GuandanSeat, SeatSlot>
  implements TableSeats
{
  readonly heads: Record<SeatSlot, Node>;
  protected readonly panels: Record<SeatSlot, GuandanSeat>;
  private readonly cards: PlayerCards;

  /** How many cards have been dealt to each so far; null once the record's numbers count. */
  private dealt: Partial<Record<SeatSlot, number>> | null = null;
  /** The old totals stay until the result of the hand is shown. */
  holdsScores = false;

  /** `table`: the node of the table's prefab. */
  constructor(table: Node, data: () => GuandanData | null) {
    super(data);
    this.panels = mapValues(names, (name) => table.child(`playerHeadLayer/${name}`, GuandanSeat));
    this.heads = mapValues(this.panels, (panel) => panel.headIcon);
    this.cards = PlayerCards.over(table, this);
    PokerEmotions.over(table, this);
  }

  protected draw(player: GuandanPlayerInfo, table: GuandanData): void {
    const { seat, curScores, finishRank } = player;
    const panel = this.panelOf(seat);
    panel.showPlayer(player);
    if (!this.holdsScores) panel.showScore(table.gameStart && !isLevelMatch(table) ? curScores : null);
    panel.showCount(this.countOf(player, table));
    panel.showTitle(finishRank);
  }

  private countOf({ seat, handCount }: GuandanPlayerInfo, table: GuandanData): number {
    const isHidden = table.getShowRemain() > 0 && (this.dealt !== null || handCount > FEW_CARDS);
    const isSeen = table.isOnlooker && seat === table.getTeammateSeat();
    if (isHidden || isSeen || table.isResultStage()) return 0;
    return this.dealt ? (this.dealt[this.slotOf(seat)] ?? 0) : handCount;
  }

  /** The play has left so few cards that the others are told. */
  warnOf(seat: number, played: number): void {
    const { table } = this;
    const left = table?.getPlayer(seat)?.handCount ?? 0;
    if (table && table.getShowRemain() > 0 && left <= FEW_CARDS && left + played > FEW_CARDS)
      this.panelOf(seat).warn();
  }

  /** The next cards of a deal; it ends with the record's numbers. */
  showDealt(slot: SeatSlot, count: number): void {
    this.dealt = { ...this.dealt, [slot]: count };
    if (this.table && this.table.getShowRemain() <= 0) this.panels[slot].showCount(count);
  }
  beginDeal(): void {
    this.dealt = {};
    this.refresh();
  }
  endDeal(): void {
    this.dealt = null;
    this.refresh();
  }

  /** The partner moves to the corner when his cards lie open at the upper edge. */
  makeRoom(isOpen: boolean): void {
    this.panels.top.moveTo(isOpen ? CORNER : BESIDE_MIDDLE, isOpen ? 1 : -1);
  }

  showResistance(seats: readonly number[]): void {
    for (const { seat } of this.table?.playerInfoMap ?? [])
      this.panelOf(seat).showResistance(seats.includes(seat));
  }

  /** What the hand has brought each of them: scores, or levels. */
  showResults(): void {
    const { table } = this;
    if (!table) return;
    this.holdsScores = false;
    this.refresh();
    for (const { seat, winScores } of table.playerInfoMap) {
      // From the ace no way leads further up, whatever the places would have brought.
      const wasAtAce = table.formerTeamRanks[seat % 2] === Rank.ACE;
      if (isLevelMatch(table)) this.panelOf(seat).showLevels(wasAtAce ? 0 : (table.upgrades[seat] ?? 0));
      else this.panelOf(seat).showResult(resultText(winScores, seat, table), table.isWinner(seat));
    }
  }

  override clear(): void {
    super.clear();
    this.closeCards();
    this.holdsScores = false;
    this.dealt = null;
  }

  closeCards(): void {
    this.cards.close();
  }
}

function resultText(score: number, seat: number, table: GuandanData): string {
  if (score === 0 && table.winnerTeam > 0) return table.isWinner(seat) ? '+0' : '-0';
  return score > 0 ? `+${score}` : String(score);
}
