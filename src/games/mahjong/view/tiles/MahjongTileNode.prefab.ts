/*
 * Describes the node tree of a face-up tile: base, face, and the marks that can lie on or around
 * it. MahjongTileNode finds these children by name or path, such as tileTexture/callMark, so a
 * rename or a move here has to be made there too. The marks start switched off, and the component
 * turns them on.
 */
import { clipPlayer } from '../../../../engine/clip';
import { label } from '../../../../engine/label';
import { comp, type NodeFields, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { MahjongTileNode } from './MahjongTileNode';

/** As large as its picture, which the code sets. */
const part = (name: string, fields: NodeFields = {}, children: NodeSpec[] = []) =>
  node(name, fields, [sprite(undefined, { sizeMode: 'trimmed' })], children);

const hidden = { active: false };

/**
 * Moves the child named picture and not the arrow node itself, so the place that showDiscardMark
 * gives the arrow isn't overwritten. The last key equals the first, so the loop has no jump.
 */
const bobbing = clipPlayer(
  [
    {
      name: 'bob',
      seconds: 1,
      loop: true,
      tracks: {
        picture: {
          keys: {
            y: [
              [0, 24, 'sineInOut'],
              [0.5, 34, 'sineInOut'],
              [1, 24],
            ],
          },
        },
      },
    },
  ],
  { playsOnLoad: true },
);

/** A tile that shows its face. */
export default prefab(
  'MahjongTileNode',
  {},
  [comp(MahjongTileNode)],
  [
    part('tileBase', { width: 80, height: 120 }),
    part('tileTexture', {}, [
      part('tileArrow', { y: -20, ...hidden }),
      part('callMark', { x: 20, y: 28, ...hidden }),
      part('remainMark', { x: 27, y: 47, ...hidden }),
    ]),
    part('mask', hidden),
    part('tingSign', { y: 80, ...hidden }),
    node('fanLabel', { y: -80, ...hidden }, [
      label({ fontSize: 29, bold: true, outline: { color: 0x1c0f0d, width: 3 } }),
    ]),
    part('buArrow', hidden),
    node('discardArrow', { ...hidden, scale: 0.8 }, [bobbing], [part('picture', { y: 24 })]),
    part('queSign', { x: 26, y: 44, ...hidden }),
    part('exchangePoint', { x: 26, y: 44, ...hidden }),
  ],
);
