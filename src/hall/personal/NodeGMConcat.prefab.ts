/*
 * Shows the contact address and service hours as plain text, or a notice when no address is set.
 * The text is put together once, when the module loads.
 */
import { settings } from '../../core/settings';
import { label } from '../../engine/label';
import { node, prefab } from '../../engine/prefab';
import { ink } from '../../ui/ink';
import { serviceHost } from './serviceHost';

const { contactAddress: address } = settings;
const text = address ? `联系客服邮箱：\n${address}\n服务时间：10:00-22:00` : '客服暂不可用';

export default prefab(
  'NodeGMConcat',
  {},
  [],
  serviceHost(
    [
      node('LblEmail', { x: 250, y: -16, width: 460, height: 200, color: ink.brown }, [
        label({ text, fontSize: 29, lineHeight: 52, bold: true, overflow: 'shrink' }),
      ]),
    ],
    -16,
  ),
);
