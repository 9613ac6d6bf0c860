// @others

import { sample } from 'es-toolkit';
import { engine } from '../../../../engine/engine';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { type Done, EffectManager } from './EffectManager';
import {
  type EffectConfig,
  type EffectSound,
  MahjongLocalEffectCfg,
  SOUND_CFG,
} from './MahjongCommonEffectDef';
import { type Placement, place } from './placement';

/** For the games that share their looks: they ask for effects by their own ids, and a voice says them. */
@component('MahjongCommonEffectManager')
export class MahjongCommonEffectManager extends EffectManager {
  /**
   * The shared table wins over the base class, which is asked only when the id has no row there.
   */
  override getEffectResByEffectId(effect: number): EffectConfig | null {
    return MahjongLocalEffectCfg[effect] ?? super.getEffectResByEffectId(effect);
  }

  /**
   * Has no fallback to the base class: an id without a row gives undefined, and `playSound` then
   * tries the sound's name.
   */
  override getSoundConfig(effect: number): readonly EffectSound[] | number | undefined {
    return SOUND_CFG[effect];
  }

  override playSound(isSilent: boolean, effect: number): void {
    if (isSilent) return;
    // Looks for a configured sound first and for a name by id second. If the result is a list, one
    // file is drawn at random for each call; if there is none, only a warning is logged.
    const sound = this.soundOf(effect) ?? this.getSoundNameByEffectId(effect);
    if (sound) MahjongSoundProxy.Instance.playVoiceByName(typeof sound === 'string' ? sound : sample(sound));
    else engine.console.warn('error:not sound config MahjongCommonEffectManager effectId:', effect);
  }

  playFrameAnimByParams({ res, CallBack, ...placement }: Placement & { res: string; CallBack?: Done }): void {
    // Uses `||` and not `??`, so a scale of 0 also counts as not given, while 0.8 is passed on as
    // it is.
    const put = (node: Node) => place(node, { ...placement, scale: placement.scale || undefined });
    this.playClip(res, put, CallBack);
  }
}
