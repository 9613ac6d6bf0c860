/*
 * Lists which pictures go into which asset bundle, under which path and on which sheet. The
 * picture modules supply recipes, and each shelf ties a group of them to its place; nothing is
 * drawn or packed here. `Art` groups the shelves by sheet, packs the recipes of each group, and
 * then enters them shelf by shelf into the index of their bundle. Where a recipe is drawn and
 * where it is looked up are thus separate choices: shelves of one bundle can be spread over
 * several sheets without a change to their paths. `texts` adds data files, which are written when
 * they are read.
 */
import type { FigureFont } from './draw/figures';
import { tileLayout } from './draw/tiles/frames';
import { activityPictures } from './pictures/activities';
import { centrePictures, invitePictures, wheelPictures } from './pictures/activityCentre';
import { amountFont } from './pictures/amounts';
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
import { dressPreviews, mahjongTables } from './pictures/dress';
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
import { hallFurniture, hallRoom, lobby } from './pictures/hall';
import { rulePages, stareRulePages } from './pictures/help';
import { honourPictures } from './pictures/honours';
import { kit, windowCaptions } from './pictures/kit';
import { launchScene, loginScene, signIns } from './pictures/launch';
import { colourTags, mahjongBars, mahjongMenu, matchRewards, scoreFlow } from './pictures/mahjongBars';
import { claimWords, winWords } from './pictures/mahjongEffects';
import { bannerWords, mahjongSteps } from './pictures/mahjongSteps';
import { mahjongClock, mahjongTable } from './pictures/mahjongTable';
import { tileSkins } from './pictures/mahjongTiles';
import { exchangePictures, mallPictures, rewardPictures } from './pictures/mall';
import { guideGames, matchList, matchMascots } from './pictures/match';
import { membershipPictures } from './pictures/membership';
import { newUserPictures } from './pictures/newUserGift';
import { packPictures } from './pictures/packs';
import { formPictures, nicknamePictures, personalPictures, vipPictures } from './pictures/personal';
import { piggyBankPictures } from './pictures/piggyBank';
import { playerCards } from './pictures/playerCards';
import { handCountFont, pokerPictures, pokerSkins, seatScoreFont, skinIcons } from './pictures/poker';
import { bagItems, headFrames, items, pageDots, parcel, sparkle } from './pictures/possessions';
import { redPacketPictures } from './pictures/redPackets';
import { coinResult, commonResult, gainFont, lossFont, overlays, signup, trust } from './pictures/results';
import { gameSelection, roomCreation, roomKeypad, roomNumberFont } from './pictures/roomCreate';
import { ballots, roomResults, waitingTable } from './pictures/roomTable';
import { runfastClockFont, runfastGame, runfastTable, runfastTips } from './pictures/runfast';
import {
  stareCards,
  stareClockFont,
  stareFailFont,
  stareMultipleFont,
  stareTable,
  stareTips,
  stareWinFont,
} from './pictures/stare';
import { certificates, ladder, matchStart, tournamentHall } from './pictures/tournament';
import { stages, welfareCentre, welfareWindows } from './pictures/welfare';
import type { Recipe } from './recipe';
import { skeletonShelves } from './skeletons';
import { gloveIcon } from './skeletons/blows';
import { flying } from './skeletons/gifts';

/** Pictures that lie together in one asset bundle. */
export interface Shelf {
  /**
   * The key in the index under which the shelf is entered. Many shelves can name the same bundle:
   * their entries are gathered in one index, and without a `sheet` they are also packed into one
   * file, `<bundle>.svg`.
   */
  bundle: string;
  /** The folder of single pictures, or the atlas or font itself, without extension. */
  path: string;
  /**
   * Decides how the recipes are looked up. Without a kind each is a picture of its own, `img` and
   * `a.png` giving `img/a.png`, so several shelves can share a folder. With a kind the path gets
   * an extension and stands for one entry, which is assigned as a whole: a second atlas of the
   * same path in a bundle would replace the first, not add to it. Fonts and skeletons also never
   * take a real picture in place of a drawn one; only atlases and single pictures do.
   */
  kind?: 'atlas' | 'font' | 'skeleton';
  /** Pictures that are seldom shown keep off the bundle's own sheet. Bundles can share one. */
  sheet?: string;
  /**
   * The places on a sheet are kept by recipe object, not by name. The same object on two shelves
   * of one sheet is therefore packed once and both find it, while an equal copy would be packed
   * again. For a font the order counts as well, as the sign at each position belongs to the recipe
   * at that position.
   */
  recipes: Recipe[];
  /**
   * Must be there when the kind is `font`: `Art` reads the signs, the size and the gap from it
   * without a check. The gap is added to the width of each recipe, so a figure 20 wide with a gap
   * of 2 moves the next one on by 22.
   */
  font?: FigureFont;
}

/**
 * Takes the recipes and the font from the same object, so that signs and recipes can't get out of
 * step. It sets no sheet, which puts the figures on the bundle's own one, beside the pictures that
 * are shown with them.
 */
const font = (bundle: string, path: string, figures: FigureFont): Shelf => ({
  bundle,
  path,
  kind: 'font',
  recipes: figures.recipes,
  font: figures,
});

/**
 * A picture's name must be unique among all shelves of single pictures and atlases, not just in
 * its bundle: real files are matched to recipes by name alone, and of two recipes with one name
 * the later would win. A sheet must not grow beyond 2048 on a side, so a group that would make it
 * too large needs a `sheet` of its own. Shelves that give the same `sheet` are packed together, as
 * the hall room and the avatars are in `module_hall_common_room.svg`, though their folders differ.
 * Real files of the same name can take the place of what is listed here.
 */
export const shelves: Shelf[] = [
  ...skeletonShelves,
  { bundle: 'module_mahjong_emotion', path: 'img', recipes: [...flying, gloveIcon] },
  { bundle: 'module_mahjong_common', path: 'img', recipes: [...playerCards, ...scoreFlow] },
  ...tileSkins.map(
    ({ skin, recipes }): Shelf => ({
      bundle: 'module_majong_tile_img',
      path: `img/face_${skin}`,
      kind: 'atlas',
      sheet: `module_majong_tile_img_${skin}`,
      recipes,
    }),
  ),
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
  font('module_poker_common', 'fnt/hand_count', handCountFont),
  font('module_poker_common', 'fnt/seat_score', seatScoreFont),
  {
    bundle: 'module_poker_common',
    path: 'img/poker_skin',
    sheet: 'module_poker_common_skins',
    recipes: pokerSkins,
  },
  { bundle: 'module_dress', path: 'img', recipes: [...skinIcons, ...dressPreviews] },
  ...mahjongTables.map(({ face, recipe }): Shelf => {
    // The first also lies behind results; the others are earned, and seen by few.
    const isFirst = face === 1;
    // The bundle is part of where the client looks, so this choice also decides under which index
    // the table is found. Face 1 joins the dress previews there, and the others join the mahjong
    // table's pictures, all of them under `img`.
    const bundle = isFirst ? 'module_dress' : 'module_mahjonglocal_common';
    // Naming the bundle as the sheet is the same as leaving the sheet out, so face 1 is packed
    // with the other pictures of `module_dress`. Another face, say 3, lies alone on
    // `module_mahjonglocal_common_table_3.svg`, and that file can be fetched without the rest. The
    // face number must be unique, or two tables would share a sheet.
    return { bundle, path: 'img', sheet: isFirst ? bundle : `${bundle}_table_${face}`, recipes: [recipe] };
  }),
  {
    bundle: 'module_mahjonglocal_common',
    path: 'img',
    sheet: 'module_mahjonglocal_common_clock',
    recipes: mahjongClock,
  },
  {
    bundle: 'module_mahjonglocal_common',
    path: 'img',
    recipes: [...mahjongTable, ...mahjongBars, ...colourTags],
  },
  { bundle: 'module_game_settings', path: 'img', recipes: mahjongMenu },
  { bundle: 'module_game_infoHolder', path: 'img', recipes: matchRewards },
  { bundle: 'module_majong_paixing_img', path: 'img', recipes: claimWords },
  {
    bundle: 'module_mahjong_common',
    path: 'img',
    sheet: 'module_mahjong_common_steps',
    recipes: mahjongSteps,
  },
  {
    bundle: 'module_mahjong_score_effect',
    path: 'img/module_game_pf_img',
    kind: 'atlas',
    recipes: bannerWords,
  },
  ...winWords.map((recipes, i): Shelf => {
    // The same bundle as that of the claim words above. Those have no sheet of their own and so
    // take the plain name, which leaves the numbered ones free for the win words.
    const bundle = 'module_majong_paixing_img';
    // Groups are numbered from one by their position: the first lies on
    // `module_majong_paixing_img_1.svg`. A group put in front shifts the file names of all after
    // it, but not the paths by which pictures are asked for, since these hold only `img` and the
    // recipe's name.
    return { bundle, path: 'img', sheet: `${bundle}_${i + 1}`, recipes };
  }),
  { bundle: 'module_help', path: 'img', recipes: rulePages },
  { bundle: 'module_help', path: 'img', sheet: 'module_help_stare', recipes: stareRulePages },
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
  font('module_stare', 'fnt/stare_clock', stareClockFont),
  font('module_stare', 'fnt/stare_win', stareWinFont),
  font('module_stare', 'fnt/stare_fail', stareFailFont),
  font('module_stare', 'fnt/stare_multiple', stareMultipleFont),
  { bundle: 'module_hallscene', path: 'img', recipes: lobby },
  { bundle: 'module_hall_common', path: 'img', recipes: [...hallFurniture, ...pageDots, sparkle] },
  // The lobby opens before these are drawn.
  { bundle: 'module_hall_common', path: 'img', sheet: 'module_hall_common_room', recipes: [hallRoom] },
  { bundle: 'module_hall_common', path: 'img/head', sheet: 'module_hall_common_room', recipes: avatars },
  { bundle: 'module_hall_common', path: 'img/headbox', recipes: headFrames },
  { bundle: 'module_hall_common', path: 'img/honour', recipes: honourPictures },
  { bundle: 'module_hall_common', path: 'img/item', recipes: [...items, parcel] },
  { bundle: 'resources', path: 'img', recipes: launchScene },
  { bundle: 'module_login_scene', path: 'img', recipes: loginScene },
  { bundle: 'module_login_scene', path: 'img', sheet: 'module_login_scene_buttons', recipes: signIns },
  { bundle: 'module_friendroom', path: 'img', recipes: [...roomCreation, ...roomKeypad] },
  { bundle: 'module_add_game', path: 'img', recipes: gameSelection },
  font('module_friendroom', 'fnt/join_room_num_fnt', roomNumberFont),
  { bundle: 'module_friendroom_game', path: 'img', recipes: [...waitingTable, ...ballots] },
  {
    bundle: 'module_friendroom_game',
    path: 'img',
    sheet: 'module_friendroom_game_results',
    recipes: roomResults,
  },
  { bundle: 'module_reward', path: 'img', recipes: rewardPictures },
  { bundle: 'module_mall', path: 'img', recipes: mallPictures },
  { bundle: 'dragon_ball_exchange', path: 'img', recipes: exchangePictures },
  { bundle: 'module_vipconfig', path: 'img', recipes: vipPictures },
  { bundle: 'module_activity', path: 'img', recipes: [...activityPictures, ...welfareCentre] },
  { bundle: 'module_activity', path: 'img', sheet: 'module_activity_welfare', recipes: welfareWindows },
  { bundle: 'module_activity', path: 'img', sheet: 'module_activity_stages', recipes: stages },
  { bundle: 'module_activity', path: 'img', sheet: 'module_activity_packs', recipes: packPictures },
  {
    bundle: 'module_activity',
    path: 'img',
    sheet: 'module_activity_centre',
    recipes: [...centrePictures, ...invitePictures, ...wheelPictures],
  },
  { bundle: 'module_activity', path: 'img', sheet: 'module_activity_packets', recipes: redPacketPictures },
  { bundle: 'module_activity', path: 'img', sheet: 'module_activity_member', recipes: membershipPictures },
  font('module_activity', 'fnt/activity_amount', amountFont),
  { bundle: 'module_piggybank', path: 'img', recipes: piggyBankPictures },
  { bundle: 'module_personinfo', path: 'img', recipes: personalPictures },
  { bundle: 'module_personinfo', path: 'img/item', recipes: bagItems },
  { bundle: 'module_recv_addr', path: 'img', recipes: formPictures },
  { bundle: 'module_modify_nickname', path: 'img', recipes: nicknamePictures },
  { bundle: 'module_match', path: 'img', recipes: [...matchList, ...matchMascots] },
  { bundle: 'module_new_user_gift', path: 'img', recipes: [...guideGames, ...newUserPictures] },
  { bundle: 'module_signup', path: 'img', recipes: signup },
  { bundle: 'module_game_common', path: 'img', recipes: commonResult },
  {
    bundle: 'module_game_common',
    path: 'img',
    sheet: 'module_game_common_tournament',
    recipes: tournamentHall,
  },
  { bundle: 'module_game_landResult', path: 'img', recipes: coinResult },
  font('module_game_landResult', 'fnt/landResult_gain', gainFont),
  font('module_game_landResult', 'fnt/landResult_loss', lossFont),
  { bundle: 'module_game_playview', path: 'img', recipes: overlays },
  { bundle: 'module_game_trust', path: 'img', recipes: trust },
  { bundle: 'module_game_promote', path: 'img', recipes: ladder },
  { bundle: 'module_game_tournament', path: 'img', recipes: certificates },
  { bundle: 'module_game_begin', path: 'img', recipes: matchStart },
  { bundle: 'module_login_common', path: 'img', recipes: [...kit, ...windowCaptions] },
];

/** Data that is made from the same numbers as the pictures. */
export const texts = [
  { bundle: 'resources', file: 'mahjongTileConfig.json', write: () => JSON.stringify(tileLayout()) },
];
