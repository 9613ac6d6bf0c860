/*
 * Asks the player which suit he gives up for the hand. On enabling, `refreshBtnState` counts the
 * tiles, orders the suits with `suitOrder` and puts the least useful one in the last slot, where
 * the ring is. A click either shows a warning or sends the suit to the rules and switches to
 * waiting; the result message then hides the view. Someone who has already confirmed starts at the
 * waiting state.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { assign } from '../../../../engine/assign';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { userMatch } from '../../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { Spine } from '../../../../ui/skeletons/Spine';
import { askRules } from '../../flow/askRules';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import { getNewSequence, numberSuits, suitOrder } from './suitOrder';

/** By suit: its button, and the ring around it. */
const buttons = ['btn_wan', 'btn_tiao', 'btn_tong'];
const rings = ['red', 'green', 'yellow'];
/**
 * From the left. The last equals the x of `quan` in the prefab, so the ring marks the suggested
 * suit.
 */
const slots = [-222, -3, 216];

/** Who gives up more of a suit is asked whether he means it. */
const MANY = 5;

type Prompt = 'text' | 'wait' | 'wrong';

/** Before a hand each player names the suit that he does without. */
@component('FixmissingView')
export class FixmissingView extends BaseWindow {
  /** Of the own tiles, by suit. */
  private counts: readonly number[] = [0, 0, 0];

  override get usePool(): boolean {
    return false;
  }

  private prompt(word: Prompt): void {
    this.node.child('bg/img_tip', Sprite).setSFAsyncEx(`tip_fixmissing_${word}.png`);
  }

  private showChoice(isShown: boolean): void {
    for (const name of [...buttons, 'quan', 'tuijian']) this.node.child(name).active = isShown;
  }

  override onEnable(): void {
    super.onEnable();
    // Set before `refreshBtnState`, which may replace it with the waiting text.
    this.prompt('text');
    gameSystemMgr.curGameSystem?.offLayerBeforeDrawTile();
    this.refreshBtnState();
  }

  override onDisable(): void {
    super.onDisable();
    this.reset();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(MahjongEventDef.MJE_FIXMISSING_RESULT, this, this.onFixmissingResult);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
    // These clicks come from `refreshBtnState`, not from `addEvent`, but end here with the rest.
    for (const name of buttons) this.node.child(name).offOwner(this);
  }

  refreshBtnState(): void {
    const data = mahjongData();
    const player = data?.getSelfPlayerInfo();
    if (!data || !player) return;
    if (player.isFixmissingConfirmed()) {
      this.waitOthers();
      return;
    }
    const hand = player.getHand();
    this.counts = numberSuits.map((suit) => hand.getTiles().filter((tile) => tile.getSuit() === suit).length);
    const order = suitOrder(hand);
    // An order of [0, 2, 1] puts `btn_wan` at -222, `btn_tong` at -3 and `btn_tiao` at 216, with a
    // green ring.
    for (const [i, x] of slots.entries()) {
      const suit = order[i]!;
      const button = this.node.child(buttons[suit]!);
      button.x = x;
      button.offOwner(this); // a rule set may ask for it again
      button.on('click', () => this.onClickBtn(suit), this);
    }
    this.node.child('quan', Spine).playAnimation('missing_ring.json', rings[order[2]!]!, true);
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.SOUND_DINGQUE);
    this.node.child('bg_tips').active = false;
  }

  onClickBtn(suit: number): void {
    const warning = this.node.child('bg_tips');
    // Outside friend rooms the first click on a suit with six or more tiles only warns. While the
    // warning is up the next click counts, whichever suit it hits.
    if (!userMatch.isFdTable && !warning.active && this.counts[suit]! > MANY) {
      const { x, width } = this.node.child(buttons[suit]!);
      assign(warning, { active: true, x: x + width, y: -36 });
      return;
    }
    // Waiting is shown before the request goes out, so that it cannot overwrite what an immediate
    // answer does.
    this.waitOthers();
    askRules({ requestId: MahjongClientReqDef.MJE_REQ_FIX_MISSING, color: suit });
  }

  waitOthers(): void {
    this.prompt('wait');
    this.showChoice(false);
    this.node.child('bg_tips').active = false;
  }

  onFixmissingResult(): void {
    this.hide();
  }

  /**
   * Undoes `waitOthers`, which hid the buttons, so the next showing starts with the choice.
   */
  reset(): void {
    this.showChoice(true);
    this.prompt('text');
  }

  // ---- @others

  onClickDisableBtn(): void {
    this.prompt('wrong');
  }

  readonly getNewSequence = getNewSequence;
}
