/*
 * Lays out the exchange window on paper: two balances at the top and two cards below them, each
 * with a picture of the trade and a button. DragonBallExchangeView fills the balances and the
 * titles, and finds the cards by item and their type, so these names have to stay in step with its
 * list.
 */
import { label } from '../../engine/label';
import { asset, comp, node, prefab, ref } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { DragonBallExchangeView } from './DragonBallExchangeView';

/**
 * The amount is the name of the label's node, by which the view finds it; the label itself starts
 * empty.
 */
const balance = (name: string, amount: string, x: number, icon: string) =>
  node(
    name,
    { x, y: 164, width: 260, height: 48 },
    [sprite('ui_plaque.png', { type: 'sliced' })],
    [
      node('icon', { x: -112, width: 56, height: 56 }, [sprite(icon)]),
      node(amount, { x: 20, width: 180, height: 40, color: ink.cream }, [
        label({ fontSize: 26, bold: true, wrap: false, overflow: 'shrink' }),
      ]),
    ],
  );

/**
 * The title stays empty until the view knows the coins. The button turns gray while it is
 * disabled, which is how a card looks before the rate has come.
 */
const card = (name: string, x: number, balls: string, from: string, to: string) =>
  node(
    name,
    { x, y: -68, width: 390, height: 344 },
    [sprite('ui_sheet.png', { type: 'sliced' })],
    [
      node('balls', { y: 140, color: ink.brown }, [label({ text: balls, fontSize: 28, bold: true })]),
      node('from', { x: -110, y: 62 }, [sprite(from)]),
      node('arrow', { y: 62 }, [sprite('exchange_arrow.png')]),
      node('to', { x: 110, y: 62 }, [sprite(to)]),
      node('lbltitle', { y: -20, color: ink.rust }, [label({ fontSize: 36, bold: true })]),
      node(
        'btn_exchange',
        { y: -104, width: 260, height: 80 },
        [
          sprite('ui_btn_yellow.png', { type: 'sliced' }),
          button({ caption: ref('text'), disabledFrame: asset('frame', 'ui_btn_gray.png') }),
        ],
        [node('text', { y: 3, color: ink.onYellow }, [label({ text: '兑换', fontSize: 34, bold: true })])],
      ),
    ],
  );

/**
 * Each balance stands above a card, at 209 to either side of the middle. The amounts written on
 * the cards, 100 and 1000, are plain text here and have to agree with the balls that the view
 * counts with.
 */
export default prefab(
  'dragonballexchange',
  wholeScreen,
  [comp(DragonBallExchangeView), fillScreen()],
  paperWindow({ width: 940, height: 600, title: 'exchange_title.png' }, [
    balance('balls', 'lbldragonball', -209, '1002.png'),
    balance('coins', 'lblcoin', 209, '1000.png'),
    card('item1', -209, '100龙珠', 'exchange_ball.png', 'exchange_coin.png'),
    card('item2', 209, '1000龙珠', 'exchange_balls.png', 'exchange_coins.png'),
  ]),
);
