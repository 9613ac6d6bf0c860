import { sample } from 'es-toolkit';
import { CardCodec } from '../../../../cards/CardCodec';
import { audioMgr } from '../../../../core/AudioManager';
import { SoundIds as Sound } from '../../../../sound/SoundIds';
import { DdzSpringType, DdzWinnerRole, DdzCardType as Type } from '../../rules/DdzDef';

const plane = [Sound.ID_LORD_S_PLANE, Sound.ID_LORD_V_PLANE_1];

/** An effect and a voice, or the voice alone. Other plays are called by their cards. */
const plays: Partial<Record<Type, readonly string[]>> = {
  [Type.JOKER_BOMB]: [Sound.ID_LORD_S_ROCKET, Sound.ID_LORD_V_ROCKET1],
  [Type.BOMB]: [Sound.ID_LORD_S_BOMB, Sound.ID_LORD_V_BOMB_1],
  [Type.STRAIGHT]: [Sound.ID_LORD_S_STRAIGHT, Sound.ID_LORD_V_STRAIGHT],
  [Type.DOUBLE_STRAIGHT]: [Sound.ID_LORD_S_STRAIGHT, Sound.ID_LORD_V_CHAINPAIRS],
  [Type.PLANE]: plane,
  [Type.PLANE_WING_SINGLE]: plane,
  [Type.PLANE_WING_PAIR]: plane,
  [Type.TRIPLE_ONE]: [Sound.ID_LORD_3WITH1],
  [Type.TRIPLE_TWO]: [Sound.ID_LORD_3WITH2],
  [Type.FOUR_TWO_SINGLE]: [Sound.ID_LORD_4WITH2],
  [Type.FOUR_TWO_PAIR]: [Sound.ID_LORD_4WITH2],
};

const calls = [
  Sound.ID_LORD_CALLSCORE_0,
  Sound.ID_LORD_CALLSCORE_1,
  Sound.ID_LORD_CALLSCORE_2,
  Sound.ID_LORD_CALLSCORE_3,
];

/** By the cards that an opponent has left. */
const alarms: Readonly<Record<number, readonly string[]>> = {
  1: [Sound.ID_LORD_V_REMAIN_SINGLE_1, Sound.ID_LORD_V_REMAIN_SINGLE_2],
  2: [Sound.ID_LORD_V_REMAIN_COUPLE_1, Sound.ID_LORD_V_REMAIN_COUPLE_2],
};

let isAlarmOver = false;

/** The sounds and voices of the Dou Di Zhu table. */
export class DdzAudio {
  /** A new hand: the alarm can sound again. */
  static resetRound(): void {
    isAlarmOver = false;
  }

  static playDeal(): void {
    audioMgr.playEffect(Sound.ID_LORD_DEAL_CARDS);
  }

  static playTurnCards(): void {
    audioMgr.playEffect(Sound.ID_LORD_TURN_CARDS);
  }

  static playCall(score: number): void {
    audioMgr.playEffect(calls[score] ?? Sound.ID_LORD_CALLSCORE_3);
  }

  static playDouble(isDoubled: boolean): void {
    if (isDoubled) audioMgr.playEffect(Sound.ID_LORDBB_KICK);
  }

  static playPass(): void {
    audioMgr.playEffect(Sound.ID_LORD_V_PASS_2);
  }

  static playDiscard(type: Type, cards: readonly number[]): void {
    if (cards.length === 0) DdzAudio.playPass();
    else for (const name of plays[type] ?? [nameOf(type, cards)]) audioMgr.playEffect(name);
  }

  /** Once a hand, for the first opponent who has one or two cards left. */
  static playAlarm(cardsLeft: number): void {
    const voices = alarms[cardsLeft];
    if (!voices || isAlarmOver) return;
    isAlarmOver = true;
    audioMgr.playEffect(sample(voices));
  }

  static playGameOver({ springType, selfIsWinner }: { springType: DdzSpringType; selfIsWinner: boolean }) {
    if (springType === DdzSpringType.None)
      audioMgr.playEffect(selfIsWinner ? Sound.ID_LORD_GAMEWIN : Sound.ID_LORD_GAMELOSE);
    else audioMgr.playEffect(selfIsWinner ? Sound.ID_LORD_SPRING_WIN : Sound.ID_LORD_SPRING_FAIL);
  }

  /** Nobody wins a hand that nobody called. @others */
  static isSelfWinner(selfIsLandlord: boolean, winner: DdzWinnerRole): boolean {
    return winner === (selfIsLandlord ? DdzWinnerRole.Landlord : DdzWinnerRole.Farmer);
  }
}

/** "A pair of nines": a play whose type isn't known is told by its cards. */
function nameOf(type: Type, cards: readonly number[]): string {
  const [point = 0, second] = cards.map(CardCodec.point);
  const isPair = type === Type.PAIR || (cards.length === 2 && point === second);
  const isTriple = type === Type.TRIPLE || cards.length === 3;
  const voice = isPair ? 'ID_LORD_DOUBLE_CARD_' : isTriple ? 'ID_LORD_V_3CARDS_' : 'LORD_V_1CARD_';
  return Sound[`${voice}${point}` as const] ?? Sound.ID_LORD_SINGLE_CARD;
}
