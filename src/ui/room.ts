import { comp, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { Wall } from '../engine/wall';
import { button } from '../engine/widgets/Button';
import { inputBlocker } from '../engine/widgets/InputBlocker';
import { align } from '../engine/widgets/Widget';
import { insideNotch } from './adapt/AdaptArea';
import { AdaptBgComp } from './adapt/AdaptBgComp';
import { tallScreen, wholeScreen } from './fullScreen';

// The card room in which the hall's pages lie.

export const backdrop: NodeSpec = node('bg', tallScreen, [
  sprite('hall_common_bg.jpg'),
  comp(Wall),
  inputBlocker(),
  comp(AdaptBgComp),
]);

export const topBar = (children: readonly NodeSpec[] = []): NodeSpec =>
  node(
    'topNode',
    { y: 322, width: 1280, height: 76 },
    [sprite('match_topNode.png', { type: 'sliced' }), align({ left: 0, right: 0, top: 0 })],
    children,
  );

interface Page {
  /** A picture: see `pageTitle` in `art/draw/titles.ts`. */
  title: string;
  /** What else hangs in the bar: purses, mostly. */
  bar?: readonly NodeSpec[];
  /** The name that the view gives the way back. */
  back?: string;
}

/**
 * A page of the card room: wall, bar, title and the way back. Its contents keep clear of a notch.
 *
 *   prefab('MallView', wholeScreen, [comp(MallView), fillScreen()], roomPage({ title: 'mall_title.png' }, [tabs, shelf]))
 */
export const roomPage = (
  { title, bar = [], back = 'back' }: Page,
  children: readonly NodeSpec[],
): NodeSpec[] => [
  backdrop,
  topBar([node('title', { anchorX: 0 }, [sprite(title), ...insideNotch({ left: 106, centerY: 2 })]), ...bar]),
  node('content', wholeScreen, insideNotch(), [...children]),
  node(
    back,
    { y: 324, width: 84, height: 84 },
    [button(), ...insideNotch({ left: 8, top: -6 })],
    [node('face', {}, [sprite('ui_back.png')])],
  ),
];
