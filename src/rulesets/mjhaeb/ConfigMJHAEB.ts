/*
 * Describes the Harbin game to the hall as one record. What usualMahjong sets holds until a key
 * here replaces it. The hall lists the record even where the bundles of the rules are missing, so
 * it takes its imports from the small `start.ts`.
 */
import {
  CharacterEmotionDef,
  type GameProject,
  GameType,
  MahjongGameId,
  MahjongSoundDef,
  usualMahjong,
} from '../start';
import { MahjongHaebRuleConfig } from './MahjongHaebRuleConfig';

/**
 * The spread has to stay first: a later key wins.
 */
export const ConfigMJHAEB: GameProject = {
  ...usualMahjong,
  gameType: GameType.MJHAEB,
  name: '哈尔滨麻将',
  localId: MahjongGameId.HAEB,
  supportDialect: true,
  dialect: MahjongSoundDef.DIALECT_HAEB,
  hasManDialect: true,
  FDPID: 502212,
  isOpenFd: true,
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
  emotionByRule: true,
  emotionChatIds: CharacterEmotionDef.EMOTION_IDS_CHAT1,
  attachinfo: 3,
  helpItem: 'HAEBHelpView.prefab',
  landResultItem: 'SCResultDetail.prefab',
  ignoreShow: true,
  zoneRelateGameIds: [GameType.MJXZ],
};
