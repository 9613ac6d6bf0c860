/*
 * Builds the window that lists the honour levels; one without an upper limit shows only its
 * minimum.
 */
import { HonorLevels } from '../../core/defs/HonorLevelUtil';
import { levelTableWindow } from './levelTableWindow';

export default levelTableWindow('honourDetailView', {
  title: 'honour_levels_title.png',
  balance: 'exp',
  heads: ['账号等级', '经验值'],
  rows: HonorLevels.map(({ name, min, max }) => [name, max < Infinity ? `${min}~${max}` : `${min}以上`]),
});
