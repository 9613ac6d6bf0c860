/*
 * Lays out the wheel window: the turning disc with its eight prizes on the left, progress, winners
 * and draw buttons on the right. TurningWheel sits on the node that holds disc and prizes, so
 * these turn together, while hub and pointer are its siblings and stand still. The texts are
 * starting values, which LuckyWheelView replaces once it draws its panel.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab, ref } from '../../../engine/prefab';
import { richText } from '../../../engine/richText';
import { sprite } from '../../../engine/sprite';
import { layout } from '../../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow, questionMark } from '../../../ui/paperWindow';
import { scrollArea } from '../../../ui/scrollArea';
import { statusPill } from '../../../ui/statusPill';
import { textButton } from '../../../ui/textButton';
import { videoButton } from '../videoButton';
import { LuckyWheelView } from './LuckyWheelView';
import { TurningWheel } from './TurningWheel';

/**
 * Shared by the disc and the hub, and by the pointer for its x, so that the hub stays on the axis.
 */
const middle = { x: -222, y: -8 };
const RADIUS = 165;
/**
 * The two buttons and the note of used draws share this place, as only one of them is shown at a
 * time.
 */
const drawPlace = { x: 260, y: -192, width: 428, height: 104 };
/**
 * The line height is a fifth of this height, 40, so five winners show without scrolling.
 */
const records = { width: 388, height: 200 };

/**
 * Kept apart so that the flag can be added behind the button's own children, which a new list
 * alone would drop.
 */
const drawButton = textButton('btn_lottery_draw', drawPlace, 'yellow', '抽 奖');
const flag = node('flag', { x: 204, y: 44, active: false }, [sprite('ui_redflag.png')]);

/**
 * Their order is that of the segments, and their number sets how many award nodes there are. The
 * 45 degrees per step below need eight.
 */
const prizes = ['1元京东卡', '30元宝', '15元宝', '10元宝', '88金币', '68金币', '38金币', '18金币'];

/** Clockwise from the pointer's right. A prize stands upright when it has won. */
const award = (text: string, i: number): NodeSpec => {
  // The first prize lies at 68 degrees, about (62, 153) from the centre, tilted by -22.
  // TurningWheel rests at 22 + 45 * i, which brings prize i to 68 + 22 = 90, straight up, and its
  // tilt to 0. For i = 2 that is -22 degrees, a tilt of -112 and a rest at 112. Changing an angle
  // here means changing FIRST or SEGMENT there.
  const turn = ((68 - 45 * i) * Math.PI) / 180;
  return holder(
    `award${i + 1}`,
    { x: RADIUS * Math.cos(turn), y: RADIUS * Math.sin(turn), angle: -22 - 45 * i },
    [
      node('lbl', { y: 31, width: 120, height: 30, color: ink.onYellow }, [
        label({ text, fontSize: 22, bold: true, overflow: 'shrink', wrap: false }),
      ]),
      node('icon', { y: -30, width: 86, height: 86 }, [sprite()]),
    ],
  );
};

export default prefab(
  'activity_lucky_wheel',
  wholeScreen,
  [comp(LuckyWheelView), fillScreen()],
  paperWindow({ width: 1000, height: 600, names: { shade: 'bgclose' } }, [
    node(
      'content',
      middle,
      [comp(TurningWheel, { pointer: ref('/content/pointer') })],
      [node('disc', {}, [sprite('lucky_wheel_disc.png')]), ...prizes.map(award)],
    ),
    node('hub', middle, [sprite('lucky_wheel_hub.png')]),
    node('pointer', { x: middle.x, y: 262, anchorY: 0.9 }, [sprite('lucky_wheel_pointer.png')]),
    node(
      'textbg',
      { x: 222, y: 216, width: 352, height: 96 },
      [sprite('task_row_lit.png', { type: 'sliced' })],
      [
        node('text', { y: 20, width: 340, height: 32, color: ink.brown }, [
          label({
            text: '完成5局对局获得1次抽奖机会',
            fontSize: 24,
            bold: true,
            overflow: 'shrink',
            wrap: false,
          }),
        ]),
        node('lbl_match_count', { y: -18, color: ink.rust }, [
          label({ text: '(0/5)', fontSize: 32, bold: true }),
        ]),
      ],
    ),
    questionMark('btn_tips', 446, 192),
    node(
      'recordbg',
      { x: 260, y: 22, width: 428, height: 264 },
      [sprite('ui_sheet.png', { type: 'sliced' })],
      [
        node('heading', { y: 106, color: ink.rust }, [label({ text: '好运榜', fontSize: 26, bold: true })]),
        scrollArea(
          'scrollView',
          { ...records, y: -18 },
          [layout({ type: 'vertical', fitsContent: true })],
          [
            node('lbl_records', { x: -records.width / 2, anchorX: 0, anchorY: 1, color: ink.brown }, [
              richText({ fontSize: 22, lineHeight: records.height / 5, bold: true }),
            ]),
          ],
        ),
      ],
    ),
    { ...drawButton, children: [...drawButton.children, flag] },
    videoButton('btn_lottery_draw_ad', drawPlace, '看视频再抽一次'),
    statusPill('drawdisabled', { ...drawPlace, height: 60 }, '今日次数已用完'),
  ]),
);
