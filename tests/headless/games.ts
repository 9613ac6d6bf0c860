/*
 * Ties the wire name of each game to what is needed to drive and watch it: the button that leads
 * to it, its system, the node paths where its table shows things, and the classes that play and
 * observe. It's data only, so a game with another layout needs other paths here. Mahjong entries
 * come from a function, as their paths differ by side number alone: `mahjong(3, 2, 1, 0)` puts
 * `characterInfo/character3` first, as the own seat, and builds dials and rings in the same order.
 */
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { guandanSystem } from '../../src/games/guandan/flow/GuandanSystem';
import { MahjongPlayView } from '../../src/games/mahjong/view/table/MahjongPlayView';
import { runfastSystem } from '../../src/games/runfast/flow/RunfastSystem';
import { stareSystem } from '../../src/games/stare/flow/StareSystem';
import { DdzPlayer } from './ddzPlayer';
import { DdzWitness } from './ddzWitness';
import { GuandanPlayer } from './guandanPlayer';
import { GuandanWitness } from './guandanWitness';
import { MahjongPlayer } from './mahjongPlayer';
import { mahjongTable } from './mahjongRecord';
import { MahjongWitness } from './mahjongWitness';
import type { PlayedGame, Sights } from './PlayedGame';
import { RunfastPlayer } from './runfastPlayer';
import { RunfastWitness } from './runfastWitness';
import { StarePlayer } from './starePlayer';
import { StareWitness } from './stareWitness';

/**
 * Shared by ddz, which adds its `sign`, and runfast, which takes it as it is; a change here
 * touches both. `seats` and `plays` run in the same order, self, right, left, so an index means
 * the same player in either list. Keep them in step when a side is added or moved.
 */
const tableOfThree: Sights = {
  seats: ['playerSelf', 'playerRight', 'playerLeft'],
  facts: ['nickname', 'score', 'count'],
  clock: 'clock',
  plays: ['disCardLayerSelf', 'disCardLayerRight', 'disCardLayerLeft'],
};

/** For any set of rules. Its players sit at these sides, the own one first. */
const mahjong = (...sides: number[]): PlayedGame => ({
  button: 'BtnMahjong',
  system: mahjongTable,
  view: MahjongPlayView,
  sights: {
    seats: sides.map((side) => `characterInfo/character${side}`),
    facts: ['nickname', 'score'],
    sign: 'dealer',
    called: 'ready',
    dial: sides.map((side) => `tableClock/${side}/focus`),
    rings: sides.map((side) => `characterInfo/character${side}/avatar/bg_kuang/discard_effect`),
  },
  Player: MahjongPlayer,
  Witness: MahjongWitness,
});

/** Those whose tables stand, by their names on the wire. */
export const games: Record<string, PlayedGame> = {
  ddz: {
    button: 'BtnJdlord',
    system: ddzSystem,
    sights: { ...tableOfThree, sign: 'dzSprite' },
    Player: DdzPlayer,
    Witness: DdzWitness,
  },
  guandan: {
    button: 'BtnGuandan',
    system: guandanSystem,
    sights: {
      seats: ['playerBottom', 'playerRight', 'playerTop', 'playerLeft'],
      facts: ['score', 'count'],
      clock: 'countDownView',
      waited: ['pb.GuandanContributeReq', 'pb.GuandanReturnReq'],
      plays: ['bottom', 'right', 'top', 'left'].map((side) => `outCardLayer/${side}`),
    },
    Player: GuandanPlayer,
    Witness: GuandanWitness,
  },
  mjhaeb: mahjong(3, 2, 1, 0),
  runfast: {
    button: 'BtnRunfast',
    system: runfastSystem,
    sights: tableOfThree,
    Player: RunfastPlayer,
    Witness: RunfastWitness,
  },
  stare: {
    button: 'BtnStare',
    system: stareSystem,
    sights: {
      seats: ['selfPlayer', 'rightPlayer', 'leftPlayer'],
      facts: ['nickname', 'score'],
      clock: 'starePokerPlayScene/clock',
      plays: ['self', 'right', 'left'].map((side) => `node_putcard_${side}`),
    },
    Player: StarePlayer,
    Witness: StareWitness,
  },
};

/** Those that friends can play in a room of their own. */
export const roomGames = ['ddz', 'guandan', 'mjhaeb', 'runfast'];
