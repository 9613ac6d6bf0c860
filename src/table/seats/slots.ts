/** Where a seat of up to three is drawn; the own one is always "self". */
export type Slot = 'self' | 'left' | 'right';
export type SeatSlot = Slot | 'top';

/** In the order of play, by the number of seats. */
const rounds: Readonly<Record<number, readonly SeatSlot[]>> = {
  2: ['self', 'right'],
  3: ['self', 'right', 'left'],
  4: ['self', 'right', 'top', 'left'],
};

/** What has to be known of a table to find its seats on the screen. */
export interface Seating {
  /** -1 until the own player has sat down. */
  readonly selfSeat: number;
  getPlayerCnt(): number;
}

export function slotOf(seat: number, table: Seating): SeatSlot {
  const round = rounds[table.getPlayerCnt()] ?? rounds[3]!;
  const steps = seat - Math.max(0, table.selfSeat);
  return round[((steps % round.length) + round.length) % round.length]!;
}

/** -1 when nobody sits there at this table. */
export function seatAt(slot: SeatSlot, table: Seating): number {
  const seats = Array.from({ length: table.getPlayerCnt() }, (_, seat) => seat);
  return seats.findIndex((seat) => slotOf(seat, table) === slot);
}
