import { comp, type NodeSpec, node, ref } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { Button, button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';
import { fillScreen } from '../../../../ui/fullScreen';
import { GuandanHandLayer } from './GuandanHandLayer';
import { GuandanViewBottomButton } from './GuandanViewBottomButton';

/** It covers the table and hears the taps beside the cards, so what else can be touched stands above it. */
export const handNode: NodeSpec = node(
  'handCardLayer',
  { x: -640, y: -360, width: 1280, height: 720, anchorX: 0, anchorY: 0 },
  [comp(GuandanHandLayer), fillScreen()],
);

/** There is no room for larger pictures: fingers also hit it on the lower ends of the cards. */
const barButton = (name: string, x: number, width: number, picture: string): NodeSpec =>
  node(name, { x, y: 4, width, height: 72 }, [button()], [node('face', { y: -4 }, [sprite(picture)])]);

const suitButton = (name: string, x: number, picture: string): NodeSpec =>
  barButton(name, x, 80, `guandan_icon_ths_${picture}_001.png`);

export const bottomBarNode: NodeSpec = node(
  'viewBottomButton',
  { y: -324, width: 1060, height: 56, active: false },
  [
    comp(GuandanViewBottomButton, {
      suits: ['diamonds', 'clubs', 'hearts', 'spades'].map((suit) => ref(suit, Button)),
      lock: ref('btnLock'),
      arrange: ref('btnQuickArrange'),
    }),
    align({ bottom: 8 }),
  ],
  [
    node('nodeFlush', { x: -330 }, [sprite('guandan_bg_ths.png')]),
    suitButton('spades', -450, 'heitao'),
    suitButton('hearts', -370, 'hongtao'),
    suitButton('clubs', -290, 'meihua'),
    suitButton('diamonds', -210, 'fangkuai'),
    barButton('btnLock', 322, 140, 'guandan_btn_suopai.png'),
    barButton('btnQuickArrange', 470, 156, 'guandan_btn_yjlp.png'),
  ],
);
