import { mapValues } from 'es-toolkit';
import type { Node } from '../../../../engine/node';
import { DrawnSeats } from '../../../../table/seats/DrawnSeats';
import type { SeatSlot } from '../../../../table/seats/slots';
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
export class GuandanSeats extends DrawnSeats<GuandanPlayerInfo, GuandanData, GuandanSeat, SeatSlot> {
  protected readonly panels: Record<SeatSlot, GuandanSeat>;

  /** `table`: the node of the table's prefab. */
  constructor(table: Node, data: () => GuandanData | null) {
    super(data);
    this.panels = mapValues(names, (name) => table.child(`playerHeadLayer/${name}`, GuandanSeat));
    this.openOver(table);
  }

  protected draw(player: GuandanPlayerInfo, table: GuandanData): void {
    const { seat, curScores, finishRank } = player;
    const panel = this.panelOf(seat);
    panel.showPlayer(player);
    if (!this.holdsScores) panel.showScore(table.gameStart && !isLevelMatch(table) ? curScores : null);
    panel.showCount(this.isCounted(player, table) ? this.countOf(player) : 0);
    panel.showTitle(finishRank);
  }

  private isCounted({ seat, handCount }: GuandanPlayerInfo, table: GuandanData): boolean {
    const isHidden = table.getShowRemain() > 0 && (this.dealt !== null || handCount > FEW_CARDS);
    const isSeen = table.isOnlooker && seat === table.getTeammateSeat();
    return !isHidden && !isSeen && !table.isResultStage();
  }

  /** The play has left so few cards that the others are told. */
  warnOf(seat: number, played: number): void {
    const { table } = this;
    const left = table?.getPlayer(seat)?.handCount ?? 0;
    if (table && table.getShowRemain() > 0 && left <= FEW_CARDS && left + played > FEW_CARDS)
      this.panelOf(seat).warn();
  }

  /** The partner moves to the corner when his cards lie open at the upper edge. */
  makeRoom(isOpen: boolean): void {
    this.panels.top.moveTo(isOpen ? CORNER : BESIDE_MIDDLE, isOpen ? 1 : -1);
  }

  showResistance(seats: readonly number[]): void {
    for (const { seat } of this.table?.playerInfoMap ?? [])
      this.panelOf(seat).setMark('node_kg', seats.includes(seat));
  }

  /** What the hand has brought each of them: scores, or levels. */
  showResults(): void {
    const { table } = this;
    if (!table) return;
    this.writeTotals();
    for (const { seat, winScores } of table.playerInfoMap) {
      // From the ace no way leads further up, whatever the places would have brought.
      const wasAtAce = table.formerTeamRanks[seat % 2] === Rank.ACE;
      const levels = wasAtAce ? 0 : (table.upgrades[seat] ?? 0);
      const panel = this.panelOf(seat);
      if (!isLevelMatch(table)) panel.showResult(resultText(winScores, seat, table), table.isWinner(seat));
      else if (levels > 0) panel.showResult(`升${levels}级`, true);
    }
  }
}

function resultText(score: number, seat: number, table: GuandanData): string {
  if (score === 0 && table.winnerTeam > 0) return table.isWinner(seat) ? '+0' : '-0';
  return score > 0 ? `+${score}` : String(score);
}
