import type { SoundFile, Voice } from './ports';
import { ports } from './ports';

export class AudioClip {
  constructor(
    readonly sound: SoundFile,
    /** Where it was loaded from. */
    readonly address: string,
  ) {}
}

interface Music {
  clip: AudioClip;
  loop: boolean;
  isPaused: boolean;
  /** Seconds played before the last pause. */
  played: number;
  voice: Voice | null;
}

/** One music track and any number of effects. Whether the player wants to hear them is decided above. */
export class Sound {
  private music: Music | null = null;
  private readonly effects = new Map<number, Voice>();
  private lastId = 0;

  /** Takes the place of the former track. Where sound is not allowed before the first touch, it starts then. */
  playMusic(clip: AudioClip, loop = true): void {
    this.music?.voice?.stop();
    this.music = { clip, loop, isPaused: false, played: 0, voice: null };
    this.startMusic();
  }

  pauseMusic(): void {
    const { music } = this;
    if (!music || music.isPaused) return;
    music.isPaused = true;
    music.played = music.voice?.position ?? music.played;
    music.voice?.stop();
    music.voice = null;
  }

  /** Goes on where it was paused. */
  resumeMusic(): void {
    if (!this.music?.isPaused) return;
    this.music.isPaused = false;
    this.startMusic();
  }

  /** The answer stops it, and never stands for another effect. Before the first touch nothing is heard. */
  playEffect(clip: AudioClip, loop = false): number {
    const id = ++this.lastId;
    const { audio } = ports;
    if (audio.isUnlocked) {
      const voice = audio.play(clip.sound, { loop }, () => this.effects.delete(id));
      this.effects.set(id, voice);
    }
    return id;
  }

  stopEffect(id: number): void {
    this.effects.get(id)?.stop();
    this.effects.delete(id);
  }

  stopAllEffects(): void {
    for (const id of [...this.effects.keys()]) this.stopEffect(id);
  }

  private startMusic(): void {
    const { music } = this;
    const { audio } = ports;
    if (!music || music.isPaused || music.voice) return;
    if (!audio.isUnlocked) {
      audio.onUnlock(() => this.startMusic());
      return;
    }
    music.voice = audio.play(music.clip.sound, { loop: music.loop, from: music.played }, () => {
      if (this.music === music) this.music = null;
    });
  }
}

export const sound = new Sound();
