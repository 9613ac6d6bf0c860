/*
 * Plays the name of a win as a skeleton animation whose text is a region taken from an atlas. The
 * effect id is first turned into a region name; only then is an effect begun with the owner, a
 * node placed and the atlas loaded. From there on, both the failed and the finished path lead to
 * the `end` that `begin` returned.
 */
import { assetManager } from '../../../../assets/AssetManager';
import { GameUtil } from '../../../../core/defs/GameDef';
import type { Side } from '../../../../core/defs/MahjongDef';
import { assets } from '../../../../engine/assets';
import { assign } from '../../../../engine/assign';
import { engine } from '../../../../engine/engine';
import { instantiate } from '../../../../engine/instantiate';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';
import { SpineAttachmentUtil } from '../../../../ui/skeletons/SpineAttachmentUtil';
import { mahjongData } from '../../state/currentTable';
import type { Done, EffectManager } from './EffectManager';
import effectSpine from './effectSpine.prefab';
import { type Placement, place } from './placement';

/** For games that keep what their wins are called in one atlas: a skeleton shows the picture in its slot "text". */
export class FanWords {
  constructor(private readonly owner: EffectManager) {}

  play(effect: number, side: Side, done?: Done, placement?: Placement): void {
    const { owner } = this;
    const word = this.wordOf(effect);
    // Nothing has begun at this point, so `done` is called directly and there is no `end` to run.
    if (!word) {
      done?.();
      return;
    }
    const { root, end } = owner.begin(done);
    const node = assign(instantiate(effectSpine), owner.getPositionBySide(side));
    if (placement) place(node, placement);
    root.addChild(node);
    const spine = node.requireComponent(Spine);
    spine.timeScale = 2 * owner.effectTimescale;
    assetManager.load(owner._paixing_effect_atlas, 'atlas', null, (_, atlas) => {
      // The load may finish after the root is gone. An atlas that still arrives is then released,
      // as nothing will show it, and the effect is ended all the same.
      if (!atlas || !root.isValid) {
        if (atlas) assets.release(atlas);
        end();
        return;
      }
      // Runs as the `ready` step of `playOnce`, because the slot belongs to a skeleton that has to
      // be there first.
      const write = () =>
        SpineAttachmentUtil.setRegion(
          spine.skeleton?.findSlot('text') ?? null,
          atlas,
          word,
          'text',
          {},
          true,
        );
      playOnce(spine, { file: owner._common_effect_spine, animation: 'animation', ready: write }, end);
    });
  }

  /** The log says what the game lacks. */
  private wordOf(effect: number): string | null {
    // The first check that fails logs and leads to null. With the prefix 'fan_' and the skin name
    // 'a.png' the result is 'fan_a.png'; an empty skin name counts as undefined.
    const { owner } = this;
    const { console } = engine;
    const game = GameUtil.GameTypeType2String(mahjongData()!.gameType);
    const word = owner.SKIN_NAME?.[effect];
    if (!owner.shouldUseLegacyAtlasFallback(effect))
      console.log(`[番型特效] 子类禁止 legacy fallback，跳过播放 effectId=${effect}`);
    else if (!owner.SKIN_NAME) console.warn('资源缺失:', game, ',effectid:', effect);
    else if (!owner._paixing_effct_img) console.log('图集中的资源名未定义:', game);
    else if (!owner._paixing_effect_atlas) console.log('图集的资源名未定义:', game);
    else if (!word) console.log('未定义的番型:', owner.SKIN_NAME, effect);
    else return owner._paixing_effct_img + word;
    return null;
  }
}
