import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { guandanSystem } from '../../src/games/guandan/flow/GuandanSystem';
import { runfastSystem } from '../../src/games/runfast/flow/RunfastSystem';
import { stareSystem } from '../../src/games/stare/flow/StareSystem';
import { HaebPlayView } from '../../src/rulesets/mjhaeb/HaebPlayView';
import { DdzPlayer } from './ddzPlayer';
import { DdzWitness } from './ddzWitness';
import { GuandanPlayer } from './guandanPlayer';
import { GuandanWitness } from './guandanWitness';
import { MahjongPlayer } from './mahjongPlayer';
import { mahjongTable } from './mahjongRecord';
import { MahjongWitness } from './mahjongWitness';
import type { PlayedGame } from './PlayedGame';
import { RunfastPlayer } from './runfastPlayer';
import { RunfastWitness } from './runfastWitness';
import { StarePlayer } from './starePlayer';
import { StareWitness } from './stareWitness';

/** Those whose tables stand, by their names on the wire. */
export const games: Record<string, PlayedGame> = {
  ddz: { button: 'BtnJdlord', system: ddzSystem, Player: DdzPlayer, Witness: DdzWitness },
  guandan: { button: 'BtnGuandan', system: guandanSystem, Player: GuandanPlayer, Witness: GuandanWitness },
  mjhaeb: {
    button: 'BtnMahjong',
    system: mahjongTable,
    view: HaebPlayView,
    Player: MahjongPlayer,
    Witness: MahjongWitness,
  },
  runfast: { button: 'BtnRunfast', system: runfastSystem, Player: RunfastPlayer, Witness: RunfastWitness },
  stare: { button: 'BtnStare', system: stareSystem, Player: StarePlayer, Witness: StareWitness },
};

/** Those that friends can play in a room of their own. */
export const roomGames = ['ddz', 'guandan', 'mjhaeb', 'runfast'];
