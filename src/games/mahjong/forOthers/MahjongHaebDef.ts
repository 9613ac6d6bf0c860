/*
 * Holds the constants of the Harbin rules, the numbers of their events and the reader of a table's
 * rule text. `parseGameRules` fills one static list that `getRule` reads, so the rules of a new
 * table replace those of the one before.
 */
import { engine } from '../../../engine/engine';

/** Numbers and answers of the Harbin rules. */
export const MahjongHaebDef = {
  HOLD_BIT_ONE_VS_ONE: 1 << 13,
  HOLD_BIT_UNIVERSAL: 1 << 15,
  HOLD_BIT_BANKRUPT: 1 << 16,
  HOLD_BIT_EXCHANGE_RESULT: 1 << 20,

  // Kinds of wins
  PingHu: 0,
  KaDang: 1,
  ZiMo: 2,
  MoBao: 3,
  LouBao: 4,
  GuaDaFeng: 5,
  BaoZhongBao: 6,

  getWinMode: (): void => {},
  getWinType: (): void => {},
  getHuDesc: (): string => '',
  getGenDesc: (): string => '',
  getResultShowFantype: (): number => 0,
};

export enum MahjongHaebEventDef {
  MJE_XXX = 10470101,
  MJE_RESULT = 10470120,
  MJE_VIEW_SHOW_HU_TYPE = 10470153,
  MJE_OTHERPLAYER_HAND_TILES = 10470154,
  MJE_MESSAGE_NOTIFY = 10470156,
  KAN_BAO = 10470157,
}

/** The rules of a Harbin table: numbers between commas. */
export class MahjongHaebRules {
  static readonly RULE_ITEM_COUNT = 100;
  // Numbers of rules, from 1
  static readonly RULE_DISCARDTIME = 1;
  static readonly RULE_WAITTIME = 2;
  static readonly RULE_FENGDING = 14;
  static readonly DEFAULT_RULE_CONFIG: readonly number[] = [10, 10, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 14];
  /**
   * Empty until `parseGameRules` has run; `getRule` gives undefined until then.
   */
  static ruleList: number[] = [];

  static parseGameRules(text: string): void {
    engine.console.log('MahjongHaebRules', text);
    const parts = text.split(',');
    // The list has 100 entries however long the text is. A missing or empty part takes its
    // default, but a written "0" stays 0: "8,,0" gives 8, 10, 0 and, for rule 14, 14.
    MahjongHaebRules.ruleList = Array.from({ length: MahjongHaebRules.RULE_ITEM_COUNT }, (_, slot) =>
      parts[slot] ? Number(parts[slot]) : (MahjongHaebRules.DEFAULT_RULE_CONFIG[slot] ?? 0),
    );
  }

  static getRule(rule: number): number | undefined {
    // Rules count from 1 and slots from 0, so rule 14 is in slot 13.
    return MahjongHaebRules.ruleList[rule - 1];
  }
}
