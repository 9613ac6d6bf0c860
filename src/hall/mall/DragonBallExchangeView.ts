import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EnumItem } from '../../core/defs/ItemDef';
import { timer } from '../../core/Timer';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Button } from '../../engine/widgets/Button';
import { ApiMsgEnum } from '../../net/Api';
import { showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import type { Reply } from '../../net/replies/Schema';
import { accountSystem } from '../../net/systems/AccountSystem';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { onTap } from '../util/onTap';

/** Dragon balls turn into coins, and into nothing else. */
const steps = { item1: 100, item2: 1000 };
const PATIENCE = 5000;

@component('DragonBallExchangeView')
@useBind
export class DragonBallExchangeView extends BaseViewEx {
  @bindPath(Label, 'content/balls/lbldragonball') private lblDragonBall!: Label;
  @bindPath(Label, 'content/coins/lblcoin') private lblCoin!: Label;
  /** Coins for a ball; 0 until the server has said it. */
  private _stepAward = 0;
  private isSending = false;

  override onLoad(): void {
    super.onLoad();
    for (const [name, count] of Object.entries(steps))
      onTap(this, this.cardOf(name).getChildByName('btn_exchange'), () => this.exchange(count));
  }

  override onEnable(): void {
    super.onEnable();
    this._stepAward = 0;
    this.free();
    accountSystem.ExchangeRateReq(EnumItem.DRAGONBALL, EnumItem.COIN);
  }

  override onDisable(): void {
    super.onDisable();
    timer.clear(this, this.giveUp);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.ExchangeRateAck), this, this.onRate);
    msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.ExchangeAck), this, () => showToast('兑换成功'));
    msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.ItemsAck), this, this.free);
    msgCenter.on(ApiMsgEnum.ErrorAck, this, this.free);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private cardOf = (name: string): Node => this._content!.getChildByName(name)!;

  private onRate({ base, bonus }: Reply<'cproto.ExchangeRateAck'>): void {
    // Shares of percent leave a tail of digits.
    this._stepAward = Number(((base * (100 + bonus)) / 100).toFixed(6));
    this.draw();
  }

  private draw(): void {
    this.lblDragonBall.text = String(userinfo.dragonball);
    this.lblCoin.text = String(userinfo.coin);
    for (const [name, count] of Object.entries(steps)) {
      const card = this.cardOf(name);
      const coins = Number((count * this._stepAward).toFixed(4));
      card.getChildByName('lbltitle')!.getComponent(Label)!.text = this._stepAward ? `${coins}金币` : '';
      card.getChildByName('btn_exchange')!.getComponent(Button)!.interactable =
        !this.isSending && this._stepAward > 0 && userinfo.dragonball >= count;
    }
  }

  private exchange(count: number): void {
    this.isSending = true;
    timer.once(PATIENCE, this, this.giveUp);
    accountSystem.ExchangeReq(EnumItem.DRAGONBALL, EnumItem.COIN, count);
    this.draw();
  }

  private free(): void {
    this.isSending = false;
    timer.clear(this, this.giveUp);
    this.draw();
  }

  private giveUp(): void {
    this.free();
    showToast('网络不佳，请核对余额后重试');
  }
}
