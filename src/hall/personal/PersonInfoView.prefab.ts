/*
 * Lays out the window around the player's pages: tabs at the left and an empty mainBox, into which
 * PersonInfoView puts the chosen page. The page prefabs are listed at the end, apart from the
 * window's own nodes.
 */
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { paperWindow } from '../../ui/paperWindow';
import { tabToggle } from '../../ui/tabs';
import nodeBag from './NodeBag.prefab';
import nodeGM from './NodeGM.prefab';
import nodeGMConcat from './NodeGMConcat.prefab';
import nodeMine from './NodeMine.prefab';
import nodeSetting from './NodeSetting.prefab';
import { PersonInfoView } from './PersonInfoView';

/**
 * Places run downwards in steps of 90 from 254, so place 3 lies at -16. The two service tabs share
 * it, because only one of them is active at a time.
 */
const tab = (name: string, place: number, text: string) =>
  tabToggle(name, { y: 254 - place * 90, width: 184, height: 78 }, text);

export default prefab(
  'PersonInfoView',
  wholeScreen,
  [comp(PersonInfoView), fillScreen()],
  paperWindow({ width: 1200, height: 664 }, [
    node('side', { x: -481, y: 3 }, [sprite('personal_side.png')]),
    node(
      'yeqian_left',
      { x: -479 },
      [toggleGroup()],
      [
        tab('mine', 0, '我的'),
        tab('bag', 1, '背包'),
        tab('setting', 2, '设置'),
        tab('gm', 3, '客服'),
        tab('gm_concat', 3, '客服'),
      ],
    ),
    node('mainBox'),
  ]),
  [nodeMine, nodeBag, nodeSetting, nodeGM, nodeGMConcat],
);
