/*
 * Checks the rules of the three card games by way of `PokerFdRule`, in both directions: from a
 * choice to the request for a room, and from the server's numbers back to the create screen and to
 * the table. Further tests look at the rule definitions themselves, at their places and keys. The
 * last one reads source files as text, to find rules that nobody plays by.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { upperFirst } from 'es-toolkit';
import { expect, test } from 'vitest';
import { GameType } from '../../../core/defs/GameDef';
import type { RoomTable } from '../table/roomTable';
import { ddzRule } from './ddzRule';
import { chosenRules, type Rule } from './GameRule';
import { guandanRule } from './guandanRule';
import { PokerFdRule } from './PokerFdRule';
import { runfastRule } from './runfastRule';

const { DDZ, RUNFAST, GUANDAN } = GameType;

// In the last row two options are chosen that count only while levels rise to the ace.
// `levelCardOptions` is left at 3, so both send 0, and the room plays 12 games, the third entry
// for `roundOptions`, instead of 99.
test.each([
  [DDZ, {}, 9, '经典,9局,未叫分的可加倍,不封顶,记牌器,表情', {}],
  [
    DDZ,
    { playmode: 1, RoundCount: 30, maxMulti: 48, isDouble: 3, isUseEmoji: false },
    30,
    '不洗牌,30局,自由加倍,48倍封顶,记牌器',
    { playmode: 1, allowdouble: 1, bombcap: 48, emote: 0, cardrecorder: 1 },
  ],
  [RUNFAST, {}, 18, '18局,有出必出,红桃3先出,炸弹0分,开门见3,显示张数,记牌器', { mustheart3: 1 }],
  [
    RUNFAST,
    { fpstyle: 1, bombscore: -10, canpass: true, isHideLeftCardCout: false },
    18,
    '18局,非必出,轮流先出,炸弹10分,不显示张数,记牌器',
    { rotatelead: 1, mustheart3: 0, bombbase: 10, mustplay: 0, hidehandcount: 1 },
  ],
  [GUANDAN, {}, 8, '固定打2,8局,进贡,实时报牌,表情,记牌器', { upgrademode: 0, doubleupgrade: 3 }],
  [
    GUANDAN,
    { levelCardOptions: 1, punishOptions: 2, levelUpOptions: 2, roundOptions: 4 },
    99,
    '2-A升级,过A结束,进贡,翻山,失败3次打J,双上升4级,实时报牌,表情,记牌器',
    { upgrademode: 1, fanshan: 1, fanshanmax: 3, fanshanresetrank: 9, doubleupgrade: 4 },
  ],
  [
    GUANDAN,
    { roundOptions: 3, mountainOptions: 1, punishOptions: 2 },
    12,
    /^固定打2,12局/,
    { fanshan: 0, fanshanmax: 0 },
  ],
])('game %i with %o plays %i hands and says so', (type, chosen, game_count, desn, properties) => {
  const payload = PokerFdRule.buildCreatePayload(type, PokerFdRule.mergeRule(type, chosen));
  // Only the named properties are compared; a row lists those that matter to it.
  expect(payload).toMatchObject({ game_count, player_count: type === GUANDAN ? 4 : 3, properties });
  expect(payload.desn).toMatch(desn);
});

// What counts as on depends on the kind of switch. A box with true and false that is ticked at
// first stays so for 2, but one with the options 1 and 2 is on for exactly 1: `contribute` 0 gives
// option 2. `upgrademode` 2 is looked up in [3, 1, 2] and gives 2.
test.each([
  [
    'the server may write numbers as text',
    DDZ,
    { bombcap: '24', cardrecorder: '0' },
    { maxMulti: 24, isShowCardHolder: false },
  ],
  [
    'any number but 0 leaves a box ticked',
    DDZ,
    { cardrecorder: 2, emote: '2' },
    { isShowCardHolder: true, isUseEmoji: true },
  ],
  ['an empty value says nothing', DDZ, { bombcap: null, emote: '' }, { maxMulti: 0, isUseEmoji: true }],
  [
    'who leads in turn needs no heart three',
    RUNFAST,
    { rotatelead: 1, mustheart3: 1, bombbase: 5 },
    { fpstyle: 1, openwith3: false, bombscore: -5 },
  ],
  ['an old way to lead is the first one', RUNFAST, { fpstyle: 2 }, { fpstyle: 0, openwith3: true }],
  [
    'options count from 1',
    GUANDAN,
    { upgrademode: 2, contribute: 0, showremain: 10, emote: 1 },
    { levelCardOptions: 2, payTributeOptions: 2, cardNumOptions: 2, emoteChatOptions: 1 },
  ],
  ['something unreadable was saved', GUANDAN, 'x', { levelCardOptions: 3 }],
])('%s', (_, type, source, rule) => {
  expect(PokerFdRule.mergeRule(type, source)).toMatchObject(rule);
});

// The 4 that is handed in has to win over the game's own count, 9 for DDZ, and to be said exactly
// once.
test('a room whose maker has left out its texts still says how many hands it plays', () => {
  const texts = [DDZ, RUNFAST, GUANDAN].map((type) => PokerFdRule.desnFromProperty(type, {}, 4));
  for (const said of texts) expect(said.filter((text) => text.endsWith('局'))).toEqual(['4局']);
});

// The names are in the order of their places. New rules may follow behind them, but moving one of
// these would make its number arrive as that of another rule.
test.each([
  [
    ddzRule,
    'discardTime callTime scoreType playMode leadTime passThinkTime allowDouble cardRecorder bombCap emote',
  ],
  [
    runfastRule,
    'discardTime leadTime mustPlay scoreType bombBase tripleABomb adventureEnabled mustHeart3 singleLose shuaiWei ' +
      'passThinkTime rotateLead hideHandCount cardRecorder',
  ],
  [
    guandanRule,
    'leadTime discardTime contribute contributeTime returnTime scoreType upgradeMode scoringMethod fanShan showRemain ' +
      'fanShanMax fanShanResetRank doubleOpen emote doubleUpgrade cardRecorder',
  ],
])(
  'each rule has a place in the rule string and a key of its own, and servers know the first places',
  ({ rules }, known) => {
    const order: string[] = [];
    const owners = new Map<number | string, string>();
    const clashes: string[] = [];
    for (const [name, rule] of Object.entries<Rule | Pick<Rule, 'place'>>(rules)) {
      order[rule.place] = name;
      // Places are numbers and keys are strings, so one map can hold both without mixing them up.
      // A rule that only the server sets has no `first` and owns just its place.
      for (const own of [rule.place, ...Object.keys('first' in rule ? rule.first : {})]) {
        if (owners.has(own)) clashes.push(`${owners.get(own)} and ${name} have the same ${own}`);
        owners.set(own, name);
      }
    }
    // Clashes are collected instead of stopping at the first, so a failure names them all.
    expect(clashes).toEqual([]);
    expect(order.slice(0, known.split(' ').length).join(' ')).toBe(known);
  },
);

// What the echo leaves out is filled in. For DDZ, `calltime` 20 is taken over at place 1, and
// places 7 and 9 are 1 because those boxes are ticked at first. For GUANDAN, `upgrademode` 1 also
// turns on place 8, and 3 at place 14 is the number for off.
test.each([
  [DDZ, { allowdouble: 1, bombcap: 12, calltime: 20 }, '0,20,0,0,0,0,1,1,12,1'],
  [RUNFAST, { bombbase: 5 }, '0,0,1,0,5,0,0,1,0,0,0,0,0,1'],
  [GUANDAN, { upgrademode: 1, doubleopen: 1 }, '0,0,1,0,0,0,1,0,1,0,0,0,1,1,3,1'],
])('a table of game %i plays by what the server says of its room', (type, echo, property) => {
  const told: unknown[] = [];
  const table = {
    setPlayerCnt: (count: number) => told.push(count),
    initRuleFromProperty: (rules: string) => told.push(rules),
  } as unknown as RoomTable;
  PokerFdRule.applyToGameData(type, table, echo);
  // The count of players comes before the rule string. Only the start of the string is compared,
  // so rules behind it don't matter.
  expect(told).toEqual([type === GUANDAN ? 4 : 3, expect.stringMatching(`^${property}`)]);
});

/**
 * Paths are relative, so the tests have to run from the root of the project. Tests are left out,
 * since a rule that only they mention would otherwise count as used.
 */
const textOf = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => readFileSync(`${folder}/${name}`, 'utf8'))
    .join();

test.each([
  ['ddz', ddzRule],
  ['runfast', runfastRule],
  ['guandan', guandanRule],
])('%s: whatever the players of a room may choose, somebody plays by it', (game, rule) => {
  const [hall, table, server] = ['src/hall/rooms', `src/games/${game}`, `server/games/${game}`].map(textOf);
  // A rule is idle if none of the three mentions it in its own way: for `bombCap` these are
  // `RuleBombCap)`, `rules.bombCap` and `fdproperty.bombcap`. The bracket keeps `RuleFanShanMax`
  // from passing for `RuleFanShan`. As this goes by spelling, other names for those variables make
  // the test fail.
  const idle = Object.keys(chosenRules(rule)).filter(
    (name) =>
      !table!.includes(`Rule${upperFirst(name)})`) &&
      !new RegExp(`rules\\.${name}\\b|{ ${name} }: `).test(server!) &&
      !hall!.includes(`fdproperty.${name.toLowerCase()}`),
  );
  expect(idle).toEqual([]);
});
