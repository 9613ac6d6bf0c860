import { box, either } from './either';
import { type GameRule, placesOf } from './GameRule';
import { readRuleNumber } from './readRule';

const is1 = (value: unknown) => readRuleNumber(value) === 1;

const rules = {
  discardTime: { place: 0 },
  leadTime: { place: 1 },
  scoreType: { place: 3 },
  passThinkTime: { place: 10 },
  /** Who can beat a play has to. */
  mustPlay: either({
    place: 2,
    key: 'canpass',
    values: [false, true],
    isOn: true,
    says: (isOn, games) => [`${games}局`, isOn ? '有出必出' : '非必出'],
  }),
  /** The players lead in turn, not the holder of the heart three. */
  rotateLead: either({
    place: 11,
    key: 'fpstyle',
    values: [1, 0],
    says: (isOn) => (isOn ? '轮流先出' : '红桃3先出'),
  }),
  /** What a bomb costs each of the others. */
  bombBase: {
    place: 4,
    first: { bombscore: 0 },
    send: ({ bombscore }) => Math.abs(readRuleNumber(bombscore)),
    receive: (value) => ({ bombscore: 0 - Math.abs(readRuleNumber(value)) }),
    says: (score) => `炸弹${score}分`,
  },
  /** Three aces are a bomb. */
  tripleABomb: box({ place: 5, key: '3abomb', text: '三A算炸' }),
  adventureEnabled: box({ place: 6, key: 'adventureenabled', text: '冒险加倍', values: [1, 0], at: 2 }),
  singleLose: box({ place: 8, key: 'singlenolose', text: '报单不输', at: 1 }),
  shuaiWei: box({ place: 9, key: 'shuaiwei', text: '甩尾' }),
  /** The first lead holds the heart three. */
  mustHeart3: box({
    place: 7,
    key: 'openwith3',
    text: '开门见3',
    isOn: true,
    needs: ({ fpstyle }) => !is1(fpstyle),
  }),
  /** True shows them, whatever the name says: stored rules rely on it. */
  hideHandCount: either({
    place: 12,
    key: 'isHideLeftCardCout',
    values: [false, true],
    says: (isOn) => (isOn ? '不显示张数' : '显示张数'),
  }),
  cardRecorder: box({ place: 13, key: 'isShowCardHolder', text: '打开记牌器', isOn: true, says: '记牌器' }),
} satisfies GameRule['rules'];

export const runfastRule: GameRule<keyof typeof rules> = {
  players: 3,
  rules,
  others: { RoundCount: 18, baopei: false, fanguan: false, qiangguan: false, isUseVoice: false },
  settle(rule) {
    rule.fanguan = false;
    if (rule.fpstyle === 2) rule.fpstyle = 0;
    if (readRuleNumber(rule.fpstyle) !== 0) rule.openwith3 = false;
  },
  games: (rule) => readRuleNumber(rule.RoundCount, 8),
};

/** Places in the rule string. */
export const RunfastRuleDef = placesOf(runfastRule);
