import { comp, node } from '../../../engine/prefab';
import { layout } from '../../../engine/widgets/Layout';
import { mask } from '../../../engine/widgets/Mask';
import { scrollView } from '../../../engine/widgets/ScrollView';
import { createPage, gameTab } from '../create/createPage';
import { CreateRoomView } from './CreateRoomView';
import { friendCreateToggleItem } from './FriendCreateToggleItem';
import { createrulecell } from './ruleNodes';

const size = { width: 980, height: 530 };

export default createPage(
  'createroomview',
  comp(CreateRoomView, { cell: createrulecell, tab: friendCreateToggleItem }),
  [gameTab('toggle_xzcm', 'mjxz'), gameTab('toggle_xlmj', 'mjxl'), gameTab('toggle_hrb', 'mjhaeb')],
  [
    node(
      'panel',
      size,
      [scrollView()],
      [
        node(
          'view',
          size,
          [mask()],
          [
            node('content', { y: size.height / 2, width: size.width, anchorY: 1 }, [
              layout({ type: 'vertical', fitsContent: true }),
            ]),
          ],
        ),
      ],
    ),
  ],
);
