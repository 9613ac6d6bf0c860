import { sdkMgr } from '../../src/core/channel/SDKManager';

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
