import type { Node } from '../../../../engine/node';
import type { StareData } from '../../state/StareData';
import { effects, playOnce } from './playOnce';

/** Bombs in a hand that are worth a cheer, and the most that the cheer counts. */
const MANY_BOMBS = 3;
const MOST_BOMBS = 8;
/** What the bombs make of a hand when it is worth the larger cheer. */
const HUGE = 32;

/** Cheers a player who has won with many bombs, or before others have played. Resolves when the coins can fly. */
export async function cheerBigWin(
  at: Node,
  { bombCount, bombMultiplier, closedLosers }: StareData,
): Promise<void> {
  const closed = Math.min(2, closedLosers.length);
  const isHuge = bombMultiplier >= HUGE && closed > 0;
  if (bombCount < MANY_BOMBS || isHuge) {
    if (closed > 0) {
      const animation = `${isHuge ? `${HUGE}_` : ''}guan${closed}jia`;
      await playOnce(at, { path: effects.closedOthers, animation, timeScale: 1.5 });
    }
    return;
  }
  await playOnce(at, {
    path: effects.manyBombs,
    animation: closed > 0 ? `nzha_guan${closed}jia` : 'nzha',
    timeScale: 1.5,
    prepare: (skeleton) => {
      const count = `bombs_${Math.min(MOST_BOMBS, bombCount)}`;
      const slot = skeleton.findSlot('count');
      if (slot) slot.attachment = skeleton.getAttachment('count', count);
    },
  });
}
