// @others

import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Spine } from '../../../../ui/skeletons/Spine';
import { MahjongLocalEffectIds as Win } from '../effects/MahjongCommonEffectDef';
import { ScoreEndAction } from '../effects/ScoreEndAction';
import { SideBanners, toneOf } from './SideBanners';

/** What a skin is called after its colour, by the kind of win. */
type SkinNames = Readonly<Record<number, string>>;

/** All lists are by side. */
export interface ResultScoreData {
  /**
   * The index is the side, so a side without a player still needs its place in the list, or the
   * others would shift.
   */
  wintypes: readonly number[];
  scores: readonly number[];
  skinName?: SkinNames;
  /** In place of `skinName` for one side. */
  skinSideNames?: readonly (SkinNames | undefined)[];
}

/**
 * Used when the names handed over lack a win. An entry is only the second half of a skin's name;
 * the tone goes before it.
 */
const usualSkins: SkinNames = {
  [Win.EF_FAN_DiHu]: 'dh',
  [Win.EF_FAN_TianHu]: 'th',
  [Win.EF_FAN_LongQiDui]: 'lqd',
  [Win.EF_FAN_PingHu]: 'ph',
  [Win.EF_FAN_QiDui]: 'qd',
  [Win.EF_FAN_QingPeng]: 'qdd',
  [Win.EF_FAN_QingLongQi]: 'qlb',
  [Win.EF_FAN_QingYiSe]: 'qys',
  [Win.EF_FAN_QingQiDui]: 'qqd',
  [Win.EF_FAN_PengPengHu]: 'pph',
  [Win.EF_FAN_KaDang]: 'kd',
  [Win.EF_MODE_DuiBao]: 'lb',
  [Win.EF_MODE_MoBao]: 'mb',
  [Win.EF_MODE_GuaDaFeng]: 'gdf',
  [Win.EF_MODE_BaoZhongBao]: 'bzb',
};

/** Banners whose words are skins of a rule set's skeletons. */
@component('MahjongCommonResultScore')
export class MahjongCommonResultScore extends SideBanners {
  protected makeFloat(scores: Node): ScoreEndAction {
    return new ScoreEndAction(scores);
  }

  playResultView(result: ResultScoreData, hasGround = true): void {
    this.node.active = true;
    this.node.child('bg').active = hasGround;
    for (const { side } of this.players) {
      // One side's names replace the shared ones as a whole. A win missing from them falls back to
      // `usualSkins`, not to `skinName`.
      const names = result.skinSideNames?.[side] ?? result.skinName;
      this.showResultItemView(this.banners[side]!, result.wintypes[side]!, result.scores[side]!, names);
    }
    this.showScores(result.scores);
  }

  showResultItemView(banner: Spine, win: number, score: number, names: SkinNames = {}): void {
    const { skeleton } = banner;
    // A score of -8 with EF_FAN_PingHu gives 'lan_ph', and 8 gives 'huang_ph'.
    const skin = `${toneOf(score)}_${names[win] ?? usualSkins[win]}`;
    // A skeleton needn't have a skin for every win. If the name isn't among its skins, or its data
    // isn't there, the banner takes the default skin.
    const isKnown = skeleton?.data?.spine.skins.some(({ name }) => name === skin);
    banner.node.active = true;
    skeleton?.setSkin(isKnown ? skin : 'default');
    // The animation is named after the tone alone, whatever the skin.
    skeleton?.setAnimation(1, toneOf(score));
  }
}
