import { comp, type NodeSpec, node, ref } from '../../../../engine/prefab';
import { Sprite, sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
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

const suitButton = (name: string, x: number, picture: string): NodeSpec =>
  node(name, { x }, [sprite(`guandan_icon_ths_${picture}_001.png`), button()]);

export const bottomBarNode: NodeSpec = node(
  'viewBottomButton',
  { y: -330, width: 1060, height: 56, active: false },
  [
    comp(GuandanViewBottomButton, {
      suits: ['diamonds', 'clubs', 'hearts', 'spades'].map((suit) => ref(suit, Sprite)),
      lock: ref('btnLock', Sprite),
      arrange: ref('btnQuickArrange', Sprite),
    }),
    align({ bottom: 2 }),
  ],
  [
    node('nodeFlush', { x: -330 }, [sprite('guandan_bg_ths.png')]),
    suitButton('spades', -450, 'heitao'),
    suitButton('hearts', -370, 'hongtao'),
    suitButton('clubs', -290, 'meihua'),
    suitButton('diamonds', -210, 'fangkuai'),
    node('btnLock', { x: 322 }, [sprite('guandan_btn_suopai.png'), button()]),
    node('btnQuickArrange', { x: 470 }, [sprite('guandan_btn_yjlp.png'), button()]),
  ],
);
