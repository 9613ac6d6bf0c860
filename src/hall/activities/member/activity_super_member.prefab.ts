/*
 * Lays out the membership window: a row of tabs, a card with bonus, status and expiry, the buy
 * button and the agreement box. SuperMemberView finds its nodes by path, so names and nesting must
 * match its bindPath strings. The pictures set here for bonus and price are those of term 1, and
 * they stay until the server's answer is drawn.
 */
import { label } from '../../../engine/label';
import { asset, comp, holder, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { toggle } from '../../../engine/widgets/Toggle';
import { toggleGroup } from '../../../engine/widgets/ToggleGroup';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow } from '../../../ui/paperWindow';
import { tabToggle } from '../../../ui/tabs';
import { SuperMemberView } from './SuperMemberView';

/**
 * Tabs 264 wide and 276 apart leave 12 between neighbours: the left one ends at -276 + 132 = -144,
 * the middle one begins at -132.
 */
const tab = { width: 264, height: 80 };
/**
 * Centred at y 28, the card reaches from -94 to 150. The tabs end above it at 160 and the buy
 * button begins below it at -110, so a higher card would need both moved.
 */
const card = { width: 820, height: 244 };

/**
 * The buy button starts disabled, and only showTerm enables it, once an offer is known. The name
 * of the agreement is a button of its own within the toggle, since a tap on it opens the text.
 */
export default prefab(
  'activity_super_member',
  wholeScreen,
  [comp(SuperMemberView), fillScreen()],
  paperWindow(
    {
      width: 900,
      height: 600,
      y: -10,
      title: 'super_member_title.png',
      hasRibbon: true,
      names: { shade: 'bgclose' },
    },
    [
      node(
        'toggleContainer',
        { y: 200 },
        [toggleGroup()],
        [
          tabToggle('toggleDy', { ...tab, x: -276 }, '月卡', true),
          tabToggle('toggleBj', tab, '季卡'),
          tabToggle('toggleBn', { ...tab, x: 276 }, '年卡'),
        ],
      ),
      node('card', { ...card, y: 28 }, [sprite('super_member_card.png', { type: 'sliced' })]),
      node('crown', { x: -236, y: 32 }, [sprite('super_member_crown.png')]),
      holder('middle', {}, [
        node(
          'lide',
          { x: 130, y: 114, width: 140, height: 40 },
          [sprite('ui_super_member_text_coin_15000.png')],
          [
            node('num', { y: -60, width: 380, height: 70 }, [
              label({
                fontSize: 66,
                font: asset('font', 'activity_amount.fnt'),
                overflow: 'shrink',
                wrap: false,
              }),
            ]),
          ],
        ),
      ]),
      node('memberStatus', { x: 130, y: -12, color: 0xf0e6fb }, [label({ fontSize: 26, bold: true })]),
      node('lblexpire', { x: 130, y: -52, color: 0xd9c8f0 }, [label({ fontSize: 24, bold: true })]),
      node(
        'btnBuy',
        { y: -158, width: 400, height: 96 },
        [button({ interactable: false })],
        [
          node('Background', {}, [sprite('ui_super_member_btn_30.png')]),
          holder('priceLabel', { x: -92, y: 3 }, [
            node('front', { width: 160, height: 56, color: 0xa3241a }, [
              label({ fontSize: 44, bold: true, overflow: 'shrink', wrap: false }),
            ]),
          ]),
        ],
      ),
      node(
        'agree',
        { x: -40, y: -240, width: 320, height: 56 },
        [toggle()],
        [
          node('off', { x: -134 }, [sprite('ui_radio_off.png')]),
          node('checkmark', { x: -134 }, [sprite('ui_radio_on.png')]),
          node('words', { x: -104, anchorX: 0, color: ink.brown }, [
            label({ text: '已阅读并同意', fontSize: 24, bold: true }),
          ]),
          node(
            'pp',
            { x: 146, width: 210, height: 56 },
            [button()],
            [
              node('text', { color: ink.rust }, [
                label({ text: '《会员服务协议》', fontSize: 24, bold: true }),
              ]),
            ],
          ),
        ],
      ),
    ],
  ),
);
