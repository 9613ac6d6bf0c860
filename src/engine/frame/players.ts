import type { Component } from '../component';
import { errors } from '../errors';

/** A component that plays on by itself: a skeleton, a clip, a burst of particles. */
export interface Player extends Component {
  /** Called each frame after the tweens, while the component runs. */
  advance(dt: number): void;
}

let playing = new Set<Player>();
let isPassing = false;

/**
 * Who plays. Join when something starts to play and leave when it ends, so that what stands still costs
 * nothing. A hidden player pauses by itself, and a destroyed one is dropped.
 */
export const players = {
  add(player: Player): void {
    own().add(player);
  },
  remove(player: Player): void {
    own().delete(player);
  },
};

/** A running pass goes on over the set it began with. */
function own(): Set<Player> {
  if (isPassing) {
    playing = new Set(playing);
    isPassing = false;
  }
  return playing;
}

export function runPlayers(dt: number): void {
  isPassing = true;
  for (const player of playing) {
    if (!playing.has(player)) continue; // left during this pass
    if (!player.isValid) players.remove(player);
    else if (player.life.running) advance(player, dt);
  }
  isPassing = false;
}

function advance(player: Player, dt: number): void {
  try {
    player.advance(dt);
  } catch (error) {
    errors.report(error, `${player.constructor.name} of "${player.node.name}"`);
  }
}
