import { PokerAnimLayer } from '../../../../table/effects/PokerAnimLayer';
import type { Slot } from '../../../../table/seats/slots';
import { LoseType, WinType } from '../../rules/RunfastDef';
import { RunfastProtoCardType as Type } from '../../rules/RunfastProtoCardType';

/** What is called out at the end of a hand that brings more than its cards. */
const winBanners: Partial<Record<WinType, string>> = {
  [WinType.SINGLE_CLOSE]: 'DG',
  [WinType.DOUBLE_CLOSE]: 'SG',
  [WinType.REVERSE_CLOSE]: 'FG',
};
const loseBanners: Partial<Record<LoseType, string>> = {
  [LoseType.CLOSED]: 'BG',
  [LoseType.LET_GO_SELF]: 'BP',
  [LoseType.LET_GO_OTHER]: 'BBP',
};

/** The effects of the Run Fast table. */
export class RunfastAnimLayer extends PokerAnimLayer {
  playCardType(slot: Slot, type: Type, cards: readonly number[]): void {
    if (type === Type.BOMB) this.playBomb();
    else if (type === Type.PLANE) this.playPlane(slot);
    else if (type === Type.STRAIGHT) this.playShunZi(slot);
    else if (type === Type.DOUBLE_STRAIGHT) this.playLianDui(slot, cards.length);
  }

  playWin(type: WinType): void {
    this.playBanner(winBanners[type]);
  }

  playLoss(type: LoseType): void {
    this.playBanner(loseBanners[type]);
  }

  private playBanner(json: string | undefined): void {
    if (!json) return;
    this.root.zIndex = 60;
    // Where the hand was, as the cards that are left lie in the middle.
    this.spawnExternalSpine('module_runfast', { json, anim: 'animation' }, { x: 0, y: -170 });
  }
}
