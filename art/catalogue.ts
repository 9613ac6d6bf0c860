import type { FigureFont } from './draw/figures';
import { avatars } from './pictures/avatars';
import { cardAtlas } from './pictures/cards';
import {
  clockFont,
  counterFont,
  ddzAtlas,
  ddzPictures,
  failFont,
  partnerAtlas,
  scoreFont,
  winFont,
} from './pictures/ddz';
import { dressPreviews, mahjongTable } from './pictures/dress';
import {
  guandanButtons,
  guandanCards,
  guandanClock,
  guandanCounter,
  guandanCountFonts,
  guandanGame,
  guandanLevels,
  guandanTable,
  guandanTopBar,
  guandanTribute,
} from './pictures/guandan';
import { hallFurniture, lobby } from './pictures/hall';
import { rulePages } from './pictures/help';
import { honourPictures } from './pictures/honours';
import { kit, windowCaptions } from './pictures/kit';
import { launchScene, loginScene, signIns } from './pictures/launch';
import { guideGames, matchList, matchMascots } from './pictures/match';
import { playerCards } from './pictures/playerCards';
import { pokerPictures, pokerSkins, skinIcons } from './pictures/poker';
import { headFrames, items, pageDots, sparkle } from './pictures/possessions';
import {
  coinResult,
  commonResult,
  gainFont,
  ladder,
  lossFont,
  overlays,
  prizes,
  signup,
  trust,
} from './pictures/results';
import { runfastAtlas, runfastClockFont, runfastGame, runfastTable, runfastTips } from './pictures/runfast';
import { stareCards, stareTable, stareTips } from './pictures/stare';
import type { Recipe } from './recipe';
import { skeletonShelves } from './skeletons';
import { gloveIcon } from './skeletons/blows';
import { flying } from './skeletons/gifts';

/** Pictures that lie together in one asset bundle. */
export interface Shelf {
  bundle: string;
  /** The folder of single pictures, or the atlas or font itself, without extension. */
  path: string;
  kind?: 'atlas' | 'font' | 'skeleton';
  /** Pictures that are seldom shown keep off the bundle's own sheet. Bundles can share one. */
  sheet?: string;
  recipes: Recipe[];
  font?: FigureFont;
}

const font = (bundle: string, path: string, figures: FigureFont): Shelf => ({
  bundle,
  path,
  kind: 'font',
  recipes: figures.recipes,
  font: figures,
});

export const shelves: Shelf[] = [
  ...skeletonShelves,
  { bundle: 'module_mahjong_emotion', path: 'img', recipes: [...flying, gloveIcon] },
  { bundle: 'module_mahjong_common', path: 'img', recipes: playerCards },
  { bundle: 'module_ddz', path: 'img', recipes: ddzPictures },
  { bundle: 'module_ddz', path: 'img/lordplayview_ui', kind: 'atlas', recipes: ddzAtlas },
  { bundle: 'module_ddz', path: 'img/module_lord_partner', kind: 'atlas', recipes: partnerAtlas },
  font('module_ddz', 'fnt/playview_clock_num_normal_fnt', clockFont),
  font('module_ddz', 'fnt/ddz_winScore', winFont),
  font('module_ddz', 'fnt/ddz_failScore', failFont),
  font('module_ddz', 'fnt/ddz_topBar', scoreFont),
  font('module_ddz', 'fnt/ddz_surplus', counterFont),
  { bundle: 'module_poker_common', path: 'img/card', kind: 'atlas', recipes: cardAtlas },
  { bundle: 'module_poker_common', path: 'img', recipes: pokerPictures },
  {
    bundle: 'module_poker_common',
    path: 'img/poker_skin',
    sheet: 'module_poker_common_skins',
    recipes: pokerSkins,
  },
  { bundle: 'module_dress', path: 'img', recipes: [...skinIcons, ...dressPreviews, ...mahjongTable] },
  { bundle: 'module_help', path: 'img', recipes: rulePages },
  { bundle: 'module_guandan', path: 'img', recipes: guandanTable },
  { bundle: 'module_guandan', path: 'img/guandan_card', kind: 'atlas', recipes: guandanCards },
  { bundle: 'module_guandan', path: 'img/guandan_game', kind: 'atlas', recipes: guandanGame },
  { bundle: 'module_guandan', path: 'img/guandan_topbar', kind: 'atlas', recipes: guandanTopBar },
  { bundle: 'module_guandan', path: 'img/guandan_levelCard', kind: 'atlas', recipes: guandanLevels },
  { bundle: 'module_guandan', path: 'img/guandan_jpq', kind: 'atlas', recipes: guandanCounter },
  { bundle: 'module_guandan', path: 'img/guandan_gameBottomBtn', kind: 'atlas', recipes: guandanButtons },
  { bundle: 'module_guandan', path: 'img/guandan_nameCard', kind: 'atlas', recipes: guandanTribute },
  { bundle: 'module_guandan', path: 'img/guandan_daojishi_num', kind: 'atlas', recipes: guandanClock },
  font('module_guandan', 'font/guandan_jpq_white_num', guandanCountFonts.white),
  font('module_guandan', 'font/guandan_jpq_gray_num', guandanCountFonts.gray),
  { bundle: 'module_runfast', path: 'img', recipes: runfastTable },
  { bundle: 'module_runfast', path: 'img/game', recipes: runfastGame },
  { bundle: 'module_runfast', path: 'img/gametip', recipes: runfastTips },
  { bundle: 'module_runfast', path: 'img/runfast_lordplayview_ui', kind: 'atlas', recipes: runfastAtlas },
  font('module_runfast', 'fnt/runfast_playview_clock_num_normal_fnt', runfastClockFont),
  { bundle: 'module_stare', path: 'img', recipes: stareTable },
  {
    bundle: 'module_stare',
    path: 'img/starepoker_card',
    kind: 'atlas',
    sheet: 'module_stare_cards',
    recipes: stareCards,
  },
  { bundle: 'module_stare', path: 'img/starepoker_game', kind: 'atlas', recipes: stareTips },
  { bundle: 'module_hallscene', path: 'img', recipes: lobby },
  { bundle: 'module_hall_common', path: 'img', recipes: [...hallFurniture, ...pageDots, sparkle] },
  { bundle: 'module_hall_common', path: 'img/head', recipes: avatars },
  { bundle: 'module_hall_common', path: 'img/headbox', recipes: headFrames },
  { bundle: 'module_hall_common', path: 'img/honour', recipes: honourPictures },
  { bundle: 'module_hall_common', path: 'img/item', recipes: items },
  { bundle: 'resources', path: 'img', recipes: launchScene },
  { bundle: 'module_login_scene', path: 'img', recipes: loginScene },
  { bundle: 'module_login_scene', path: 'img', sheet: 'module_login_scene_buttons', recipes: signIns },
  { bundle: 'module_match', path: 'img', recipes: [...matchList, ...matchMascots] },
  { bundle: 'module_new_user_gift', path: 'img', recipes: guideGames },
  { bundle: 'module_signup', path: 'img', recipes: signup },
  { bundle: 'module_game_common', path: 'img', recipes: commonResult },
  { bundle: 'module_game_landResult', path: 'img', recipes: coinResult },
  font('module_game_landResult', 'fnt/landResult_gain', gainFont),
  font('module_game_landResult', 'fnt/landResult_loss', lossFont),
  { bundle: 'module_game_playview', path: 'img', recipes: overlays },
  { bundle: 'module_game_trust', path: 'img', recipes: trust },
  { bundle: 'module_game_promote', path: 'img', recipes: ladder },
  { bundle: 'module_game_tournament', path: 'img', recipes: prizes },
  { bundle: 'module_login_common', path: 'img', recipes: [...kit, ...windowCaptions] },
];
