/*
 * Lays out the screen of a single match: prizes on a tray to the left, rules or rewards in a
 * scrolling panel to the right, and the start time above the button that signs up or out.
 * SignupView finds the nodes by name and path and fills in the texts, so names here can't change
 * alone.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { insideNotch } from '../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { backdrop, topBar } from '../../ui/room';
import { scrollArea } from '../../ui/scrollArea';
import { tabToggle } from '../../ui/tabs';
import { textButton } from '../../ui/textButton';
import { SignupView } from './SignupView';

/**
 * SignupView writes to tray/award1/lblaward1 and so on, with one prize a line. The label stands on
 * its lower edge and its text is aligned to the bottom, so short lists stay close to the picture.
 * Three lines of 27 make 81 and fit the height of 84; longer texts shrink.
 */
const award = (place: number, x: number, y: number) =>
  node(
    `award${place}`,
    { x, y },
    [sprite(`signup_award${place}.png`)],
    [
      node(`lblaward${place}`, { y: 92, anchorY: 0, width: 168, height: 84, color: ink.lamp }, [
        label({
          fontSize: 22,
          lineHeight: 27,
          bold: true,
          overflow: 'shrink',
          verticalAlign: 'bottom',
          outline: { color: ink.umber, width: 2 },
        }),
      ]),
    ],
  );

/**
 * With the tabs at -112 and 112, a width of 210 leaves 14 between them.
 */
const tabSize = { width: 210, height: 64 };

/**
 * Leaves a margin of 20 at the sides of the panel and 24 above and below. The text is 556 wide, 12
 * less on either side.
 */
const paper = { width: 580, height: 316 };

/**
 * Both buttons take this one place, as offerSignout in SignupView keeps just one of them active.
 */
const actionPlace = { x: 270, y: -284, width: 280, height: 84 };

/**
 * lbl_content hangs from its upper edge and grows with its text; SignupView then copies its height
 * to the scroll content, so that long rules can be scrolled to their end.
 */
export default prefab(
  'signupView',
  wholeScreen,
  [comp(SignupView), fillScreen()],
  [
    backdrop,
    topBar(),
    node('back', { x: -590, y: 324 }, [
      sprite('ui_back.png'),
      button(),
      ...insideNotch({ left: 18, top: 4 }),
    ]),
    node('lbl_name', { x: -526, y: 324, anchorX: 0, color: ink.glow }, [
      label({ fontSize: 36, bold: true }),
      ...insideNotch({ left: 98, top: 14 }),
    ]),
    node(
      'tray',
      { x: -330, y: 20 },
      [sprite('signup_tray.png')],
      [award(2, -170, -40), award(3, 170, -48), award(1, 0, -30)],
    ),
    node(
      'toggleContainer',
      { x: 270, y: 228 },
      [toggleGroup()],
      [
        tabToggle('toggleRule', { ...tabSize, x: -112 }, '比赛规则', true),
        tabToggle('toggleRewards', { ...tabSize, x: 112 }, '比赛奖励'),
      ],
    ),
    node(
      'contentPanel',
      { x: 270, y: 20, width: 620, height: 364 },
      [sprite('ui_panel.png', { type: 'sliced' })],
      [
        scrollArea(
          'scrollView',
          paper,
          [],
          [
            node('lbl_content', { width: 556, anchorY: 1, color: ink.brown }, [
              label({ fontSize: 24, lineHeight: 40, bold: true, align: 'left', overflow: 'grow' }),
            ]),
          ],
        ),
      ],
    ),
    node(
      'signup_cond',
      { x: -330, y: -206, width: 300, height: 48 },
      [sprite('ui_plate.png', { type: 'sliced' })],
      [
        node('lbl_cond', { width: 270, height: 40, color: ink.lamp }, [
          label({ fontSize: 24, bold: true, overflow: 'shrink', wrap: false }),
        ]),
      ],
    ),
    node('lbl_match_time', { x: 270, y: -202, color: ink.cream }, [label({ fontSize: 26, bold: true })]),
    textButton('btn_signup', actionPlace, 'green', '报名'),
    textButton('btn_signout', actionPlace, 'red', '取消报名'),
  ],
);
