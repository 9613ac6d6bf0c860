import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import type { ComponentMaker } from '../../../engine/registry';
import { sprite } from '../../../engine/sprite';
import { inputBlocker } from '../../../engine/widgets/InputBlocker';
import type { BaseViewEx } from '../../../ui/BaseViewEx';
import { fillScreen, touchedShade, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { cross } from '../../../ui/paperWindow';

/** Where the button at the foot of a packet lies. */
export const packetFoot = { x: 0, y: -240, width: 330, height: 92 };

/** Words on a packet, in two lines at most. */
export const packetText = (name: string, y: number, text = ''): NodeSpec =>
  node(name, { y, width: 380, height: 78, color: ink.cream }, [
    label({ text, fontSize: 28, lineHeight: 38, bold: true, overflow: 'shrink' }),
  ]);

/** A red packet as a window. */
export const packetWindow = <View extends BaseViewEx>(
  name: string,
  view: ComponentMaker<View>,
  title: string,
  children: readonly NodeSpec[],
) =>
  prefab(
    name,
    wholeScreen,
    [comp(view), fillScreen()],
    [
      touchedShade('bgclose'),
      holder('content', {}, [
        node('packet', {}, [sprite('red_packet.png'), inputBlocker()]),
        node('title', { y: 244 }, [sprite(title)]),
        ...children,
        cross('close', 219, 304),
      ]),
    ],
  );
