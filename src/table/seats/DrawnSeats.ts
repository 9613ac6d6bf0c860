import { mapValues } from 'es-toolkit';
import type { Node } from '../../engine/node';
import type { PokerData } from '../state/PokerData';
import type { PokerPlayer } from '../state/PokerPlayer';
import { areSeatsShown, isSeated } from './isSeated';
import { PlayerCards } from './PlayerCards';
import { PokerEmotions } from './PokerEmotions';
import type { SeatPanel } from './SeatPanel';
import { type SeatSlot, type Slot, slotOf } from './slots';
import type { TableSeats } from './tableSeats';

/** The seats of a table, drawn from its record. What the panel of a seat shows is up to the game. */
export abstract class DrawnSeats<
  Player extends PokerPlayer,
  Data extends PokerData<Player>,
  Panel extends SeatPanel = SeatPanel,
  Place extends SeatSlot = Slot,
> implements TableSeats
{
  protected abstract readonly panels: Readonly<Record<Place, Panel>>;

  /** How many cards the others have been dealt so far; null once the record's numbers count. */
  protected dealt: number | null = null;
  /** The old totals stay until the result of the hand is shown. */
  holdsScores = false;
  private cards: PlayerCards | null = null;

  constructor(private readonly data: () => Data | null) {}

  /** Where a tap on a head opens the player's card, and players send each other emotions. */
  protected openOver(table: Node): void {
    this.cards = PlayerCards.over(table, this);
    PokerEmotions.over(table, this);
  }

  closeCards(): void {
    this.cards?.close();
  }

  get heads(): Readonly<Record<Place, Node>> {
    return mapValues(this.panels, ({ headIcon }: SeatPanel) => headIcon);
  }

  get table(): Data | null {
    return this.data();
  }

  readonly slotOf = (seat: number): Place => (this.table ? slotOf(seat, this.table) : 'self') as Place;

  readonly panelOf = (seat: number): Panel => this.panels[this.slotOf(seat)];

  /** Who sits there, with what the record says of him. */
  refresh(): void {
    const { table } = this;
    // After a lost connection the others sit down first, and nobody's place is known yet.
    if (!table || table.selfSeat < 0) return;
    for (let seat = 0; seat < table.getPlayerCnt(); seat++) {
      const player = table.getPlayer(seat);
      if (player && isSeated(player) && areSeatsShown(table)) this.draw(player, table);
      else this.panelOf(seat).clear();
    }
  }

  protected abstract draw(player: Player, table: Data): void;

  protected readonly countOf = ({ handCount }: Player): number =>
    Math.min(handCount, this.dealt ?? handCount);

  readonly countDealt = (dealt: number | null): void => {
    this.dealt = dealt;
    this.refresh();
  };

  writeTotals(): void {
    this.holdsScores = false;
    this.refresh();
  }

  /** Nobody sits anywhere, and nothing is said. */
  clear(): void {
    for (const panel of Object.values<Panel>(this.panels)) panel.clear();
    this.closeCards();
    this.dealt = null;
    this.holdsScores = false;
  }
}
