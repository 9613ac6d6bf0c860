/*
 * Lays out the layer on which tiles are picked for an exchange. The tip and the count stand at the
 * same spot, so only one of them can be read at a time.
 */
import { button, comp, ExchangeView, ink, label, node, prefab, sprite, textButton } from '../index';

export default prefab(
  'exchangeview',
  {},
  [comp(ExchangeView)],
  [
    // The hand below it stays in reach.
    node('btn_mask', { y: 80, width: 1600, height: 560 }, [button({ transition: 'none' })]),
    node('img_tip', { x: -70, y: -160 }, [sprite('tip_exchange_three.png')]),
    node(
      'img_count',
      { x: -70, y: -160 },
      [sprite('tip_exchange_count.png')],
      [node('count', { x: -88, color: ink.lamp }, [label({ fontSize: 34, bold: true })])],
    ),
    textButton('btn_exchange', { x: 260, y: -160, width: 190, height: 84 }, 'yellow', '换牌'),
  ],
);
