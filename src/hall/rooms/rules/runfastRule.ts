import type { GameRule } from './GameRule';
import { readRuleFlag, readRuleNumber } from './readRule';

const is1 = (value: unknown) => readRuleNumber(value) === 1;

export const runfastRule: GameRule = {
  players: 3,
  defaults: {
    RoundCount: 18,
    /** Three aces are a bomb. */
    '3abomb': false,
    baopei: false,
    /** What a bomb costs each of the others: 0, -5 or -10. */
    bombscore: 0,
    /** Who can beat a play may pass all the same. */
    canpass: false,
    fanguan: false,
    adventureenabled: 0,
    /** Who leads first: 0 the holder of the heart three, 1 the players in turn. */
    fpstyle: 0,
    singlenolose: false,
    qiangguan: false,
    shuaiwei: false,
    /** The first lead holds the heart three. */
    openwith3: true,
    isShowCardHolder: true,
    /** True shows them, whatever the name says: stored rules rely on it. */
    isHideLeftCardCout: true,
    isUseVoice: false,
  },
  fromServer: {
    mustplay: (value) => ({ canpass: readRuleNumber(value, 1) === 0 }),
    bombbase: (value) => ({ bombscore: 0 - Math.abs(readRuleNumber(value)) }),
    tripleabomb: (value) => ({ '3abomb': is1(value) }),
    singlelose: (value) => ({ singlenolose: is1(value) }),
    shuaiwei: (value) => ({ shuaiwei: is1(value) }),
    rotatelead: (value) => ({ fpstyle: Number(is1(value)) }),
    mustheart3: (value) => ({ openwith3: is1(value) }),
    hidehandcount: (value) => ({ isHideLeftCardCout: readRuleNumber(value) === 0 }),
    cardrecorder: (value) => ({ isShowCardHolder: readRuleNumber(value, 1) !== 0 }),
  },
  settle(rule) {
    rule.fanguan = false;
    rule.adventureenabled = Number(is1(rule.adventureenabled));
    if (rule.fpstyle === 2) rule.fpstyle = 0;
    if (readRuleNumber(rule.fpstyle) !== 0) rule.openwith3 = false;
  },
  properties(rule) {
    const isInTurn = is1(rule.fpstyle);
    return {
      mustplay: Number(!readRuleFlag(rule.canpass)),
      bombbase: Math.abs(readRuleNumber(rule.bombscore)),
      tripleabomb: Number(readRuleFlag(rule['3abomb'])),
      adventureenabled: Number(is1(rule.adventureenabled)),
      singlelose: Number(readRuleFlag(rule.singlenolose)),
      shuaiwei: Number(readRuleFlag(rule.shuaiwei)),
      mustheart3: Number(!isInTurn && readRuleFlag(rule.openwith3)),
      rotatelead: Number(isInTurn),
      hidehandcount: Number(!readRuleFlag(rule.isHideLeftCardCout)),
      cardrecorder: Number(readRuleFlag(rule.isShowCardHolder)),
    };
  },
  places: [
    '',
    '',
    'mustplay',
    '',
    'bombbase',
    'tripleabomb',
    'adventureenabled',
    'mustheart3',
    'singlelose',
    'shuaiwei',
    '',
    'rotatelead',
    'hidehandcount',
    'cardrecorder',
  ],
  games: (rule) => readRuleNumber(rule.RoundCount, 8),
  texts: (is, games) => [
    `${games}局`,
    is.mustplay ? '有出必出' : '非必出',
    is.rotatelead ? '轮流先出' : '红桃3先出',
    `炸弹${is.bombbase}分`,
    is.tripleabomb === 1 && '三A算炸',
    is.adventureenabled === 1 && '冒险加倍',
    is.singlelose === 1 && '报单不输',
    is.shuaiwei === 1 && '甩尾',
    is.mustheart3 === 1 && '开门见3',
    is.hidehandcount ? '不显示张数' : '显示张数',
    is.cardrecorder === 1 && '记牌器',
  ],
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
