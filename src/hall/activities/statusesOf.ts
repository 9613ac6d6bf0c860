import type { ActivityStatus } from '../../core/defs/ActivityDef';
import type { ActBrief } from './BaseActivityRule';

/** How far the player is with each activity that the server's list names. */
export const statusesOf = (acts: readonly ActBrief[]): ReadonlyMap<number, ActivityStatus> =>
  new Map(acts.map(({ activity_id, status }) => [activity_id, status]));
