import { sample } from 'es-toolkit';
import { audioMgr } from '../core/AudioManager';
import { engine } from '../engine/engine';
import { gameSystemMgr } from '../net/systems/GameSystemManager';
import { MahjongSoundDef } from './MahjongSoundDef';
import type { Voice, VoiceSet } from './voiceSets';

const { MAHJONG_DEFAULT, SEX_FEMALE, DIALECT_PUTONGHUA, SOUND_CONFIG, VOICE_CONFIG } = MahjongSoundDef;
const { ENTER_GAME, WELCOME_SPEECH } = MahjongSoundDef;

const TAG = 'MahjongSoundProxy';

/** A wild tile, of suit 7, is called a red dragon. */
function suitAndRank(tileId: number): [suit: number, rank: number] {
  const suit = (tileId >> 8) & 15;
  return suit === 7 ? [4, 0] : [suit, (tileId >> 4) & 15];
}

function play(sound: Voice | undefined): void {
  const name = typeof sound === 'object' ? sample(sound) : sound;
  if (name) audioMgr.playEffect(name);
}

/**
 * The sound player of all screens: by file name, or by what happens at a mahjong table, in the voice that the player
 * has chosen. A list of files means one of them.
 */
export class MahjongSoundProxy {
  static readonly Instance = new MahjongSoundProxy();

  private sex_: number = SEX_FEMALE;
  private dialect_: number = DIALECT_PUTONGHUA;
  private _bgPath = '';
  /** The welcome speech that plays. */
  private _wlecomeEffect: number | null = null;

  /** Of the table that the player sits at; 0 in the lobby. */
  get gameType(): number {
    return gameSystemMgr.curGameSystem?.gameData?.gameType ?? 0;
  }

  /** While music is switched off the name is only kept, for whoever switches it on. */
  playBg(name: string): void {
    engine.console.log('playBg:', name);
    if (!name) return;
    this._bgPath = name;
    audioMgr.playMusic(name);
  }

  getBgPath(): string {
    return this._bgPath;
  }

  playEffectByName(name: Voice): void {
    engine.console.log(TAG, 'playEffectByName', name);
    play(name);
  }

  playVoiceByName(name: Voice): void {
    play(name);
  }

  playEffectById(id: number): void {
    play(SOUND_CONFIG[this.gameType]?.[id] ?? SOUND_CONFIG[MAHJONG_DEFAULT]![id]);
  }

  playVoiceById(id: number): void {
    play(this.getVoiceConfig(this.gameType, this.sex_, this.dialect_, id) ?? undefined);
  }

  /** Says what a tile is called. */
  playTileVoice(tileId: number | null | undefined): void {
    if (typeof tileId !== 'number') return;
    const [suit, rank] = suitAndRank(tileId);
    play(this.getVoiceConfig(this.gameType, this.sex_, this.dialect_, 'TILE')?.[suit]?.[rank]);
  }

  /** Where a game has no such voice, a woman speaks, then standard Mandarin, then the default game's voice. */
  getVoiceConfig<Key extends keyof VoiceSet>(
    game: number,
    sex: number,
    dialect: number,
    key: Key,
  ): NonNullable<VoiceSet[Key]> | null {
    const common = VOICE_CONFIG[MAHJONG_DEFAULT]!;
    const voices = VOICE_CONFIG[game] ?? common;
    let [speaker, tongue] = [sex, dialect];
    if (!voices[speaker]) {
      speaker = SEX_FEMALE;
      engine.console.warn(TAG, 'default voice cofig no sex type ', speaker);
    }
    if (!voices[speaker]?.[tongue]) {
      tongue = DIALECT_PUTONGHUA;
      engine.console.warn(TAG, 'default voice cofig no such dialect ', tongue);
    }
    return voices[speaker]?.[tongue]?.[key] ?? common[speaker]?.[tongue]?.[key] ?? null;
  }

  setSex(sex: number): void {
    this.sex_ = sex;
  }

  getSex(): number {
    return this.sex_;
  }

  setDialect(dialect?: number | null): void {
    this.dialect_ = dialect || DIALECT_PUTONGHUA;
  }

  updateSoundConfig(config: { sex?: number; dialect?: number }): void {
    engine.console.warn('updateSoundConfig:', config);
    this.sex_ = config.sex || SEX_FEMALE;
    this.setDialect(config.dialect);
  }

  /** @others */
  playWelcomeEffect(game: number): void {
    play(ENTER_GAME[game]);
    const speeches = WELCOME_SPEECH[game] ?? [];
    if (speeches.length === 0) return;
    audioMgr.playEffect(sample(speeches), false, (effect) => {
      this._wlecomeEffect = effect;
    });
  }

  stopWelcomeEffect(): void {
    if (this._wlecomeEffect === null) return;
    audioMgr.stopEffect(this._wlecomeEffect);
    this._wlecomeEffect = null;
  }
}
