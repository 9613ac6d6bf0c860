import { EnumItem, getItemDisplayName } from '../../core/defs/ItemDef';

export interface PrizeRow {
  /** A place, a number of games or one of wins in a row. */
  cond: number;
  /** The last place of a range; 0 for a single one. */
  cond_max?: number;
  /** By item id. */
  bonus_vals: Readonly<Record<string, number>>;
}

/** "金币x 100", "龙珠x 5": honour points go without saying. */
const prizesOf = ({ bonus_vals }: PrizeRow): string[] =>
  Object.entries(bonus_vals)
    .filter(([id]) => Number(id) !== EnumItem.EXP)
    .map(([id, count]) => `${getItemDisplayName(Number(id))}x ${count}`);

const lineHeads: Readonly<Record<string, (row: PrizeRow) => string>> = {
  rank: ({ cond, cond_max }) => (cond_max ? `第${cond}~${cond_max}名：` : `第${cond}名：`),
  fixed: ({ cond }) => `${cond}副：`,
  streak: ({ cond }) => `${cond}连胜：`,
};

/** A line for each prize. */
export function prizeList(bonusType: string, rows: readonly PrizeRow[]): string {
  const head = lineHeads[bonusType];
  return head ? rows.map((row) => `${head(row)}${prizesOf(row).join(' ')} \n`).join('') : '';
}

/** What one place gets, a prize a line; nothing is known of a place within a range. */
export function prizeOfPlace(place: number, rows: readonly PrizeRow[]): string | undefined {
  const row = rows.findLast(({ cond, cond_max }) => cond === place && !cond_max);
  return row && prizesOf(row).join('\n');
}
