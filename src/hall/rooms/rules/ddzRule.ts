import type { GameRule } from './GameRule';
import { hasRuleKey, type RoomRule, readRuleFlag, readRuleNumber } from './readRule';

/** A value under the server's key goes before the create screen's. */
const isOn = (rule: RoomRule, serverKey: string, key: string): number =>
  Number(rule[serverKey] == null ? readRuleFlag(rule[key]) : readRuleNumber(rule[serverKey], 1) !== 0);

/** Seconds, and the way of scoring: only the server sets them. */
const serverOnly = {
  calltime: ['fdCallTime', 15],
  discardtime: ['fdDiscardTime', 15],
  leadtime: ['fdLeadTime', 20],
  passthinktime: ['fdPassThinkTime', 15],
  scoretype: ['fdScoreType', 0],
} as const;

export const ddzRule: GameRule = {
  players: 3,
  defaults: {
    RoundCount: 9,
    /** 1: cards aren't shuffled. */
    playmode: 0,
    /** 1: who has called may double too. */
    allowdouble: 0,
    /** 3 says the same. */
    isDouble: 0,
    isMustCall: false,
    isShowCardHolder: true,
    isShowSurplus: true,
    /** Of the multiplier; 0 is none. */
    maxMulti: 0,
    isDefaultLordRule: true,
    isHideLeftCardCount: false,
    isUseEmoji: true,
    isUseVoice: false,
    isThreeWith1P: 1,
  },
  fromServer: {
    playmode: (value) => ({ playmode: Number(readRuleNumber(value) === 1) }),
    isDouble: (value) => ({ allowdouble: Number(readRuleNumber(value) === 3) }),
    allowdouble: (value) => ({ allowdouble: Number(readRuleNumber(value) === 1) }),
    bombcap: (cap) => ({ maxMulti: readRuleNumber(cap) }),
    cardrecorder: (value) => ({ isShowCardHolder: readRuleNumber(value, 1) !== 0 }),
    emote: (value) => ({ isUseEmoji: readRuleNumber(value, 1) !== 0 }),
  },
  properties: (rule) => ({
    playmode: Number(readRuleNumber(rule.playmode) === 1),
    allowdouble: Number(readRuleNumber(rule.allowdouble) === 1 || readRuleNumber(rule.isDouble) === 3),
    cardrecorder: isOn(rule, 'cardrecorder', 'isShowCardHolder'),
    bombcap: readRuleNumber(rule.maxMulti ?? rule.bombcap),
    emote: isOn(rule, 'emote', 'isUseEmoji'),
  }),
  places: ['', '', '', 'playmode', '', '', 'allowdouble', 'cardrecorder', 'bombcap', 'emote'],
  games: (rule) => readRuleNumber(rule.RoundCount, 8),
  texts: ({ playmode, allowdouble, bombcap, cardrecorder, emote }, games) => [
    playmode ? '不洗牌' : '经典',
    `${games}局`,
    allowdouble ? '自由加倍' : '未叫分的可加倍',
    bombcap ? `${bombcap}倍封顶` : '不封顶',
    cardrecorder === 1 && '记牌器',
    emote === 1 && '表情',
  ],
  overrides: ({ playmode, allowdouble, cardrecorder, bombcap, emote }, echo) => ({
    fdPlayMode: playmode,
    fdAllowDouble: allowdouble,
    fdCardRecorder: cardrecorder === 1,
    fdEmote: emote === 1,
    fdBombCap: bombcap,
    fdIsDouble: allowdouble,
    fdMaxMulti: bombcap,
    fdIsShowCardHolder: cardrecorder === 1,
    ...Object.fromEntries(
      Object.entries(serverOnly)
        .filter(([key]) => hasRuleKey(echo, key))
        .map(([key, [field, fallback]]) => [field, readRuleNumber(echo[key], fallback)]),
    ),
  }),
};
