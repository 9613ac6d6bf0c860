/*
 * Builds the dot's node with the sprite that PageIndicatorPoint looks up.
 */
import { comp, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { PageIndicatorPoint } from './PageIndicatorPoint';

export default prefab('pageIndicator', {}, [sprite(), comp(PageIndicatorPoint)]);
