/*
 * Lays out the help panel: a shade over the screen, a window with two tabs at its left, two empty
 * page nodes and a closing cross. HelpPanel runs it.
 */
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, touchedShade, wholeScreen } from '../../ui/fullScreen';
import { cross } from '../../ui/paperWindow';
import { tabFace } from '../../ui/tabs';
import { HelpPanel } from './HelpPanel';

const tabSize = { width: 176, height: 72 };

/**
 * Both faces lie at the same spot. The node called by the plain name takes the taps; the one
 * ending in Off is drawn over it and has no button.
 */
const tab = (group: string, y: number, name: string, text: string) =>
  holder(group, { y }, [
    node(name, tabSize, [button()], [tabFace('face', tabSize, text, false)]),
    tabFace(`${name}Off`, tabSize, text, true),
  ]);

/**
 * As large as the pages from rulePage, whose title at x -92 thus lands at 0, the panel's middle.
 */
const page = (name: string) => node(name, { x: 92, y: -10, width: 860, height: 540 });

export default prefab(
  'helpPanel',
  wholeScreen,
  [comp(HelpPanel), fillScreen()],
  [
    touchedShade('mask'),
    holder('content', {}, [
      node('bg', { width: 1100, height: 630 }, [sprite('ui_panel.png', { type: 'sliced' }), inputBlocker()]),
      holder('toggle', { x: -438, y: 190 }, [
        tab('toggle2', 0, 'GameButton', '游戏规则'),
        tab('toggle3', -84, 'PxjsButton', '牌型介绍'),
      ]),
      page('GameHelp'),
      page('PxjsHelp'),
      cross('btn_close', 530, 296),
    ]),
  ],
);
