import { audioMgr } from '../../../../core/AudioManager';
import { timer } from '../../../../core/Timer';
import { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { GuandanResultState as Result, GuandanProtoCardType as Type } from '../../rules/GuandanDef';

/** By rank, the two first. */
const plainRanks = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A'];
const jokers: Partial<Record<Rank, string>> = {
  [Rank.BLACKJOKER]: 'blackjoker',
  [Rank.REDJOKER]: 'redjoker',
};

/** The effect and the voice of plays that are called by their kind. */
const kinds: Partial<Record<Type, readonly [effect: string, voice: string]>> = {
  [Type.SEQUENCE]: ['sfx_double_straight', 'v_f_p_s_single_straight'],
  [Type.THREE_PAIRS]: ['sfx_double_straight', 'v_f_p_s_double_straight'],
  [Type.TRIPLE_CHAIN]: ['sfx_triple_straight', 'v_f_p_s_triple_straight'],
  [Type.FLUSH]: ['sfx_straight_flush', 'v_f_p_s_straight_flush'],
  [Type.TRIPLE_PAIR]: ['sfx_triple_carry_pair', 'v_f_p_s_triple_carry_pair'],
  [Type.BOMB]: ['sfx_bomb', 'v_f_p_s_bomb'],
  [Type.KING_BOMB]: ['sfx_bomb_joker', 'v_f_p_s_bomb_joker'],
};
/** Bombs of so many cards are called louder. */
const SUPER_BOMB = 6;

/** Those that are called by their rank. */
const sets: Partial<Record<Type, string>> = {
  [Type.SINGLE]: 'single',
  [Type.PAIR]: 'pair',
  [Type.TRIPLE]: 'triple',
};

const results: Record<Result, string> = {
  [Result.DOUBLE_UP]: 'win1',
  [Result.SINGLE_UP]: 'win2',
  [Result.WIN]: 'win3',
  [Result.DOUBLE_DOWN]: 'lose1',
  [Result.SINGLE_DOWN]: 'lose2',
  [Result.LOSE]: 'lose3',
};

/** From so many cards on, a hand is called small. */
const FEW = 10;

/** The sounds and voices of the Guandan table. */
export class GuandanAudio {
  static play(file: string): void {
    audioMgr.playEffect(file.endsWith('.mp3') ? file : `${file}.mp3`);
  }

  static playDeal(): void {
    GuandanAudio.play('sfx_deal_cards');
  }

  static playLevelRankVoice(levelRank: Rank): void {
    const name = plainRanks[levelRank];
    if (name) GuandanAudio.play(`v_f_level_${name}`);
  }

  static playJiefeng(): void {
    GuandanAudio.play('v_f_finish_jiefeng');
  }

  static playFinish(place: number): void {
    if (place === 1) GuandanAudio.play('v_f_finish_first');
  }

  static playResult(state: Result): void {
    GuandanAudio.play(`v_f_result_${results[state]}`);
  }

  /** No cards are a pass. `mainRank`: what the play counts as, -1 when nobody knows. */
  static playDiscard(type: Type, cards: readonly number[], mainRank: Rank, levelRank: Rank): void {
    if (cards.length === 0) {
      GuandanAudio.play('sfx_takeout_pass');
      GuandanAudio.play('v_f_takeout_pass');
      return;
    }
    const [effect, voice] = kinds[type] ?? [];
    GuandanAudio.play(effect ?? (mainRank >= Rank.TEN ? 'sfx_takeout_cards_2' : 'sfx_takeout_cards_1'));
    if (voice) {
      GuandanAudio.play(type === Type.BOMB && cards.length >= SUPER_BOMB ? `${voice}_super` : voice);
      return;
    }
    const rank = plainRanks[mainRank] ?? jokers[mainRank];
    if (!sets[type] || !rank) return;
    const isLevel = mainRank === levelRank && mainRank <= Rank.TEN;
    GuandanAudio.play(`v_f_p_${sets[type]}_${rank}${isLevel ? '_level' : ''}`);
  }

  /** `left`: cards that a player still has after playing `played`. The rules may keep a small hand secret. */
  static playAlarm(left: number, played: number, showRemain: number): void {
    if (left === 1) GuandanAudio.play('v_f_alert_single');
    else if (left === 2) GuandanAudio.play('v_f_alert_double');
    else if (showRemain > 0 && left <= FEW && left + played > FEW) {
      timer.once(750, null, () => GuandanAudio.play('v_f_alert_less'));
    }
  }
}
