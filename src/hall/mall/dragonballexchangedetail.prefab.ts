/*
 * Declares the window in which dragon balls are exchanged, as a tree of nodes that the engine's
 * helpers put together. Two sheets, with an arrow between them, show what is given and what is
 * got; below them a slider stands between a minus and a plus button, and the exchange button comes
 * last. The tree only describes parts and places: what they do is left to
 * DragonBallExchangeDetailView, which sits on the root.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { richText } from '../../engine/richText';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { progressBar } from '../../engine/widgets/ProgressBar';
import { slider } from '../../engine/widgets/Slider';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { textButton } from '../../ui/textButton';
import { DragonBallExchangeDetailView } from './DragonBallExchangeDetailView';

/**
 * The sheets stand at -210 and 210. Being 300 wide, they leave 120 between their inner edges, from
 * -60 to 60, for the arrow. The texts aren't children of a sheet but siblings placed over it, so
 * moving a sheet doesn't move its text.
 */
const sheet = (name: string, x: number, picture: string) =>
  node(
    name,
    { x, y: 76, width: 300, height: 200 },
    [sprite('ui_sheet.png', { type: 'sliced' })],
    [node('picture', { y: 34 }, [sprite(picture)])],
  );

/**
 * At 316 to either side, the buttons' centres lie 66 beyond the ends of the slider, which reach to
 * 250.
 */
const round = (name: string, x: number, picture: string) =>
  node(name, { x, y: -82 }, [sprite(picture), button({ autoGray: true })]);

/**
 * The slider's bar is anchored at its left edge and begins at -250, half of the slider's width of
 * 500, so a change of the bar's width moves only its right end.
 */
export default prefab(
  'dragonballexchangedetail',
  wholeScreen,
  [comp(DragonBallExchangeDetailView), fillScreen()],
  paperWindow({ width: 820, height: 540, title: 'exchange_title.png' }, [
    sheet('from', -210, 'exchange_balls.png'),
    node('arrow', { y: 76 }, [sprite('exchange_arrow.png')]),
    sheet('to', 210, 'exchange_coins.png'),
    node('lztext', { x: -210, y: 10, color: ink.brown }, [richText({ fontSize: 32, bold: true })]),
    node('jbtext', { x: 210, y: 10, width: 270, height: 44, color: ink.rust }, [
      label({ fontSize: 34, bold: true, wrap: false, overflow: 'shrink' }),
    ]),
    round('sub', -316, 'ui_minus.png'),
    round('add', 316, 'ui_plus.png'),
    node(
      'slider',
      { y: -82, width: 500, height: 72 },
      [slider(), progressBar()],
      [
        node('back', { width: 500, height: 22 }, [sprite('ui_progress_back.png', { type: 'sliced' })]),
        node('bar', { x: -250, width: 500, height: 22, anchorX: 0 }, [
          sprite('ui_progress_bar.png', { type: 'sliced' }),
        ]),
        node('handle', {}, [sprite('ui_slider_knob.png')]),
      ],
    ),
    textButton('btn_exchange', { x: 0, y: -190, width: 260, height: 84 }, 'yellow', '兑换'),
  ]),
);
