/*
 * Gives a ranking line its four columns, for the list's rows and the player's own line alike; only
 * the colour differs. The status sprite has no picture until one is set.
 */
import { label } from '../../../engine/label';
import { type NodeSpec, node } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';

/** Where the columns of the ranking stand. */
export const columns = { rank: -380, name: -300, score: 200, status: 350 };

/**
 * Shared by the three labels: a long text shrinks into its node's width and stays on one line.
 */
const line = { bold: true, overflow: 'shrink', wrap: false } as const;

/** What a line says of a player. */
export const rankLine = (color: number): NodeSpec[] => [
  node('lbl_rank', { x: columns.rank, width: 84, height: 40, color }, [label({ fontSize: 30, ...line })]),
  node('lbl_nick_name', { x: columns.name, anchorX: 0, width: 320, height: 36, color }, [
    label({ fontSize: 26, align: 'left', ...line }),
  ]),
  node('lbl_game_score', { x: columns.score, anchorX: 1, width: 170, height: 38, color }, [
    label({ fontSize: 28, align: 'right', ...line }),
  ]),
  node('status', { x: columns.status, width: 99, height: 41 }, [sprite()]),
];
