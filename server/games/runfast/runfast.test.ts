/*
 * Checks whole hands and the scoring apart from each other. Bots play seeded hands under two sets
 * of rules, each hand passing its starter on to the next, and the last message must agree with the
 * scores. Then score gets a fixed end with one or two changes per row, and the settled points are
 * compared.
 */
import { range, sum } from 'es-toolkit';
import { expect, it } from 'vitest';
import { RunfastProtoCardType as Type } from '../../../src/games/runfast/rules/RunfastProtoCardType';
import { playByBots, testHand } from '../botHand';
import type { RunfastEnd } from './playing';
import { coinTableRules, type RunfastRules } from './rules';
import { runfastGame } from './runfast';
import { score } from './score';

it.each<[string, Partial<RunfastRules>]>([
  ['coin tables', {}],
  ['rooms', { mustPlay: 0, tripleABomb: 0, adventureEnabled: 1, shuaiWei: 0, rotateLead: 1, bombBase: 10 }],
])('bots end two hundred hands by the rules of %s, and the scores add up', (_, changes) => {
  const game = runfastGame({ ...coinTableRules, ...changes });
  let starter: number | undefined;
  for (const seed of range(200)) {
    const { said, end, scores } = playByBots(game, seed, {}, starter);
    const { results, winner_seat } = said.at(-1)!.fields;
    // Three seats begin with 10,000 each, and settling moves coins between them without making or
    // losing any.
    expect(sum(scores)).toBe(30_000);
    expect(results.map((result: { cur_scores: number }) => result.cur_scores)).toEqual(scores);
    expect(results.map((result: { win_scores: number }) => 10_000 + result.win_scores)).toEqual(scores);
    expect(results[winner_seat].cards).toEqual([]);
    // The first hand has no earlier starter to rotate from. After seat 2 comes seat 0.
    if (changes.rotateLead && starter !== undefined) expect(end.kept).toBe((starter + 1) % 3);
    starter = end.kept;
  }
});

const [three, five, king] = [17, 49, 177];
/**
 * Seat 1 is left with three cards and seat 2 with one, so by default the winner gets 3 + 1 = 4.
 */
const end: RunfastEnd = {
  hands: [[], [three, three, five], [three]],
  starter: 0,
  plays: [3, 2, 2],
  bombScores: [0, 0, 0],
  last: { seat: 0, cards: [king], type: Type.SINGLE },
  wasLead: true,
};
// Never having played doubles seat 1's 3 to 6. An opening lead and nothing more doubles seat 2's 1
// to 2. In the row for both, seat 2 pays its own 1 and seat 1's 1.
it.each<[why: string, change: Partial<RunfastEnd>, rules: Partial<RunfastRules>, won: number[]]>([
  ['for each card left', {}, {}, [4, -3, -1]],
  ['nothing for a last card, where the rules say so', {}, { singleLose: 1 }, [3, -3, 0]],
  ['double for never having played', { plays: [3, 0, 2] }, {}, [7, -6, -1]],
  ['double for an opening lead and nothing more', { starter: 2, plays: [3, 2, 1] }, {}, [5, -3, -2]],
  [
    'for both who could have stopped the last single',
    { wasLead: false, hands: [[], [three], [king]] },
    {},
    [2, 0, -2],
  ],
  ['for himself who could not', { wasLead: false }, {}, [4, -3, -1]],
])('a loser pays %s', (_, change, rules, won) => {
  const { fields } = score(testHand(3), { ...end, ...change }, 1, { ...coinTableRules, ...rules });
  const { results } = fields as { results: { settle_scores: number }[] };
  expect(results.map((result) => result.settle_scores)).toEqual(won);
});
