/*
 * Builds the start node, which carries Entrance and two small buttons in one row. Entrance finds
 * them by name, so btnQuitNet and btnError must read the same there.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { ink } from '../../ui/ink';
import { Entrance } from './Entrance';

/**
 * Centres at -390 and -276 lie 114 apart, which leaves 10 between buttons 104 wide.
 */
const small = (name: string, x: number, text: string) =>
  node(
    name,
    { x, y: -340, width: 104, height: 32, opacity: 170 },
    [sprite('ui_box.png', { type: 'sliced' }), button()],
    [node('text', { color: ink.cream }, [label({ text, fontSize: 20 })])],
  );

export default prefab(
  'startNode',
  {},
  [comp(Entrance), align({ centerX: 0, centerY: 0 })],
  [small('btnQuitNet', -390, '手动断网'), small('btnError', -276, '错误信息')],
);
