import { mapKeys } from 'es-toolkit';
import { blast } from '../blast';
import { lettering } from '../effects';
import type { Skeleton } from '../rig';
import { series } from '../series';
import { fuse } from './fuse';
import { levelTip } from './levelTip';
import { results } from './results';

/** On the lower half of the cards: above it they are read, and below it lie the own buttons. */
const onCards = { size: 58, y: -18 };

/** Four jokers are a bomb here: the rocket brings another word. */
const jokerWord = lettering('rocket_word', '王炸', { size: 166, y: 8 });
const guandanBlast: Skeleton = { ...blast, parts: { ...blast.parts, ...jokerWord.parts } };

/** The effects of the Guandan table, by path without extension. */
export const guandanEffects: Record<string, Skeleton> = mapKeys(
  {
    'shunzi/shunzi_guandan': series('顺子', 'animation', 1.2, onCards),
    'sanliandui/sanliandui': series('三连对', 'animation', 1.2, onCards),
    'gangban/gangban': series('钢板', 'animation', 1.2, onCards),
    'sandaier/sandaier': series('三带二', 'animation', 1.2, onCards),
    'tonghuashun/eff_tonghuashun': series('同花顺', 'animation', 1.6, { size: 88, y: -34 }),
    'jiefeng/eff_jiefeng': series('接风', 'animation', 1.4, { size: 100, y: 0 }),
    'cj_boom1/baozha_path': fuse,
    'blast/guandan_blast': guandanBlast,
    'levelTips/guandan_level_tips': levelTip,
    ...results,
  },
  (_, file) => `effect/${file}`,
);
