import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { TrustView } from './TrustView';
import { onTrustPlate, trustPlate } from './trustPlate';

/** Only the own cards are dimmed: the player goes on watching the table. */
export default prefab(
  'trustView',
  wholeScreen,
  [comp(TrustView), fillScreen()],
  [
    node(
      'bg',
      wholeScreen,
      [button({ transition: 'none' }), fillScreen()],
      [
        node('shade', { y: -215, width: 1280, height: 290 }, [
          sprite('ui_dusk.png', { type: 'sliced' }),
          align({ left: 0, right: 0, bottom: 0 }),
        ]),
        ...trustPlate,
        node('btn_txt_qxtg', {}, [sprite('trust_btn_txt_qxtg.png'), onTrustPlate()]),
      ],
    ),
  ],
);
