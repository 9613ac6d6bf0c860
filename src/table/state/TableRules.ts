/** The rules of a hand, by their places in the server's rule strings, such as "15,15,0,1". */
export class TableRules {
  /** `values`: what holds while no string says anything else. `times`: places of seconds. */
  constructor(
    private values: readonly number[] = [],
    private readonly times: readonly number[] = [],
  ) {}

  /** The last string has the last word. What it leaves out stays, and so does a time of less than a second. */
  read(property: string): void {
    const values = [...this.values];
    for (const [place, text] of property.split(',').entries()) {
      const value = Number(text);
      const isTime = this.times.includes(place);
      if (!text || !Number.isFinite(value) || (isTime && value < 1)) continue;
      values[place] = isTime ? Math.floor(value) : value;
    }
    this.values = values;
  }

  at(place: number): number {
    return this.values[place] ?? 0;
  }

  isOn(place: number): boolean {
    return this.at(place) === 1;
  }
}
