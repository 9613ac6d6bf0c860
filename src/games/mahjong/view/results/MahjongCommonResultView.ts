/*
 * Shows each player's result from the table's record: kind of win, current score, and whether the
 * seat is among the winners. `playResultView` starts a banner for each seated player and then
 * passes the scores to the base class, which floats them and hides everything later. A banner
 * fills in two asynchronous steps, first the skeleton and then the atlas with the words, and each
 * step checks that its target still lives. Rule sets supply `SKIN_NAME` and may change the prefix,
 * the atlas, the win shown or the score action.
 */
import { assetManager } from '../../../../assets/AssetManager';
import { MAHJONT_EFFECT_FEN_SPINE } from '../../../../core/defs/MahjongDef';
import { assets } from '../../../../engine/assets';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Spine } from '../../../../ui/skeletons/Spine';
import { mahjongData } from '../../state/currentTable';
import type { SeatRecord } from '../../state/SeatRecord';
import { MAHJONT_EFFECT_FEN_ATLAS } from '../effects/MahjongCommonDef';
import { type ScoreEndAction, ScoreEndActionTmp } from '../effects/ScoreEndAction';
import { SideBanners, toneOf } from './SideBanners';

/** Banners whose words are pictures of one atlas. What they say is in the table's record. */
@component('MahjongCommonResultView')
export class MahjongCommonResultView extends SideBanners {
  /** By the kind of win; a rule set fills it. */
  SKIN_NAME: Readonly<Record<number, string>> = {};
  SKIN_PRE = 'pf_txt_';
  game_pf_img = MAHJONT_EFFECT_FEN_ATLAS;

  getScoreEndActionClass(): new (scores: Node) => ScoreEndAction {
    // Asked for once, during `onInit`, so an override can't depend on anything set later.
    return ScoreEndActionTmp;
  }

  protected makeFloat(scores: Node): ScoreEndAction {
    return new (this.getScoreEndActionClass())(scores);
  }

  getDisplayWinTypeForResult(_player: SeatRecord, fanType: number): number {
    return fanType;
  }

  getSkintype(win: number): string {
    // An entry 'x' becomes 'pf_txt_x'. The caller first checks that the win has an entry.
    return this.SKIN_PRE + this.SKIN_NAME[win];
  }

  reset(): void {
    this.float.reset();
  }

  playResultView(): void {
    this.node.active = true;
    // A side where nobody sits keeps its zero, so the index stays the side.
    const scores = [0, 0, 0, 0];
    for (const { side, seat, player } of this.players) {
      const score = player.getnCurScore();
      const win = this.getDisplayWinTypeForResult(player, player.getFanType());
      const hasWon = mahjongData()!.getWinSeats().includes(seat);
      scores[side] = score;
      this.showResultItemView(this.banners[side]!, win, score, hasWon);
    }
    this.showScores(scores);
  }

  /** A winner's banner comes in its own way, and goes on shining. */
  showResultItemView(banner: Spine, win: number, score: number, hasWon: boolean): void {
    const tone = toneOf(score);
    // A gain has two slots for the same words, a loss one. Zero counts as a gain.
    const slots = score < 0 ? ['lan'] : ['huang', 'huang_add'];
    banner.node.active = true;
    banner.onSetPremultipliedAlpha(false);
    banner.loadAnimation(MAHJONT_EFFECT_FEN_SPINE, () => {
      // The skeleton may arrive after the view has gone.
      if (!this.isValid || !banner.SpineData) return;
      // Banners serve one hand after another, so old words have to go even if this win has none of
      // its own.
      for (const name of slots) banner.clearSlot(name);
      if (this.SKIN_NAME[win]) this.write(banner, win, slots);
      if (!hasWon) banner.playAnima(tone);
      else {
        // For a score of 16 'huangHu_start' plays once, and then 'huangHu_loop' repeats until the
        // banner is hidden.
        banner.clear();
        banner.playAnimationQueue([
          { name: `${tone}Hu_start`, loop: false },
          { name: `${tone}Hu_loop`, loop: true },
        ]);
      }
    });
  }

  private write(banner: Spine, win: number, slots: readonly string[]): void {
    assetManager.load(this.game_pf_img, 'atlas', null, (_, atlas) => {
      if (!atlas) return;
      if (!this.isValid || !banner.isValid) {
        // The view or banner went while the atlas was loading, so it's released here instead of
        // used.
        assets.release(atlas);
        return;
      }
      const frame = atlas.getSpriteFrame(this.getSkintype(win));
      if (frame) for (const name of slots) banner.getSlot(name)?.show(frame);
    });
  }
}
