/*
 * Registers the rule set for GameType.MJHAEB and supplies its match record and its players. When
 * StartNode loads, the shared system goes into gameSystemMgr under that type, and afterwards it
 * answers the factory calls with a Data or a Player. Data mostly gives fixed answers, which the
 * views ask for while they draw.
 */
import {
  Component,
  GameType,
  gameSystemMgr,
  type Hand,
  MahjongCommonHand,
  TileSuit,
  UsualPlayer,
} from '../../../src/rulesets';
import { HaebData } from '../../../src/rulesets/mjhaeb/HaebData';
import { HaebSystem } from '../../../src/rulesets/mjhaeb/HaebSystem';

/** The table's record: what its parts ask of the rules. */
export class Data extends HaebData {
  override needSwitchResult = true;

  /** As the hand begins. */
  override setRulerInfoEX(_rules: string): void {
    // The rules string goes unread, so this id is set whatever the rules say.
    this.setHunTileId(97);
  }
  override needShowDealer(): boolean {
    return true;
  }
  override getIsShowSmallTileView(): boolean {
    return true;
  }
  override hasWinNoShowTing(): boolean {
    return false;
  }
  override isShowJipaiqi(): boolean {
    return true;
  }
  override getValidColor(): TileSuit[] {
    return [TileSuit.TILE_SUIT_WAN, TileSuit.TILE_SUIT_TIAO, TileSuit.TILE_SUIT_BING];
  }
  override getJipaiqiMoreCard(): (readonly [suit: TileSuit, rank: number])[] {
    return [[TileSuit.TILE_SUIT_JIAN, 1]];
  }
}

/** Who sits there. */
export class Player extends UsualPlayer {
  override initHand(): Hand {
    return new MahjongCommonHand();
  }
}

/** The small set of rules knows how to speak with the server. */
class System extends HaebSystem {
  override createGameData(matchId: number, gameType: GameType): void {
    this.gameData = new Data(matchId, gameType);
  }
  override createPlayerInfo(): Player {
    // The base call runs for its effects alone; its result is dropped for the Player below.
    super.createPlayerInfo();
    return new Player();
  }
}

export const system = new System();

export class StartNode extends Component {
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.MJHAEB, system);
  }
}
