/*
 * Lays out the welfare centre: a column of two tabs at the left edge, and an empty mainBox into
 * which WelfareView puts the page of the chosen tab. WelfareView finds the tabs and the box by
 * their node names, so a name changed here must be changed there too.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { layout } from '../../../engine/widgets/Layout';
import { toggleGroup } from '../../../engine/widgets/ToggleGroup';
import { align } from '../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { roomPage } from '../../../ui/room';
import { edgeTab } from '../../../ui/tabs';
import { WelfareView } from './WelfareView';
import welfareFreeCoin from './welfare_free_coin.prefab';

/**
 * Hidden until WelfareView finds a reward to claim. It belongs to the first tab alone, where the
 * view looks it up as a child.
 */
const redflag = node('redflag', { x: 89, y: 36, active: false }, [sprite('ui_redflag.png')]);

/**
 * mainBox has the 1000 by 600 of the two welfare pages, so they fit it without scaling.
 */
export default prefab(
  'welfareview',
  wholeScreen,
  [comp(WelfareView), fillScreen()],
  roomPage({ title: 'welfare_title.png', back: 'close' }, [
    node(
      'left',
      { width: 190, height: 720 },
      [align({ left: 0 })],
      [
        node(
          'toggecontainer',
          { width: 190, y: 84 },
          [layout({ type: 'vertical', spacingY: 16, fitsContent: true }), toggleGroup()],
          [
            edgeTab('mfljb', 'welfare_tab_free', [redflag], 190),
            edgeTab('jkgy', 'welfare_tab_notice', [], 190),
          ],
        ),
        node('host', { x: 14, y: -226 }, [sprite('welfare_host.png')]),
      ],
    ),
    node('mainBox', { x: 110, y: -20, width: 1000, height: 600 }),
  ]),
  [welfareFreeCoin],
);
