/*
 * Lays out the plate shown while the player waits for a table: words with three dots that light up
 * in a loop, and a second line for when other tables still play. That line starts inactive and is
 * there for the view to switch on.
 */
import { clipPlayer, type Key } from '../../engine/clip';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { waitLine, waitPlate } from '../../ui/windows/waitPlate';
import { ZuZhuoView } from './ZuZhuoView';

/** The dots behind the words come one after the other. */
const dots = [0, 1, 2];
/**
 * Each dot starts 0.3 s after the one before and takes 0.2 s to appear: dot 2 is dark until 0.6
 * and full at 0.8. All fade together from 1.3 to 1.5, which leaves 0.1 s of dark before the 1.6 s
 * loop restarts.
 */
const appearing = (dot: number): Key[] => [
  [0, 0],
  [0.3 * dot, 0],
  [0.3 * dot + 0.2, 255],
  [1.3, 255],
  [1.5, 0],
];

export default prefab(
  'zuZhuo',
  wholeScreen,
  [comp(ZuZhuoView), fillScreen()],
  waitPlate(
    node(
      'tip',
      { x: -22, y: -66 },
      [
        clipPlayer(
          [
            {
              name: 'zuzhuo_ani',
              seconds: 1.6,
              loop: true,
              tracks: Object.fromEntries(
                dots.map((dot) => [`dot${dot}`, { keys: { opacity: appearing(dot) } }]),
              ),
            },
          ],
          { playsOnLoad: true },
        ),
      ],
      [
        node('text', {}, [sprite('zuzhuo_loading_txt.png')]),
        ...dots.map((dot) =>
          node(`dot${dot}`, { x: 94 + 16 * dot, y: -7, scale: 0.7 }, [sprite('zuzhuo_dot.png')]),
        ),
      ],
    ),
    waitLine('others', '等待其他牌桌结束', { active: false }),
  ),
);
