/*
 * Sends each sound to one of two players. Music and remote effects go to a `WechatAudioUnit`,
 * which uses the platform's audio; other effects go there only when `isIos` says so, and to the
 * base class otherwise. `init` ties the platform's interruption, hide and show events to the
 * inherited `onHide` and `onShow`.
 */
import { engine } from '../../engine/engine';
import { BaseAudio } from '../base/BaseAudio';
import { weChat } from './platform';
import { WechatAudioUnit } from './WechatAudioUnit';

/**
 * Music plays through the platform, which goes on with it when the engine's own sound is cut off; effects do on iPhones
 * only.
 */
export class WechatAudio extends BaseAudio {
  private readonly wx = weChat();
  private readonly _bgAudioUnit = new WechatAudioUnit();
  private hasInit = false;

  constructor(private readonly isIos: () => boolean) {
    super();
  }

  /** Quiet in the background, and while the phone rings. */
  override init(): void {
    // A second round would add the listeners again, and each event could then be handled twice.
    if (this.hasInit) return;
    this.hasInit = true;
    const { wx } = this;
    const silence = () => this.onHide();
    const goOn = () => this.onShow();
    wx.onAudioInterruptionBegin?.(silence);
    wx.onAudioInterruptionEnd?.(goOn);
    wx.onHide?.(silence);
    wx.onShow?.(goOn);
  }

  override playMusic(name: string, loop: boolean): void {
    this._bgAudioUnit.play(name, loop);
  }
  override pauseMusic(): void {
    this._bgAudioUnit.pause();
  }
  override resumeMusic(): void {
    this._bgAudioUnit.resume();
  }

  override playEffect(name: string, loop: boolean, started?: (effectId: number) => void): void {
    try {
      // The id handed to `started` belongs to the side that played the effect. `isIos` is asked
      // anew at each call, so it must keep giving the same answer, or `stopEffect` would look for
      // the id on the wrong side.
      if (this.isIos()) this._bgAudioUnit.playEffect(name, loop, started);
      else super.playEffect(name, loop, started);
    } catch (error) {
      engine.console.error('wx playEffect error', error);
    }
  }
  override stopEffect(effectId: number): void {
    if (this.isIos()) this._bgAudioUnit.stopEffect(effectId);
    else super.stopEffect(effectId);
  }
  override stopAllEffect(): void {
    if (this.isIos()) this._bgAudioUnit.stopAllEffect();
    else super.stopAllEffect();
  }

  playRemoteEffect(...request: Parameters<WechatAudioUnit['playRemoteEffect']>): void {
    this._bgAudioUnit.playRemoteEffect(...request);
  }
}
