import { GameType } from '../../core/defs/GameDef';
import type { ScreenName } from '../../ui/screens';
import { CharacterEmotionDef } from '../emotion/CharacterEmotionDef';
import { ddzRule } from '../rooms/rules/ddzRule';
import type { GameRule } from '../rooms/rules/GameRule';
import { guandanRule } from '../rooms/rules/guandanRule';
import { runfastRule } from '../rooms/rules/runfastRule';
import { MahjongSoundDef } from '../sound/MahjongSoundDef';
import { MahjongHaebRuleConfig } from './MahjongHaebRuleConfig';

/** What differs from game to game in a friend room with cards. */
export interface PokerRoom {
  /** On the board. */
  title: string;
  rule: GameRule;
  table: ScreenName;
  /** Lies over the table until all are ready. */
  wait: ScreenName;
  result: ScreenName;
}

/** What the hall knows of a game. Names of screens are those of their prefabs. */
export interface GameProject {
  gameType: GameType;
  name: string;
  /** The class of its mahjong tiles, by name. */
  tile?: string;
  /** Whether its voices speak a dialect, which one, and whether men do too. */
  supportDialect: boolean;
  dialect?: number;
  hasManDialect?: boolean;
  chatSex?: boolean;
  /** Friend rooms: the product id, and whether there are any. */
  FDPID: number;
  isOpenFd: boolean;
  room?: PokerRoom;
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
  ruleConfig?: { Config: typeof MahjongHaebRuleConfig.Config };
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

export const ConfigMJHAEB: GameProject = {
  gameType: GameType.MJHAEB,
  name: '哈尔滨麻将',
  tile: 'Tile',
  supportDialect: true,
  dialect: MahjongSoundDef.DIALECT_HAEB,
  hasManDialect: true,
  FDPID: 502212,
  isOpenFd: true,
  fdBill: true,
  fdNewTotal: true,
  fdTotalResultItem: 'fdTotalResultSCItem.prefab',
  fdRoundResultRes: ['fdRoundResultView.prefab', 'SCFdRoundResultView'],
  createTilte: 'haerbin',
  ruleConfig: MahjongHaebRuleConfig,
  config: {
    order: 5,
    spineSkin: 'xuezhandaodi',
    topTitleLab: 'matchview_title_hebmj',
    mapTitle: 'selectmap_btn_hebmj',
  },
  inHistory: true,
  emotionByRule: true,
  emotionChatIds: CharacterEmotionDef.EMOTION_IDS_CHAT0,
  attachinfo: 3,
  helpItem: 'HAEBHelpView.prefab',
  citys: [],
  landResultItem: 'SCResultDetail.prefab',
  ignoreShow: true,
  zoneRelateGameIds: [GameType.MJXZ],
};

export const ConfigDDZ: GameProject = {
  ...poker,
  gameType: GameType.DDZ,
  name: '经典斗地主',
  FDPID: 503482,
  isOpenFd: true,
  room: {
    title: '经典斗地主',
    rule: ddzRule,
    table: 'ddzScene.prefab',
    wait: 'FdRoomView.prefab',
    result: 'FdRoomResultNew.prefab',
  },
  config: { ...pokerConfig, order: 1 },
  helpItem: 'LordProductRuleView.prefab',
};

export const ConfigDDZBXP: GameProject = {
  ...poker,
  gameType: GameType.DDZBXP,
  name: '斗地主不洗牌',
  FDPID: 0,
  isOpenFd: false,
  config: { ...pokerConfig, order: 2 },
  helpItem: 'LordProductRuleView.prefab',
};

export const ConfigRunfast: GameProject = {
  ...poker,
  gameType: GameType.RUNFAST,
  name: '跑得快',
  FDPID: 504347,
  isOpenFd: true,
  room: {
    title: '跑得快',
    rule: runfastRule,
    table: 'runfastScene.prefab',
    wait: 'RunfastFdRoomView.prefab',
    result: 'FdRoomResultNew.prefab',
  },
  config: { ...pokerConfig, order: 3 },
  helpItem: 'RFRuleView.prefab',
};

export const ConfigGuandan: GameProject = {
  ...poker,
  gameType: GameType.GUANDAN,
  name: '掼蛋',
  FDPID: 503738,
  isOpenFd: true,
  room: {
    title: '掼蛋',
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
  name: '干瞪眼',
  FDPID: 0,
  isOpenFd: false,
  config: { ...pokerConfig, order: 4 },
  helpItem: 'GdyProductRuleView.prefab',
};
