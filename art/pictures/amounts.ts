/*
 * Extends a digit font with a coin: the spread keeps its other settings, while `recipes` and
 * `signs` must both gain the same "j".
 */
import { type FigureFont, figureFont } from '../draw/figures';
import { drawIcon } from '../draw/icons';
import { picture } from '../recipe';

const figures = figureFont('0123456789', { height: 54, fill: '#ffd65a', outline: '#5c2a08' });
const { size } = figures;

/** Golden amounts. The letter "j" is a coin: "1000j". */
export const amountFont: FigureFont = {
  ...figures,
  recipes: [...figures.recipes, picture('j.png', size + 6, size, () => drawIcon('coin', 6, 0, size))],
  signs: [...figures.signs, 'j'],
};
