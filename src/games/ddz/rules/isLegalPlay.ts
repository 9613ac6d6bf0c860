import { DdzCardType as Type } from './DdzDef';
import { guessType, mainPointOf } from './patterns';

const powers: { [type: number]: number | undefined } = { [Type.BOMB]: 1, [Type.JOKER_BOMB]: 2 };
const powerOf = (type: Type) => powers[type] ?? 0;

/** Whether the cards may be played: any pattern on a lead, else one that beats the last play. */
export function isLegalPlay(
  cards: readonly number[],
  lastCards: readonly number[],
  lastType: Type,
  lead: boolean,
): boolean {
  if (lead || !lastCards.length) return guessType(cards) !== Type.INVALID;
  const toBeat = lastType || guessType(lastCards);
  const type = guessType(cards, toBeat);
  if (type === Type.INVALID) return false;
  if (powerOf(type) !== powerOf(toBeat)) return powerOf(type) > powerOf(toBeat);
  return (
    type === toBeat &&
    cards.length === lastCards.length &&
    mainPointOf(cards, type) > mainPointOf(lastCards, toBeat)
  );
}
