import { type NodeFields, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { paperWindow } from '../../ui/paperWindow';

interface Stage {
  /** A ribbon. */
  title: string;
  /** The lit ground with its host on the left: see `stagePicture` in `art/pictures/welfare.ts`. */
  ground: string;
  names?: Parameters<typeof paperWindow>[0]['names'];
}

/** Where the main button lies under the stage. */
export const underStage = { x: 0, y: -208, width: 340, height: 92 } satisfies NodeFields;

/**
 * A window in which a host offers one thing. The gift counts from the middle of the stage, where 130 is the middle of
 * its beams; all else from the middle of the window.
 */
export const stageWindow = (
  { title, ground, names }: Stage,
  gift: readonly NodeSpec[],
  children: readonly NodeSpec[],
): NodeSpec[] =>
  paperWindow({ width: 760, height: 580, y: -10, title, hasRibbon: true, names }, [
    node('stage', { y: 46, anchorY: 190 / 404 }, [sprite(ground)], gift),
    ...children,
  ]);
