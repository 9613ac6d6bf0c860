import { sample } from 'es-toolkit';
import { guard } from '../engine/errors';
import type { AudioUnit } from './channel/Channel';
import { sdkMgr } from './channel/SDKManager';
import { kept, keptSwitch } from './kept';

const offSwitch = (key: string) => keptSwitch(key, false, { on: 'true', off: 'false' });

/** What is switched off, for the device and not for the user. */
export const soundsOff = {
  music: offSwitch('Audio_Key_Music'),
  effect: offSwitch('Audio_Key_Effect'),
  fangyan: offSwitch('Audio_Key_Fangyan'),
  duanyu: offSwitch('Audio_Key_Duanyu'),
};
export const voiceSex = kept('Audio_key_sex', 1);

/** The player's sound switches, and the one gate to the channel's audio unit. */
export class AudioManager {
  private readonly off = { music: false, effect: false, fangyan: false, duanyu: false };
  private tableSex = 1;
  private currentMusic = '';
  /** Paused by the program, not by the player. */
  private isPausedForNow = false;
  /** Players talk in a friend room: effects are silent. */
  private isVoiceChatOn = false;

  init(): void {
    this.off.effect = soundsOff.effect.value;
    this.isMusicPause = soundsOff.music.value;
    this.off.fangyan = soundsOff.fangyan.value;
    this.off.duanyu = soundsOff.duanyu.value;
    this.tableSex = voiceSex.value;
  }

  get audioCtrl(): AudioUnit | undefined {
    return sdkMgr.channel?.audioCtrl;
  }

  get isMusicPause(): boolean {
    return this.off.music;
  }

  set isMusicPause(value: boolean) {
    if (value === this.off.music) return;
    if (value) this.audioCtrl?.pauseMusic();
    else this.audioCtrl?.resumeMusic();
    this.turn('music', value);
  }

  get isEffectPause(): boolean {
    return this.off.effect;
  }

  set isEffectPause(value: boolean) {
    this.turn('effect', value);
  }

  /** The dialect voice; without it the tables speak standard Mandarin. */
  get isFangyanPause(): boolean {
    return this.off.fangyan;
  }

  set isFangyanPause(value: boolean) {
    this.turn('fangyan', value);
  }

  /** Phrases and emotions in a game. */
  get isDuanyuPause(): boolean {
    return this.off.duanyu;
  }

  set isDuanyuPause(value: boolean) {
    this.turn('duanyu', value);
  }

  /** Of the table's voice: 1 or 2. */
  get sex(): number {
    return this.tableSex;
  }

  set sex(value: number) {
    this.tableSex = value;
    voiceSex.value = value;
  }

  /** What is already playing is not started again. */
  playMusic(name: string, loop = true): void {
    if (this.off.music || (name === this.currentMusic && !this.isPausedForNow)) return;
    this.isPausedForNow = false;
    this.currentMusic = name;
    this.audioCtrl?.playMusic(name, loop);
  }

  pauseMusic(): void {
    if (!this.off.music) this.audioCtrl?.pauseMusic();
  }

  resumeMusic(): void {
    if (!this.off.music) this.audioCtrl?.resumeMusic();
  }

  /** The next `playMusic` starts anew, even with the same name. @others */
  stopMusic(): void {
    this.currentMusic = '';
    this.pauseMusic();
  }

  /** @others */
  pausemusicForNow(): void {
    if (this.off.music) return;
    this.pauseMusic();
    this.isPausedForNow = true;
  }

  /** The next `playMusic` still starts anew. @others */
  resumeMusicForNow(): void {
    this.resumeMusic();
  }

  /** A silent effect never calls `started`, and one that fails keeps no table from going on. */
  playEffect(name: string, loop = false, started?: (effectId: number) => void): void {
    if (this.off.effect || this.isVoiceChatOn) return;
    guard(`the sound ${name}`, () => this.audioCtrl?.playEffect(name, loop, started));
  }

  playEffectRandom(
    names: readonly string[] | null | undefined,
    loop = false,
    started?: (effectId: number) => void,
  ): void {
    if (names?.length) this.playEffect(sample(names), loop, started);
  }

  stopEffect(effectId: number): void {
    this.audioCtrl?.stopEffect(effectId);
  }

  stopAllEffect(): void {
    this.audioCtrl?.stopAllEffect();
  }

  clearPool(): void {
    this.audioCtrl?.clearPool();
  }

  /** @others */
  startFdVoice(): void {
    this.isVoiceChatOn = true;
    this.pauseMusic();
    this.stopAllEffect();
  }

  /** @others */
  stopFdVoice(): void {
    this.isVoiceChatOn = false;
    this.resumeMusic();
  }

  private turn(name: keyof typeof soundsOff, off: boolean): void {
    if (off === this.off[name]) return;
    this.off[name] = off;
    soundsOff[name].value = off;
  }
}

export const audioMgr = new AudioManager();
