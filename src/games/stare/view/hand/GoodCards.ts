import type { HandCards } from '../../../../table/hand/HandCards';
import { CARD_WIDTH } from '../../rules/StarePokerDef';
import { StareCardNode } from '../cards/StareCardNode';
import { effects, playOnce } from '../effects/playOnce';
import { runsOf } from './runs';

/** A light runs over these cards of the hand, unless the player has chosen some of them already. */
export function flashCards({ nodes }: HandCards, cards: readonly number[]): void {
  const isGood = (node: (typeof nodes)[number]) => cards.includes(StareCardNode.getCard(node)!);
  if (nodes.some((node) => isGood(node) && StareCardNode.isSelected(node))) return;
  for (const run of runsOf(nodes, isGood)) {
    const animation = String(run.length);
    playOnce(run.at(-1)!, { path: effects.flash, animation, x: CARD_WIDTH / 2 });
  }
}
