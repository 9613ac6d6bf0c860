import { isEqual, sortBy } from 'es-toolkit/compat';
import { Hand } from '../../server/tables/Hand';
import type { DdzData } from '../../src/games/ddz/state/DdzData';

/** Notes what the server says of a hand, to all seats, and compares it with what the client has made of it. */
export class DdzWitness {
  private hands: number[][] = [];
  private lordSeat = -1;
  private multiplier = 1;
  private scores: number[] = [];

  constructor() {
    const witness = this;
    const { tell } = Hand.prototype;
    Hand.prototype.tell = function (this: Hand, said, to) {
      witness.hear(said);
      tell.call(this, said, to);
    };
  }

  /** What differs, in words; null when nothing does. */
  compare(table: DdzData): string | null {
    const own = table.getSelfPlayer()?.handCards ?? [];
    const facts = {
      hand: [sortBy(own), sortBy(this.hands[table.selfSeat])],
      counts: [
        this.hands.map((_, seat) => table.getPlayer(seat)?.handCount),
        this.hands.map((cards) => cards.length),
      ],
      lord: [table.lordSeat, this.lordSeat],
      multiplier: [table.multiplier, this.multiplier],
      scores: [this.scores.map((_, seat) => table.getPlayer(seat)?.curScores), this.scores],
    };
    const wrong = Object.entries(facts).filter(([, [known, said]]) => !isEqual(known, said));
    return wrong.length > 0 ? JSON.stringify(Object.fromEntries(wrong)) : null;
  }

  // biome-ignore lint/suspicious/noExplicitAny: each message has fields of its own
  private hear({ name, fields }: { name: string; fields: any }): void {
    if (name === 'pb.DdzGameStartAck') {
      Object.assign(this, { hands: [], lordSeat: -1, multiplier: 1, scores: fields.scores });
    } else if (name === 'pb.DdzDealAck') {
      this.hands[fields.seat] = [...fields.hand_cards];
    } else if (name === 'pb.DdzLandlordAck') {
      Object.assign(this, { lordSeat: fields.lord_seat, multiplier: fields.multiplier });
    } else if (name === 'pb.DdzBottomAck') {
      this.hands[this.lordSeat]!.push(...fields.bottom_cards);
    } else if (name === 'pb.DdzPlayAck') {
      this.hands[fields.seat] = this.hands[fields.seat]!.filter((card) => !fields.cards.includes(card));
      this.multiplier = fields.multiplier;
    } else if (name === 'pb.DdzGameOverAck') {
      this.scores = fields.results.map((result: { cur_scores: number }) => result.cur_scores);
      this.multiplier = fields.multiplier;
    }
  }
}
