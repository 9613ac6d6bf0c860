import { sample } from 'es-toolkit';
import { audioMgr } from '../../../../core/AudioManager';
import { guard } from '../../../../engine/errors';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { StareCardAdapter } from '../../rules/StareCardAdapter';
import { StareProtoCardType as Type } from '../../rules/StareProtoCardType';

/** Nobody is told more than once in a row that a player passes. */
const passes = ['g37', 'g38'];
let nextPass = 0;

/** From the lowest factor on. */
const bombVoices: readonly [factor: number, name: string][] = [
  [32, 'g51'],
  [16, 'g50'],
  [8, 'g49'],
  [4, 'g48'],
  [2, 'g47'],
];

/** By the number of cards, 6 for all that are longer. */
const straightVoices: Readonly<Record<number, string>> = { 3: 'g29', 4: 'g30', 5: 'g31', 6: 'g27' };
const lastStraightVoices: Readonly<Record<number, string>> = { 5: 'g53', 6: 'g54' };

/** By `StareTreasureType`: the fanfare, and who calls it out. */
const treasures = [
  [],
  ['sfx_tc_wwdz', 'v_f_tc_wwdz'],
  ['sfx_tc_wglc', 'v_f_tc_wglc'],
  ['sfx_tc_yfly', 'v_f_tc_yfly'],
  ['sfx_tc_ltsh', 'v_f_tc_ltsh'],
  ['sfx_tc_flsq', 'v_f_tc_flsq'],
  ['sfx_tc_fhxy', 'v_f_tc_fhxy'],
  ['sfx_tc_fcdx', 'v_f_tc_fcdc'],
  ['sfx_tc_szdl', 'v_f_tc_szdl'],
  ['sfx_tc_slxz', 'v_f_tc_slxz'],
  ['sfx_tc_tsyd', 'v_f_tc_tsyd'],
];

function play(...names: readonly (string | undefined)[]): void {
  for (const name of names) if (name) audioMgr.playEffect(`${name}.mp3`);
}

const singleVoice = (value: number) => `g${value - 3}`;
const pairVoice = (value: number) => (value === 3 ? 'g0d' : `g${value + 9}`);

/** What a play that isn't a single or a pair sounds like; `isLast` when it empties the hand. */
const playSounds: Partial<
  Record<Type, (count: number, isLast: boolean, factor: number) => (string | undefined)[]>
> = {
  [Type.BOMB]: (_count, isLast, factor) => [
    'bomb_effect',
    isLast ? 'g46' : bombVoices.find(([least]) => factor >= least)?.[1],
  ],
  [Type.STRAIGHT]: (count, isLast) => {
    const length = Math.min(6, count);
    return [
      'dragon_effect',
      straightVoices[length],
      isLast ? (lastStraightVoices[length] ?? 'g52') : undefined,
    ];
  },
  [Type.DOUBLE_STRAIGHT]: (_count, isLast) => ['sp_v_chainpairs', isLast ? 'g52' : undefined],
};

/** The sounds and voices of the Stare table. */
export class StareAudio {
  static playBgm(): void {
    guard('the music', () => MahjongSoundProxy.Instance.playBg('gdy-table-01.mp3'));
  }

  static playDeal(): void {
    play('05get');
  }

  static playDraw(isOwn: boolean): void {
    play('05get', isOwn ? 'g65' : sample(['g66', 'g67']));
  }

  static playStartMulti(): void {
    play('sfx_start_multiple');
  }

  static playPass(): void {
    play(passes[nextPass]);
    nextPass = 1 - nextPass;
  }

  /** `factor`: what the bombs of the hand have made of it. */
  static playPut(type: Type, cards: readonly number[], isLast: boolean, factor: number): void {
    play(sample(['01TheCards-01', '01TheCards-02', '01TheCards-03']), '02HardCards');
    const { value } = StareCardAdapter.toStareCard(cards[0]!);
    if (type === Type.SINGLE) play(value ? singleVoice(value) : undefined, isLast ? 'g33' : undefined);
    else if (type === Type.PAIR) play(value ? pairVoice(value) : undefined, isLast ? 'g52' : undefined);
    else play(...(playSounds[type]?.(cards.length, isLast, factor) ?? []));
  }

  static playTreasureTurn(type: number): void {
    play(type >= 1 && type <= 7 ? 'sfx_tc_turn2' : 'sfx_tc_turn1');
  }

  static playTreasure(type: number): void {
    play(...(treasures[type] ?? []));
  }

  static playResult(hasWon: boolean): void {
    play(hasWon ? '08victory' : '09loss');
  }

  static playLoseVoice(isClosed: boolean): void {
    play(isClosed ? 'g59' : 'g57');
  }

  static playWinScoreVoice(won: number, base: number): void {
    const ratio = won / base;
    if (ratio <= 10) play(sample(['g60', 'g61']));
    else play(ratio < 80 ? 'g62' : ratio < 160 ? 'g63' : 'g64');
  }

  static playGold(): void {
    play('11gold');
  }
}
