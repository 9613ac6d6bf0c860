/*
 * Switches the welfare centre between the free coins and the house notice, by giving the chosen
 * tab's prefab name to a PageBox over mainBox. Each time it is enabled it starts at the free
 * coins. It sends no request for the activity list itself; it listens for ActsListAck and sets the
 * red flag of the free-coins tab from it.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Toggle } from '../../../engine/widgets/Toggle';
import type { Reply } from '../../../net/replies/Schema';
import { BaseViewEx } from '../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../ui/bindPath';
import { PageBox } from '../../util/PageBox';
import { type ActivityConfig, freeCoinTab, getWelfareCenterList, getWelfareMainTabs } from '../ActivityCfg';
import { statusesOf } from '../statusesOf';

/** Where the player finds what is free. */
@component('WelfareView')
@useBind
export class WelfareView extends BaseViewEx {
  @bindPath('content/mainBox') private mainBox!: Node;
  @bindPath(Toggle, 'content/left/toggecontainer/mfljb') private freeCoins!: Toggle;
  @bindPath(Toggle, 'content/left/toggecontainer/jkgy') private notice!: Toggle;
  /**
   * Passed as a function, because mainBox can't be read yet while this field is initialised.
   */
  private readonly pages = new PageBox(() => this.mainBox);

  override onLoad(): void {
    super.onLoad();
    this._showTween = false;
    this.freeCoins.node.on('toggle', () => this.show(freeCoinTab), this);
    this.notice.node.on(
      'toggle',
      () => this.show(getWelfareMainTabs().find(({ id }) => id === ActivityId.GREEN_NOTICE)),
      this,
    );
  }

  override onEnable(): void {
    super.onEnable();
    this.freeCoins.isChecked = true;
    // Called outright, so that the page doesn't depend on the line above raising a toggle event
    // when the tab is checked already.
    this.show(freeCoinTab);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActs);
  }

  private show(tab?: ActivityConfig): void {
    // Without a tab, as when the notice isn't among the main tabs, the page on show stays.
    if (tab) this.pages.show(tab.prefabName);
  }

  private onActs({ acts }: Reply<'cproto.ActsListAck'>): void {
    const statuses = statusesOf(acts);
    const isClaimable = ({ id }: ActivityConfig) => statuses.get(id) === ActivityStatus.CAN_CLAIM_REWARD;
    // What the activity centre lists has its flag there.
    this.freeCoins.node.child('redflag').active = getWelfareCenterList().some(isClaimable);
  }
}
