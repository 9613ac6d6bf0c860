/*
 * Lets the player choose how many dragon balls to exchange and sends the request. The plus and
 * minus buttons and the slider all change one BallChoice, and draw then writes its state back to
 * every control. A new BallChoice is made from the current balance when the window is enabled,
 * after a login and when the items change. The opener has to pass the type and the rate as data,
 * since both are read without a check.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EnumItem } from '../../core/defs/ItemDef';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { RichText } from '../../engine/richText';
import { Button } from '../../engine/widgets/Button';
import { ProgressBar } from '../../engine/widgets/ProgressBar';
import { Slider } from '../../engine/widgets/Slider';
import { showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import { accountSystem } from '../../net/systems/AccountSystem';
import { onLogin } from '../../net/systems/onLogin';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { Order } from '../util/Order';
import { onTap } from '../util/onTap';
import { openScreen } from '../util/openScreen';
import { BallChoice, coinsFor, type ExchangeType } from './exchange';

interface Exchange {
  type: ExchangeType;
  /** Coins for a ball. */
  stepAward: number;
}

/** How many dragon balls are to become coins. The way out leads back to the overview. */
@component('DragonBallExchangeDetailView')
@useBind
export class DragonBallExchangeDetailView extends BaseViewEx<Exchange> {
  @bindPath('content/sub') private subBtn!: Node;
  @bindPath('content/add') private addBtn!: Node;
  @bindPath(Slider, 'content/slider') private slider!: Slider;
  @bindPath(ProgressBar, 'content/slider') private bar!: ProgressBar;
  @bindPath(RichText, 'content/lztext') private lztext!: RichText;
  @bindPath(Label, 'content/jbtext') private jbtext!: Label;
  @bindPath('content/btn_exchange') private btnExchange!: Node;
  private choice!: BallChoice;
  /**
   * Its last callback is draw, because the exchange button depends on isPlaced.
   */
  private readonly order = new Order(
    ['cproto.ExchangeAck'],
    () => showToast('网络不佳，请核对余额后重试'),
    () => this.draw(),
  );

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.addBtn, this.add);
    onTap(this, this.subBtn, () => {
      this.choice.remove();
      this.draw();
    });
    // The amount is read when the request is made, so it is the one chosen last.
    onTap(this, this.btnExchange, () =>
      this.order.place(() =>
        accountSystem.ExchangeReq(EnumItem.DRAGONBALL, EnumItem.COIN, this.choice.balls),
      ),
    );
    this.slider.node.on('slide', this.onSlide, this);
  }

  override onEnable(): void {
    super.onEnable();
    this.restart();
  }

  override onDisable(): void {
    super.onDisable();
    this.order.end();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ExchangeAck'), this, () => showToast('兑换成功'));
    // New items mean a new balance, so the amount chosen until then is dropped and the choice
    // starts afresh.
    msgCenter.on(convertMsg2ViewMsg('cproto.ItemsAck'), this, this.restart);
    onLogin(this, this.restart);
  }

  protected override _clickToHide(): void {
    super._clickToHide();
    openScreen({ name: 'dragonballexchange.prefab' });
  }

  /** One step of what the player has now. */
  private restart(): void {
    this.choice = new BallChoice(this._data!.type, userinfo.dragonball);
    // With fewer balls than one step there is nothing to slide over.
    this.slider.enabled = userinfo.dragonball >= this.choice.step;
    this.draw();
  }

  /** The player has more, though not for one exchange. */
  private get hasMore(): boolean {
    return this._data!.type === 1 && userinfo.dragonball > 1000;
  }

  private add(): void {
    if (!this.choice.canAdd) showToast('一次最多可兑换1000个');
    this.choice.add();
    this.draw();
  }

  /**
   * The choice takes the share of the slider, and draw puts the handle where the choice says,
   * which needn't be where the finger left it.
   */
  private onSlide({ progress }: Slider): void {
    this.choice.setShare(progress);
    this.draw();
  }

  private draw(): void {
    const { balls, share } = this.choice;
    // The slider and the bar sit on the same node and have to move together.
    this.slider.progress = this.bar.progress = share;
    // The rate can be a fraction, as a bonus is worked into it, so the coins are rounded down.
    this.jbtext.text = String(Math.floor(coinsFor(balls, this._data!.stepAward)));
    this.lztext.text = `<color=#c9410c>${balls}</c>/${userinfo.dragonball}`;
    this.subBtn.requireComponent(Button).interactable = balls > 0;
    this.addBtn.requireComponent(Button).interactable = this.choice.canAdd || this.hasMore;
    // Stays off while an order is placed, so the same balls aren't sent twice.
    this.btnExchange.requireComponent(Button).interactable = balls > 0 && !this.order.isPlaced;
  }
}
