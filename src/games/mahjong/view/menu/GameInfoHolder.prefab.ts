import { label } from '../../../../engine/label';
import { asset, comp, node, prefab } from '../../../../engine/prefab';
import { layout } from '../../../../engine/widgets/Layout';
import { mask } from '../../../../engine/widgets/Mask';
import { scrollView } from '../../../../engine/widgets/ScrollView';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { paperWindow } from '../../../../ui/paperWindow';
import { GameInfoHolder } from './GameInfoHolder';

const list = { width: 700, height: 350 };

export default prefab(
  'GameInfoHolder',
  wholeScreen,
  [comp(GameInfoHolder, { row: asset('prefab', 'gameInfoItem.prefab') }), fillScreen()],
  paperWindow(
    {
      width: 800,
      height: 600,
      title: 'mahjong_rewards_title.png',
      names: { shade: 'mask', content: 'holder', close: 'closeBtn' },
    },
    [
      node(
        'infoHolder',
        {},
        [],
        [
          node(
            'titleBg',
            { y: 152 },
            [],
            [node('title', { color: ink.rust }, [label({ fontSize: 30, bold: true })])],
          ),
          node(
            'ScrollView',
            { ...list, y: -79 },
            [scrollView()],
            [
              node(
                'view',
                list,
                [mask()],
                [
                  node('content', { width: list.width, y: list.height / 2, anchorY: 1 }, [
                    layout({ type: 'vertical', spacingY: 8, fitsContent: true }),
                  ]),
                ],
              ),
            ],
          ),
        ],
      ),
    ],
  ),
);
