import { instantiate } from '../../../../engine/instantiate';
import type { Node } from '../../../../engine/node';
import type { GuandanCard } from '../../rules/GuandanCard';
import { GuandanCardAdapter } from '../../rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { type DedicationMark, GuandanCardView } from './GuandanCardView';
import { GuandanUiAtlas } from './GuandanUiAtlas';
import guandanCardView from './guandanCardView.prefab';

/** Before the first card is made. */
export const loadCards = (): Promise<unknown> => GuandanUiAtlas.load();

const viewOf = (node: Node) => node.requireComponent(GuandanCardView);

/** A card as it stands in the hand; none: its back. */
export function makeHandCard(card: GuandanCard | null): GuandanCardView {
  const view = viewOf(instantiate(guandanCardView));
  view.setCard(card);
  return view;
}

/** A card of the wire as it lies in a row on the table. */
export function makeCard(card: number, levelRank: Rank, mark: DedicationMark = 0): Node {
  const view = makeHandCard(GuandanCardAdapter.toGuanDanCard(card, levelRank));
  view.setHorizontal(true);
  view.setDedicationMark(mark);
  return view.node;
}

/** For the prelude of own plays, which marks the cards before they are played. */
export const cardOps = {
  getCard(node: Node): number | undefined {
    const card = viewOf(node).getCard();
    return card ? GuandanCardAdapter.fromGuanDanCard(card) : undefined;
  },
  isSelected(node: Node): boolean {
    return viewOf(node).isSelected();
  },
  setSelected(node: Node, isOn: boolean): void {
    viewOf(node).setSelected(isOn);
  },
};
