/*
 * Declares the screen on which mahjong rooms are made: its view gets the prefabs for rule cells
 * and tabs, beside three game tabs and a scroll area whose vertical layout grows with its content.
 */
import { comp } from '../../../engine/prefab';
import { layout } from '../../../engine/widgets/Layout';
import { scrollArea } from '../../../ui/scrollArea';
import { createPage, gameTab } from '../create/createPage';
import { CreateRoomView } from './CreateRoomView';
import { friendCreateToggleItem } from './FriendCreateToggleItem';
import { createrulecell } from './ruleNodes';

export default createPage(
  'createroomview',
  comp(CreateRoomView, { cell: createrulecell, tab: friendCreateToggleItem }),
  [gameTab('toggle_xzcm', 'mjxz'), gameTab('toggle_xlmj', 'mjxl'), gameTab('toggle_hrb', 'mjhaeb')],
  [scrollArea('panel', { width: 980, height: 530 }, [layout({ type: 'vertical', fitsContent: true })])],
);
