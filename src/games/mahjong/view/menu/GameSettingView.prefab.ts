/*
 * Builds the settings window: two grids of the same size, one with captions and one with switches.
 * Both take their cells from `rows` in the same order, so the nth caption and the nth switch
 * belong to the same cell. `GameSetting` finds the rows by the names listed here.
 */
import { label } from '../../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { layout } from '../../../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { paperWindow } from '../../../../ui/paperWindow';
import { GameSetting } from './GameSetting';

/** Two switches a line, each behind its words. */
const CELL = { width: 400, height: 84 };
/**
 * Seven rows at two a line need four lines: 800 by 336.
 */
const AREA = { width: 2 * CELL.width, height: 4 * CELL.height };

const rows = [
  ['yinyue', '游戏音乐:'],
  ['yinxiao', '游戏音效:'],
  ['fangyan', '方　　言:'],
  ['rensheng', '人　　声:'],
  ['duanyu', '屏蔽互动:'],
  ['fangdaxianshi', '放大出牌:'],
  ['doubleclick', '双击出牌:'],
] as const;

/**
 * Both states of a switch share one spot, since `GameSetting` shows `state1` for on and `state2`
 * for off. An x of 84 puts them to the right of the caption at -70.
 */
const state = (name: string, picture: string): NodeSpec =>
  node(name, { x: 84, width: 150, height: CELL.height }, [button()], [node('face', {}, [sprite(picture)])]);

const cells = (name: string, children: NodeSpec[]) => node(name, AREA, [layout({ type: 'grid' })], children);

export default prefab(
  'GameSettingView',
  wholeScreen,
  [comp(GameSetting), fillScreen()],
  paperWindow(
    {
      width: 900,
      height: 540,
      title: 'mahjong_settings_title.png',
      names: { shade: 'mask', close: 'btn_close' },
    },
    [
      holder('mid', { y: -42 }, [
        cells(
          'selecttxt',
          rows.map(([name, text]) =>
            holder(name, CELL, [
              node('text', { x: -70, color: ink.brown }, [label({ text, fontSize: 30, bold: true })]),
            ]),
          ),
        ),
        cells(
          'select',
          rows.map(([name]) => {
            // For the voice, on means `sex` 1 and shows the woman; off shows the man.
            const [on, off] =
              name === 'rensheng'
                ? ['mahjong_voice_woman.png', 'mahjong_voice_man.png']
                : ['ui_switch_on.png', 'ui_switch_off.png'];
            return holder(name, CELL, [state('state1', on!), state('state2', off!)]);
          }),
        ),
      ]),
    ],
  ),
);
