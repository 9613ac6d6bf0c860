/** The two ways to exchange: few balls at a time, or as many as there are. */
export type ExchangeType = 1 | 2;

const steps = { 1: 100, 2: 1000 };
const MOST_AT_ONCE = 1000;

/** What balls are worth. Shares of percent would leave a tail of digits, and coins one short when it's cut. */
export const coinsFor = (balls: number, stepAward: number): number => Number((balls * stepAward).toFixed(4));

/** How many dragon balls a player who has `balance` can choose, in steps. */
export class BallChoice {
  readonly step: number;
  private readonly cap: number;
  private steps = 0;

  constructor(
    type: ExchangeType,
    private readonly balance: number,
  ) {
    this.step = steps[type];
    this.cap = type === 1 ? Math.min(MOST_AT_ONCE, balance) : balance;
    this.set(1);
  }

  get balls(): number {
    return this.steps * this.step;
  }

  /** Of the way of a slider. */
  get share(): number {
    return this.cap > 1 ? this.balls / this.cap : 0;
  }

  /** More than the player has is nothing. */
  set(steps: number): void {
    this.steps = steps * this.step > this.balance ? 0 : steps;
  }

  setShare(share: number): void {
    this.set(this.cap > 1 ? Math.round((share * this.cap) / this.step) : 0);
  }

  /** False at the end of what can be exchanged at once. */
  get canAdd(): boolean {
    return this.balls + this.step <= this.cap;
  }

  add(): void {
    if (this.canAdd) this.steps++;
  }

  remove(): void {
    if (this.steps > 0) this.steps--;
  }
}
