import { GameType, GameTypeDesc } from '../../core/defs/GameDef';
import type { ScreenName } from '../../ui/screens';
import type { RuleForm } from '../rooms/mahjong/RuleConfig';
import { ddzRule } from '../rooms/rules/ddzRule';
import type { GameRule } from '../rooms/rules/GameRule';
import { guandanRule } from '../rooms/rules/guandanRule';
import { ddzOutcome, type Outcome, runfastOutcome, stareOutcome } from '../rooms/rules/outcomes';
import { runfastRule } from '../rooms/rules/runfastRule';
import type { CharacterEmotionDef } from './CharacterEmotionDef';

/** What differs from game to game in a friend room with cards. */
export interface PokerRoom {
  /** Of the create screen: the tab, and the rules behind it. */
  tab: string;
  page: ScreenName;
  rule: GameRule;
  table: ScreenName;
  /** Lies over the table until all are ready. */
  wait: ScreenName;
  result: ScreenName;
}

/** Names of screens are those of their prefabs. */
interface Project {
  gameType: GameType;
  name: string;
  /** Of a mahjong game: the class of its tiles, by name, and its number among the local kinds. */
  tile?: string;
  localId?: number;
  /** Whether its voices speak a dialect, which one, and whether men do too. */
  supportDialect: boolean;
  dialect?: number;
  hasManDialect?: boolean;
  chatSex?: boolean;
  /** Friend rooms: the product id, and whether there are any. */
  FDPID: number;
  isOpenFd: boolean;
  room?: PokerRoom;
  outcome?: Outcome;
  /** A mahjong room keeps the score flow at hand, and the last hand's result. */
  fdBill: boolean;
  fdNewTotal: boolean;
  fdTotalResultItem?: string;
  fdRoundResultItem?: string;
  fdRoundResultRes: readonly string[];
  fdRulePic?: string;
  autoNext?: boolean;
  supportFdReplay?: boolean;
  /** The tab of the create screen: "friend_create_" + title + "01.png". */
  createTilte?: string;
  /** The form of its rules. */
  ruleConfig?: { Config: RuleForm };
  config: ProjectConfig;
  inHistory: boolean;
  emotionByRule: boolean;
  emotionChatIds?: typeof CharacterEmotionDef.EMOTION_IDS_CHAT0;
  attachinfo: number;
  helpItem?: string;
  citys: readonly number[];
  resultView?: string;
  landResultItem: string;
  zyzDetailRsultItem?: string;
  zyzDetailRsultCell?: string;
  zyzDetailRsultAddPre?: readonly string[];
  flowView?: string;
  flowItem?: string;
  ignoreShow: boolean;
  zoneRelateGameIds: readonly GameType[];
  zoneList?: readonly number[];
  remainShowNum?: number;
  use17?: boolean;
  remotecfg?: object;
}

/** What the hall knows of a game. One that is open to friend rooms says what they are like. */
export type GameProject = Project &
  ({ isOpenFd: false } | Required<Pick<Project, 'room'>> | Required<Pick<Project, 'ruleConfig'>>);

/** Texts by the number of the province that the player chose for the game. */
type ByProvince = Readonly<Record<string, string>>;

interface ProjectConfig {
  order: number;
  spineSkin?: string;
  topTitleLab: string;
  mapTitle: string;
  mapNames?: ByProvince;
  createTilteNew?: ByProvince;
  topTitleLabNew?: ByProvince;
  fdShare?: ByProvince;
  mapTitleNew?: ByProvince;
}

const poker = {
  supportDialect: false,
  fdBill: false,
  fdNewTotal: false,
  fdRoundResultRes: [],
  inHistory: true,
  emotionByRule: false,
  attachinfo: 0,
  citys: [],
  landResultItem: '',
  ignoreShow: false,
  zoneRelateGameIds: [],
};
const pokerConfig = { topTitleLab: 'matchview_title_ddz', mapTitle: 'selectmap_btn_ddz' };

/** A mahjong game that friends can't play yet. */
export const usualMahjong = {
  ...poker,
  tile: 'Tile',
  FDPID: 0,
  isOpenFd: false,
  fdBill: true,
  config: { order: 5, topTitleLab: '', mapTitle: '' },
} as const;

export const ConfigDDZ: GameProject = {
  ...poker,
  gameType: GameType.DDZ,
  name: GameTypeDesc.ddz,
  FDPID: 503482,
  isOpenFd: true,
  room: {
    tab: 'btn_jdd',
    page: 'FdJDLordCreatePanelItem.prefab',
    rule: ddzRule,
    table: 'ddzScene.prefab',
    wait: 'FdRoomView.prefab',
    result: 'FdRoomResultNew.prefab',
  },
  outcome: ddzOutcome,
  config: { ...pokerConfig, order: 1 },
  helpItem: 'LordProductRuleView.prefab',
};

export const ConfigDDZBXP: GameProject = {
  ...poker,
  gameType: GameType.DDZBXP,
  name: GameTypeDesc.ddzbxp,
  FDPID: 0,
  isOpenFd: false,
  outcome: { ...ddzOutcome, title: 'fdtable_result_title_js_bxp.png' },
  config: { ...pokerConfig, order: 2 },
  helpItem: 'LordProductRuleView.prefab',
};

export const ConfigRunfast: GameProject = {
  ...poker,
  gameType: GameType.RUNFAST,
  name: GameTypeDesc.runfast,
  FDPID: 504347,
  isOpenFd: true,
  room: {
    tab: 'btn_pdk',
    page: 'FdRFCreatePanelItem.prefab',
    rule: runfastRule,
    table: 'runfastScene.prefab',
    wait: 'RunfastFdRoomView.prefab',
    result: 'FdRoomResultNew.prefab',
  },
  outcome: runfastOutcome,
  config: { ...pokerConfig, order: 3 },
  helpItem: 'RFRuleView.prefab',
};

export const ConfigGuandan: GameProject = {
  ...poker,
  gameType: GameType.GUANDAN,
  name: GameTypeDesc.guandan,
  FDPID: 503738,
  isOpenFd: true,
  room: {
    tab: 'btn_gd',
    page: 'FdGDCreatePanelItem.prefab',
    rule: guandanRule,
    table: 'guandanScene.prefab',
    wait: 'GuanDanFdRoomView.prefab',
    result: 'FdRoomResultGuanDan.prefab',
  },
  config: { ...pokerConfig, order: 4 },
  helpItem: 'GuanDanRuleView.prefab',
};

export const ConfigStare: GameProject = {
  ...poker,
  gameType: GameType.STARE,
  name: GameTypeDesc.stare,
  FDPID: 0,
  isOpenFd: false,
  outcome: stareOutcome,
  config: { ...pokerConfig, order: 4 },
  helpItem: 'GdyProductRuleView.prefab',
};

/** In the order in which players see them. */
export const pokerGames: readonly GameProject[] = [
  ConfigDDZ,
  ConfigDDZBXP,
  ConfigRunfast,
  ConfigGuandan,
  ConfigStare,
];
