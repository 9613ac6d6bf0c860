/*
 * Gathers the skeletons of the mahjong table into one map, first by bundle and then by path within
 * the bundle. It builds nothing of its own except one ribbon; the rest comes from the neighbouring
 * modules.
 */
import { mapKeys } from 'es-toolkit';
import { mahjongWin } from '../mahjongWin';
import { ribbon } from '../ribbon';
import type { Skeleton } from '../rig';
import { dealerCall, goodHandGround, goodHandLight, grandTitle, sideBanner } from './banners';
import { deals, sweepLight, tileFaces } from './deal';
import { reveal } from './reveal';
import * as table from './table';
import { ownWin, winLight, winWords } from './wins';

/**
 * Returns a new object with the same skeletons under longer keys: mahjong_faces becomes
 * spine/mahjong_faces. Names stay bare in the lists below, and a prefix written there would be
 * doubled. Where a list starts with a spread, a later entry of the same name would replace the
 * spread one.
 */
const inFolder = (skeletons: Record<string, Skeleton>) => mapKeys(skeletons, (_, name) => `spine/${name}`);

/** Of a mahjong table, by bundle. */
export const mahjongSkeletons: Record<string, Record<string, Skeleton>> = {
  module_mahjonglocal_common: inFolder({
    ...deals,
    mahjong_faces: tileFaces,
    mahjong_sweep: sweepLight,
    mahjong_dealer: dealerCall,
    good_hand_ground: goodHandGround,
    good_hand_light: goodHandLight,
    good_hand_title: grandTitle,
    eff_opentile: reveal,
  }),
  module_mahjong_onevsone: inFolder({ xuezhandaodi: ribbon('血战到底', 'xuezhandaodi') }),
  module_mahjong_paixing_effect: inFolder({
    ...winWords,
    eff_light_bg: winLight,
    eff_tingpai: table.handLight,
    tongyongpaixing: table.anyWin,
    mjzzzhuangche: table.collision,
  }),
  module_mahjong_action_effect: inFolder({ huEffect: mahjongWin, haeb_win: ownWin }),
  module_mahjong_score_effect: inFolder({
    jieshuanwenzi: sideBanner,
    numAnimation: table.scoreFlash,
    mj_piaofen_gaoji_yanhua: table.fireworks,
    mj_piaofen_gaoji_guangxian_234: table.highGain,
    mj_piaofen_gaoji_guangxian_56: table.highestGain,
  }),
  module_mahjong_common: inFolder({
    zhuanpai: table.exchangeRound,
    huanpai: table.exchangeAcross,
    missing_ring: table.missingRing,
    mahjong_peek_behind: table.peekBehind,
    mahjong_peek_before: table.peekBefore,
  }),
};
