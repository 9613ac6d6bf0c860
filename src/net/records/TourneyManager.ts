import { MatchTypeString } from '../../core/defs/GameDef';
import { type Id, sameId } from '../../core/utils/sameId';
import type { Reply } from '../replies/Schema';

/** A match that can be joined. */
export type TourneyInfo = Reply<'cproto.TouneyListAck'>['tounreys'][number];

const pairOf = (gameType: string, matchType: string) => `${gameType}|${matchType}`;

function add(index: Map<string, TourneyInfo[]>, key: string, tourney: TourneyInfo): void {
  const list = index.get(key);
  if (list) list.push(tourney);
  else index.set(key, [tourney]);
}

/** The matches that can be joined, by the words of their game and match type. */
export class TourneyManager {
  private readonly byGame = new Map<string, TourneyInfo[]>();
  private readonly byPair = new Map<string, TourneyInfo[]>();

  /** A list of the server speaks for its game and for the pairs it names; other pairs keep what they had. */
  setTourneys(tourneys: readonly TourneyInfo[]): void {
    const gameType = tourneys[0]?.game_type;
    if (gameType) this.byGame.delete(gameType);
    for (const { game_type, match_type } of tourneys) this.byPair.delete(pairOf(game_type, match_type));
    for (const tourney of tourneys) {
      add(this.byGame, tourney.game_type, tourney);
      add(this.byPair, pairOf(tourney.game_type, tourney.match_type), tourney);
    }
  }

  /** Those whose lists have come. */
  get gameTypes(): readonly string[] {
    return [...this.byGame.keys()];
  }

  getByGameType(gameType: string): readonly TourneyInfo[] {
    return this.byGame.get(gameType) ?? [];
  }

  GetTourneys(gameType: string, matchType: string): readonly TourneyInfo[] {
    return this.byPair.get(pairOf(gameType, matchType)) ?? [];
  }

  findTourneyByMatchId(gameType: string, matchType: string, matchId: Id): TourneyInfo | undefined {
    return this.GetTourneys(gameType, matchType).find(({ id }) => sameId(id, matchId));
  }

  /** A match may be listed under several types; friend rooms and coin tables are looked at first. */
  findAnyTourneyByMatchId(gameType: string, matchId: Id): TourneyInfo | undefined {
    for (const matchType of Object.values(MatchTypeString)) {
      const tourney = this.findTourneyByMatchId(gameType, matchType, matchId);
      if (tourney) return tourney;
    }
    return undefined;
  }

  /** @others */
  getMatchName(gameType: string, matchId: Id): string {
    return this.findAnyTourneyByMatchId(gameType, matchId)?.name ?? '';
  }
}

export const tourneyManager = new TourneyManager();
