import { randomInt, sample } from 'es-toolkit';
import { CardCodec } from '../../../../cards/CardCodec';
import { audioMgr } from '../../../../core/AudioManager';
import { RunfastProtoCardType as Type } from '../../rules/RunfastProtoCardType';

/** From so many cards on a run is called a big one. */
const BIG = 8;

const points: Readonly<Record<number, string>> = { 11: 'j', 12: 'q', 13: 'k', 14: 'a', 15: '2' };

const voice = (name: string) => `nan_rf_voice_${name}`;
const oneOf = (name: string) => voice(`${name}_${randomInt(1, 4)}`);

/** What is heard of a play of so many cards. Other plays are called by their first card. */
const plays: Partial<Record<Type, (count: number) => readonly string[]>> = {
  [Type.BOMB]: () => ['effect_bomb', voice(`bomb_${sample([1, 3, 4])}`)],
  [Type.PLANE]: () => ['effect_plane', oneOf('plane')],
  [Type.STRAIGHT]: (count) => [voice(count >= BIG ? 'big_straight' : 'straight')],
  [Type.DOUBLE_STRAIGHT]: (count) => [voice(count >= BIG ? 'big_pairs' : 'pairs')],
  [Type.TRIPLE_WITH_WING]: (count) => [voice(count >= 5 ? '3d2' : '3d1')],
  [Type.FOUR_WITH_WING]: (count) => [voice(`4d${Math.min(3, Math.max(1, count - 4))}`)],
};
const equalCards: Partial<Record<Type, number>> = { [Type.PAIR]: 2, [Type.TRIPLE]: 3 };

let isAlarmOver = false;

function play(...names: readonly string[]): void {
  for (const name of names) audioMgr.playEffect(`${name}.mp3`);
}

/** The sounds and voices of the Run Fast table. */
export class RunfastAudio {
  /** A new hand: the alarm can sound again. */
  static resetRound(): void {
    isAlarmOver = false;
  }

  static playDeal(): void {
    play('lord_final_deal_cards');
  }

  static playTurnCards(): void {
    play('lord_final_turn_cards');
  }

  static playQiyuStart(): void {
    play('effect_qiyu_start');
  }

  static playQiyuFlip(): void {
    play('effect_qiyu_flip');
  }

  static playFirstTalk(): void {
    play(voice('first'));
  }

  static playPass(): void {
    play('effect_discard', oneOf('no_big'));
  }

  static playDiscard(type: Type, cards: readonly number[]): void {
    if (cards.length === 0) {
      RunfastAudio.playPass();
      return;
    }
    const point = CardCodec.point(cards[0]!);
    const byCard = [voice(`card_${equalCards[type] ?? 1}_${points[point] ?? point}`)];
    play('effect_discard', ...(plays[type]?.(cards.length) ?? byCard));
  }

  static playBombMoney(): void {
    play('effect_bomb_money');
  }

  /** Once a hand, for the first player who has one card left. */
  static playAlarm(cardsLeft: number): void {
    if (cardsLeft !== 1 || isAlarmOver) return;
    isAlarmOver = true;
    play('effect_alarm', voice('alarm'));
  }

  static playGameOver(hasWon: boolean): void {
    play(hasWon ? 'effect_win' : 'effect_lose');
  }
}
