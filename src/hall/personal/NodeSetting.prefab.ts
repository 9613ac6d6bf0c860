/*
 * Lays out the settings: three rows with a switch each, a repair button and the version text.
 * NodeSetting binds to the switches by path and fills in the version.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { toggle } from '../../engine/widgets/Toggle';
import { ink } from '../../ui/ink';
import { textButton } from '../../ui/textButton';
import { NodeSetting } from './NodeSetting';

/**
 * The name is used twice, for the row with a prefix and for the switch within it, which gives
 * paths like row_ToggerBGM/ToggerBGM. Rows are 96 high and 108 apart, so 12 stays free between
 * them.
 */
const row = (name: string, y: number, text: string) =>
  node(
    `row_${name}`,
    { x: 100, y, width: 820, height: 96 },
    [sprite('ui_row.png', { type: 'sliced' })],
    [
      node('text', { x: -372, anchorX: 0, color: ink.brown }, [label({ text, fontSize: 30, bold: true })]),
      node(
        name,
        { x: 316, width: 140, height: 84 },
        [toggle()],
        [node('off', {}, [sprite('ui_switch_off.png')]), node('checkmark', {}, [sprite('ui_switch_on.png')])],
      ),
    ],
  );

/**
 * The version text carries a button so that it can be clicked, with no transition, so that it
 * doesn't look like one.
 */
export default prefab(
  'NodeSetting',
  {},
  [comp(NodeSetting)],
  [
    row('ToggerBGM', 212, '游戏音乐：'),
    row('ToggerFX', 104, '游戏音效：'),
    row('ToggerDoubleClick', -4, '双击出牌：'),
    node('guest', { x: 100, y: -172, scale: 0.8 }, [sprite('match_view_mascot_cloud_dreamer.png')]),
    textButton('BtnFix', { x: -220, y: -224, width: 180, height: 72 }, 'blue', '修复'),
    node('TextVer', { x: 408, y: -224, width: 240, height: 72, color: ink.brown }, [
      label({ fontSize: 24, overflow: 'clamp' }),
      button({ transition: 'none' }),
    ]),
  ],
);
