import type { Sprite } from '../../../engine/sprite';

export const statusPictures = ['gameing', 'advance', 'pending', 'eliminated'].map(
  (name) => `match_rank_status_${name}.png`,
);

/** How the round went for a player. With a result that nobody knows, the badge stays as it was. */
export function showStatus(badge: Sprite, result = 0): void {
  const picture = statusPictures[result];
  if (picture) badge.setSFAsyncEx(picture);
}
