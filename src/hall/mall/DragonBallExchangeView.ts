/*
 * Shows the balances of dragon balls and coins and two cards, each with the coins its amount would
 * bring. The rate is asked for when the window is enabled and through askAtLogin, and the cards
 * stay without a title until it arrives. A tap on a card hides this window and opens the detail
 * window with the type and the rate.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EnumItem } from '../../core/defs/ItemDef';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { Button } from '../../engine/widgets/Button';
import { userinfo } from '../../net/records/UserInfo';
import type { Reply } from '../../net/replies/Schema';
import { accountSystem } from '../../net/systems/AccountSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { onTap } from '../util/onTap';
import { openScreen } from '../util/openScreen';
import { coinsFor, type ExchangeType } from './exchange';

/** By the amount that each card names. */
const cards: readonly { type: ExchangeType; balls: number }[] = [
  { type: 1, balls: 100 },
  { type: 2, balls: 1000 },
];

/** Dragon balls turn into coins, and into nothing else. A card leads to the choice of the amount. */
@component('DragonBallExchangeView')
@useBind
export class DragonBallExchangeView extends BaseViewEx {
  @bindPath(Label, 'content/balls/lbldragonball') private lblDragonBall!: Label;
  @bindPath(Label, 'content/coins/lblcoin') private lblCoin!: Label;
  /** Coins for a ball; 0 until the server has said it. */
  private _stepAward = 0;

  override onLoad(): void {
    super.onLoad();
    for (const { type } of cards) {
      // The nodes are named by type, so type 1 is item1 and type 2 is item2 in the prefab.
      onTap(this, this._content!.child(`item${type}/btn_exchange`), () => {
        this.hide();
        openScreen({ name: 'dragonballexchangedetail.prefab', data: { type, stepAward: this._stepAward } });
      });
    }
  }

  override onEnable(): void {
    super.onEnable();
    // Forgets the rate of the last opening, so that no card offers it before the server has
    // answered again.
    this._stepAward = 0;
    this.draw();
    this.askRate();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ExchangeRateAck'), this, this.onRate);
    msgCenter.on(convertMsg2ViewMsg('cproto.ItemsAck'), this, this.draw);
    askAtLogin(this, this.askRate);
  }

  private askRate(): void {
    accountSystem.ExchangeRateReq(EnumItem.DRAGONBALL, EnumItem.COIN);
  }

  private onRate({ base, bonus }: Reply<'cproto.ExchangeRateAck'>): void {
    // The bonus is a percentage on top of the base: a base of 50 with a bonus of 20 gives 60 coins
    // for a ball.
    this._stepAward = (base * (100 + bonus)) / 100;
    this.draw();
  }

  private draw(): void {
    this.lblDragonBall.text = String(userinfo.dragonball);
    this.lblCoin.text = String(userinfo.coin);
    for (const { type, balls } of cards) {
      const card = this._content!.child(`item${type}`);
      const coins = coinsFor(balls, this._stepAward);
      card.child('lbltitle', Label).text = coins ? `${coins}金币` : '';
      // Without a rate the detail window would have nothing to count with, so the button waits for
      // an amount above 0.
      card.child('btn_exchange', Button).interactable = coins > 0;
    }
  }
}
