import { assetManager } from '../../../assets/AssetManager';
import { Component } from '../../../engine/component';
import { engine } from '../../../engine/engine';
import { instantiate } from '../../../engine/instantiate';
import { component } from '../../../engine/registry';
import type { Point } from '../../../engine/transform';
import { CharacterEmotionDef } from '../../../hall/defs/CharacterEmotionDef';
import { EmotionEffect } from './EmotionEffect';
import type { Side } from './sides';

const prefabOf = CharacterEmotionDef.SRC_LIST;

/** Those that players can buy at a table; the others come on demand. */
const common = [
  CharacterEmotionDef.MAGIC_EMOTION_ID_CHEER,
  CharacterEmotionDef.PAYMENT_EMOTION_ID_BOXING,
  CharacterEmotionDef.MAGIC_EMOTION_ID_KISS,
  CharacterEmotionDef.MAGIC_EMOTION_ID_SLING,
];

/** Plays what players throw at each other. Several can be in the air at once. */
@component('EmotionLayerView')
export class EmotionLayerView extends Component {
  /** So that the first one needn't wait. */
  static prefetchMagicPrefabs(): void {
    const names = common.map((id) => prefabOf[id]!);
    const missing = names.filter((name) => !assetManager.getAsset(name, 'prefab'));
    if (missing.length > 0) assetManager.load(missing, 'prefab');
  }

  /** From one player's head to another's; the places are in this node's space. */
  playMagicEmotion(id: number, fromSide: Side, toSide: Side, startPos: Point, endPos: Point): void {
    const name = prefabOf[id];
    if (!name) {
      engine.console.warn('未找到魔法表情资源:', id);
      return;
    }
    assetManager.load(name, 'prefab', null, (error, prefab) => {
      if (!prefab) engine.console.error('加载魔法表情失败:', name, error);
      if (!prefab || !this.isValid) return;
      const node = instantiate(prefab);
      this.node.addChild(node);
      node.requireComponent(EmotionEffect).playEmotion({ fromSide, toSide, startPos, endPos });
    });
  }
}
