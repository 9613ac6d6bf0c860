/*
 * Lays out the whole Guandan table as one prefab and wires it to GuandanTable. The parts come from
 * the folders of the hand, the plays, the bars, the players and the effects; buttons, trust plate
 * and partner's row are described here. GuandanTable gets its parts as refs by node name, so it
 * needn't search for them, but a name changed in one place must be changed in the other. Whatever
 * depends on the state of the game starts inactive, such as the button groups, lookonView and
 * trustView.
 */
import { Label } from '../../../engine/label';
import { comp, holder, node, prefab, ref } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { align } from '../../../engine/widgets/Widget';
import { TurnClock } from '../../../table/clock/TurnClock';
import { ActionPanel } from '../../../table/panel/ActionPanel';
import { actionButton } from '../../../table/panel/actionButton';
import { ground, rankLabel } from '../../../table/tableNodes';
import { onTrustPlate, trustPlate } from '../../../table/windows/trustPlate';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { clockNode, clockPlaces, surplusNode, topBarNode, tributeInfoNode } from './bars/barNodes';
import { GuandanDedicationInfoView } from './bars/GuandanDedicationInfoView';
import { GuandanSurplusView } from './bars/GuandanSurplusView';
import { GuandanTopInfoBarView } from './bars/GuandanTopInfoBarView';
import { animLayerNode, levelTipsNode } from './effects/effectNodes';
import { GuandanAnimLayer } from './effects/GuandanAnimLayer';
import { GuandanLevelTipsView } from './effects/GuandanLevelTipsView';
import { GuandanTable } from './GuandanTable';
import { GuandanHandLayer } from './hand/GuandanHandLayer';
import { bottomBarNode, handNode } from './hand/handNodes';
import { PartnerRow } from './PartnerRow';
import { seatNodes } from './players/seatNodes';
import { GuandanLastCardView } from './plays/GuandanLastCardView';
import { GuandanLeftCardLayer } from './plays/GuandanLeftCardLayer';
import { GuandanTakeOutLayer } from './plays/GuandanTakeOutLayer';
import { lastCardNode, leftCardNode, outCardNode } from './plays/playNodes';
import { TributeCards } from './TributeCards';

/**
 * Spread into a node's properties to start it inactive. Each button group has it, so no button
 * shows until a group is turned on. 'btnProduct' stands in both groupFollow and groupLead, so its
 * name alone doesn't tell which one is meant; the group has to be known too.
 */
const hidden = { active: false };

/** The clock stands at -100, between the pass and the other buttons. */
const buttons = node(
  'operationView',
  { y: 30, zIndex: 240 },
  [comp(ActionPanel)],
  [
    holder('groupFollow', { x: 40, ...hidden }, [
      actionButton('btnPass', -300, '不出', 'yellow'),
      actionButton('btnPrompt', 50, '提示', 'yellow'),
      actionButton('btnProduct', 250, '出牌', 'green'),
    ]),
    holder('groupLead', { x: 80, ...hidden }, [actionButton('btnProduct', 0, '出牌', 'green')]),
    holder('groupNoBig', { x: 80, ...hidden }, [actionButton('btnNoBig', 0, '要不起', 'yellow')]),
    holder('groupPay', { x: 80, ...hidden }, [actionButton('btnPay', 0, '进贡', 'green')]),
    holder('groupRepay', { x: 80, ...hidden }, [actionButton('btnRepay', 0, '还贡', 'green')]),
  ],
);

/**
 * Some places in this tree matter to the code. GuandanHandLayer looks for 'viewBottomButton' under
 * its own parent, so hand and bar must stay siblings. Explicit zIndex values put the buttons (240)
 * below the trust plate (260), and that below the effects (300). The partner's row is anchored at
 * its upper left corner; margins of 86 and -86 shift it to the right without changing its width.
 * Margins of -200 let the trust plate reach beyond both sides of its parent.
 */
export default prefab(
  'guandanPlayScene',
  { ...wholeScreen, zIndex: 1 },
  [
    comp(GuandanTable, {
      hand: ref('handCardLayer', GuandanHandLayer),
      takeOut: ref('outCardLayer', GuandanTakeOutLayer),
      lastCards: ref('lastCardView', GuandanLastCardView),
      leftCards: ref('leftCardLayer', GuandanLeftCardLayer),
      topBar: ref('topInfoBar', GuandanTopInfoBarView),
      surplus: ref('surplusView', GuandanSurplusView),
      clock: ref('countDownView', TurnClock),
      tributeInfo: ref('dedcationInfo', GuandanDedicationInfoView),
      tributeCards: ref('dedicationCardLayer', TributeCards),
      effects: ref('playAnimLayer', GuandanAnimLayer),
      levelTips: ref('levelTips', GuandanLevelTipsView),
      buttons: ref('operationView', ActionPanel),
      partnerRow: ref('topHandCardsLayer', PartnerRow),
      lookonView: ref('lookonView'),
      trustView: ref('trustView'),
      rank: ref('lbl_rank', Label),
    }),
    ...insideNotch(),
  ],
  [
    ground('guandan_jbc_bg.png'),
    node('topHandCardsLayer', { x: -640, y: 360, width: 1280, height: 200, anchorX: 0, anchorY: 1 }, [
      comp(PartnerRow),
      align({ left: 86, right: -86, top: 0 }), // beside the top bar and the partner
    ]),
    outCardNode,
    leftCardNode,
    handNode,
    lastCardNode,
    node('playerHeadLayer', wholeScreen, [fillScreen()], seatNodes),
    node('dedicationCardLayer', wholeScreen, [comp(TributeCards), fillScreen()]),
    tributeInfoNode,
    topBarNode,
    surplusNode,
    rankLabel(276),
    node('lookonView', { y: -333, ...hidden }, [sprite('guandan_txt_pgdyz.png'), align({ bottom: 8 })]),
    bottomBarNode,
    buttons,
    clockPlaces,
    clockNode,
    levelTipsNode,
    animLayerNode,
    node(
      'trustView',
      { y: -180, width: 1280, height: 360, zIndex: 260, ...hidden },
      [
        sprite('guandan_bg_tg.png', { type: 'sliced' }),
        button({ transition: 'none' }),
        align({ left: -200, right: -200, bottom: 0 }),
      ],
      [...trustPlate, node('guandan_btn_qxtg', {}, [sprite('guandan_btn_qxtg.png'), onTrustPlate()])],
    ),
  ],
);
