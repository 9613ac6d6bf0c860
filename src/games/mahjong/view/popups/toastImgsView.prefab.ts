/*
 * Stacks three toast plates, bg0 to bg2, each 400 by 68 with an empty picture node for its words.
 * A vertical layout keeps them 10 apart, and ToastImgsView sits on the prefab's root.
 */
import { range } from 'es-toolkit';
import { comp, holder, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { ToastImgsView } from './ToastImg';

export default prefab(
  'toastImgsView',
  {},
  [comp(ToastImgsView)],
  [
    holder('root', { y: 190 }, [
      node(
        'layout',
        {},
        [layout({ type: 'vertical', spacingY: 10, fitsContent: true })],
        range(3).map((row) =>
          node(
            `bg${row}`,
            { width: 400, height: 68 },
            [sprite('ui_toast.png', { type: 'sliced' })],
            [node('tips', {}, [sprite()])],
          ),
        ),
      ),
    ]),
  ],
);
