import { CardPoint } from '../../../src/cards/CardCodec';
import type { Fields } from '../../wire/Fields';

/** The rules of a table, in the order of the text that clients get. Times are seconds, switches 0 or 1. */
export interface GuandanRules {
  lead: number;
  follow: number;
  /** The losers of the last hand pay tribute. */
  contribute: number;
  contributeTime: number;
  returnTime: number;
  scoreType: number;
  upgradeMode: UpgradeMode;
  scoring: number;
  /** A team at the ace has to come first and second or third to get past it. */
  fanShan: number;
  showRemain: number;
  /** After so many failures at the ace a team falls back; 0 for never. */
  fanShanMax: number;
  fanShanResetRank: number;
  /** Partners see each other's hands. */
  doubleOpen: number;
  emotes: number;
  /** Levels for coming first and second. */
  doubleUpgrade: number;
  cardRecorder: number;
}

export enum UpgradeMode {
  /** Every hand is played at the two. */
  AlwaysTwo = 0,
  /** The teams rise from the two to the ace. */
  Upward = 1,
  Random = 2,
}

export const coinTableRules: GuandanRules = {
  lead: 20,
  follow: 15,
  contribute: 1,
  contributeTime: 15,
  returnTime: 15,
  scoreType: 0,
  upgradeMode: UpgradeMode.Upward,
  scoring: 0,
  fanShan: 0,
  showRemain: 0,
  fanShanMax: 0,
  fanShanResetRank: 0,
  doubleOpen: 0,
  emotes: 1,
  doubleUpgrade: 3,
  cardRecorder: 1,
};

/** What the owner of a room has chosen. */
export const roomRules = (asked: Fields): GuandanRules => ({
  ...coinTableRules,
  contribute: asked.bit('contribute'),
  upgradeMode:
    asked.number('upgrademode') in UpgradeMode ? asked.number('upgrademode') : UpgradeMode.AlwaysTwo,
  fanShan: asked.bit('fanshan'),
  showRemain: Math.max(0, asked.number('showremain')),
  fanShanMax: Math.max(0, asked.number('fanshanmax')),
  fanShanResetRank: Math.min(CardPoint.A, Math.max(CardPoint.P2, asked.number('fanshanresetrank'))),
  doubleOpen: asked.bit('doubleopen'),
  emotes: asked.bit('emote'),
  doubleUpgrade: asked.number('doubleupgrade') === 4 ? 4 : 3,
  cardRecorder: asked.bit('cardrecorder'),
});
