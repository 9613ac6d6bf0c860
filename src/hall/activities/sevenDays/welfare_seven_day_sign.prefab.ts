/*
 * Lays out the sign-in window that WelfareSevenDaySIgnView drives: seven day cells in a row, the
 * count of signed days, and a progress bar with four chests above it. The view finds cells, chests
 * and their parts by the names given here, so a renamed node must be renamed there too. Parts that
 * depend on the player's state start hidden, and the view's draw shows them. The chest pictures
 * that the view picks while running are listed for prefab at the end.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { progressBar } from '../../../engine/widgets/ProgressBar';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow } from '../../../ui/paperWindow';
import { seal } from '../seal';
import { WelfareSevenDaySIgnView } from './WelfareSevenDaySIgnView';

/** How high the coins pile on each day; a chest stands on the last. Only a reward says how many there were. */
const piles = [1, 1, 2, 3, 3, 4, null];

/**
 * The outer node is what the view shows and hides, and the inner hand is what it sets moving, so
 * both are needed.
 */
const finger = (x: number, y: number, scale: number) =>
  holder('figure', { x, y, scale, active: false }, [node('hand', {}, [sprite('act_finger.png')])]);

/**
 * Cells count from 0 but names and titles from 1. The first six stand 130 apart and are 122 wide,
 * which leaves gaps of 8. The sixth ends at 237 + 61 = 298 and the wider last one begins at 390 -
 * 84 = 306, so that gap is 8 as well.
 */
function day(pile: number | null, i: number): NodeSpec {
  // A null pile marks the last day: it gets the wide picture and the prize badge, and no coins
  // node at all.
  const isLast = pile === null;
  const size = { width: isLast ? 168 : 122, height: 226 };
  return node(
    `day${i + 1}`,
    { x: isLast ? 390 : -413 + i * 130, y: 118, ...size },
    [
      sprite(isLast ? 'seven_day_last.png' : 'seven_day_cell.png'),
      button({ transition: 'scale', zoomScale: 0.96 }),
    ],
    [
      node('today', { ...size, active: false }, [
        sprite(isLast ? 'seven_day_last.png' : 'seven_day_today.png'),
      ]),
      node('title', { y: 82, color: isLast ? 0x8a2414 : ink.rust }, [
        label({ text: `第${i + 1}天`, fontSize: 25, bold: true }),
      ]),
      ...(isLast ? [] : [node('coins', { y: -6 }, [sprite(`seven_day_coins_${pile}.png`)])]),
      node('ylq_bg', { y: 2, width: size.width - 10, height: 213, active: false }, [
        sprite('seven_day_veil.png', { type: 'sliced' }),
      ]),
      node('ylqicon', { y: -12, active: false }, [sprite('seven_day_tick.png')]),
      node('bq', { x: -42, y: 130, active: isLast }, [sprite('seven_day_prize.png')]),
      node('btn_zlyc', { y: -120, active: false }, [sprite('seven_day_again.png'), button()]),
      finger(46, -122, 0.8),
    ],
  );
}

/**
 * The number is just the text on the plate. What opens a chest is the days value in the view's
 * milestones, so the two must agree.
 */
const chest = (name: string, x: number, needed: number): NodeSpec =>
  node(
    name,
    { x, y: -126, width: 120, height: 110 },
    [button()],
    [
      node('awardicon', {}, [sprite('seven_day_sign_icon_2day.png')]),
      node('plate', { y: -104, width: 92, height: 38 }, [sprite('ui_row.png', { type: 'sliced' })]),
      node('days', { y: -103, color: ink.rust }, [label({ text: `${needed}天`, fontSize: 24, bold: true })]),
      seal('ylq', { y: -4, scale: 0.74, active: false }),
      finger(46, -34, 0.66),
    ],
  );

/**
 * The chests stand where the bar ends for their share. It runs 600 wide from 114 - 300 = -186 to
 * 414, so share 0.3 falls at -186 + 180 = -6 and 0.67 at 216. Move a chest and its share in the
 * view has to follow.
 */
export default prefab(
  'welfare_seven_day_sign',
  wholeScreen,
  [comp(WelfareSevenDaySIgnView), fillScreen()],
  paperWindow(
    {
      width: 1040,
      height: 600,
      y: -10,
      title: 'seven_day_title.png',
      hasRibbon: true,
      names: { shade: 'bgclose' },
    },
    [
      holder('layout', {}, piles.map(day)),
      node('signed', { x: -388, y: -168, width: 190, height: 136 }, [
        sprite('ui_sheet.png', { type: 'sliced' }),
      ]),
      node('signed_title', { x: -388, y: -128, color: ink.brown }, [
        label({ text: '已签到', fontSize: 26, bold: true }),
      ]),
      node('label_day', { x: -404, y: -184, color: ink.rust }, [
        label({ text: '0', fontSize: 62, bold: true }),
      ]),
      node('signed_unit', { x: -360, y: -194, color: ink.brown }, [
        label({ text: '天', fontSize: 26, bold: true }),
      ]),
      node(
        'progress',
        { x: 114, y: -186, width: 600, height: 22 },
        [sprite('act_bar_back.png', { type: 'sliced' }), progressBar()],
        [
          node('bar', { x: -300, anchorX: 0, width: 600, height: 22 }, [
            sprite('ui_progress_bar.png', { type: 'sliced' }),
          ]),
        ],
      ),
      chest('two_day_award', -186, 2),
      chest('three_day_award', -6, 3),
      chest('five_day_award', 216, 5),
      chest('six_day_award', 414, 6),
    ],
  ),
  milestonePictures(),
);

/**
 * A function declaration, so the call above it works. It yields six names, plain and _n for 2, 3
 * and 6; the five-day and six-day chests share the last pair.
 */
function milestonePictures(): string[] {
  return [2, 3, 6].flatMap((count) =>
    ['', '_n'].map((state) => `seven_day_sign_icon_${count}day${state}.png`),
  );
}
