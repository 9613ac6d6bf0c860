import { assetManager } from '../../assets/AssetManager';
import { audioMgr } from '../../core/AudioManager';
import type { AudioUnit } from '../../core/channel/Channel';
import { engine } from '../../engine/engine';
import { type AudioClip, sound } from '../../engine/sound';

/** Plays sounds by file name through the engine. */
export class BaseAudio implements AudioUnit {
  private isListening = false;
  /** Counts the requests for music: a clip that arrives after a newer request is dropped. */
  private requests = 0;
  private isMusicPaused = false;
  /** Starts the music that arrived while it was paused. */
  private startPaused: (() => void) | null = null;

  /** Quiet while the app is in the background. */
  init(): void {
    if (this.isListening) return;
    this.isListening = true;
    engine.events.on('hide', this.onHide, this);
    engine.events.on('show', this.onShow, this);
  }

  clear(): void {
    this.isListening = false;
    engine.events.offOwner(this);
  }

  playMusic(name: string, loop: boolean): void {
    const request = ++this.requests;
    this.isMusicPaused = false;
    this.startPaused = null;
    withClip(name, (clip) => {
      if (request !== this.requests) return;
      if (this.isMusicPaused) this.startPaused = () => sound.playMusic(clip, loop);
      else sound.playMusic(clip, loop);
    });
  }

  pauseMusic(): void {
    this.isMusicPaused = true;
    sound.pauseMusic();
  }

  resumeMusic(): void {
    this.isMusicPaused = false;
    if (this.startPaused) this.startPaused();
    else sound.resumeMusic();
    this.startPaused = null;
  }

  playEffect(name: string, loop: boolean, started?: (effectId: number) => void): void {
    withClip(name, (clip) => {
      const id = sound.playEffect(clip, loop);
      started?.(id);
    });
  }

  stopEffect(effectId: number): void {
    sound.stopEffect(effectId);
  }

  stopAllEffect(): void {
    sound.stopAllEffects();
  }

  clearPool(): void {}

  protected onHide(): void {
    this.stopAllEffect();
    if (!audioMgr.isMusicPause) this.pauseMusic();
  }

  protected onShow(): void {
    this.stopAllEffect();
    if (!audioMgr.isMusicPause) this.resumeMusic();
  }
}

/** At once when it is loaded. A name without a sound, and one that fails to load, are silence. */
export function withClip(name: string, play: (clip: AudioClip) => void): void {
  if (!name || !assetManager.getResUnit(name)) return;
  const loaded = assetManager.getAsset(name, 'sound');
  if (loaded) {
    play(loaded);
    return;
  }
  assetManager.load(name, 'sound', null, (error, clip) => {
    if (clip) play(clip);
    else engine.console.error('BaseAudio', '加载失败', name, error);
  });
}
