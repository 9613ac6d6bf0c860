import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';

const click = () =>
  MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.SOUND_BUTTON_CONFIG.BUTTON_DEFAULT);

/** Lets a part of the lobby answer its buttons, with a click. */
export function onTap(owner: Component, button: Node, run: () => void, play: () => void = click): void {
  const tapped = () => {
    play();
    run.call(owner);
  };
  button.on('click', tapped, owner);
}
