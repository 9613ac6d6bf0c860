/*
 * Gives the sound files of the poker tables, the match results and the music a name in code.
 * `SoundIds` joins two sources: a written list of fixed names, and keys made by `byCard`, one for
 * each card value from 3 up. `range` leaves its end out, hence the `highest + 1`: with 17 the
 * singles run from 3 to 17, which makes 15 keys, and with 15 the pairs and triples stop at the
 * two, since no joker comes twice. A caller builds such a key from the prefix and the value, so 11
 * gives `LORD_V_1CARD_11` and `lord_v_1card_11.mp3`.
 */
import { range } from 'es-toolkit';

/** One key for each value of a card: 11 to 14 are jack to ace, 15 the two, then the jokers. */
const byCard = (key: string, file: string, highest: number): Record<string, string> =>
  Object.fromEntries(range(3, highest + 1).map((value) => [key + value, `${file}${value}.mp3`]));

/**
 * The type accepts any number after the prefix, as the compiler doesn't know the range. A key
 * outside it, such as `LORD_V_1CARD_2`, compiles but gives `undefined`, so the caller has to keep
 * to the values that `byCard` made.
 */
type CardKey = `${'LORD_V_1CARD_' | 'ID_LORD_DOUBLE_CARD_' | 'ID_LORD_V_3CARDS_'}${number}`;

/**
 * The type of `SoundIds` is taken from this object: a name added here is known to callers at once,
 * and a misspelt one doesn't compile. A new name also changes the total that the test of the sound
 * player expects. Key and file need not be alike: `ID_LORD_PK_WIN_V` plays `promotion_1.mp3`, so
 * look the file up here instead of deriving it from the key. Names shouldn't end like those of
 * `byCard`, whose keys are spread later and would win.
 */
const byName = {
  ID_LORD_DEAL_CARDS: 'lord_final_deal_cards.mp3',
  ID_LORD_TURN_CARDS: 'lord_final_turn_cards.mp3',
  ID_LORD_CALLSCORE_0: 'lord_v_callscore_0.mp3',
  ID_LORD_CALLSCORE_1: 'lord_v_callscore_1.mp3',
  ID_LORD_CALLSCORE_2: 'lord_v_callscore_2.mp3',
  ID_LORD_CALLSCORE_3: 'lord_v_callscore_3.mp3',
  ID_LORDBB_KICK: 'lordhl_v_double1.mp3',
  /** In place of a missing single, pair or triple. */
  ID_LORD_SINGLE_CARD: 'lord_product_card_1_3.mp3',
  ID_LORD_S_STRAIGHT: 'lord_s_straight.mp3',
  ID_LORD_V_STRAIGHT: 'lord_v_straight.mp3',
  ID_LORD_V_CHAINPAIRS: 'lord_v_chainpairs.mp3',
  ID_LORD_S_PLANE: 'lord_s_plane.mp3',
  ID_LORD_V_PLANE_1: 'lord_v_plane_1.mp3',
  ID_LORD_S_BOMB: 'lord_s_bomb.mp3',
  ID_LORD_V_BOMB_1: 'lord_v_bomb_1.mp3',
  ID_LORD_S_ROCKET: 'lord_s_rocket.mp3',
  ID_LORD_V_ROCKET1: 'lord_v_rocket2.mp3',
  ID_LORD_V_PASS_2: 'lord_v_pass_2.mp3',
  ID_LORD_V_REMAIN_SINGLE_1: 'lord_v_remain_single_1.mp3',
  ID_LORD_V_REMAIN_SINGLE_2: 'lord_v_remain_single_2.mp3',
  ID_LORD_V_REMAIN_COUPLE_1: 'lord_v_remain_couple_1.mp3',
  ID_LORD_V_REMAIN_COUPLE_2: 'lord_v_remain_couple_2.mp3',
  ID_LORD_GAMEWIN: 'lord_gamewin.mp3',
  ID_LORD_GAMELOSE: 'lord_gamelose.mp3',
  ID_LORD_SPRING_WIN: 'lord_s_spring_win.mp3',
  ID_LORD_SPRING_FAIL: 'lord_s_spring_fail.mp3',
  ID_LORD_3WITH1: 'lord_v_3with1.mp3',
  ID_LORD_3WITH2: 'lord_v_3with2.mp3',
  ID_LORD_4WITH2: 'lord_v_4with2.mp3',

  ID_LORD_DIPLOMA_CHAMPION_1: 'diploma_champion_1.mp3',
  ID_LORD_DIPLOMA_CHAMPION_2: 'diploma_champion_2.mp3',
  ID_LORD_DIPLOMA_RUNNERUP_1: 'diploma_runnerup_1.mp3',
  ID_LORD_DIPLOMA_RUNNERUP_2: 'diploma_runnerup_2.mp3',
  ID_LORD_DIPLOMA_SUPERIOR_1: 'diploma_superior_1.mp3',
  ID_LORD_DIPLOMA_SUPERIOR_2: 'diploma_superior_2.mp3',
  ID_LORD_DIPLOMA_THIRD_1: 'diploma_third_1.mp3',
  ID_LORD_DIPLOMA_THIRD_2: 'diploma_third_2.mp3',
  ID_LORD_DIPLOMA_TRYHARD_1: 'diploma_tryhard_1.mp3',
  ID_LORD_PROMOTION_NORMAL_1: 'promotion_normal_1.mp3',
  ID_LORD_PROMOTION_NORMAL_2: 'promotion_normal_2.mp3',
  ID_LORD_PROMOTION_FINAL_1: 'promotion_final_1.mp3',
  ID_LORD_PROMOTION_FINAL_2: 'promotion_final_2.mp3',
  ID_LORD_PROMOTION_AWARD_FIRST_1: 'promotion_award_first_1.mp3',
  ID_LORD_PROMOTION_AWARD_FIRST_2: 'promotion_award_first_2.mp3',
  ID_LORD_PROMOTION_AWARD_1: 'promotion_award_1.mp3',
  ID_LORD_PROMOTION_AWARD_2: 'promotion_award_2.mp3',
  ID_LORD_PROMOTION_OUT: 'promotion_out.mp3',

  // @others, from here to the end
  ID_CLICK_GENERAL: 'click_general.mp3',
  ID_CLICK_RETURN: 'click_return.mp3',
  ID_FIGURE_SLIDE: 'figure_slide.mp3',
  ID_HLLORD_SHUFF_CARD: 'hllord_s_shuff_card.mp3',
  ID_LORDHL_CALL_LORD: 'lordhl_v_call_lord.mp3',
  ID_LORDHL_NO_CALL_LORD: 'lordhl_v_no_call.mp3',
  ID_LORD_FORCE_CALL: 'lord_force_call2.mp3',
  ID_LORDHL_V_ROB1_LORD: 'lordhl_v_rob1.mp3',
  ID_LORDHL_V_NO_ROB_LORD: 'lordhl_v_no_rob.mp3',
  ID_LORD_V_TOP_STRAIGHT: 'lord_v_top_straight.mp3',
  ID_LORD_4WITH1: 'lord_v_4with1.mp3',
  ID_LORD_WELCOME_7: 'lord_welcome_7.mp3',
  ID_LORD_PK_LOSE_TITLE: 'pk_lose_title.mp3',
  ID_LORD_PK_WIN_TITLE: 'pk_win_title.mp3',
  ID_LORD_PK_LOSE_V: 'konckout.mp3',
  ID_LORD_PK_WIN_V: 'promotion_1.mp3',
  ID_FESTIVAL_DRAWING: 'festivalDrawing.mp3',
  ID_FESTIVAL_REWARD_BIG: 'festivalBigReward.mp3',
  ID_FESTIVAL_REWARD_SMART: 'festivalSmartReward.mp3',
  ID_TENYUAN_OPENPACK_SOUND: 'tenyuan_openRedPackTT.mp3',
  ID_TENYUAN_ADDCOIN_SOUND: 'tenyuan_addCoinSoundTT.mp3',
  ID_LORD_DIPLOMA_TRYHARD_2: 'diploma_tryhard_2.mp3',
  ID_LORD_PROMOTION_RELIVE_SUCCESS: 'relive_success.mp3',
  ID_COINDOWN: 'coindown.mp3',
  ID_MTCASHIN: 'mtcashin.mp3',
  GOD_GIFT_ENTER: 'godgift_enter.mp3',
  GOD_GIFT_GET_COIN: 'godgift_get_coin.mp3',
};

/** The sounds of the poker tables and of match results, for `audioMgr`. */
export const SoundIds: Readonly<typeof byName & Record<CardKey, string>> = {
  ...byName,
  ...byCard('LORD_V_1CARD_', 'lord_v_1card_', 17),
  ...byCard('ID_LORD_DOUBLE_CARD_', 'lord_v_2card_', 15),
  ...byCard('ID_LORD_V_3CARDS_', 'lord_v_3card_', 15),
};

/** @others */
export const MusicIds = {
  ID_LOBBY_BG: 'hllord_play_bg2.mp3',
  ID_LORD_PLAY_BG: 'lord_lobby_bg.mp3',
  ID_BAOHUANG_HALL_BG: 'bgsound_out.mp3',
  ID_BAOHUANG_PLAY_BG: 'bgsound_in_01.mp3',
  ID_FESTIVAL: 'festivalBgm.mp3',
} as const;
