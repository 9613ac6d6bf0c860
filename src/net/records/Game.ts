import { GameType, GameUtil } from '../../core/defs/GameDef';

/** The game that the player has picked or is playing, with its word and its route on the wire. */
class Game {
  GameType = GameType.UNKNOWN;

  get GameTypeString(): string | undefined {
    return GameUtil.GameTypeType2String(this.GameType);
  }

  get GameRoute(): string | undefined {
    return GameUtil.GameTypeType2Route(this.GameType);
  }
}

export const game = new Game();
