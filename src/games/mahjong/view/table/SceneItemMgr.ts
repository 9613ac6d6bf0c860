import { GameType } from '../../../../core/defs/GameDef';

/** The furniture of a table that comes as a prefab of its own. */
export enum eSceneItemConfigType {
  eSICT_background = 1,
  eSICT_character = 2,
  eSICT_clock = 3,
  /** The time and the battery. */
  eSICT_battery = 4,
  eSICT_gameinfo = 5,
  eSICT_actionPanel = 6,
  eSICT_wait = 7,
}

const { eSICT_background, eSICT_character, eSICT_clock, eSICT_battery, eSICT_gameinfo, eSICT_actionPanel } =
  eSceneItemConfigType;

type Items = { readonly [kind in eSceneItemConfigType]?: string };

const usual: Items = {
  [eSICT_background]: 'tableBackground.prefab',
  [eSICT_battery]: 'systeInfoLayer.prefab',
  [eSICT_clock]: 'tableClock.prefab',
  [eSICT_character]: 'characterInfo.prefab',
  [eSICT_gameinfo]: 'gameInfo.prefab',
  [eSICT_actionPanel]: 'actionPanel.prefab',
};

/** What a game has of its own. */
const ownItems: { readonly [type in GameType]?: Items } = {
  [GameType.MJHAEB]: { [eSICT_character]: 'HaebCharacterInfo.prefab' },
};

/** Which prefabs the table of each mahjong game is furnished with. */
export class SceneItemMgr {
  static readonly Instance = new SceneItemMgr();

  /** @others */
  getTargetGameConfig(type: GameType): Items | undefined {
    return ownItems[type];
  }

  getTargetPrefabItem(type: GameType, kind: eSceneItemConfigType): string | undefined {
    return ownItems[type]?.[kind];
  }

  private itemOf(type: GameType, kind: eSceneItemConfigType): string {
    return this.getTargetPrefabItem(type, kind) ?? usual[kind]!;
  }

  getBackPreffab(type: GameType): string {
    return this.itemOf(type, eSICT_background);
  }
  getSysteInfoPreffab(type: GameType): string {
    return this.itemOf(type, eSICT_battery);
  }
  getClockPreffab(type: GameType): string {
    return this.itemOf(type, eSICT_clock);
  }
  getCharacter(type: GameType): string {
    return this.itemOf(type, eSICT_character);
  }
  getGameInfoPreffab(type: GameType): string {
    return this.itemOf(type, eSICT_gameinfo);
  }
  getActionPrefab(type: GameType): string {
    return this.itemOf(type, eSICT_actionPanel);
  }

  /** What has to be loaded before a table opens, those names first. */
  getPrefabList(type: GameType, names: readonly string[]): string[] {
    return [...this.getRepalyPrefabList(type, names), this.getActionPrefab(type)];
  }

  /** Nobody decides at a table that is played back. */
  getRepalyPrefabList(type: GameType, names: readonly string[]): string[] {
    const kinds = [eSICT_background, eSICT_battery, eSICT_clock, eSICT_character, eSICT_gameinfo];
    return [...names, ...kinds.map((kind) => this.itemOf(type, kind))];
  }
}
