/*
 * Shows one VIP level at a time, with its gift, its claim state and the points still missing to
 * the next level. The levels come from the server's configuration reply, while points and claim
 * marks are read from the shared user record. Everything visible is worked out afresh in `draw`
 * from these and from `shown`, so a handler that changes any of them has only to draw again. The
 * first drawing runs before the configuration is there and must cope with an empty list.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EnumItem, getItemDisplayName, getItemIconFile } from '../../core/defs/ItemDef';
import { VipDef } from '../../core/defs/VipDef';
import { engine } from '../../engine/engine';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import { list, map, number, record } from '../../net/replies/notation';
import type { Reply } from '../../net/replies/Schema';
import { rewardList } from '../../net/rewardList';
import { accountSystem } from '../../net/systems/AccountSystem';
import { askAtLogin, onLogin } from '../../net/systems/onLogin';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { itemPicture } from '../../ui/itemPicture';
import { UIUtil } from '../UIUtil';
import { Order } from '../util/Order';
import { onTap } from '../util/onTap';
import { openMall } from '../util/openScreen';

const readConfig = record({
  vip_levels: list(
    record({
      level: number,
      /** The points that reach it, among its items. */
      condition: map(number),
      vals: map(number),
    }),
  ),
});
type Level = ReturnType<typeof readConfig>['vip_levels'][number];

/**
 * Only these show their amount beside the name; any other reward shows the bare name.
 */
const counted: readonly number[] = [EnumItem.COIN, EnumItem.DRAGONBALL];
/**
 * The server's condition goes first, then the built-in table, where level 3 stands at index 2.
 * Level 0 finds nothing at index -1 and so needs 0 points.
 */
const pointsOf = ({ condition, level }: Level) =>
  condition[EnumItem.VIP] ?? VipDef.VIP_LEVEL_MAP[level - 1]?.exp ?? 0;
/**
 * Level 1 is bit 0, so a mark of 5 (binary 101) means that levels 1 and 3 are claimed. Level 0 has
 * no bit: ask only from 1 on.
 */
const isClaimed = (level: number) => (userinfo.vipMark & (1 << (level - 1))) !== 0;

/** What each VIP level brings, and the way to the next. */
@component('VipConfigView')
export class VipConfigView extends BaseViewEx {
  /** By level, from 0 on. */
  private levels: Level[] = [];
  /**
   * Stays at 1 or above: `onEnable` starts there, and `draw` hides the left arrow at 1.
   */
  private shown = 1;
  private readonly order = new Order(['cproto.VipRewardAck'], () => showToast('网络不佳，请确认是否已领取'));

  private get own(): number {
    return VipDef.getVipLevel(userinfo.vip);
  }

  override onLoad(): void {
    super.onLoad();
    const press = (name: string, run: () => void) => onTap(this, this.part(name), run);
    press('leftarrow', () => this.turn(-1));
    press('rightarrow', () => this.turn(1));
    press('btn_lq', () => this.order.place(() => accountSystem.VipRewardReq(this.shown)));
    press('btn_charge', () => {
      this.hide();
      openMall();
    });
  }

  override onEnable(): void {
    super.onEnable();
    // A player without a VIP level still sees what level 1 would bring.
    this.shown = Math.max(1, this.own);
    this.draw();
    accountSystem.VipConfigReq();
  }

  override onDisable(): void {
    super.onDisable();
    this.order.end();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.VipConfigAck'), this, this.onConfig);
    msgCenter.on(convertMsg2ViewMsg('cproto.ItemsAck'), this, this.draw);
    // `onReward` shows the gift but doesn't draw; the claim button changes with the next drawing,
    // such as the one after an ItemsAck.
    msgCenter.on(convertMsg2ViewMsg('cproto.VipRewardAck'), this, this.onReward);
    onLogin(this, this.draw);
    askAtLogin(this, () => accountSystem.VipConfigReq());
  }

  private part = (path: string): Node => this._content!.child(path);

  private say(path: string, text: string | number): void {
    this.part(path).requireComponent(Label).text = String(text);
  }

  private onConfig({ config }: Reply<'cproto.VipConfigAck'>): void {
    try {
      // Assigned only once parsing and reading have both succeeded, so an unreadable text leaves
      // the former levels in place.
      this.levels = readConfig(JSON.parse(config)).vip_levels;
      this.draw();
    } catch {
      engine.console.warn('VipConfigView', 'unreadable configuration');
    }
  }

  private onReward({ rewards }: Reply<'cproto.VipRewardAck'>): void {
    const list = rewardList(rewards);
    if (list.length > 0) UIUtil.showRewards({ rewards: list });
  }

  private turn(step: number): void {
    this.shown += step;
    this.draw();
  }

  private draw(): void {
    const { levels, shown, own } = this;
    const last = levels.length - 1;
    const isClaimable = (level: number) => level >= 1 && level <= own && !isClaimed(level);
    // Takes the index in `levels` for the level itself, so the list must run from 0 without gaps.
    // An empty range, as when `shown` is already at `own` or above, gives false.
    const anyOf = (from: number, to: number) => levels.some((_, i) => i >= from && i <= to && isClaimable(i));
    this.part('leftarrow').active = shown > 1;
    this.part('rightarrow').active = shown < last;
    this.part('leftarrow/redflag').active = anyOf(1, shown - 1);
    this.part('rightarrow/redflag').active = anyOf(shown + 1, own);
    this.part('btn_lq').active = isClaimable(shown);
    this.part('btn_ylq').active = isClaimed(shown);
    // Claimable excludes claimed, so exactly one of the three states is visible.
    this.part('btn_wdd').active = !isClaimed(shown) && !isClaimable(shown);
    this.say('viplevel', `VIP${shown}`);
    const rewards = rewardList(levels[shown]?.vals ?? {});
    for (const i of [0, 1]) this.showReward(`panel_zslb/layout/awardbg${i + 1}`, rewards[i]);

    // With the highest level reached, the last one stays as the goal. Without a configuration
    // there is none, and the labels keep their text.
    const next = levels.find((level) => pointsOf(level) > userinfo.vip) ?? levels.at(-1);
    if (!next) return;
    this.say('fact_lbllevel/lbllevel', next.level);
    // Ten points for each unit of money: with 250 points and 1000 needed, 75 is left to pay. Past
    // the last level the difference is negative, hence the floor of 0.
    this.say('fact_lblamount/lblamount', Math.max(0, (pointsOf(next) - userinfo.vip) / 10));
    this.say('fact_lblvipexp/lblvipexp', `${userinfo.vip}/${pointsOf(next)}`);
  }

  private showReward(path: string, reward: ReturnType<typeof rewardList>[number] | undefined): void {
    this.part(path).active = reward !== undefined;
    if (!reward) return;
    const { dtId, cbMount } = reward;
    this.part(`${path}/plate/itembg/count`).active = false;
    this.part(`${path}/plate/itembg/item`)
      .requireComponent(Sprite)
      .setSFAsyncEx(itemPicture(getItemIconFile(dtId)));
    const name = getItemDisplayName(dtId);
    this.say(`${path}/lblaward`, counted.includes(dtId) ? `${name}x${cbMount}` : name);
  }
}
