/*
 * Describes the rules of DDZ rooms: where each stands in the rule string and, for those that
 * players choose, how the choice turns into a number and a text. The functions of `GameRule` and
 * `PokerFdRule` read it from there.
 */
import { box, either } from './either';
import { type GameRule, placesOf } from './GameRule';
import { hasRuleKey, readRuleNumber } from './readRule';

const rules = {
  discardTime: { place: 0 },
  callTime: { place: 1 },
  scoreType: { place: 2 },
  leadTime: { place: 4 },
  passThinkTime: { place: 5 },
  /** Cards aren't shuffled. */
  playMode: either({
    place: 3,
    key: 'playmode',
    values: [1, 0],
    says: (isOn, games) => [isOn ? '不洗牌' : '经典', `${games}局`],
  }),
  /** Who has called may double too. */
  allowDouble: {
    ...either({
      place: 6,
      key: 'allowdouble',
      values: [1, 0],
      says: (isOn) => (isOn ? '自由加倍' : '未叫分的可加倍'),
    }),
    // Has to follow the spread, to replace the `send` from `either`. `isDouble` 3 sends 1 even if
    // `allowdouble` is 0.
    send: ({ allowdouble, isDouble }) =>
      Number(readRuleNumber(allowdouble) === 1 || readRuleNumber(isDouble) === 3),
  },
  /** Of the multiplier; 0 is none. */
  bombCap: {
    place: 8,
    first: { maxMulti: 0 },
    // `bombcap` counts only while `maxMulti` is missing.
    send: ({ maxMulti, bombcap }) => readRuleNumber(maxMulti ?? bombcap),
    receive: (cap) => ({ maxMulti: readRuleNumber(cap) }),
    says: (cap) => (cap ? `${cap}倍封顶` : '不封顶'),
  },
  cardRecorder: box({ place: 7, key: 'isShowCardHolder', text: '打开记牌器', isOn: true, says: '记牌器' }),
  emote: box({ place: 9, key: 'isUseEmoji', text: '打开表情', isOn: true, says: '表情' }),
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
    // Asks `source`, since `rule` already has `allowdouble` from the defaults.
    if (!hasRuleKey(source, 'allowdouble') && readRuleNumber(source.isDouble) === 3) rule.allowdouble = 1;
  },
  // A merged rule has at least the 9 from `others`; 8 is for one without a count.
  games: (rule) => readRuleNumber(rule.RoundCount, 8),
};

/** Places in the rule string. */
export const DdzRuleDef = placesOf(ddzRule);
