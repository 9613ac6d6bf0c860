import type { Sprite } from '../../../engine/sprite';

const pictures = ['gameing', 'advance', 'pending', 'eliminated'];

/** How the round went for a player. With a result that nobody knows, the badge stays as it was. */
export function showStatus(badge: Sprite, result = 0): void {
  const name = pictures[result];
  if (name) badge.setSFAsyncEx(`match_rank_status_${name}.png`);
}
