/*
 * Finds a game's row in one shared table and answers from it what screens, voices and friend rooms
 * ask. The table starts with the card games; addGames puts mahjong rows in front, and until then
 * those games count as absent. A game without a row either gets a default, chosen in each answer
 * of ProjectDef, or makes need throw, as in gameOf. Texts that vary by province are tried through
 * local first, then the row's general text.
 */
import { res_map } from '../../assets/res_map';
import { GameType, GameUtil } from '../../core/defs/GameDef';
import { kept } from '../../core/kept';
import type { Outcome } from '../rooms/rules/outcomes';
import { CharacterEmotionDef } from './CharacterEmotionDef';
import { type GameProject, type PokerRoom, pokerGames } from './gameProjects';

/**
 * A copy, because addGames changes this array in place and pokerGames has to stay as it is.
 * ProjectDef.games is this same array, so it shows rows that are added later.
 */
const games: GameProject[] = [...pokerGames];

/** Mahjong games are built apart and bring their own rows, before anybody asks. They come first. */
export function addGames(mahjong: readonly GameProject[]): void {
  // The filter compares row objects, not game types: handing in the same rows again adds nothing,
  // but two separate rows of one type would both go in, and find takes the first.
  games.unshift(...mahjong.filter((game) => !games.includes(game)));
}

const find = (type: GameType) => games.find((game) => game.gameType === type);

/** The row of a game. Whoever asks has one in mind, so a game without a row is a mistake. */
export function gameOf(type: GameType): GameProject {
  return need(type, `there is no game ${type}`);
}

/** What is peculiar to a game's friend rooms. */
export function roomOf(type: GameType): PokerRoom {
  const { room, name } = gameOf(type);
  if (!room) throw new Error(`${name} has no friend rooms with cards`);
  return room;
}

/** How its rooms for three are told at their end. */
export function outcomeOf(type: GameType): Outcome {
  // Room and outcome don't depend on each other: DDZBXP has an outcome and no room, GUANDAN a room
  // and no outcome, so asking here for GUANDAN throws.
  const { outcome, name } = gameOf(type);
  if (!outcome) throw new Error(`${name} has another last screen`);
  return outcome;
}

/** For questions that only the screens of known games ask. */
function need(type: GameType, complaint: string): GameProject {
  const game = find(type);
  if (!game) throw new Error(complaint);
  return game;
}

/** A text that differs from province to province; nothing in games where none does. */
function local(type: GameType, field: 'mapNames' | 'createTilteNew' | 'topTitleLabNew' | 'fdShare') {
  // Undefined if the row, the field or the province's own text is missing, which lets callers go
  // on with ??. The province is kept separately for each game.
  const texts = find(type)?.config[field];
  return texts?.[kept(`${type}_provinceId`, '').value];
}

/**
 * A card game has no tile and drops out at once. For mahjong the answer depends on what res_map
 * holds at the time of the call, so it isn't fixed when the row is added.
 */
const hasRules = ({ tile, gameType }: GameProject): boolean =>
  tile !== undefined &&
  res_map.data.has(`startGameCodeNode_${GameUtil.GameTypeType2String(gameType)}.prefab`);

const isBloodyMahjong = (type: GameType) => type === GameType.MJXZ || type === GameType.MJXL;

/** Answers by game what its screens, voices and friend rooms are. A game that isn't here gets the default. */
export const ProjectDef = {
  games: games as readonly GameProject[],
  // A new array each time, so that sorting or cutting it leaves the table alone; the rows inside
  // are still the shared ones.
  get validGames(): GameProject[] {
    return [...games];
  },

  getGameInfo: (type: GameType): GameProject | null => find(type) ?? null,
  getGameName: (type: GameType): string => local(type, 'mapNames') ?? find(type)?.name ?? '',
  getHelpPrefab: (type: GameType): string | null => find(type)?.helpItem ?? null,
  getRemainShowNum: (type: GameType): number | null => find(type)?.remainShowNum ?? null,

  isSupportDialect: (type: GameType): boolean =>
    need(type, 'GameSys isSupportDialect no exist').supportDialect,
  isHasManDialect: (type: GameType): boolean => find(type)?.hasManDialect ?? true,
  /** Undefined in games without a dialect, null in those that aren't here. */
  getDialectDef(type: GameType): number | null | undefined {
    const game = find(type);
    return game ? game.dialect : null;
  },
  // The default is for games without a row. A row that leaves emotionChatIds out, such as DDZ,
  // gives undefined.
  getEmotionChatIds(type: GameType): GameProject['emotionChatIds'] {
    const game = find(type);
    return game ? game.emotionChatIds : CharacterEmotionDef.EMOTION_IDS_CHAT0;
  },
  isChatSex: (type: GameType): boolean => find(type)?.chatSex ?? false,

  // Friend rooms.
  /** Stands for the tab of the create screen that adds games to the player's list. */
  GAME_ID_ADD_GAME: 99999,
  isOpenFd: (type: GameType): boolean => find(type)?.isOpenFd ?? false,
  getFdOpenGames: (): GameProject[] => games.filter((game) => game.isOpenFd),
  getFdGameTypes: (): GameType[] => ProjectDef.getFdOpenGames().map((game) => game.gameType),
  getRuleConfig: (type: GameType) => find(type)?.ruleConfig?.Config ?? null,
  isSupportFdBill: (type: GameType): boolean => find(type)?.fdBill ?? false,
  fdAutoNext: (type: GameType): boolean => find(type)?.autoNext ?? false,
  getFdRulePic: (type: GameType): string | undefined => need(type, 'GameSys getFdRulePic no exist').fdRulePic,

  // Mahjong tables.
  /** Whose rules are part of this build. */
  getMahjongGames: (): GameType[] => games.filter(hasRules).map((game) => game.gameType),
  tileUse17: (type: GameType): boolean => find(type)?.use17 ?? false,
  delayInitGoodState: (type: GameType): boolean => type === GameType.MJHZXL,
  isCheckMissGangGame: isBloodyMahjong,
  showFengDing: (_type: GameType): boolean => false,

  // @others, from here to the end

  getCreateTitle: (type: GameType): string => local(type, 'createTilteNew') ?? find(type)?.createTilte ?? '',
  // Unlike in getResultView, a row that leaves the field out gives undefined here; the default
  // prefab is for games without a row.
  getFdTotalResultItem(type: GameType): string | undefined {
    const game = find(type);
    return game ? game.fdTotalResultItem : 'fdTotalResultItem.prefab';
  },
  getResultView: (type: GameType): string => find(type)?.resultView ?? 'SCResultView.prefab',
  // Uses || because card rows hold an empty name, which has to become null as well; ?? would let
  // it through.
  getLandResultItem: (type: GameType): string | null => find(type)?.landResultItem || null,
  getZyzResultDetailPrefab: (type: GameType): string | null => find(type)?.zyzDetailRsultItem ?? null,
  // The cell's prefab goes last, after the additional ones. The result is a new array, so changing
  // it doesn't touch the row.
  getZyzResultDetailAddPrefab(type: GameType): string[] {
    const { zyzDetailRsultAddPre = [], zyzDetailRsultCell } = find(type) ?? {};
    return [...zyzDetailRsultAddPre, ...(zyzDetailRsultCell ? [zyzDetailRsultCell] : [])];
  },
  getRoundResultFlowView: (): string | null => null,
  ignoreRensheng: (_type: GameType): boolean => false,
  getTile: (type: GameType): string => need(type, 'GameSys no exist').tile ?? 'Tile',
  getOrder: (type: GameType): number => find(type)?.config.order ?? 0,
  getMoreGameConfig: (type: GameType) => find(type)?.config,
  getMoreGames: (): GameProject[] => [],
  getHistoryGameIds: (): GameType[] => games.filter((game) => game.inHistory).map((game) => game.gameType),
  getRecommendGameId: (): void => {},
  isResidentGame: (): void => {},
  checkGameIgnore: (type: GameType): boolean => find(type)?.ignoreShow ?? false,
  isUseRuleEmotion: (type: GameType): boolean | undefined => find(type)?.emotionByRule,
  getGameAttachinfo: (type: GameType): number => find(type)?.attachinfo ?? 0,
  getZoneIdList: (type: GameType) => find(type)?.zoneList ?? null,
  // A row's own list wins even when it is empty: DDZ gives [], and only a game without a row gives
  // [type].
  getZoneGameids: (type: GameType): readonly GameType[] => find(type)?.zoneRelateGameIds ?? [type],
  getRemoteCfgByGameId: (type: GameType) => find(type)?.remotecfg,
  getMatchTopTitle: (type: GameType): string | null =>
    local(type, 'topTitleLabNew') ?? find(type)?.config.topTitleLab ?? null,
  // The caller names the province here, whereas local reads the kept one. A province without its
  // own title gets the general one.
  getMapTitle(type: GameType, province: number | string): string {
    const config = find(type)?.config;
    return config?.mapTitleNew?.[province] ?? config?.mapTitle ?? '';
  },
  getFdShareInfo: (type: GameType): string => local(type, 'fdShare') ?? '',
  getGameFdId: (type: GameType): number => find(type)?.FDPID ?? 0,
  getFdCarePids: (): number[] => [],
  getFdRoundResultItem: (type: GameType): string =>
    find(type)?.fdRoundResultItem ?? 'fdRoundResultDetailItem.prefab',
  getFdRoundResultRes: (type: GameType): readonly string[] => find(type)?.fdRoundResultRes ?? [],
  getFdTotalResultName(type: GameType): string | null {
    const game = find(type);
    if (!game) return null;
    return game.fdNewTotal ? 'fdTotalResultViewNew.prefab' : 'fdTotalResultView.prefab';
  },
  getFdTotalCloseRes: (): string[] => [
    'exchangeview.prefab',
    'tianjinSelectZhuang.prefab',
    'yibinFixmissingview.prefab',
    'yibinSelectPiao.prefab',
    'fixmissingview.prefab',
  ],
  // Both or nothing: a row that names only the view or only the item gives null.
  getFlowView(type: GameType): [view: string, item: string] | null {
    const { flowView, flowItem } = find(type) ?? {};
    return flowView && flowItem ? [flowView, flowItem] : null;
  },
  getRoundResultSwitchable: (): null => null,
  isSupportFdReplay: (type: GameType): boolean => find(type)?.supportFdReplay ?? false,
  halfBroke: (): boolean => false,
  showDetailFlow: (): boolean => false,
  isEnableRecordChat: (): boolean => false,
  hasDingQueState: isBloodyMahjong,
};
