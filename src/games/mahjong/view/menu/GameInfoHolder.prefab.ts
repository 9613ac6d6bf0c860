/*
 * Builds the full-screen window of the reward list: an 800 by 600 paper window with a title line
 * and a scrolling column that starts empty. `GameInfoHolder` gets the row prefab through `row` and
 * adds one copy per reward. It finds the title, the column and the close areas by path, so the
 * node names here must match its paths.
 */
import { label } from '../../../../engine/label';
import { asset, comp, holder, node, prefab } from '../../../../engine/prefab';
import { layout } from '../../../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { paperWindow } from '../../../../ui/paperWindow';
import { scrollArea } from '../../../../ui/scrollArea';
import { GameInfoHolder } from './GameInfoHolder';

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
      holder('infoHolder', {}, [
        holder('titleBg', { y: 152 }, [
          node('title', { color: ink.rust }, [label({ fontSize: 30, bold: true })]),
        ]),
        scrollArea('ScrollView', { width: 700, height: 350, y: -79 }, [
          layout({ type: 'vertical', spacingY: 8, fitsContent: true }),
        ]),
      ]),
    ],
  ),
);
