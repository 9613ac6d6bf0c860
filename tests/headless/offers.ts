import { getFreeCoinSubActivities } from '../../src/hall/activities/ActivityCfg';
import { tabs } from '../../src/hall/activities/centre/ActivityView';

/** The activities behind the tabs of the activity centre and the doors of the welfare centre. */
export const offers = [...tabs, ...getFreeCoinSubActivities()].map(({ id }) => id);
