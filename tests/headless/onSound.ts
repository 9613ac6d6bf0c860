import { assetManager } from '../../src/assets/AssetManager';
import { sdkMgr } from '../../src/core/channel/SDKManager';
import { MahjongSoundDef } from '../../src/sound/MahjongSoundDef';

/** Tells the name of each sound that the program asks for, also of those that are switched off. Gives what ends it. */
export function onSound(hear: (name: string) => void): () => void {
  const unit = sdkMgr.channel!.audioCtrl;
  const { playEffect } = unit;
  unit.playEffect = (name, ...rest) => {
    hear(name);
    playEffect.call(unit, name, ...rest);
  };
  return () => {
    unit.playEffect = playEffect;
  };
}

export const nameOfSound = (address: string): string => address.replace(/^.*\/|\.mp3$/g, '');

/** What a button's press sounds like. */
export const pressSound = (): string | undefined =>
  assetManager.getAsset(MahjongSoundDef.SOUND_BUTTON_CONFIG.BUTTON_DEFAULT, 'sound')?.address;

/** "♪ back". A press is "♪" alone: its name is told once, in `starts.test.ts`. */
export const namesOfSounds = (addresses: readonly string[]): string[] =>
  addresses.map((address) => (address === pressSound() ? '♪' : `♪ ${nameOfSound(address)}`));
