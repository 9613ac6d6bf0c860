import { comp, node, prefab } from '../../../engine/prefab';
import { mask } from '../../../engine/widgets/Mask';
import { scrollView } from '../../../engine/widgets/ScrollView';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { GridListView } from '../../../ui/lists/GridListView';
import { paperWindow } from '../../../ui/paperWindow';
import { activityDailyTaskView } from './activityDailyTaskView';
import dailyTaskItem from './dailyTaskItem.prefab';

const list = { width: 944, height: 554 };

export default prefab(
  'activity_dailytask_view',
  wholeScreen,
  [comp(activityDailyTaskView), fillScreen()],
  paperWindow({ width: 1000, height: 600, names: { shade: 'bgclose' } }, [
    node(
      'scrollView',
      { ...list, y: 4 },
      [scrollView(), comp(GridListView, { prefab: dailyTaskItem, spaceX: 0, spaceY: 0 })],
      [node('view', list, [mask()], [node('content', list)])],
    ),
  ]),
);
