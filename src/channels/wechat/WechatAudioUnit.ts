/*
 * Plays sounds through the platform's inner audio contexts. Music has one context, made at first
 * need and then kept; `_musicState` governs whether it plays. An effect gets a context of its own,
 * listed under a number until it ends, stops or fails. After that a local effect's context is
 * destroyed, while a remote one's goes back to a small pool for reuse.
 */
import { assetManager } from '../../assets/AssetManager';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { InnerAudioContext } from '../../host/native/weChat';
import { withClip } from '../base/BaseAudio';
import { weChat } from './platform';

/** Idle players that are kept for remote effects. */
const POOL_SIZE = 6;
const DURATION_CHECK = 100;

interface Track {
  src: string;
  loop: boolean;
}

/** The platform's players: one for the music, and one for each effect while it lasts. */
export class WechatAudioUnit {
  private readonly wx = weChat();
  private _innerAudioContext: InnerAudioContext | null = null;
  /** Music is wanted, whether it has loaded or not. */
  private _musicState = false;
  private track: Track | null = null;
  /** The last one that was wished for: a clip that arrives later than a newer wish is dropped. */
  private _fileName = '';
  private _effectId = 0;
  private readonly _playAudioList = new Map<number, InnerAudioContext>();
  private readonly _audioPool: InnerAudioContext[] = [];

  play(name: string, loop: boolean): void {
    // An unknown name leaves the present music and the last wish as they are.
    if (!assetManager.getResUnit(name)) return;
    this._fileName = name;
    this._musicState = true;
    withClip(name, ({ address }) => {
      if (name !== this._fileName) return;
      // Stored even if a pause came while the clip was loading, so that a later `resume` has
      // something to play.
      this.track = { src: address, loop };
      if (this._musicState) this.resume();
    });
  }

  pause(): void {
    // Must come before `stop`: while the flag is true, the listener set in `musicContext` answers
    // a stop by playing again.
    this._musicState = false;
    this._innerAudioContext?.stop();
  }

  /** From the beginning. */
  resume(): void {
    this.pause();
    // `pause` has just cleared the flag. It is set before the track is checked, so a `resume` that
    // comes ahead of the first clip still lets `play` start the music on arrival.
    this._musicState = true;
    if (!this.track) return;
    const context = this.musicContext();
    assign(context, this.track);
    context.play();
  }

  playEffect(name: string, loop: boolean, started?: (effectId: number) => void): void {
    withClip(name, ({ address }) => {
      const context = this.wx.createInnerAudioContext();
      const id = this.start(context, { src: address, loop });
      const end = () => {
        this.forget(id, context);
        context.destroy();
      };
      context.onStop(end);
      context.onEnded(end);
      context.onError(end);
      started?.(id);
    });
  }

  playRemoteEffect(
    src: string,
    loop: boolean,
    started?: (sound: { name: string; duration: number }) => void,
    done?: () => void,
  ): void {
    const context = this._audioPool.pop() ?? this.wx.createInnerAudioContext();
    const id = this.start(context, { src, loop });
    let check = 0;
    // The duration may still be 0 when the sound can play, so it is looked at every 100 ms until
    // it is positive. `end` clears the timer, or a finished sound could still be announced.
    const tell = () => {
      if (context.duration > 0) started?.({ name: src, duration: context.duration });
      else check = host.setTimeout(tell, DURATION_CHECK);
    };
    const end = () => {
      host.clearTimeout(check);
      this.forget(id, context);
      this.returnAudioContext(context);
      done?.();
    };
    context.onCanplay(tell);
    context.onEnded(end);
    context.onStop(end);
    context.onError(end);
  }

  stopEffect(effectId: number): void {
    const context = this._playAudioList.get(effectId);
    // The entry goes first; the context itself is cleaned up by its stop listener, whose `forget`
    // then finds nothing to remove. An unknown id does nothing.
    this._playAudioList.delete(effectId);
    context?.stop();
  }

  stopAllEffect(): void {
    // The keys are copied because `stopEffect` takes entries out of the map during the loop.
    for (const id of [...this._playAudioList.keys()]) this.stopEffect(id);
    this._effectId = 0;
  }

  private musicContext(): InnerAudioContext {
    if (this._innerAudioContext) return this._innerAudioContext;
    const context = this.wx.createInnerAudioContext();
    // The platform stops it for its own reasons.
    context.onStop(() => this._musicState && context.play());
    this._innerAudioContext = context;
    return context;
  }

  private start(context: InnerAudioContext, track: Track): number {
    const id = ++this._effectId;
    this._playAudioList.set(id, context);
    assign(context, { ...track, playbackRate: 1 });
    try {
      // A throw is only logged: the caller still gets an id, and the entry stays until an event or
      // `stopEffect` removes it.
      context.play();
    } catch (error) {
      engine.console.warn('WechatAudioUnit', error);
    }
    return id;
  }

  /** Ids begin anew now and then: by now this one may be another effect's. */
  private forget(id: number, context: InnerAudioContext): void {
    // Say effect 1 is stopped by `stopAllEffect`, and a new effect gets number 1 before the old
    // context reports its stop. The contexts differ, so the new effect stays listed and can still
    // be stopped.
    if (this._playAudioList.get(id) === context) this._playAudioList.delete(id);
  }

  private returnAudioContext(context: InnerAudioContext): void {
    // The listeners belong to the effect that is over. Left on a pooled context, they would run
    // its `done` again when the next sound ends.
    context.offCanplay();
    context.offEnded();
    context.offStop();
    context.offError();
    if (this._audioPool.length >= POOL_SIZE) context.destroy();
    else this._audioPool.push(assign(context, { src: '' }));
  }
}
