/*
 * Describes the top row of the board: buttons, a radio group, a slider with an input, and a
 * drop-down box. These are plain specifications, built when the module loads; the board's
 * component later finds the nodes by name and gives them their behaviour. Names and ref paths are
 * therefore the contract with that component and with the browser test, and have to change
 * together.
 */
import { Label } from '../../../src/engine/label';
import { asset, comp, node, ref } from '../../../src/engine/prefab';
import { Sprite, sprite } from '../../../src/engine/sprite';
import { button } from '../../../src/engine/widgets/Button';
import { editBox } from '../../../src/engine/widgets/EditBox';
import { layout } from '../../../src/engine/widgets/Layout';
import { progressBar } from '../../../src/engine/widgets/ProgressBar';
import { slider } from '../../../src/engine/widgets/Slider';
import { toggle } from '../../../src/engine/widgets/Toggle';
import { toggleGroup } from '../../../src/engine/widgets/ToggleGroup';
import { DropDownBox } from '../../../src/ui/forOthers/DropDownBox';
import { GrayBtnWithTxt } from '../../../src/ui/forOthers/GrayBtnWithTxt';
import { cell, plate, text } from './kit';

/**
 * The text under the buttons is what the board overwrites with the number of clicks on start. The
 * other button is disabled from the beginning, which autoGray and GrayBtnWithTxt are there to
 * show.
 */
const buttons = cell(0, 0, '按钮', [
  node(
    'start',
    { x: -70, y: 16, width: 126, height: 64 },
    [plate('ui_btn_yellow.png'), button()],
    [text('caption', { y: 3, color: 0x5e2a08 }, '开始', 28)],
  ),
  node(
    'wait',
    { x: 70, y: 16, width: 126, height: 64 },
    [plate('ui_btn_green.png'), button({ autoGray: true, interactable: false }), comp(GrayBtnWithTxt)],
    [
      node('plus', { x: -32, y: 3 }, [sprite('ui_add.png')]),
      text('caption', { x: 18, y: 3, color: 0xfffbe9 }, '加倍', 26),
    ],
  ),
  text('clicks', { y: -58 }, '还没有点过'),
]);

/**
 * The choice named low starts checked and the others don't, so the group begins with exactly one.
 * The checkmark lies over the picture of the empty circle as its child.
 */
const choice = (name: string, y: number, words: string) =>
  node(
    name,
    { x: -104, y },
    [sprite('ui_radio_off.png'), toggle({ isChecked: name === 'low' })],
    [node('checkmark', {}, [sprite('ui_radio_on.png')]), text('words', { x: 36, anchorX: 0 }, words, 24)],
  );

const choices = cell(1, 0, '单选', [
  node(
    'group',
    {},
    [toggleGroup()],
    [choice('low', 44, '初级场'), choice('middle', -12, '中级场'), choice('high', -68, '高级场')],
  ),
]);

/**
 * The bar has its anchor at its left end and stands at -125, the left edge of the track of 250, so
 * it grows to the right. The slider's node is 240 wide, and that is the width by which a drag is
 * turned into progress.
 */
const amounts = cell(2, 0, '滑块 进度 输入', [
  node(
    'volume',
    { y: 44, width: 240, height: 44 },
    [slider(), progressBar({ bar: ref('track/bar', Sprite) })],
    [
      node(
        'track',
        { width: 250, height: 22 },
        [plate('ui_progress_back.png')],
        [node('bar', { x: -125, anchorX: 0, width: 250, height: 22 }, [plate('ui_progress_bar.png')])],
      ),
      node('handle', {}, [sprite('ui_radio_on.png')]),
    ],
  ),
  text('share', { y: 2 }, '音量 0%'),
  node('nickname', { y: -58, width: 260, height: 60 }, [
    plate('ui_input.png'),
    editBox({ placeholder: '请输入昵称', fontSize: 24, textColor: 0x5e3a22 }),
  ]),
]);

/**
 * Paths in ref start at the city node. One label holds the hint and the other the chosen city,
 * empty at first. The list starts inactive, with its top edge at 16, just under the button, which
 * ends at 18. Its rows are 108 high, room for three cities of 36. The arrow's picture is turned in
 * a child, so that an angle set on the arrow itself adds to the -90.
 */
const dropDown = cell(3, 0, '下拉框', [
  node(
    'city',
    { width: 260, height: 180 },
    [
      comp(DropDownBox, {
        labelBox: ref('button/chosen', Label),
        labelDefault: ref('button/none', Label),
        clickArea: ref('button'),
        triangle: ref('button/arrow'),
        dropDown: ref('list'),
        contentNode: ref('list/rows'),
        vLayoutNode: ref('list/rows'),
        itemPrefab: asset('prefab', 'cityItem.prefab'),
      }),
    ],
    [
      node(
        'button',
        { y: 44, width: 260, height: 52 },
        [plate('ui_input.png'), button({ transition: 'none' })],
        [
          text('none', { x: -112, anchorX: 0, color: 0xa08a70 }, '选择城市', 24),
          text('chosen', { x: -112, anchorX: 0 }, '', 24),
          node('arrow', { x: 106 }, [], [node('picture', { angle: -90 }, [sprite('ui_arrow.png')])]),
        ],
      ),
      node(
        'list',
        { y: -44, width: 260, height: 120, active: false },
        [plate('ui_input.png')],
        [node('rows', { width: 260, height: 108 }, [layout({ type: 'vertical' })])],
      ),
    ],
  ),
]);

export const controls = [buttons, choices, amounts, dropDown];
