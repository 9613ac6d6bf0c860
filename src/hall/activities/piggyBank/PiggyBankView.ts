/*
 * Shows how much the player's piggy bank holds and sells its opening. Each draw sets the amount,
 * the button and the tip from the panel; a tap on the button buys the package that the panel names
 * at that moment.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import { openScreen } from '../../util/openScreen';
import { PackWindow } from '../PackWindow';

interface PiggyBank {
  /** Coins in a full bank, and those in it now. */
  target: number;
  progress: number;
  can_purchase: boolean;
  /** What opens it: 1 costs 6 yuan, anything else 18. */
  current_package: number;
}

/** Coins gather in it with every hand; the player pays to open it. */
@component('PiggyBankView')
@useBind
export class PiggyBankView extends PackWindow<PiggyBank> {
  readonly activityId = ActivityId.PIGGY_BANK;
  @bindPath('content/question') private question!: Node;
  @bindPath(Label, 'content/borderbg/label_coin') private label_coin!: Label;
  @bindPath(Button, 'content/btn_open') private btn_open!: Button;
  @bindPath(Sprite, 'content/btn_open/text') private caption!: Sprite;
  @bindPath(Label, 'content/tips/lbltarget') private lbltarget!: Label;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.question, () => openScreen({ name: 'piggyBankExplainView.prefab' }));
    onTap(this, this.btn_open.node, () => this.buy(this.package));
  }

  /**
   * A package of 0, or none at all, counts as 1, so that the price in draw and the package that is
   * bought agree.
   */
  private get package(): number {
    return this.panel.current_package || 1;
  }

  protected draw(): void {
    const { target = 0, progress = 0, can_purchase: isFull = false } = this.panel;
    // The flag from the panel, not the two amounts, picks the pictures and decides whether the
    // button can be pressed.
    const state = isFull ? 'h' : 'n';
    this.label_coin.text = `${target}j`;
    this.btn_open.interactable = isFull;
    this.btn_open.node.requireComponent(Sprite).setSFAsyncEx(`piggy_bank_btn_yello_${state}.png`);
    // Package 1 in a full bank gives piggy_bank_btn_text_6ykq_h.png, package 2 in one that isn't
    // full piggy_bank_btn_text_18ykq_n.png.
    this.caption.setSFAsyncEx(`piggy_bank_btn_text_${this.package === 1 ? 6 : 18}ykq_${state}.png`);
    this.lbltarget.text =
      target === progress ? '存钱罐已满快快开启吧' : `存满${target}即可开启, 现在已存${progress}金币`;
  }
}
