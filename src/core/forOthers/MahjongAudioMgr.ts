/*
 * Copies the stored voice settings at `init`; until then the defaults hold, and later changes to
 * the switches aren't seen. Only `sex` is written back to storage.
 */
import { soundsOff, voiceSex } from '../AudioManager';

/** The voice switches alone, as they are stored. */
export class MahjongAudioMgr {
  isFangyanPause = false;
  isDuanyuPause = false;
  private tableSex = 1;

  init(): void {
    this.isFangyanPause = soundsOff.fangyan.value;
    this.isDuanyuPause = soundsOff.duanyu.value;
    this.tableSex = voiceSex.value;
  }

  get sex(): number {
    return this.tableSex;
  }

  set sex(value: number) {
    this.tableSex = value;
    voiceSex.value = value;
  }
}

export const mahjongAudioMgr = new MahjongAudioMgr();
