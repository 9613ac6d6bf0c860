export type Fact = [name: string, value: string | number];

/** What the last screen of a room for three tells of a game. */
export interface Outcome {
  /** A picture. */
  title: string;
  /** Four facts of a player, from what was counted of him in so many hands. */
  facts(own: (name: string) => number, hands: number): Fact[];
}

/** Cut to tenths of a percent. */
export const rate = (part: number, whole: number): string =>
  whole > 0 ? `${Math.floor((part * 1000) / whole) / 10}%` : '0%';

export const ddzOutcome: Outcome = {
  title: 'fdtable_result_title_js_jdd.png',
  facts: (own) => [
    ['地主次数', own('landlord')],
    ['地主胜率', rate(own('landlordwin'), own('landlord'))],
    ['农民次数', own('farmer')],
    ['农民胜率', rate(own('farmerwin'), own('farmer'))],
  ],
};

export const runfastOutcome: Outcome = {
  title: 'fdtable_result_title_js_pdk.png',
  facts: (own, hands) => [
    ['双关次数', own('double')],
    ['单关次数', own('guan')],
    ['胜利次数', own('win')],
    ['胜率', rate(own('win'), hands)],
  ],
};

export const stareOutcome: Outcome = {
  title: ddzOutcome.title,
  facts: (own, hands) => [
    ['胜利次数', own('wins')],
    ['胜率', rate(own('wins'), hands)],
    ['被关次数', own('closed')],
    ['最高倍数', own('multiplier')],
  ],
};
