import { comp, node, prefab } from '../../../src/engine/prefab';
import { sprite } from '../../../src/engine/sprite';
import { AdaptBgComp } from '../../../src/ui/adapt/AdaptBgComp';
import { Board } from './Board';
import { controls } from './controls';
import { lists } from './lists';
import { looks } from './looks';

/** Every widget once. */
export default prefab(
  'board',
  { width: 1280, height: 720 },
  [comp(Board)],
  [
    node('background', { width: 1280, height: 720 }, [sprite('hall_common_bg.jpg'), comp(AdaptBgComp)]),
    ...looks,
    ...lists,
    ...controls,
  ],
);
