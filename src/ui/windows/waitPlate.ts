import { clipPlayer } from '../../engine/clip';
import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';

/** A ring that turns over a line of text, on a dark plate in the middle of the screen. */
export const waitPlate = (...texts: NodeSpec[]): NodeSpec[] => [
  node('plate', { y: 20, width: 400, height: 200 }, [sprite('ui_toast.png', { type: 'sliced' })]),
  node('img_loading', { y: 54 }, [
    sprite('playview_img_loading.png'),
    clipPlayer(
      [
        {
          name: 'turn',
          seconds: 1,
          loop: true,
          tracks: {
            '': {
              keys: {
                angle: [
                  [0, 0],
                  [1, -360],
                ],
              },
            },
          },
        },
      ],
      { playsOnLoad: true },
    ),
  ]),
  ...texts,
];
