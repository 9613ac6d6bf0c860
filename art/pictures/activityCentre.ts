/*
 * Lists the pictures of the activity centre, its invitation page and its lucky wheel. Each recipe
 * pairs a file name and a size with a function that returns the SVG marks. Prizes are not drawn
 * anew here: they are looked up among the possessions by number and scaled into their frames, so a
 * change to a possession shows here as well.
 */
import { edgeTab } from '../draw/edgeTab';
import { drawIcon, type Icon } from '../draw/icons';
import { drawLitCard } from '../draw/litCard';
import { rulePage } from '../draw/page';
import { paint } from '../draw/paints';
import { corners } from '../draw/surface';
import { pageTitle, windowTitle } from '../draw/titles';
import { drawRays } from '../draw/treasures';
import { drawScroll } from '../draw/welfare';
import { drawHub, drawWheel } from '../draw/wheel';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { items } from './possessions';

/** Small, for a tab. */
const sign = (marks: string, scale: number) => () =>
  `<g transform="translate(30 40) scale(${scale})">${marks}</g>`;
/**
 * The box of 40 from (10, 20) has its middle at (30, 40), the point to which `sign` moves its
 * marks, so both kinds of tab picture line up.
 */
const icon = (name: Icon) => () => drawIcon(name, 10, 20, 40);

/**
 * Every id used below needs an entry called `<id>.png` in `items`. The `!` only quiets the type
 * checker: for an unknown id, reading `svg` from the result throws while the picture is drawn.
 */
const item = (id: number) => items.find(({ name }) => name === `${id}.png`)!;

export const centrePictures: Recipe[] = [
  pageTitle('activity_title.png', '活动中心'),
  ...edgeTab('activity_tab_tasks', 190, sign(drawScroll(), 0.3), '每日任务'),
  ...edgeTab('activity_tab_invite', 190, icon('gift'), '邀请豪礼'),
  ...edgeTab('activity_tab_wheel', 190, sign(drawWheel(20), 1), '幸运转盘'),

  picture(
    'task_bar.png',
    40,
    22,
    () => `<rect x="3" y="3" width="34" height="16" rx="8" fill="${paint.skin_green}"/>`,
    [16, 0, 16, 0],
  ),
  // A task whose reward waits.
  picture(
    'task_row_lit.png',
    64,
    64,
    () =>
      `<rect width="64" height="62" rx="14" fill="${color.brass}"/><rect x="2" y="2" width="60" height="57" rx="12.5" fill="#fff1c9"/>`,
    corners(20),
  ),
];

export const invitePictures: Recipe[] = [
  picture('invite_slot_taken.png', 90, 160, () => drawLitCard(90, 160, ['#ffe7ae', '#f0a84e']), corners(32)),
  picture(
    'invite_head.png',
    112,
    112,
    () => `<g transform="translate(56 56)">
    <circle r="52" fill="#fffaf0" stroke="${color.brass}" stroke-width="4" stroke-dasharray="11 8"/><path d="M-20 0H20M0 -20V20" stroke="#24916f" stroke-width="10" stroke-linecap="round"/></g>`,
  ),
  picture(
    'invite_ring.png',
    116,
    116,
    () => `<circle cx="58" cy="58" r="54" fill="#bfe0d4" stroke="${color.brass}" stroke-width="5"/>`,
  ),
  ...[1000, 1001, 1002, 2001].map((id) =>
    picture(`invite_${id}.png`, 120, 120, () => {
      // The width is needed to centre the item, since 0.43 is half the scale of .86. An item 100
      // wide starts at 60 - 43 = 17 and ends at 17 + 86 = 103, with its middle at 60.
      const { svg, width } = item(id);
      return `<g transform="translate(60 60)">${drawRays(60, 14, 0.55)}</g><g transform="translate(${60 - width * 0.43} 19) scale(.86)">${svg()}</g>`;
    }),
  ),
  windowTitle('invite_tips_title.png', '邀请规则'),
  rulePage('invite_tips_text.png', 776, [
    { heading: '怎样邀请' },
    { text: '点击“邀请好友”，把邀请卡片发给微信好友。好友从卡片进来并完成注册，就算邀请成功。' },
    { heading: '奖励' },
    { text: '每来一位新朋友，就多一份奖励，最多五份。金币和龙珠马上到账，礼品卡放进背包。' },
  ]),
];

/**
 * For the prizes, a shift of 11.3 and a scale of .66 bring an item's point (48, 48) to 48 × .66 +
 * 11.3 = 42.98, the middle of the round plate. The two rule pages differ just in the sentence
 * about the video, so other changes to the rules belong in both.
 */
export const wheelPictures: Recipe[] = [
  picture('lucky_wheel_disc.png', 504, 504, () => `<g transform="translate(252 252)">${drawWheel(250)}</g>`),
  picture('lucky_wheel_hub.png', 104, 108, () => `<g transform="translate(52 51)">${drawHub(51)}</g>`),
  picture(
    'lucky_wheel_pointer.png',
    64,
    76,
    () =>
      `<g transform="translate(32 34)"><path d="M-24 -30H24Q30 -30 27 -22L0 36L-27 -22Q-30 -30 -24 -30Z" fill="${paint.coin}" stroke="#8a3a12" stroke-width="4" stroke-linejoin="round"/><circle cy="-12" r="8" fill="${color.cinnabar}"/></g>`,
  ),
  ...[1000, 1001, 1002, 2000, 2001, 2002].map((id) =>
    picture(
      `lucky_wheel_${id}.png`,
      86,
      86,
      () =>
        `<circle cx="43" cy="43" r="41" fill="#8a3325" stroke="${color.brass}" stroke-width="3"/><g transform="translate(11.3 11.3) scale(.66)">${item(id).svg()}</g>`,
    ),
  ),
  windowTitle('lucky_wheel_tips_title.png', '转盘规则'),
  rulePage('lucky_wheel_tips_text.png', 776, [
    { heading: '怎样得到机会' },
    { text: '每天完成5局对局，可以抽奖1次。抽过之后，看一段完整的视频，还能再抽1次。' },
    { heading: '奖品' },
    { text: '金币和元宝马上到账，礼品卡放进背包。当天没有用掉的机会，第二天不再保留。' },
  ]),
  // Apps have no videos to offer.
  rulePage('lucky_wheel_tips_text_lz.png', 776, [
    { heading: '怎样得到机会' },
    { text: '每天完成5局对局，可以抽奖1次。' },
    { heading: '奖品' },
    { text: '金币和元宝马上到账，礼品卡放进背包。当天没有用掉的机会，第二天不再保留。' },
  ]),
];
