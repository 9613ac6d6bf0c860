/*
 * Puts one scrolling list of daily task rows into a paper window; activityDailyTaskView fills the
 * rows.
 */
import { comp, prefab } from '../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { GridListView } from '../../../ui/lists/GridListView';
import { paperWindow } from '../../../ui/paperWindow';
import { scrollList } from '../../../ui/scrollArea';
import { activityDailyTaskView } from './activityDailyTaskView';
import dailyTaskItem from './dailyTaskItem.prefab';

/**
 * The list is 944 wide, the same as a row, and its 554 of height holds five rows of 110.
 */
export default prefab(
  'activity_dailytask_view',
  wholeScreen,
  [comp(activityDailyTaskView), fillScreen()],
  paperWindow({ width: 1000, height: 600, names: { shade: 'bgclose' } }, [
    scrollList(
      'scrollView',
      { y: 4, width: 944, height: 554 },
      comp(GridListView, { prefab: dailyTaskItem, spaceX: 0, spaceY: 0 }),
    ),
  ]),
);
