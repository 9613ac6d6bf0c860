/*
 * The face has no picture until StareCardNode sets one; the two overlays start hidden, drawn after
 * it, and are switched by their child names.
 */
import { node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { CARD_HEIGHT, CARD_WIDTH } from '../../rules/StarePokerDef';

const hidden = { active: false };

/** Code shows the face, and what lies over it. */
export default prefab(
  'starePokerCardView',
  { width: CARD_WIDTH, height: CARD_HEIGHT },
  [],
  [
    node('card', {}, [sprite(undefined, { sizeMode: 'trimmed' })]),
    node('cardSelView', hidden, [sprite('stare_card_chosen.png')]),
    node('cardDisableView', hidden, [sprite('stare_card_disabled.png')]),
  ],
);
