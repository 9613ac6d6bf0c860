/*
 * Builds the node tree of one card and hands its sprites to GuandanCardView. Each part starts
 * inactive and without a picture; the view turns it on when it gives it one.
 */
import { comp, node, prefab, ref } from '../../../../engine/prefab';
import { Sprite } from '../../../../engine/sprite';
import { GuandanCardView } from './GuandanCardView';

/** A card's parts are as large as their pictures, which the code sets by card. */
const part = (name: string, x = 0, y = 0) =>
  node(name, { x, y, active: false }, [comp(Sprite, { sizeMode: 'trimmed' })]);

/**
 * A ref finds its node by name, so a part that is renamed below must be renamed here too. Places
 * of the suits and the wild icon are starting values: drawFace and setHorizontal move them.
 */
export default prefab(
  'guandanCardView',
  { width: GuandanCardView.WIDTH, height: GuandanCardView.HEIGHT },
  [
    comp(GuandanCardView, {
      paper: ref('cardBg', Sprite),
      largeSuit: ref('colorBig', Sprite),
      smallSuit: ref('colorSmall', Sprite),
      rank: ref('cardNum', Sprite),
      wild: ref('iconWild', Sprite),
      pattern: ref('iconPattern', Sprite),
      mark: ref('iconMark', Sprite),
      mask: ref('bgMask', Sprite),
      tick: ref('iconGou', Sprite),
    }),
  ],
  [
    part('cardBg'),
    part('colorBig', 19, -18),
    part('colorSmall', 0, 39),
    part('cardNum', -36, 42),
    part('iconWild', 0, 39),
    part('bgMask'),
    part('iconPattern', 0, -52),
    part('iconGou', -36, -4),
    part('iconMark', 38, 44),
  ],
);
