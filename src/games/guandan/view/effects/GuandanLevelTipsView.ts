/*
 * Shows a plaque with the level of the hand while its voice is heard. The picture of the level is
 * put into the skeleton's slot before the animation starts, and the node hides itself when that
 * ends. The atlases must be loaded by then, since the picture is looked up at once.
 */
import { Component } from '../../../../engine/component';
import { component } from '../../../../engine/registry';
import type { Skeleton } from '../../../../engine/skeleton';
import { SpineAttachmentUtil } from '../../../../ui/skeletons/SpineAttachmentUtil';
import { GUANDAN_CARD_RANK_NAME, type GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';
import { GuandanAudio } from './GuandanAudio';

/** Says at the start of a hand which level is played. */
@component('GuandanLevelTipsView')
export class GuandanLevelTipsView extends Component {
  /** From the prefab. */
  plaque!: Skeleton;

  play(levelRank: Rank): void {
    const name = GUANDAN_CARD_RANK_NAME[levelRank];
    // A rank without a name has no picture either, so nothing is shown or said.
    if (!name) return;
    GuandanAudio.playLevelRankVoice(levelRank);
    const { plaque } = this;
    // The voice has been started by now, so the level is still announced without the plaque.
    if (!plaque.data) return; // it couldn't be loaded
    this.node.active = true;
    const picture = `guandan_level_txt_${name}`;
    const slot = plaque.findSlot('cardNum');
    SpineAttachmentUtil.setRegion(slot, GuandanUiAtlas.getAtlas(picture), picture, 'cardNum');
    plaque.onComplete = () => this.hide();
    plaque.setAnimation(0, 'start');
  }

  hide(): void {
    this.node.active = false;
  }
}
