import { label } from '../engine/label';
import { comp, type NodeFields, type NodeSpec, node } from '../engine/prefab';
import { component } from '../engine/registry';
import { sprite } from '../engine/sprite';
import { Toggle } from '../engine/widgets/Toggle';
import { ink } from './ink';

/** A toggle whose words, its child "name", stand out while it's chosen. */
@component('Option')
export class Option extends Toggle {
  override refreshCheckmark(): void {
    super.refreshCheckmark();
    const words = this.node?.getChildByName('name');
    if (words) words.color = this.isChecked ? ink.rust : ink.brown;
  }
}

const faces = { disc: 'ui_radio', box: 'ui_tick' };

/**
 * An option on paper: a disc where one of several is chosen, a box where something is switched on. The whole cell
 * answers; `x` and `y` are the middle of its disc.
 *
 *   option('t18', { x: 38, width: 182 }, '18局', 'disc')
 */
export const option = (
  name: string,
  { width = 182, height = 66, ...place }: NodeFields,
  text: string,
  face: keyof typeof faces,
  more: readonly NodeSpec[] = [],
): NodeSpec =>
  node(
    name,
    { ...place, width, height, anchorX: 26 / width },
    [comp(Option)],
    [
      node('di', {}, [sprite(`${faces[face]}_off.png`)]),
      node('checkmark', {}, [sprite(`${faces[face]}_on.png`)]),
      node('name', { x: 30, anchorX: 0, color: ink.brown }, [label({ text, fontSize: 26, bold: true })]),
      ...more,
    ],
  );
