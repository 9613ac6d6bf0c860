import { userMatch } from '../../../../net/records/UserMatch';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { openTrustView } from '../../../../table/windows/TrustWindow';
import { uiManager } from '../../../../ui/UIManagerEx';
import { mahjongData } from '../../state/currentTable';
import type { MahjongParts } from './MahjongParts';

const WINDOW = 'trustView.prefab';
/** Between his tiles and what he has discarded. */
const PLACE = -190;

/** The server plays for the player. */
export class Trust {
  constructor(private readonly table: MahjongParts) {}

  follow(isTrusted: boolean): void {
    const { board, turn, rules } = this.table;
    const { GAME_TRUST, GAME_UNTRUST } = MahjongSoundDef;
    MahjongSoundProxy.Instance.playEffectByName(isTrusted ? GAME_TRUST : GAME_UNTRUST);
    board.enableTouchOwnHand(!isTrusted);
    this.draw();
    if (isTrusted) {
      turn.clearOffer();
      rules.removeRecommendView();
      return;
    }
    const data = mahjongData();
    // It may still be his turn.
    if (data?.getActionRequestId()) rules.onServerRequestAction();
    if (!data?.isResultStage()) rules.checkShowTingBtn();
  }

  draw(): void {
    if (mahjongData()?.isSelfTrust()) this.show();
    else this.hide();
  }

  /** In a friend room only when forced: there the others see who is away. */
  show(isForced = false): void {
    if ((userMatch.isFdTable && !isForced) || uiManager.hasInView(WINDOW)) return;
    openTrustView({ callback: () => this.table.rules.onClickTrustCancelCallback(), y: PLACE });
  }

  hide(): void {
    uiManager.hideByName(WINDOW);
  }
}
