/*
 * Lays out the activity centre: a mascot, a column of tabs at the left edge, and the empty
 * `mainBox` that `ActivityView` fills with a page. The tabs are built from the same `tabs` list
 * that the view reads, so order and names agree on both sides.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { layout } from '../../../engine/widgets/Layout';
import { toggleGroup } from '../../../engine/widgets/ToggleGroup';
import { align } from '../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { roomPage } from '../../../ui/room';
import { edgeTab } from '../../../ui/tabs';
import activityDailytaskView from '../tasks/activity_dailytask_view.prefab';
import { ActivityView, tabs } from './ActivityView';

/**
 * The red dot starts hidden; the view looks it up as `redflag` under each tab and turns it on when
 * a reward can be claimed.
 */
const tab = (name: string, picture: string) =>
  edgeTab(
    name,
    `activity_tab_${picture}`,
    [node('redflag', { x: 84, y: 30, active: false }, [sprite('ui_redflag.png')])],
    190,
  );

export default prefab(
  'activityview',
  wholeScreen,
  [comp(ActivityView), fillScreen()],
  roomPage({ title: 'activity_title.png', back: 'close' }, [
    node('host', { width: 210, height: 230 }, [
      sprite('match_view_mascot_drum_celebrant.png'),
      align({ left: 11, bottom: 20 }),
    ]),
    node(
      'toggleContainer',
      { width: 190, y: 84 },
      [layout({ type: 'vertical', spacingY: 16, fitsContent: true }), toggleGroup(), align({ left: 0 })],
      tabs.map(({ name, picture }) => tab(name, picture)),
    ),
    node('mainBox', { x: 110, y: -20, width: 1000, height: 600 }),
  ]),
  [activityDailytaskView],
);
