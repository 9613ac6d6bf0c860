/*
 * Shows the bankrupt packs, in a window or as a shop page, with a countdown to the end of the
 * offer. A payload goes through `normalizeBankruptPanelAck` before `hearPanel` accepts it, and
 * again when a draw or a tap reads it. The first draw of a new panel fixes an end time on the
 * device's clock, from which the countdown, the expiry and the check on a tap are all worked out.
 * A purchase ends in `onBought`, which asks the server for the list and the panel afresh.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { UILayerType } from '../../../core/defs/UIEnum';
import { timer } from '../../../core/Timer';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Button } from '../../../engine/widgets/Button';
import { host } from '../../../host/host';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import { activityDataService, type PanelEvent } from '../ActivityDataService';
import { goldOf } from '../goldOf';
import { PackWindow } from '../PackWindow';
import type { BankruptOffer } from './BankruptGiftPopupController';
import { BankruptGiftRule } from './BankruptGiftRule';
import {
  type BankruptPackage,
  type BankruptPanel,
  isAllBankruptPackagesPurchased,
  normalizeBankruptPanelAck,
} from './bankruptPanel';

/**
 * 10,800,000 ms / 1000 = 10,800 s, which is three hours.
 */
const VALID_SECONDS = BankruptGiftRule.GIFT_VALID_DURATION / 1000;

const deviceSeconds = () => host.now() / 1000;

/** Seconds until the offer ends. Some servers tell them in milliseconds. */
function remainingSeconds({ remaining_seconds = 0, trigger_time, last_trigger_time }: BankruptPanel): number {
  if (remaining_seconds > 0) {
    // Anything above 2 * 10,800 = 21,600 is taken for milliseconds: 7,200,000 becomes 7200, while
    // 7200 stays as it is.
    return Math.floor(remaining_seconds > 2 * VALID_SECONDS ? remaining_seconds / 1000 : remaining_seconds);
  }
  // Without a positive remainder the end is reckoned from the trigger: 1000 s after it, 10,800 -
  // 1000 = 9800 s are left. With neither time known the result is 0.
  const since = trigger_time || last_trigger_time;
  return since ? Math.max(0, Math.floor(since + VALID_SECONDS - deviceSeconds())) : 0;
}

/** The packs for a player who has lost everything, for as long as they are offered. Also a page of the shop. */
@component('BankruptGiftView')
@useBind
export class BankruptGiftView extends PackWindow<BankruptPanel, BankruptOffer> {
  readonly activityId = ActivityId.BANKRUPT_GIFT;
  @bindPath('bg') private paper!: Node;
  @bindPath(Label, 'bg/lbl_last_time') private countdown!: Label;
  /** On the device's clock, as the panel said when it came. */
  private endsAt = 0;
  /**
   * The panel object that `endsAt` was worked out from, compared by identity. It must be
   * `this.panel` itself, since normalizing makes a new object at each call.
   */
  private timedPanel: object | null = null;
  private buttons: Node[] = [];

  override get layerIndex(): number {
    return this._data?.fromBankruptFlow ? UILayerType.eUILT_Layer_3 : super.layerIndex;
  }

  override onLoad(): void {
    super.onLoad();
    this._content = this.paper;
    this.paper.x = this.isPage ? 50 : 0;
    // The position decides what a button sells: the first goes with `packages[0]`, whatever number
    // its name carries.
    this.buttons = ['btnbuy6', 'btnbuy30', 'btnbuy128'].map((name) => this.paper.child(name));
    for (const [i, button] of this.buttons.entries()) onTap(this, button, () => this._onBuyGift(i));
  }

  override onDisable(): void {
    super.onDisable();
    // Stops the countdown, which would otherwise go on for a view that is no longer shown.
    timer.clear(this, this.tick);
  }

  protected draw(): void {
    // A loop left from an earlier draw would write the time over a text such as "已售罄", so it stops
    // before anything else is decided.
    timer.clear(this, this.tick);
    const panel = normalizeBankruptPanelAck(this.panel);
    // Must come before `stateOf`, which judges expiry by the end time set here.
    if (panel) this.keepTime(panel);
    // Goes by the buttons, not the packs: a missing pack hides its card, and a fourth pack has no
    // place. Cards are filled even when nothing can be bought any more.
    for (const i of this.buttons.keys()) this.drawPack(i, panel?.packages[i]);
    const state = panel ? this.stateOf(panel) : '活动未触发';
    if (state !== null) {
      this.countdown.text = state;
      this.enable(() => false);
      return;
    }
    // A missing panel has already returned above with a state. The strict comparison also keeps a
    // button off where there is no pack, as `undefined` isn't `false`.
    this.enable((i) => panel!.packages[i]?.purchased === false);
    // An offer without any time gets this far with `left` at 0: its buttons work, but no timer
    // runs and the countdown is blank.
    if (this.left > 0) timer.loop(1000, this, this.tick);
    this.countdown.text = this.left > 0 ? BankruptGiftRule.getRemainingTime(this.left) : '';
  }

  /** What a card says is what its button sells: the server lists the packs in its own order, at its own prices. */
  private drawPack(i: number, pack?: BankruptPackage): void {
    // Card names count from 1, so index 0 is `pack1`.
    const [card, button] = [this.paper.child(`pack${i + 1}`), this.buttons[i]!];
    card.active = button.active = Boolean(pack);
    if (!pack) return;
    // A price that is missing or unreadable has become 0 by now, and then the labels go without a
    // figure.
    const price = pack.price_disc ? `${pack.price_disc}元` : '';
    card.child('name', Label).text = `${price}礼包`;
    card.child('lbl_gold', Label).text = goldOf({ vals: pack.items }) ?? '';
    button.child('text', Label).text = `${price}购买`;
  }

  /** Each panel is counted from its arrival, however often it's drawn. */
  private keepTime(panel: BankruptPanel): void {
    // Redrawing the same panel must not count its `remaining_seconds` from the start again, or the
    // offer would grow longer with each draw.
    if (this.timedPanel === this.panel) return;
    this.timedPanel = this.panel;
    // Both this and `left` round the clock down, so the full count shows at first: at 1000.7 with
    // 90 s to go the end is 1090, and `left` is 1090 - 1000 = 90.
    this.endsAt = Math.floor(deviceSeconds()) + remainingSeconds(panel);
  }

  /** Why nothing is for sale; null when something is. An offer that says nothing of time holds. */
  private stateOf(panel: BankruptPanel): string | null {
    if (!panel.has_active_package || panel.packages.length === 0) return '活动未触发';
    // Checked before the time, so an offer that is both sold out and over reads as sold out.
    if (isAllBankruptPackagesPurchased(panel)) return '已售罄';
    // Tells "no time given" from "time run out", as `left` is 0 for both. A `remaining_seconds` of
    // 0 counts as timed, even with both trigger times at 0.
    const isTimed =
      panel.remaining_seconds !== undefined || panel.trigger_time > 0 || panel.last_trigger_time > 0;
    return isTimed && this.left === 0 ? '已过期' : null;
  }

  /**
   * Read from the clock each time instead of counted down, so a late or skipped tick doesn't make
   * it drift.
   */
  private get left(): number {
    return Math.max(0, this.endsAt - Math.floor(deviceSeconds()));
  }

  /**
   * At zero the label stays at "00:00:00" and the buttons go off; the text "已过期" comes with the
   * next draw.
   */
  private tick(): void {
    this.countdown.text = BankruptGiftRule.getRemainingTime(this.left);
    if (this.left > 0) return;
    this.enable(() => false);
    timer.clear(this, this.tick);
  }

  private enable(isOffered: (i: number) => boolean): void {
    for (const [i, button] of this.buttons.entries())
      button.requireComponent(Button).interactable = isOffered(i);
  }

  private _onBuyGift(i: number): void {
    // The state is worked out again at the tap, because the time may have run out since the
    // buttons were last drawn.
    const panel = normalizeBankruptPanelAck(this.panel);
    const pack = panel?.packages[i];
    if (!panel?.has_active_package || !pack) showToast('活动未触发');
    else if (this.stateOf(panel) === '已过期') showToast('限时活动已过期');
    else if (pack.purchased) showToast('该礼包已购买');
    else this.buy(pack.id);
  }

  /** What is no such panel changes nothing. */
  protected override hearPanel(event: PanelEvent): void {
    // The parent gets the normalized copy in place of the raw payload. Normalizing that copy again
    // gives the same values, so later readers can do it freely.
    const panelPayload = normalizeBankruptPanelAck(event.panelPayload);
    if (panelPayload) super.hearPanel({ ...event, panelPayload });
  }

  protected override onBought(): void {
    // The `purchased` flags aren't changed here: they come with the panel that is asked for next.
    activityDataService.fetchActivityList();
    this.askPanel();
  }
}
