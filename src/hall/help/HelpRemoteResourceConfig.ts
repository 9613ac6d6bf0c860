import type { GameType } from '../../core/defs/GameDef';
import { ProjectDef } from '../defs/ProjectDef';

export interface HelpPicture {
  asset: string;
  width: number;
  height: number;
}

type ByGameId<T> = Readonly<Record<number, T | undefined>>;

/** Pictures of the hands that win. No game has any yet. */
const handPictures: ByGameId<readonly HelpPicture[]> = {};
/** Games that share another one's. */
const sameAs: ByGameId<number> = {};

/** What the help panel shows of a mahjong game beside its rules. */
export const HelpRemoteResourceConfig = {
  getGameIdByType: (type: GameType): number | null => ProjectDef.getGameInfo(type)?.localId ?? null,

  getPxjsImages(type: GameType): readonly HelpPicture[] | null {
    const id = HelpRemoteResourceConfig.getGameIdByType(type);
    return (id && handPictures[sameAs[id] ?? id]) || null;
  },
  collectPxjsAssets: (type: GameType): string[] =>
    (HelpRemoteResourceConfig.getPxjsImages(type) ?? []).map(({ asset }) => asset),
  /** @others */
  hasPxjs: (type: GameType): boolean => HelpRemoteResourceConfig.getPxjsImages(type) !== null,
};
