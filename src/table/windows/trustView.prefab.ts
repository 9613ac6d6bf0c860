import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { TrustView } from './TrustView';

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
        node('shade', { y: -234, width: 1280, height: 252, opacity: 170 }, [
          sprite('ui_mask.png', { type: 'sliced' }),
          align({ left: 0, right: 0, bottom: 0 }),
        ]),
        // The words would be lost among the cards' ranks.
        node('plate', { width: 430, height: 156 }, [
          sprite('ui_toast.png', { type: 'sliced' }),
          align({ bottom: 34 }),
        ]),
        node('text', { color: ink.cream }, [
          label({ text: '正在托管，系统会替您出牌', fontSize: 28 }),
          align({ bottom: 140 }),
        ]),
        node('btn_txt_qxtg', {}, [sprite('trust_btn_txt_qxtg.png'), align({ bottom: 50 })]),
      ],
    ),
  ],
);
