/*
 * Builds the prefabs for one rule from the inside out: an option goes into a container, and both
 * kinds of container go into `createrulecell`, whose component gets them as `radio` and `boxes`.
 * These constants are made while the module loads, so each has to stand above the one that uses
 * it.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, type Prefab, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { layout } from '../../../engine/widgets/Layout';
import { toggleGroup } from '../../../engine/widgets/ToggleGroup';
import { ink } from '../../../ui/ink';
import { option } from '../../../ui/option';
import { CreateRuleCell } from './CreateRuleCell';
import { RuleContainer } from './RuleContainer';
import { RuleToggle } from './RuleToggle';

// What the screen for mahjong rooms is put together from, as the description of the rules asks for it.

const sign = (name: string, x: number, picture: string): NodeSpec =>
  node(name, { x, width: 48, height: 56 }, [button()], [node('face', {}, [sprite(picture)])]);

function ruleOption(name: string, width: number, face: 'disc' | 'box'): Prefab {
  // Placed from the width: the steps are at 52 in an option 182 wide and at 125 in one of 255,
  // with the help sign 70 further right.
  const steps = holder('changeNode', { x: width - 130 }, [
    sign('minus', -48, 'fd_create_minus.png'),
    node('num', { color: ink.rust }, [label({ fontSize: 26, bold: true })]),
    sign('add', 48, 'ui_add.png'),
  ]);
  // Taken apart and put together again so that `RuleToggle` joins the components that `option`
  // brings along.
  const { fields, components, children } = option(name, { width }, '', face, [
    sign('help', width - 60, 'ui_help.png'),
    steps,
  ]);
  return prefab(name, fields, [...components, comp(RuleToggle)], children);
}

/**
 * Room for four options of 182 (728) or three of 255 (765), before any spacing. The node `content`
 * has the same width.
 */
const ROW = 790;
const rows = () => layout({ type: 'grid', fitsContent: true });
const place = { width: ROW, anchorX: 0, anchorY: 1 };

/**
 * One choice out of several, hence the toggle group and the discs. `boxes` has no such group, so
 * its options are ticked independently.
 */
const radio = prefab('ruleTogglecontainer', place, [
  rows(),
  toggleGroup(),
  comp(RuleContainer, { option: ruleOption('ruleToggle0', 182, 'disc') }),
]);
const boxes = prefab('ruleContent', place, [
  rows(),
  comp(RuleContainer, { option: ruleOption('ruleToggle1', 255, 'box') }),
]);

/**
 * The options begin at x -352 and reach 438, in a cell 960 wide. A wider `ROW` moves that end to
 * the right.
 */
export const createrulecell = prefab(
  'createrulecell',
  { width: 960, anchorY: 1 },
  [comp(CreateRuleCell, { radio, boxes })],
  [
    node(
      'tag',
      { x: -440, y: -48 },
      [sprite('fd_create_tag.png')],
      [node('labName', { x: -5, color: ink.glow }, [label({ fontSize: 26, bold: true })])],
    ),
    sign('help', -380, 'ui_help.png'),
    node('content', { x: -352, y: -15, width: ROW, anchorX: 0, anchorY: 1 }, [
      layout({ type: 'vertical', fitsContent: true }),
    ]),
    node('ic_line', {}, [sprite('fd_create_line.png')]),
  ],
);
