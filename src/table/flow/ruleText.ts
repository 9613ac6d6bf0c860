/**
 * Reads a rule string such as "15,15,0,1": gives a function that answers with the number at a position, or with the
 * fallback where the string has none.
 */
export function readRuleText(property: string): (position: number, fallback: number) => number {
  const entries = property.split(',');
  return (position, fallback) => {
    const entry = entries[position];
    return entry && Number.isFinite(Number(entry)) ? Number(entry) : fallback;
  };
}

/** The rules of a table, by their places in the server's rule strings. */
export class TableRules {
  private values: readonly number[];

  /** `plain`: what holds while no string says anything else. `times`: places of seconds. */
  constructor(
    private readonly plain: readonly number[],
    private readonly times: readonly number[],
  ) {
    this.values = plain;
  }

  /** Before a hand: its rules come anew with it. */
  forget(): void {
    this.values = this.plain;
  }

  /** What the string leaves out stays, and so does a time of less than a second. The last string has the last word. */
  read(property: string): void {
    const given = readRuleText(property);
    const { values, times } = this;
    const places = Math.max(values.length, property.split(',').length);
    this.values = Array.from({ length: places }, (_, place) => {
      const former = values[place] ?? 0;
      const value = given(place, former);
      if (!times.includes(place)) return value;
      return value >= 1 ? Math.floor(value) : former;
    });
  }

  at(place: number): number {
    return this.values[place] ?? 0;
  }

  isOn(place: number): boolean {
    return this.at(place) === 1;
  }
}
