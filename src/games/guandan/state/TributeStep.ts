/** A tribute that was paid before the first play, or a card that was given back for it. */
export interface DedicationRecord {
  kind: 'contribute' | 'return';
  from: number;
  to: number;
  card: number;
}

/** The tributes of a hand, or the cards that are given back for them. */
export class TributeStep {
  /** Who has to hand over a card. */
  seats: readonly number[] = [];
  /** Cards that lie open on the table until all are there. */
  shown: readonly { seat: number; card: number }[] = [];
  /** Where the cards have gone, once all are there. */
  moves: readonly DedicationRecord[] = [];

  constructor(readonly kind: DedicationRecord['kind']) {}

  get isOver(): boolean {
    return this.moves.length > 0;
  }

  isAwaited(seat: number): boolean {
    return !this.isOver && this.seats.includes(seat) && !this.shown.some((card) => card.seat === seat);
  }
}
