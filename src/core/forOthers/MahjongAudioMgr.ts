import { isOff, SEX_KEY, storedSex, switchKeys } from '../AudioManager';
import { StorageUtil } from '../StorageUtil';

/** The voice switches alone, as they are stored. */
export class MahjongAudioMgr {
  isFangyanPause = false;
  isDuanyuPause = false;
  private voiceSex = 1;

  init(): void {
    this.isFangyanPause = isOff(switchKeys.fangyan);
    this.isDuanyuPause = isOff(switchKeys.duanyu);
    this.voiceSex = storedSex();
  }

  get sex(): number {
    return this.voiceSex;
  }

  set sex(value: number) {
    this.voiceSex = value;
    StorageUtil.setLocalData(SEX_KEY, value);
  }
}

export const mahjongAudioMgr = new MahjongAudioMgr();
