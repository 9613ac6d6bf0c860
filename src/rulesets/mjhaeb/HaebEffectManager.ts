import {
  assetManager,
  component,
  type EffectConfig,
  EffectManager,
  MAHJONT_EFFECT_FEN_SPINE,
  MahjongEffectDef,
} from '../index';

const WINS = 'haeb_win.json';
const win = (anime: string): EffectConfig => ({ url: WINS, anime });

const wins: { readonly [effect in number]?: EffectConfig } = {
  [MahjongEffectDef.EFFECT_HU]: win('hu'),
  [MahjongEffectDef.EFFECT_ZIMO]: win('zimo'),
};

/** A win is the loudest word at the table. */
@component('HaebEffectManager')
export class HaebEffectManager extends EffectManager {
  /** The first claim needn't wait for its word, nor the first win. */
  override onInit(): void {
    super.onInit();
    assetManager.load('effect_texiaozi_peng.png', 'frame');
    assetManager.load([WINS, MAHJONT_EFFECT_FEN_SPINE], 'skeleton');
  }

  override getLocalOverrideEffectConfig(effect: number): EffectConfig | null {
    return wins[effect] ?? null;
  }
}
