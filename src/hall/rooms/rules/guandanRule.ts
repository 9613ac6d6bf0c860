import type { GameRule } from './GameRule';
import { type RoomRule, readRuleNumber } from './readRule';

/** What `levelCardOptions` says of the rank that stands above the ace. */
export const LevelCards = { upward: 1, random: 2, two: 3 } as const;

/** How many games a room plays that ends when a team has passed the ace. */
const untilAce = 99;
const gamesByOption = [4, 8, 12, 16];

const isUpward = (rule: RoomRule) => readRuleNumber(rule.levelCardOptions, 3) === LevelCards.upward;
const firstOrSecond = (isFirst: boolean) => (isFirst ? 1 : 2);
const is1 = (value: unknown) => readRuleNumber(value) === 1;

/** An option counts from 1; of a switch 1 is on, 2 off. */
export const guandanRule: GameRule = {
  players: 4,
  defaults: {
    RoundCount: 8,
    gamingOptions: 1,
    partnerOptions: 1,
    chessOptions: 1,
    roundOptions: 2,
    timeOptions: 3,
    levelCardOptions: LevelCards.two,
    /** At the ace, partners have to finish first and second or third. */
    mountainOptions: 1,
    bombOptions: 1,
    /** Partners who finish first and second rise by 3 levels, or by 4. */
    levelUpOptions: 1,
    payTributeOptions: 1,
    /** Hands are counted all the time, or from ten cards down. */
    cardNumOptions: 1,
    guoAOptions: 1,
    randomOptions: 1,
    /** 2: three failures at the ace throw a team back. */
    punishOptions: 1,
    jpqOptions: 1,
    emoteChatOptions: 1,
    textChatOptions: 1,
    voiceChatOptions: 2,
    /** Partners see each other's hands. */
    shuangMingOptions: 2,
    lookOnOptions: 2,
  },
  fromServer: {
    upgrademode: (value) => ({
      levelCardOptions: [LevelCards.two, LevelCards.upward, LevelCards.random][readRuleNumber(value)] ?? 3,
    }),
    fanshan: (value) => ({ mountainOptions: firstOrSecond(is1(value)) }),
    fanshanmax: (value) => ({ punishOptions: firstOrSecond(!(readRuleNumber(value) > 0)) }),
    doubleupgrade: (value) => ({ levelUpOptions: firstOrSecond(readRuleNumber(value, 3) !== 4) }),
    contribute: (value) => ({ payTributeOptions: firstOrSecond(is1(value)) }),
    showremain: (value) => ({ cardNumOptions: firstOrSecond(!(readRuleNumber(value) > 0)) }),
    doubleopen: (value) => ({ shuangMingOptions: firstOrSecond(is1(value)) }),
    emote: (value) => ({ emoteChatOptions: firstOrSecond(is1(value)) }),
    cardrecorder: (value) => ({ jpqOptions: firstOrSecond(readRuleNumber(value, 1) === 1) }),
  },
  properties(rule) {
    const option = (key: string, fallback = 1) => readRuleNumber(rule[key], fallback);
    const level = option('levelCardOptions', 3);
    const isPunished = isUpward(rule) && option('punishOptions') === 2;
    return {
      upgrademode: level === LevelCards.upward || level === LevelCards.random ? level : 0,
      fanshan: Number(isUpward(rule) && option('mountainOptions') === 1),
      fanshanmax: isPunished ? 3 : 0,
      fanshanresetrank: isPunished ? option('fanshanResetRank', 9) : 0, // 9: the jack
      doubleupgrade: isUpward(rule) && option('levelUpOptions') === 2 ? 4 : 3,
      contribute: Number(option('payTributeOptions') === 1),
      showremain: option('cardNumOptions') === 2 ? 10 : 0,
      doubleopen: Number(option('shuangMingOptions', 2) === 1),
      emote: Number(option('emoteChatOptions') === 1),
      cardrecorder: Number(option('jpqOptions') === 1),
    };
  },
  places: [
    '',
    '',
    'contribute',
    '',
    '',
    '',
    'upgrademode',
    '',
    'fanshan',
    'showremain',
    'fanshanmax',
    'fanshanresetrank',
    'doubleopen',
    'emote',
    'doubleupgrade',
    'cardrecorder',
  ],
  games: (rule) =>
    isUpward(rule) ? untilAce : (gamesByOption[readRuleNumber(rule.roundOptions, 2) - 1] ?? 8),
  texts: (is, games) => [
    ['固定打2', '2-A升级', '2-A随机'][is.upgrademode ?? 0]!,
    is.upgrademode === 1 ? '过A结束' : `${games}局`,
    is.contribute === 1 && '进贡',
    is.fanshan === 1 && '翻山',
    is.showremain ? '剩10张报牌' : '实时报牌',
    is.doubleopen === 1 && '双明',
    is.emote === 1 && '表情',
    is.cardrecorder === 1 && '记牌器',
  ],
  overrides: (is) => ({
    fdUpgradeMode: is.upgrademode,
    fdFanShan: is.fanshan,
    fdFanShanMax: is.fanshanmax,
    fdFanShanResetRank: is.fanshanresetrank,
    fdDoubleUpgrade: is.doubleupgrade,
    fdContribute: is.contribute,
    fdShowRemain: is.showremain,
    fdDoubleOpen: is.doubleopen,
    fdEmote: is.emote === 1,
    fdCardRecorder: is.cardrecorder,
  }),
};
