import { layersOf } from './cardPool';
import { RunfastCardAdapter } from './RunfastCardAdapter';

/** The cards of each bomb among these. */
export function bombsIn(cards: readonly number[], tripleAce: boolean): number[][] {
  const { bombs } = layersOf(RunfastCardAdapter.toRunFastCards(cards), tripleAce);
  return bombs.map(RunfastCardAdapter.fromRunFastCards);
}
