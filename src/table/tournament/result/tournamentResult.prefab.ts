/*
 * Builds the result screen: the tournament hall under a shade, the host with his paper on the
 * left, and certificate, prizes and buttons in a column on the right. `TournamentResultView` and
 * `Certificate` find their parts by node name or path, such as `paper/lb_time` or
 * `btns/btn_share`, so a node can't be renamed or moved to another parent here alone.
 */
import { label } from '../../../engine/label';
import { asset, comp, holder, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { layout } from '../../../engine/widgets/Layout';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { Spine } from '../../../ui/skeletons/Spine';
import { textButton } from '../../../ui/textButton';
import { slotText } from '../slotText';
import { tournamentHall } from '../tournamentHall';
import { Certificate } from './Certificate';
import { TournamentResultView } from './TournamentResultView';

/** The middles of the host with his paper, and of what the player takes home. */
const HOST = -425;
/**
 * Used by certificate, prizes and buttons, so that the right-hand column moves as one.
 */
const COLUMN = 170;

/**
 * One line on the paper. Its height follows the font, 26 giving 33.8, and a text wider than 330 is
 * made smaller.
 */
const written = (name: string, y: number, fontSize: number, color: number) =>
  node(name, { y, width: 330, height: fontSize * 1.3, color }, [
    label({ fontSize, bold: true, overflow: 'shrink', wrap: false }),
  ]);
/**
 * Both buttons can share it, since the layout of `btns` sets them side by side.
 */
const place = { x: 0, y: 0, width: 280, height: 88 };

/**
 * The prizes aren't part of the tree: the view makes one from `rewardItem` for each award. The
 * guests' pictures for ranks 1 to 3 are listed at the end, as no node names them and `Certificate`
 * asks for them by file name.
 */
export default prefab(
  'tournamentResult',
  wholeScreen,
  [comp(TournamentResultView, { rewardItem: asset('prefab', 'tournamentRewardItem.prefab') }), fillScreen()],
  [
    ...tournamentHall(),
    node('shade', wholeScreen, [sprite('tournament_shade.png'), fillScreen()]),
    node(
      'certificate',
      { x: COLUMN },
      [comp(Certificate)],
      [
        node('sp_player', { y: 66 }, [skeleton('anim_poker_ace.json'), comp(Spine)]),
        slotText('newRankReward', { width: 200, height: 120, free: 180 }, 110, ink.glow),
        slotText('newRankNormal', { width: 200, height: 120, free: 180 }, 110, ink.glow),
      ],
    ),
    node('host', { x: HOST, y: -164 }, [sprite('tournament_host.png')]),
    holder('paper', { x: HOST, y: 116 }, [
      node('cords', { y: 224, width: 130, height: 280 }, [sprite('tournament_cords.png')]),
      node('ground', { width: 380, height: 196 }, [sprite('tournament_diploma.png', { type: 'sliced' })]),
      written('lb_matchname', 41, 26, ink.rust),
      written('lb_playername', -10, 34, ink.brown),
      written('lb_time', -46, 22, ink.brown),
    ]),
    node('node_rewards', { x: COLUMN, y: -164, height: 130 }, [layout({ spacingX: 12, fitsContent: true })]),
    node(
      'btns',
      { x: COLUMN, y: -296, height: 88 },
      [layout({ spacingX: 30, fitsContent: true })],
      [
        textButton('btn_share', place, 'green', '炫耀一下'),
        textButton('btn_continue', place, 'yellow', '再来一场'),
      ],
    ),
    node(
      'btn_back',
      { width: 90, height: 90 },
      [button(), ...insideNotch({ left: 25, top: 15 })],
      [node('face', {}, [sprite('common_result_btn_back.png')])],
    ),
  ],
  [1, 2, 3].map((rank) => `module_game_rw_${rank}.png`),
);
