import type { HandOrder } from '../games/Game';

/** What tests have ordered for coming hands. */
export class Orders {
  private readonly hands = new Map<string, HandOrder[]>();
  private readonly answers = new Map<number, object[]>();

  addHand(game: string, order: HandOrder): void {
    this.hands.set(game, [...(this.hands.get(game) ?? []), order]);
  }

  /** The order for the next hand of that game, if there is one. */
  nextHand(game: string): HandOrder | undefined {
    return this.hands.get(game)?.[0];
  }

  takeHand(game: string): HandOrder {
    return this.hands.get(game)?.shift() ?? {};
  }

  addBotAnswers(seat: number, answers: object[]): void {
    this.answers.set(seat, [...(this.answers.get(seat) ?? []), ...answers]);
  }

  /** The first ordered answer with the fields of `example`: a play waits until the calling is over. */
  botAnswer(seat: number, example: object): object | undefined {
    const answers = this.answers.get(seat) ?? [];
    const index = answers.findIndex((answer) => Object.keys(example).every((field) => field in answer));
    return index < 0 ? undefined : answers.splice(index, 1)[0];
  }
}
