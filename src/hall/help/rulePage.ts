import { label } from '../../engine/label';
import { comp, type NodeSpec, node, prefab, ref } from '../../engine/prefab';
import type { ComponentMaker } from '../../engine/registry';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { layout } from '../../engine/widgets/Layout';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { scrollArea } from '../../ui/scrollArea';
import { tabFace, tabToggle } from '../../ui/tabs';
import type { RulePages } from './RulePages';
import type { RuleTabs } from './RuleTabs';

// The parts of which the rule pages are made.

export const RULE_TEXT = 0x4f290f;

const whole = { width: 860, height: 540 };
const window = { height: 424, y: -66 };
const tabSize = { width: 168, height: 58 };
/** Of the tab with that number; the row begins at the left. */
const tabX = (i: number) => -322 + i * 180;
/** Beside the tabs of the help panel. */
const TAB_Y = 192;

/** In the middle of the panel. */
export const ruleTitle = node('title', { x: -92, y: 270 }, [sprite('help_title.png')]);

/** One under the other. */
export const column = () => layout({ type: 'vertical', spacingY: 10, fitsContent: true });

/** Where texts begin in a column, pictures of texts too. */
export const TEXT_LEFT = -388;

export const rulePicture = (name: string): NodeSpec => node('picture', {}, [sprite(name)]);

export const ruleText = (text: string): NodeSpec =>
  node('text', { width: 776, color: RULE_TEXT }, [
    label({ text, fontSize: 24, lineHeight: 38, bold: true, align: 'left', overflow: 'grow' }),
  ]);

/** A window over rules of any length. */
export const ruleScroll = (name: string, children: readonly NodeSpec[], place = window): NodeSpec =>
  scrollArea(name, { ...place, width: 820 }, [column()], children);

/** A page with a button of its own for each caption. */
export function buttonPages(
  name: string,
  view: ComponentMaker<RulePages>,
  pages: Readonly<Record<string, readonly NodeSpec[]>>,
) {
  const captions = Object.keys(pages);
  const buttons = captions.map((text, i) =>
    node(
      `btnPage${i}`,
      { ...tabSize, x: tabX(i), y: TAB_Y },
      [button()],
      [tabFace('on', tabSize, text, true), tabFace('off', tabSize, text, false)],
    ),
  );
  const refs = (prefix: string) => captions.map((_, i) => ref(`${prefix}${i}`));
  const parts = Object.values(pages).map((parts, i) => ruleScroll(`page${i}`, parts));
  return prefab(
    name,
    whole,
    [comp(view, { btnPages: refs('btnPage'), pages: refs('page') })],
    [ruleTitle, ...buttons, ...parts],
  );
}

/** One scroll view, and a toggle for each part of the rules: its caption by the part's name. */
export function togglePage(
  name: string,
  view: ComponentMaker<RuleTabs>,
  tabs: Readonly<Record<string, string>>,
  content: readonly NodeSpec[],
) {
  const toggles = Object.entries(tabs).map(([part, text], i) =>
    tabToggle(part, { ...tabSize, x: tabX(i) }, text),
  );
  return prefab(
    name,
    whole,
    [comp(view)],
    [
      ruleTitle,
      node('toggleContainer', { y: TAB_Y }, [toggleGroup()], toggles),
      ruleScroll('scrollView', content),
    ],
  );
}
