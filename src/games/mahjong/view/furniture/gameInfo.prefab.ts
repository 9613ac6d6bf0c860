/*
 * Lays out a full-screen layer with a menu and an exit button in the corner, followed by the nodes
 * that only some rules use. Those nodes start without pictures, and the groups that show something
 * start inactive, so a table whose rules need none of them shows only the buttons. The exchange
 * group has five tile slots, named 0 to 4, of which the first three start active.
 */
import { range } from 'es-toolkit';
import { type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { layout } from '../../../../engine/widgets/Layout';
import { align } from '../../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';

const TOUCHED = 84;
/**
 * The button node itself has the touched size, while the picture sits on a child of its own. The
 * touch area thus stays a square of 84 whatever picture is named.
 */
const corner = (name: string, picture: string): NodeSpec =>
  node(
    name,
    { width: TOUCHED, height: TOUCHED },
    [button(), align({ left: 8, top: 8 })],
    [node('face', {}, [sprite(picture)])],
  );

const hidden = { active: false };

/** What only some rules have: the exchanged tiles and which way they went, a hand that was kept, wild tiles. */
const ofRules: NodeSpec[] = [
  node(
    'content',
    {},
    [align({ left: 110, top: 80 }), layout({ spacingX: 8, fitsContent: true })],
    [
      node(
        'layout',
        {},
        [layout({ spacingX: 8, fitsContent: true })],
        [
          node(
            'exchange',
            hidden,
            [layout({ spacingX: 4, fitsContent: true })],
            [
              node('exchangeArrow', {}, [sprite()]),
              node(
                'exchangeTileViews',
                {},
                [layout({ fitsContent: true })],
                range(5).map((slot) => node(`${slot}`, { active: slot < 3 })),
              ),
            ],
          ),
          node('haopaibuhuan', hidden, [sprite()]),
        ],
      ),
    ],
  ),
  node('laiInfoView', hidden, [align({ left: 308, top: 80 })]),
  node('baoInfoView', hidden, [align({ left: 400, top: 80 })]),
];

/** The play view adds the component. */
export default prefab(
  'gameInfo',
  wholeScreen,
  [fillScreen()],
  [corner('btn_menu', 'mahjong_menu.png'), corner('btn_exit', 'mahjong_exit.png'), ...ofRules],
);
