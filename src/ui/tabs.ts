import { label } from '../engine/label';
import { type NodeFields, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { toggle } from '../engine/widgets/Toggle';
import { ink } from './ink';

type Size = Required<Pick<NodeFields, 'width' | 'height'>>;

/** A tab as it looks while its page is shown, or another one is. */
export const tabFace = (name: string, size: Size, text: string, isOn: boolean): NodeSpec =>
  node(
    name,
    size,
    [sprite(isOn ? 'ui_tab_on.png' : 'ui_tab_off.png', { type: 'sliced' })],
    [node('text', { color: isOn ? ink.onYellow : ink.sand }, [label({ text, fontSize: 26, bold: true })])],
  );

/** One of a group: `tabToggle('toggleRule', { x: -112, width: 210, height: 64 }, '比赛规则', true)` */
export const tabToggle = (
  name: string,
  fields: NodeFields & Size,
  text: string,
  isChecked = false,
): NodeSpec => {
  const { width, height } = fields;
  const size = { width, height };
  return node(
    name,
    fields,
    [toggle({ isChecked })],
    [tabFace('off', size, text, false), tabFace('checkmark', size, text, true)],
  );
};

/** Wider than any notch. */
const ROOT = 200;
export const edgeRoot = (state: 'on' | 'off', width: number) =>
  node('root', { x: 2 - (width + ROOT) / 2, width: ROOT, height: 84 }, [
    sprite(`ui_tab_root_${state}.png`, { type: 'sliced' }),
  ]);

/** One of a column at the left edge of the screen. Its pictures come from `art/draw/edgeTab.ts`. */
export const edgeTab = (
  name: string,
  picture: string,
  marks: readonly NodeSpec[] = [],
  width = 180,
): NodeSpec =>
  node(
    name,
    { width, height: 84 },
    [toggle()],
    [
      node('off', {}, [sprite(`${picture}_off.png`)], [edgeRoot('off', width)]),
      node('checkmark', {}, [sprite(`${picture}_on.png`)], [edgeRoot('on', width)]),
      ...marks,
    ],
  );
