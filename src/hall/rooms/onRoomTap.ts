import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { PokerFdSfx } from '../../sound/PokerFdSfx';
import { onTap } from '../util/onTap';

/** As `onTap`, with the click of the friend rooms. */
export const onRoomTap = (
  owner: Component,
  button: Node,
  run: () => void,
  play = PokerFdSfx.playDefault,
): void => onTap(owner, button, run, play);
