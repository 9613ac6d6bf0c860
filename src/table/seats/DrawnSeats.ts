import type { PokerData } from '../state/PokerData';
import type { PokerPlayer } from '../state/PokerPlayer';
import { areSeatsShown, isSeated } from './isSeated';
import { type SeatSlot, type Slot, slotOf } from './slots';

/** The seats of a table, drawn from its record. What the panel of a seat shows is up to the game. */
export abstract class DrawnSeats<
  Player extends PokerPlayer,
  Data extends PokerData<Player>,
  Panel extends { clear(): void },
  Place extends SeatSlot = Slot,
> {
  protected abstract readonly panels: Readonly<Record<Place, Panel>>;

  constructor(private readonly data: () => Data | null) {}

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

  /** Nobody sits anywhere, and nothing is said. */
  clear(): void {
    for (const panel of Object.values<Panel>(this.panels)) panel.clear();
  }
}
