import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { PokerFdSfx } from '../sound/PokerFdSfx';

/** Lets a screen of the friend rooms answer a button, with a click. One that the screen lacks is passed over. */
export function onRoomTap(
  owner: Component,
  button: Node | null | undefined,
  run: () => void,
  play: () => void = PokerFdSfx.playDefault,
): void {
  const tapped = () => {
    play();
    run.call(owner);
  };
  button?.on('click', tapped, owner);
}
