import { Side } from '../../../../core/defs/MahjongDef';

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

/** As the own player calls them. */
export const sideNames = {
  [SIDE_LEFT]: '上',
  [SIDE_OPPOSITE]: '对',
  [SIDE_RIGHT]: '下',
  [SIDE_BOTTOM]: '本',
};

/** Who pays or is paid. */
export function getSideDesc(sides: readonly Side[], isThreePlayer: boolean): string {
  if (sides.length === 3) return isThreePlayer ? '两家' : '三家';
  const names = [...sides].sort((a, b) => a - b).map((side) => sideNames[side as keyof typeof sideNames]);
  return names.length === 1 ? `${names[0]}  家` : `${names.join('')}家`;
}

const DETAIL_MAX_LENGTH = 15;

/** As many of the parts between commas, from the front, as fit into a line. */
export function getDetailDisplayText(text: string): string {
  let shown = '';
  for (const part of text.split(',').map((each) => each.trim())) {
    const longer = shown && part ? `${shown},${part}` : shown || part;
    if (longer.length > DETAIL_MAX_LENGTH) break;
    shown = longer;
  }
  return shown;
}
