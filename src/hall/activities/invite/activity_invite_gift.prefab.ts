/*
 * Lays out the invitation window: a heading, five slots in a row, and the buttons to claim and to
 * invite. `InviteGiftView` finds the parts by path under `content` and the slots by their order in
 * `horizontal`, so moving a slot changes which friend and reward it shows.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow, questionMark } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';
import { seal } from '../seal';
import { InviteGiftView } from './InviteGiftView';

const size = { width: 176, height: 372 };
/**
 * Shared by the inviting head and the friend's portrait, which take turns in the same spot.
 */
const place = { y: -62 };

/**
 * Kept apart so that the red dot can be added to its children below without losing those that
 * `textButton` gave it.
 */
const claimButton = textButton(
  'btn_get_award',
  { x: -180, y: -228, width: 280, height: 84 },
  'green',
  '领取奖励',
);
/**
 * Has to sit inside the claim button, where the view looks for `btn_get_award/flag`.
 */
const flag = node('flag', { x: 130, y: 34, active: false }, [sprite('ui_redflag.png')]);

/**
 * Numbers run from 1 to 5 with the third in the middle: slot 1 is at 188 * (1 - 3) = -376 and slot
 * 5 at 376. At 176 wide, neighbours are 12 apart. `taken` has the slot's full size and comes first
 * among its children, so the number, reward and portrait lie over it.
 */
const slot = (number: number): NodeSpec =>
  node(
    `invite_result_${number}`,
    { ...size, x: 188 * (number - 3) },
    [sprite('act_card.png', { type: 'sliced' })],
    [
      node('taken', { ...size, active: false }, [sprite('invite_slot_taken.png', { type: 'sliced' })]),
      node('lbl_number', { y: 156, color: ink.rust }, [
        label({ text: `第${number}位`, fontSize: 24, bold: true }),
      ]),
      holder('layout', {}, [
        node('icon', { y: 90, width: 120, height: 120 }, [sprite()]),
        node('lbl_award', { y: 26, width: 160, height: 40, color: 0x8a2f10 }, [
          label({ fontSize: 28, bold: true, overflow: 'shrink', wrap: false }),
        ]),
      ]),
      node('head', { ...place, width: 112, height: 112 }, [
        sprite('invite_head.png'),
        button({ transition: 'scale' }),
      ]),
      node(
        'headmask',
        { ...place, active: false },
        [sprite('invite_ring.png')],
        [node('avator', { width: 104, height: 104 }, [sprite(undefined, { material: 'round' })])],
      ),
      node('lbl_player_name', { y: -144, color: ink.brown }, [
        label({ text: '邀请', fontSize: 22, bold: true }),
      ]),
      seal('has_get', { y: 90 }),
    ],
  );

export default prefab(
  'activity_invite_gift',
  wholeScreen,
  [comp(InviteGiftView), fillScreen()],
  paperWindow({ width: 1000, height: 600, names: { close: null } }, [
    node('heading', { y: 246, color: ink.rust }, [
      label({ text: '每来一位新朋友，就多一份礼', fontSize: 32, bold: true }),
    ]),
    questionMark('btn_tips', 446, 246),
    holder('horizontal', { y: 22 }, [1, 2, 3, 4, 5].map(slot)),
    { ...claimButton, children: [...claimButton.children, flag] },
    textButton('btn_invite', { x: 180, y: -228, width: 320, height: 84 }, 'yellow', '邀请好友'),
  ]),
);
