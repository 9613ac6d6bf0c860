/*
 * Gives the play view of a rule set ready-made steps over the inherited parts and record: the
 * start of a match, the celebration of a win, clearing up, and the switch between a result and the
 * table under it. Steps that touch a part need the parts to be built first. The switch also needs
 * `initResultHideProxy`; before that `canSwitchResult` says no and `switchResultView` does
 * nothing.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { HoldMsg, Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../../../../core/defs/UIEnum';
import { assets } from '../../../../engine/assets';
import type { Node } from '../../../../engine/node';
import { MahjongSoundDef } from '../../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../hall/sound/MahjongSoundProxy';
import { UIUtil } from '../../../../hall/UIUtil';
import { userMatch } from '../../../../net/records/UserMatch';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { uiManager } from '../../../../ui/UIManagerEx';
import { hold, release } from '../../flow/QueueHolds';
import { MahjongEffectDef } from '../effects/MahjongEffectDef';
import { ResultHideProxy } from '../hands/ResultHideProxy';
import type { ButtonStates } from '../panel/ActionPanel';
import type { CharacterManager } from '../seats/CharacterManager';
import { sides } from '../sides';
import { PlayTurns } from './PlayTurns';

/** How a rule set celebrates a win by the own draw, where it isn't as usual. Lists are by side. */
export interface ZimoLook {
  /**
   * A side without an entry gets the usual effect; the same holds for the sounds below.
   */
  huEffectType?: readonly number[];
  effectSoundType?: readonly string[];
  /**
   * One voice for all sides, unlike the two lists.
   */
  voiceSoundType?: number;
}

/** What a rule set's play view can ask for. The table itself needs none of it. */
export abstract class PlayServices extends PlayTurns {
  protected resultHideProxy: ResultHideProxy | null = null;

  getCharacterManager(): CharacterManager {
    return this.characterManager_;
  }

  /** By side. */
  getCharacterNodes(): Node[] {
    return this.characterManager_.characterViews_;
  }

  /** The first seat and the last. */
  getForIndex(): [first: number, last: number] {
    // Four players give [0, 3]. No record or no players gives [0, 0], never a last seat of -1, so
    // a loop that includes both ends still visits seat 0.
    return [0, Math.max(0, (this.data?.getPlayerCnt() ?? 0) - 1)];
  }

  // ---- Words, effects and decisions

  readonly showTxtMessage = UIUtil.showGameLabelTips;
  readonly showImgMessage = UIUtil.showGameImgTips;

  /** Players meet before the first hand of a coin table; its messages wait for them. */
  doStartAnim(): void {
    uiManager.hideByName('gameLoading.prefab');
    const isMeeting = userMatch.current?.isZyzMatch() ?? false;
    this.characterManager_.setCharacterIsVisible(!isMeeting);
    if (!isMeeting) return;
    // Taken before the window opens. From here on `callback` must run, or the messages stay held.
    hold(HoldMsg.HOLD_BIT_GAME_START);
    const callback = () => {
      release(HoldMsg.HOLD_BIT_GAME_START);
      // The view may have gone while the window was open. The hold is released and the window
      // closed all the same.
      if (this.isValid) this.characterManager_.setCharacterIsVisible(true);
      uiSystem.closeUI(YUX_COMMON_UI.UI_MatchBegin);
    };
    // A window that failed to open can't call `callback`, so the error does it. If it opened, the
    // window has `callback` in its data and nothing is done here.
    const finishCb = (error?: unknown) => {
      if (error) callback();
    };
    uiSystem.openUI(YUX_COMMON_UI.UI_MatchBegin, { data: { callback }, notUseLoading: true, finishCb });
  }

  /**
   * Only the first side of the list counts. An empty list gives `SIDE_UNKNOW`, and a look without
   * an entry for that falls back to the usual effect and sound.
   */
  playZimoAnim(look: ZimoLook, [side = Side.SIDE_UNKNOW]: readonly Side[], done?: () => void): void {
    const player = MahjongSoundProxy.Instance;
    this.effectManager_.playEffectBySide(
      look.huEffectType?.[side] ?? MahjongEffectDef.EFFECT_ZIMO,
      side,
      done,
    );
    player.playVoiceById(look.voiceSoundType ?? MahjongSoundDef.VOICE_ZIMO);
    player.playEffectByName(look.effectSoundType?.[side] ?? 'hu_effect_zimo.mp3');
  }

  showActionPanel(states: ButtonStates): void {
    // Set before the panel is shown, so it doesn't come up with the buttons of an earlier request.
    this.actionPanel_.setButtons(states);
    this.actionPanel_.node.active = true;
  }

  stopCountDown(): void {
    this.tableClock_.stop();
  }

  // ---- Clearing up

  doCleanTingJob(): void {
    if (this.data) msgCenter.notify(MahjongEventDef.GAME_CLEAN_TING);
  }

  removeGoodTileAnim(): void {
    uiManager.hideByName('goodTileView.prefab');
  }

  hideFlowView(): void {
    uiManager.hideByName('flowView.prefab');
  }

  /** For an asset that may come after the table has been left. */
  paixingComplete(_error: unknown, asset: object | null): void {
    // While the view still stands the asset is left alone; without an asset there is nothing to
    // release.
    if (asset && !this.isValid) assets.release(asset);
  }

  cleanAllDiscardTiles(): void {
    // A side without a hand is passed over.
    for (const side of sides) this.mahjongBoard_.getHandView(side)?.discards.resetUI();
  }

  // ---- The table under a result

  initResultHideProxy(proxy = new ResultHideProxy()): void {
    // A rule set may hand in a proxy of its own; otherwise each call makes a new one. It is filled
    // with the discards of the hands that exist and stored only when complete.
    for (const side of sides) {
      const hand = this.mahjongBoard_.getHandView(side);
      if (hand) proxy.push(hand.discards);
    }
    proxy.setNode(this.part('effect/scoreEndAction'), this.tableBackground_.getRemainNode());
    this.resultHideProxy = proxy;
  }

  canSwitchResult(): boolean {
    return this.resultHideProxy?.canSwitchResult() ?? false;
  }

  switchResultView(isShown: boolean): void {
    // Shown and hidden through the same proxy, so it keeps both states.
    if (isShown) this.resultHideProxy?.show();
    else this.resultHideProxy?.hide();
  }
}
