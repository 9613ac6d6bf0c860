/*
 * Builds the node tree of the ladder view: the hall behind, the sign with the number of rounds,
 * three groups of podiums, the board, the figure with its effects, and the back button. The podium
 * groups, the skeletons and the button start hidden, and the view or the climber turns on what the
 * result calls for. Both find their nodes by name, so a node renamed here has to be renamed in the
 * bindings too.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { Spine } from '../../../ui/skeletons/Spine';
import { slotText } from '../slotText';
import { tournamentHall } from '../tournamentHall';
import { Climber } from './Climber';
import { PromotResultView } from './PromotResultView';
import { TournamentWaitStageItem } from './TournamentWaitStageItem';

/** Where the podiums stand, by their number. */
const places: [x: number, y: number][][] = [
  [
    [-170, -150],
    [210, -80],
  ],
  [
    [-340, -172],
    [0, -117],
    [340, -62],
  ],
  [
    [-450, -172],
    [-150, -127],
    [150, -82],
    [450, -37],
  ],
];
/** From a podium's place up to its top, and from the screen's middle down to the floor. */
const TOP = 130;
const FLOOR = 325;

/**
 * For texts whose length isn't known beforehand: they stay on one line and shrink to the node's
 * width.
 */
const line = { overflow: 'shrink', wrap: false } as const;

/**
 * The picture hangs from the podium's top and reaches the floor whatever the height of the place.
 * At y -150 the top lies at -150 + 130 = -20, and the height of -150 + 130 + 325 = 305 brings the
 * lower edge to -325.
 */
const podium = (x: number, y: number, i: number, isLast: boolean): NodeSpec =>
  node(
    `node_stage_item${i + 1}`,
    { x, y },
    [comp(TournamentWaitStageItem)],
    [
      node('bg', { y: TOP, anchorY: 1, width: 240, height: y + TOP + FLOOR }, [
        // Where no round is left, it's the winner's.
        sprite(isLast ? 'promote_podium_champion.png' : 'tournament_wait_bg_taizi_1.png', { type: 'sliced' }),
      ]),
      node('round', { y: -22, color: ink.cream }, [label({ fontSize: 28, bold: true })]),
      node('players', { y: -60, color: ink.lamp }, [label({ fontSize: 36, bold: true })]),
    ],
  );

/**
 * Inactive at first; whoever plays the animation has to activate the node as well, as `Climber`
 * and `lightUp` do.
 */
const spine = (name: string, file: string): NodeSpec =>
  node(name, { active: false }, [skeleton(file), comp(Spine)]);

/**
 * The board at the upper left. The view fills the four `lb_` and `surCountLab` labels by their
 * paths below `node_tv`; the caption under the rank is fixed.
 */
const standing = holder('node_tv', { x: -447, y: 229 }, [
  node('cords', { y: 201, width: 260, height: 240 }, [sprite('tournament_cords.png')]),
  node('board', { width: 340, height: 200 }, [sprite('promote_node_tv.png', { type: 'sliced' })]),
  node('lb_matchName', { y: 60, width: 296, height: 34, color: ink.lamp }, [
    label({ fontSize: 25, bold: true, ...line }),
  ]),
  node('line', { y: 37 }, [sprite('promote_line.png')]),
  node('lb_rank', { x: -77, y: -7, width: 140, height: 72, color: ink.glow }, [
    label({ fontSize: 58, bold: true, ...line }),
  ]),
  node('txt_pm', { x: -77, y: -57, color: ink.cream }, [label({ text: '名次', fontSize: 22, bold: true })]),
  node('lb_result', { x: 79, y: -9, width: 150, height: 38, color: ink.cream }, [
    label({ fontSize: 28, bold: true, ...line }),
  ]),
  node('surCountLab', { x: 79, y: -56, width: 150, height: 34, color: ink.lamp }, [
    label({ fontSize: 24, bold: true, ...line }),
  ]),
]);

/**
 * `node_stage`, its groups and `node_sp` all keep the default position, because the climber copies
 * a podium's x and y straight to the figure; moving one of them would part the figure from its
 * podium. The sign has no position here since the view sets it by the number of podiums. The
 * winner's podium is the second in the group of two: `stepsOf` returns null only when a single
 * round is left, and then it gives two steps.
 */
export default prefab(
  'promoteResultWait',
  wholeScreen,
  [comp(PromotResultView), fillScreen()],
  [
    ...tournamentHall([spine('sp_bg_effect', 'eff_jinji_bg.json')]),
    holder('node_const_label', {}, [
      node('sign', { y: 37 }, [sprite('promote_sign.png')]),
      node('lb_totalCount', { color: ink.glow }, [label({ fontSize: 32, bold: true })]),
    ]),
    holder(
      'node_stage',
      {},
      places.map((spots, i) =>
        holder(
          `node_stage_${i + 2}`,
          { active: false },
          spots.map(([x, y], k) => podium(x, y, k, i === 0 && k === 1)),
        ),
      ),
    ),
    standing,
    node(
      'node_sp',
      {},
      [comp(Climber)],
      [
        spine('sp_stage_effect', 'eff_jinji_loop.json'),
        spine('sp_player_effect1', 'jinji_01.json'),
        spine('sp_player', 'anim_poker_jinji.json'),
        spine('sp_player_effect2', 'jinji_02.json'),
      ],
    ),
    slotText('node_capture_rank', { width: 120, height: 48, free: 84 }, 34, ink.onYellow),
    node(
      'btn_back',
      { width: 90, height: 90, active: false },
      [button(), ...insideNotch({ right: 25, top: 15 })],
      [node('face', {}, [sprite('common_result_btn_back.png')])],
    ),
  ],
  ['tournament_wait_bg_taizi_3.png'],
);
