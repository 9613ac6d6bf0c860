import { MAX_Z } from '../../../engine/node';
import { comp, node, ref } from '../../../engine/prefab';
import { Skeleton, skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { actionButton } from '../../../table/panel/actionButton';
import { sharedParts, tableForThree } from '../../../table/tableNodes';
import { AdventureReveal } from './AdventureReveal';
import { MustPutTip } from './MustPutTip';
import { RunfastJpqBar } from './RunfastJpqBar';
import { RunfastTable } from './RunfastTable';

const hidden = { active: false };

/** As they stand in the counter's picture, 34.1 apart. */
const ranks = ['2', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3'];

export default tableForThree('runfastJdPlayView', {
  parts: comp(RunfastTable, {
    ...sharedParts,
    counter: ref('topBar/runfastJpq', RunfastJpqBar),
    adventure: ref('QiyuPaiAnim', AdventureReveal),
    mustPutTip: ref('MustPutTip', MustPutTip),
  }),
  picture: 'runfast_bg_zyz_1.jpg',
  topBar: {
    width: 336,
    base: -80,
    multiplier: 80,
    facts: [node('QiyuGlow', { x: 80 }, [skeleton('qyfp_glow.json')])],
    counter: node(
      'runfastJpq',
      { ...hidden, y: -6, scale: 1.2 },
      [comp(RunfastJpqBar), sprite('runfast_jpq_holderlist.png')],
      ranks.map((rank, i) => node(rank, { x: 34.1 * i - 204.6, y: -11 }, [sprite('runfast_jpq_num_4.png')])),
    ),
  },
  // A deck of 16 lies on the table after 0.8 seconds, and in order in the hand half a second later.
  pace: { wave: 1, pause: 0.03, flight: () => 0.25, deal: 0.8, gather: 0.3, spread: 0.2, count: 0.08 },
  buttons: {
    groupDiscardBtns: [
      actionButton('btnNoDiscard', -190, '不出', 'yellow'),
      actionButton('btnDiscardTip', 0, '提示', 'yellow'),
      actionButton('btnDiscard', 190, '出牌', 'green'),
    ],
    groupCannotBtns: [actionButton('btnCannot', 0, '要不起', 'yellow')],
  },
  clockFont: 'runfast_playview_clock_num_normal_fnt.fnt',
  more: [
    node('MustPutTip', { y: 142, zIndex: 70, ...hidden }, [
      sprite('runfast_game_tip06.png'),
      comp(MustPutTip),
    ]),
    node('QiyuPaiAnim', { zIndex: MAX_Z, ...hidden }, [
      skeleton(),
      comp(AdventureReveal, {
        target: ref('/topBar/content/multiNumNode'),
        glow: ref('/topBar/content/QiyuGlow', Skeleton),
      }),
    ]),
  ],
  pictures: ['runfast_talk05.png', 'runfast_talk06.png', 'runfast_talk13.png', 'runfast_talk14.png'],
});
