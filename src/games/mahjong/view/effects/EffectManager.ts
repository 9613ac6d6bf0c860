import { Side } from '../../../../core/defs/MahjongDef';
import { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { MahjongEffectDef } from './MahjongEffectDef';

const words: Readonly<Record<MahjongEffectDef, string>> = {
  [MahjongEffectDef.EFFECT_CHI]: 'chi',
  [MahjongEffectDef.EFFECT_PENG]: 'peng',
  [MahjongEffectDef.EFFECT_GANG]: 'gang',
  [MahjongEffectDef.EFFECT_ANGANG]: 'gang',
  [MahjongEffectDef.EFFECT_TING]: 'ting',
  [MahjongEffectDef.EFFECT_HU]: 'hu',
  [MahjongEffectDef.EFFECT_ZIMO]: 'zimo',
};

const places: Readonly<Record<number, Point>> = {
  [Side.SIDE_LEFT]: { x: -330, y: 60 },
  [Side.SIDE_OPPOSITE]: { x: 0, y: 170 },
  [Side.SIDE_RIGHT]: { x: 330, y: 60 },
  [Side.SIDE_BOTTOM]: { x: 0, y: -110 },
};

/** Calls out over the table what a player does. */
@component('EffectManager')
export class EffectManager extends BaseComponent {
  onInit(): void {
    this.resetEffectManager();
  }

  /** `done` comes once, when the word has been read. */
  playEffectBySide(effect: MahjongEffectDef, side: Side, done?: () => void): void {
    const node = Object.assign(new Node('word'), places[side], { scale: 2, opacity: 0 });
    node.addComponent(Sprite).setSFAsync(`mahjong_word_${words[effect]}.png`);
    this.node.addChild(node);
    tween(node)
      .to(0.14, { scale: 1, opacity: 255 }, 'quadIn')
      .delay(0.5)
      .to(0.16, { opacity: 0 })
      .call(() => {
        node.destroy();
        done?.();
      })
      .start();
  }

  resetEffectManager(): void {
    this.node.destroyAllChildren();
  }
}
