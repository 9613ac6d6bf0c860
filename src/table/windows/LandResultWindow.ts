import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { tween } from '../../engine/tween';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { bindPath, useBind } from '../../ui/bindPath';
import { growIn } from '../../ui/growIn';
import { uiManager } from '../../ui/UIManagerEx';
import { showAwards } from './awards';
import { completeOutcome, hideWords, showOutcome } from './outcome';
import { PlayOnWindow } from './PlayOnWindow';

const NAME = 'landResult.prefab';

/** Seconds in which the buttons come in. */
const CONTINUE_GROWTH = 1.5;
const EXIT_GROWTH = 0.5;

/**
 * Ends a hand at a coin table: how it went for the player, what he was given, and the way on. It takes all of it from
 * the records, so that it needs no data. Tournaments have results of their own.
 */
@component('LandResultWindow')
@useBind
export class LandResultWindow extends PlayOnWindow {
  awardCell: Prefab | null = null;
  @bindPath() private awardContainer!: Node;
  @bindPath() private outcome!: Node;
  @bindPath('btns/eff_btn') private glow!: Node;

  override onEnable(): void {
    if (userMatch.current?.hasStages()) {
      uiManager.hideByName(NAME);
      return;
    }
    super.onEnable();
    showOutcome(this.outcome);
    this.showPrizes();
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_JIESUAN_PAIZI);
    growIn(this.btnContinue, CONTINUE_GROWTH);
    growIn(this.btnExit.child('Background'), EXIT_GROWTH);
    this.scheduleOnce(this.beReady, CONTINUE_GROWTH);
    msgCenter.notify(MahjongEventDef.GAME_LAND_RESULT_OPEN);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.BonusRewardAck'), this, this.showPrizes);
  }

  override _updateUIData(): void {
    completeOutcome(this.outcome);
  }

  /** A server may count the hand first, and then what it has earned. */
  private showPrizes(): void {
    const rewards = gameSystemMgr.curGameSystem?.gameData?.bonusRewards;
    if (!rewards) return;
    showAwards(this.awardContainer, this.awardCell!, rewards);
    if (Object.keys(rewards.bonus).length > 0) hideWords(this.outcome);
  }

  private beReady(): void {
    tween(this.glow)
      .to(0.8, { opacity: 230 }, 'sineInOut')
      .to(0.8, { opacity: 0 }, 'sineInOut')
      .forever()
      .start();
    msgCenter.notify(MahjongEventDef.GAME_SETTLEMENT_DISPLAY_READY, { prefabName: NAME });
  }
}
