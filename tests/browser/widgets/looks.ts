/*
 * Describes the bottom row of the board, which is mostly there to be looked at: moving and
 * coloured text, masks, particles with flying coins, and a skeleton that carries a picture of a
 * number. Marquee, coins and skeleton wait for the board's component, which finds them by name and
 * sets them going.
 */
import { Label, label } from '../../../src/engine/label';
import { particles } from '../../../src/engine/particles';
import { asset, comp, node, ref } from '../../../src/engine/prefab';
import { richText } from '../../../src/engine/richText';
import { skeleton } from '../../../src/engine/skeleton';
import { sprite } from '../../../src/engine/sprite';
import { button } from '../../../src/engine/widgets/Button';
import { mask } from '../../../src/engine/widgets/Mask';
import { FBOScreenRegionComponent } from '../../../src/ui/capture/FBOScreenRegionComponent';
import { BtnScaleComponent } from '../../../src/ui/forOthers/BtnScaleComponent';
import { CircularMaskSprite } from '../../../src/ui/forOthers/CircularMaskSprite';
import { ScrollLabel } from '../../../src/ui/forOthers/scroll/ScrollLabel';
import { cell, plate, text } from './kit';

/**
 * The line is empty until a nickname has been entered. It starts at the left edge of the marquee,
 * whose mask of 240 cuts it off inside the frame of 268.
 */
const words = cell(0, 2, '跑马灯 彩色文字', [
  node(
    'frame',
    { y: 36, width: 268, height: 44 },
    [plate('ui_plate.png')],
    [
      node(
        'marquee',
        { x: -120, anchorX: 0, width: 240, height: 44 },
        [mask(), comp(ScrollLabel, { lab: ref('line', Label) })],
        [text('line', { anchorX: 0, color: 0xfff3dc })],
      ),
    ],
  ),
  node('rich', { y: -40, color: 0x5e3a22 }, [
    richText({
      text: '还剩<color=#c9410c><size=34>3</size></c>局，本局底分<color=#1b7f5c>200</c><br/>赢家得<color=#c9410c>全部</c>奖励',
      fontSize: 22,
      align: 'center',
      maxWidth: 270,
    }),
  ]),
]);

/**
 * The face is 130 wide in a hole of 110, so the ellipse is filled to its rim. Beside it,
 * CircularMaskSprite gets its picture as a frame, without a mask node.
 */
const masks = cell(1, 2, '遮罩 圆头像', [
  node(
    'hole',
    { x: -70, y: -8, width: 110, height: 110 },
    [mask({ shape: 'ellipse' })],
    [node('face', { width: 130, height: 130 }, [sprite('head_40.png')])],
  ),
  node('round', { x: 70, y: -8, width: 110, height: 110 }, [
    comp(CircularMaskSprite, { frame: asset('frame', 'head_41.png') }),
  ]),
]);

/**
 * The coin is inactive because it is merely the pattern for those that fly. Reward and purse have
 * to stay in one cell, since the flight uses their positions as they are.
 */
const sparks = cell(2, 2, '粒子 飞金币', [
  node('fountain', { y: -30 }, [particles('hall_common_RewardEffect.png', { speed: 420 })]),
  node('coin', { width: 44, height: 44, active: false }, [sprite('1000.png')]),
  node('purse', { x: 38, y: 40, width: 200, height: 48 }, [plate('hall_common_gold.png')]),
  node(
    'reward',
    { x: 0, y: -64, width: 150, height: 60 },
    [plate('ui_btn_yellow.png'), button({ transition: 'none' }), comp(BtnScaleComponent)],
    [text('caption', { y: 3, color: 0x5e2a08 }, '领取', 26)],
  ),
]);

/**
 * The number is drawn into a texture by the component on rank, and the board puts that texture
 * into a slot of the certificate.
 */
const award = cell(3, 2, '骨骼 名次图片', [
  node('certificate', { y: -52, scale: 0.48 }, [skeleton('anim_poker_ace.json')]),
  node(
    'rank',
    { width: 200, height: 120 },
    [comp(FBOScreenRegionComponent)],
    [node('number', { color: 0xffd27a }, [label({ text: '8', fontSize: 96, bold: true })])],
  ),
]);

export const looks = [words, masks, sparks, award];
