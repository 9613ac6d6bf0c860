import { label } from '../../../../engine/label';
import { node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { progressBar } from '../../../../engine/widgets/ProgressBar';
import { align } from '../../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';

/** The play view adds the component. */
export default prefab(
  'systeInfoLayer',
  wholeScreen,
  [fillScreen()],
  [
    node(
      'img_battery_bg',
      { width: 130, height: 30 },
      [align({ left: 102, top: 17 })],
      [
        node('lbl_system_time', { x: -26, color: ink.cream }, [
          label({ text: '00:00', fontSize: 20, bold: true, outline: { color: ink.umber, width: 3 } }),
        ]),
        node(
          'batteryBar',
          { x: 28, width: 34, height: 18 },
          [sprite('mahjong_battery.png'), progressBar({ progress: 1 })],
          [
            node('bar', { x: -12.5, width: 22, height: 9, anchorX: 0 }, [
              sprite('mahjong_charge.png', { type: 'sliced' }),
            ]),
          ],
        ),
      ],
    ),
  ],
);
