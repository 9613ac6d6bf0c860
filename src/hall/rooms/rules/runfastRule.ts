import { box, either, type GameRule } from './GameRule';
import { readRuleNumber } from './readRule';

const is1 = (value: unknown) => readRuleNumber(value) === 1;

const rules = {
  discardtime: { place: 0, isTime: true },
  leadtime: { place: 1, isTime: true },
  scoretype: { place: 3 },
  passthinktime: { place: 10, isTime: true },
  /** Who can beat a play has to. */
  mustplay: either({
    place: 2,
    key: 'canpass',
    values: [false, true],
    isOn: true,
    says: (isOn, games) => [`${games}局`, isOn ? '有出必出' : '非必出'],
  }),
  /** The players lead in turn, not the holder of the heart three. */
  rotatelead: either({
    place: 11,
    key: 'fpstyle',
    values: [1, 0],
    says: (isOn) => (isOn ? '轮流先出' : '红桃3先出'),
  }),
  /** What a bomb costs each of the others. */
  bombbase: {
    place: 4,
    first: { bombscore: 0 },
    send: ({ bombscore }) => Math.abs(readRuleNumber(bombscore)),
    receive: (value) => ({ bombscore: 0 - Math.abs(readRuleNumber(value)) }),
    says: (score) => `炸弹${score}分`,
  },
  /** Three aces are a bomb. */
  tripleabomb: box({ place: 5, key: '3abomb', text: '三A算炸' }),
  adventureenabled: box({ place: 6, key: 'adventureenabled', text: '冒险加倍', values: [1, 0], at: 2 }),
  singlelose: box({ place: 8, key: 'singlenolose', text: '报单不输', at: 1 }),
  shuaiwei: box({ place: 9, key: 'shuaiwei', text: '甩尾' }),
  /** The first lead holds the heart three. */
  mustheart3: box({
    place: 7,
    key: 'openwith3',
    text: '开门见3',
    isOn: true,
    needs: ({ fpstyle }) => !is1(fpstyle),
  }),
  /** True shows them, whatever the name says: stored rules rely on it. */
  hidehandcount: either({
    place: 12,
    key: 'isHideLeftCardCout',
    values: [false, true],
    says: (isOn) => (isOn ? '不显示张数' : '显示张数'),
  }),
  cardrecorder: box({
    place: 13,
    key: 'isShowCardHolder',
    text: '打开记牌器',
    isOn: true,
    says: '记牌器',
  }),
} satisfies GameRule['rules'];

export const runfastRule: GameRule<keyof typeof rules> = {
  players: 3,
  rules,
  others: { RoundCount: 18, baopei: false, fanguan: false, qiangguan: false, isUseVoice: false },
  settle(rule) {
    rule.fanguan = false;
    rule.adventureenabled = Number(is1(rule.adventureenabled));
    if (rule.fpstyle === 2) rule.fpstyle = 0;
    if (readRuleNumber(rule.fpstyle) !== 0) rule.openwith3 = false;
  },
  games: (rule) => readRuleNumber(rule.RoundCount, 8),
  overrides: (is) => ({
    fdMustPlay: is.mustplay,
    fdBombBase: is.bombbase,
    fdTripleABomb: is.tripleabomb,
    fdAdventureEnabled: is.adventureenabled,
    fdSingleLose: is.singlelose,
    fdShuaiWei: is.shuaiwei,
    fdMustHeart3: is.mustheart3,
    fdRotateLead: is.rotatelead,
    fdHideHandCount: is.hidehandcount,
    fdCardRecorder: is.cardrecorder,
  }),
};
