/*
 * Builds the frame shared by the screens on which rooms are made. The caller brings the view
 * component, the tabs and, if wanted, fixed rules or further prefabs; the frame adds the paper,
 * the host picture, the notice and the two buttons. Views find their parts by node name:
 * FdCreateView looks for toggleContainer, node_sub_item, btn_create and btn_join, so a renamed
 * node must be renamed there too.
 */
import { label } from '../../../engine/label';
import { type ComponentSpec, type NodeSpec, node, type Prefab, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { layout } from '../../../engine/widgets/Layout';
import { toggle } from '../../../engine/widgets/Toggle';
import { toggleGroup } from '../../../engine/widgets/ToggleGroup';
import { align } from '../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { roomPage } from '../../../ui/room';
import { edgeRoot } from '../../../ui/tabs';
import { textButton } from '../../../ui/textButton';

/**
 * Four tabs with gaps of 12 take 4 * 84 + 3 * 12 = 372. Their container hangs from its top edge at
 * 278 and so ends at -94, above the middle of the host picture at -196.
 */
const tabSize = { width: 208, height: 84 };

/** Leads to another screen like this one. */
export const gameDoor = (name: string, game: string): NodeSpec =>
  node(name, tabSize, [sprite(`fd_create_tab_${game}_off.png`), button()], [edgeRoot('off', tabSize.width)]);

/** Leads to the rules of a game, and points to them while they are shown. */
export const gameTab = (name: string, game: string): NodeSpec =>
  node(
    name,
    tabSize,
    [toggle()],
    [
      node('off', {}, [sprite(`fd_create_tab_${game}_off.png`)], [edgeRoot('off', tabSize.width)]),
      node(
        'checkmark',
        {},
        [sprite(`fd_create_tab_${game}_on.png`)],
        [edgeRoot('on', tabSize.width), node('xuanzhong', { x: 121 }, [sprite('fd_create_marker.png')])],
      ),
    ],
  );

/**
 * Returns a new spec with the alignment after the button's own components; the given one stays as
 * it was.
 */
const atRight = (right: number, button: NodeSpec): NodeSpec => ({
  ...button,
  components: [...button.components, align({ right })],
});
/** Beside the tabs, as wide as the screen allows. */
const paper = { x: 120, y: 34, width: 1016, height: 560 };
/**
 * On a parent 1280 wide, margins of 252 and 12 leave 1016, with the centre at 120, just as the
 * paper's own size says. The panel and the rules both use it, so they stretch together.
 */
const besideTabs = () => align({ left: 252, right: 12 });

/** A screen on which rooms are made: tabs, the rules of the chosen game in "node_sub_item", and two ways on. */
export const createPage = <View extends ComponentSpec>(
  name: string,
  view: View,
  tabs: readonly NodeSpec[],
  rules: readonly NodeSpec[] = [],
  pages: readonly Prefab[] = [],
) =>
  prefab(
    name,
    wholeScreen,
    [view, fillScreen()],
    roomPage({ title: 'fd_create_title.png' }, [
      node('panel', paper, [sprite('ui_panel.png', { type: 'sliced' }), besideTabs()]),
      node('node_sub_item', paper, [besideTabs()], rules),
      node(
        'aside',
        { x: -536, width: 208, height: 720 },
        [align({ left: 0 })],
        [
          node('host', { y: -196, scale: 0.86 }, [sprite('fd_create_host.png')]),
          node(
            'toggleContainer',
            { y: 278, width: 208, anchorY: 1 },
            [layout({ type: 'vertical', spacingY: 12, fitsContent: true }), toggleGroup()],
            tabs,
          ),
        ],
      ),
      node('notice', { x: -620, y: -314, anchorX: 0, color: 0xe9c99b }, [
        label({ text: '严禁参与赌博、作弊、私下交易等行为，一经发现将严肃处理', fontSize: 20 }),
        align({ left: 20 }),
      ]),
      atRight(304, textButton('btn_join', { x: 206, y: -300, width: 260, height: 88 }, 'blue', '加入房间')),
      atRight(
        10,
        textButton('btn_create', { x: 490, y: -300, width: 280, height: 88 }, 'yellow', '创建房间'),
      ),
    ]),
    pages,
  );
