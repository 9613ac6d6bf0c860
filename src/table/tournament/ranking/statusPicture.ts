import type { Sprite } from '../../../engine/sprite';

export const statusPictures = ['gameing', 'advance', 'pending', 'eliminated'].map(
  (name) => `match_rank_status_${name}.png`,
);

/** How the round went for a player. The row may have been another one's: a result that nobody knows has no badge. */
export function showStatus(badge: Sprite, result = 0): void {
  const picture = statusPictures[result];
  badge.node.active = picture !== undefined;
  if (picture) badge.setSFAsyncEx(picture);
}
