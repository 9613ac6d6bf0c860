import { GameType, GameUtil, MatchTypeString } from '../../core/defs/GameDef';
import { kept } from '../../core/kept';
import { type Id, sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import type { Reply } from '../replies/Schema';
import { chooseCoinTable } from './coinTable';
import { condTexts, feesText } from './signTexts';
import { tourneyManager } from './TourneyManager';
import { userinfo } from './UserInfo';

/** What it takes to sign up for one match. */
export type SignEntry = Reply<'cproto.MatchSignAck'>;
/** Met when all its conditions are. */
export type CondGroup = SignEntry['sign_conds'][number];
export type Condition = CondGroup['conds'][number];

/** What wasn't sent as a record has none of its fields. */
function hasConditions({ matchid, sign_conds }: SignEntry): boolean {
  const isWhole = sign_conds?.every(({ conds }) => conds?.every(({ cond_vals }) => cond_vals)) ?? false;
  if (!isWhole) engine.console.warn('SignDataManager', 'no conditions for match', matchid);
  return isWhole;
}

/** The game that the player signed up for last on this device. */
export const lastSignedGame = kept('last_sign_game_type', GameType.UNKNOWN);

/** The sign-up conditions of matches, as texts and as a choice of table. */
export class SignDataManager {
  private entries: SignEntry[] = [];

  /** @others */
  getSignLists(): readonly SignEntry[] {
    return this.entries;
  }

  /** A list of the server speaks for the games that it names. */
  setSignLists({ match_signs }: Reply<'cproto.SignListAck'>): void {
    const entries = match_signs.filter(hasConditions);
    const games = new Set(entries.map((entry) => entry.game_type).filter(Boolean));
    this.entries = [...this.entries.filter((entry) => !games.has(entry.game_type)), ...entries];
  }

  upsertMatchSign(entry: SignEntry): void {
    if (entry.matchid === undefined || !hasConditions(entry)) return;
    const at = this.entries.findIndex(({ matchid }) => sameId(matchid, entry.matchid));
    if (at < 0) this.entries.push(entry);
    else this.entries[at] = entry;
  }

  /** One text for each way to meet the conditions; [""] when nothing is known. */
  getMatchCond(matchId: Id): string[] {
    const entry = this.find(matchId);
    const texts = entry ? condTexts(entry) : [];
    return texts.length > 0 ? texts : [''];
  }

  getMatchFeeDisplay(matchId: Id): string | null {
    const entry = this.find(matchId);
    return entry ? feesText(entry) : null;
  }

  /** The coin table that suits the player's purse; 0 when the game has none. */
  getSignableMatchId(gameType = GameType.UNKNOWN): Id {
    const word = GameUtil.GameTypeType2String(gameType) ?? '';
    const tourneys = tourneyManager.GetTourneys(word, MatchTypeString.island);
    const tables = this.entries.filter(({ matchid }) => tourneys.some(({ id }) => sameId(id, matchid)));
    return chooseCoinTable(tables, userinfo.coin)?.matchid ?? 0;
  }

  private find(matchId: Id): SignEntry | undefined {
    return this.entries.find(({ matchid }) => sameId(matchid, matchId));
  }
}

export const signDataManager = new SignDataManager();
