import { box, either, type GameRule } from './GameRule';
import { hasRuleKey, type RoomRule, readRuleNumber } from './readRule';

/** Seconds, and the way of scoring. */
const given = {
  calltime: ['fdCallTime', 15],
  discardtime: ['fdDiscardTime', 15],
  leadtime: ['fdLeadTime', 20],
  passthinktime: ['fdPassThinkTime', 15],
  scoretype: ['fdScoreType', 0],
} as const;

const rules = {
  discardtime: { place: 0, isTime: true },
  calltime: { place: 1, isTime: true },
  scoretype: { place: 2 },
  leadtime: { place: 4, isTime: true },
  passthinktime: { place: 5, isTime: true },
  /** Cards aren't shuffled. */
  playmode: either({
    place: 3,
    key: 'playmode',
    values: [1, 0],
    says: (isOn, games) => [isOn ? '不洗牌' : '经典', `${games}局`],
  }),
  /** Who has called may double too. */
  allowdouble: {
    ...either({
      place: 6,
      key: 'allowdouble',
      values: [1, 0],
      says: (isOn) => (isOn ? '自由加倍' : '未叫分的可加倍'),
    }),
    send: ({ allowdouble, isDouble }) =>
      Number(readRuleNumber(allowdouble) === 1 || readRuleNumber(isDouble) === 3),
  },
  /** Of the multiplier; 0 is none. */
  bombcap: {
    place: 8,
    first: { maxMulti: 0 },
    send: ({ maxMulti, bombcap }) => readRuleNumber(maxMulti ?? bombcap),
    receive: (cap) => ({ maxMulti: readRuleNumber(cap) }),
    says: (cap) => (cap ? `${cap}倍封顶` : '不封顶'),
  },
  cardrecorder: box({
    place: 7,
    key: 'isShowCardHolder',
    text: '打开记牌器',
    isOn: true,
    says: '记牌器',
  }),
  emote: box({
    place: 9,
    key: 'isUseEmoji',
    text: '打开表情',
    at: 2,
    isOn: true,
    says: '表情',
  }),
} satisfies GameRule['rules'];

export const ddzRule: GameRule<keyof typeof rules> = {
  players: 3,
  rules,
  others: {
    RoundCount: 9,
    /** 3 says the same as `allowdouble`. */
    isDouble: 0,
    isMustCall: false,
    isShowSurplus: true,
    isDefaultLordRule: true,
    isHideLeftCardCount: false,
    isUseVoice: false,
    isThreeWith1P: 1,
  },
  settle(rule, source) {
    const isFree = !hasRuleKey(source, 'allowdouble') && readRuleNumber(source.isDouble) === 3;
    rule.allowdouble = isFree ? 1 : Number(readRuleNumber(rule.allowdouble) === 1);
    rule.playmode = Number(readRuleNumber(rule.playmode) === 1);
  },
  games: (rule) => readRuleNumber(rule.RoundCount, 8),
  overrides: ({ playmode, allowdouble, cardrecorder, bombcap, emote }, echo: RoomRule) => ({
    fdPlayMode: playmode,
    fdAllowDouble: allowdouble,
    fdCardRecorder: cardrecorder === 1,
    fdEmote: emote === 1,
    fdBombCap: bombcap,
    fdIsDouble: allowdouble,
    fdMaxMulti: bombcap,
    fdIsShowCardHolder: cardrecorder === 1,
    ...Object.fromEntries(
      Object.entries(given)
        .filter(([key]) => hasRuleKey(echo, key))
        .map(([key, [field, fallback]]) => [field, readRuleNumber(echo[key], fallback)]),
    ),
  }),
};
