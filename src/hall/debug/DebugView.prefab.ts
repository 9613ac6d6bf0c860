/*
 * Lays out the debug panel: a column of buttons made from the command table, a text field, and a
 * scrolling log on a sheet. The captions serve as node names too, and DebugView finds each button
 * by them, so a new command needs no change in either file.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { editBox } from '../../engine/widgets/EditBox';
import { layout } from '../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { scrollArea } from '../../ui/scrollArea';
import { textButton } from '../../ui/textButton';
import { commands } from './commands';
import { DebugView } from './DebugView';

/**
 * The sheet behind the log is 24 higher, which leaves a margin of 12 above and below the lines.
 */
const log = { width: 740, height: 380 };

/**
 * Buttons are 95 apart and 76 high, so 19 lies between them. Five fill the column from 190 down to
 * -190; a sixth would be centred at -285, or -321 with the column's own offset, while half the
 * window's height is 320. tmpLabel is the pattern that DebugView copies for each log line.
 */
export default prefab(
  'DebugView',
  wholeScreen,
  [comp(DebugView), fillScreen()],
  paperWindow({ width: 1100, height: 640 }, [
    node('caption', { y: 266, color: ink.brown }, [label({ text: 'GM命令面板', fontSize: 34, bold: true })]),
    holder(
      'con_btn',
      { x: -400, y: -36 },
      Object.keys(commands).map((caption, i) =>
        textButton(caption, { x: 0, y: 190 - i * 95, width: 220, height: 76 }, 'blue', caption),
      ),
    ),
    node('editbox', { x: 130, y: 186, width: log.width, height: 72 }, [
      sprite('ui_input.png', { type: 'sliced' }),
      editBox({
        placeholder: 'Enter text here...',
        fontSize: 26,
        textColor: ink.brown,
        placeholderColor: 0x8a6242,
      }),
    ]),
    node('sheet', { x: 130, y: -70, width: log.width, height: log.height + 24 }, [
      sprite('ui_sheet.png', { type: 'sliced' }),
    ]),
    scrollArea('scr', { ...log, x: 130, y: -70 }, [
      layout({ type: 'vertical', spacingY: 4, fitsContent: true }),
    ]),
    node('tmpLabel', { width: log.width - 40, color: ink.brown }, [
      label({ fontSize: 22, align: 'left', overflow: 'grow' }),
    ]),
  ]),
);
