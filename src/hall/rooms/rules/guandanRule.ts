import { box, either } from './either';
import { type GameRule, placesOf } from './GameRule';
import { type RoomRule, readRuleNumber } from './readRule';

/** What `levelCardOptions` says of the rank that stands above the ace. */
export const LevelCards = { upward: 1, random: 2, two: 3 } as const;

/** How many games a room plays that ends when a team has passed the ace. */
const untilAce = 99;
const gamesByOption = [4, 8, 12, 16];

const isUpward = (rule: RoomRule) => readRuleNumber(rule.levelCardOptions, 3) === LevelCards.upward;

const isPunished = (rule: RoomRule) => isUpward(rule) && readRuleNumber(rule.punishOptions, 1) === 2;

/** An option counts from 1; of a switch 1 is on, 2 off. */
const values = [1, 2] as const;

const rules = {
  leadTime: { place: 0 },
  discardTime: { place: 1 },
  contributeTime: { place: 3 },
  returnTime: { place: 4 },
  scoreType: { place: 5 },
  scoringMethod: { place: 7 },
  upgradeMode: {
    place: 6,
    first: { levelCardOptions: LevelCards.two },
    send: ({ levelCardOptions }) => {
      const level = readRuleNumber(levelCardOptions, 3);
      return level === LevelCards.upward || level === LevelCards.random ? level : 0;
    },
    receive: (value) => ({
      levelCardOptions: [LevelCards.two, LevelCards.upward, LevelCards.random][readRuleNumber(value)] ?? 3,
    }),
    says: (mode, games) => [
      ['固定打2', '2-A升级', '2-A随机'][mode]!,
      mode === LevelCards.upward ? '过A结束' : `${games}局`,
    ],
  },
  contribute: either({ place: 2, key: 'payTributeOptions', values, isOn: true, says: '进贡' }),
  /** At the ace, partners have to finish first and second or third. */
  fanShan: either({ place: 8, key: 'mountainOptions', values, isOn: true, needs: isUpward, says: '翻山' }),
  /** So many failures at the ace throw a team back. */
  fanShanMax: {
    place: 10,
    first: { punishOptions: 1 },
    send: (rule) => (isPunished(rule) ? 3 : 0),
    receive: (count) => ({ punishOptions: readRuleNumber(count) > 0 ? 2 : 1 }),
    says: '失败3次打J',
  },
  /** To this rank; 9 is the jack. */
  fanShanResetRank: {
    place: 11,
    first: {},
    send: (rule) => (isPunished(rule) ? readRuleNumber(rule.fanshanResetRank, 9) : 0),
    receive: () => ({}),
  },
  /** By so many levels partners rise who finish first and second. */
  doubleUpgrade: either({
    place: 14,
    key: 'levelUpOptions',
    values: [2, 1],
    numbers: [4, 3],
    needs: isUpward,
    says: (levels) => (levels === 4 ? '双上升4级' : []),
  }),
  /** Hands are counted from so many cards down, or all the time. */
  showRemain: {
    place: 9,
    first: { cardNumOptions: 1 },
    send: ({ cardNumOptions }) => (readRuleNumber(cardNumOptions, 1) === 2 ? 10 : 0),
    receive: (cards) => ({ cardNumOptions: readRuleNumber(cards) > 0 ? 2 : 1 }),
    says: (cards) => (cards ? '剩10张报牌' : '实时报牌'),
  },
  /** Partners see each other's hands. */
  doubleOpen: box({ place: 12, key: 'shuangMingOptions', text: '队友双明', at: 1, values, says: '双明' }),
  emote: box({
    place: 13,
    key: 'emoteChatOptions',
    text: '打开表情',
    at: 0,
    values,
    isOn: true,
    says: '表情',
  }),
  cardRecorder: box({ place: 15, key: 'jpqOptions', text: '打开记牌器', values, isOn: true, says: '记牌器' }),
} satisfies GameRule['rules'];

export const guandanRule: GameRule<keyof typeof rules> = {
  players: 4,
  rules,
  others: {
    RoundCount: 8,
    gamingOptions: 1,
    partnerOptions: 1,
    chessOptions: 1,
    roundOptions: 2,
    timeOptions: 3,
    bombOptions: 1,
    guoAOptions: 1,
    randomOptions: 1,
    textChatOptions: 1,
    voiceChatOptions: 2,
    lookOnOptions: 2,
  },
  games: (rule) =>
    isUpward(rule) ? untilAce : (gamesByOption[readRuleNumber(rule.roundOptions, 2) - 1] ?? 8),
};

/** Places in the rule string. */
export const GuandanRuleDef = placesOf(guandanRule);
