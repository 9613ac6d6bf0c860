import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { ActivityId } from '../../../core/defs/ActivityDef';
import { EventId } from '../../../core/defs/EventDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { UIStateType } from '../../../core/defs/UIEnum';
import { assign } from '../../../engine/assign';
import { engine } from '../../../engine/engine';
import { host } from '../../../host/host';
import { onOtherPlayer } from '../../../net/systems/onOtherPlayer';
import type { ScreenName } from '../../../ui/screens';
import type { UIData } from '../../../ui/UIData';
import { uiManager } from '../../../ui/UIManagerEx';
import { activityDataService, getActPanelAckEventForActivity, type PanelEvent } from '../ActivityDataService';
import { activityMgr } from '../ActivityMgr';
import { normalizeBankruptPanelAck } from './bankruptPanel';

const OFFER = 'activity_bankrupt_gift.prefab';

/** How long the offer waits for what it should show. */
const PANEL_MS = 10_000;

type Place = 'game' | 'hall';

/** What the offer is opened with. */
export interface BankruptOffer {
  fromBankruptFlow: true;
  useCachedPanelData: true;
  bankruptPopupScene: Place;
}

/**
 * Offers a pack to a player who has lost everything: at the table when the hand is settled, and once more in the
 * lobby, before anything else pops up there. The server's word that he is bankrupt decides; its panel only fills the
 * window.
 */
class BankruptGiftPopupController {
  /** The window that ends a hand, when it has come in. The offer lies over it, and never over cards. */
  private settlement: ScreenName | null = null;
  /** The offer of this round was made. */
  private isSpent = false;
  /** Where it is still to be shown. */
  private readonly owed = { game: false, hall: false };
  /** Whose panel is being waited for. */
  private asked: Place | null = null;
  private panelTimer = 0;
  /** The lobby waits for the offer, and then goes on with this. */
  private goOn: (() => void) | null = null;

  subscribe(): void {
    msgCenter.on('cproto.MatchBanruptAck', this, this.onBankrupt);
    msgCenter.on(getActPanelAckEventForActivity(ActivityId.BANKRUPT_GIFT), this, this.onPanel);
    msgCenter.on(convertMsg2ViewMsg(EventId.BEGIN_HAND_ACK), this, this.resetRound);
    msgCenter.on(UIStateType.Close, this, this.onViewClosed);
    msgCenter.on(MahjongEventDef.GAME_SETTLEMENT_DISPLAY_READY, this, this.onSettled);
    onOtherPlayer(this, this.forget);
  }

  /** A new hand begins. What the lobby owes, it still owes. */
  resetRound(): void {
    this.isSpent = false;
    this.owed.game = false;
    if (this.asked === 'game') this.stopAsking();
  }

  /** The tables of mahjong, which tell of the loss themselves. The server's message has done it. @others */
  onSelfBankrupt(): void {}

  /** Over a settlement that is on screen; another one will do as well. */
  tryShowPendingInGame(): void {
    const { settlement } = this;
    if (!this.owed.game || !settlement || !uiManager.getNodeByName(settlement)?.activeInHierarchy) return;
    if (uiManager.hasInView(OFFER)) this.owed.game = false;
    else this.show('game');
  }

  /** False: the lobby owes no offer. Otherwise `done` is called once, when the player is through with it. */
  tryShowPendingOnHall(done: () => void): boolean {
    if (!this.owed.hall || this.goOn) return false;
    this.owed.game = false;
    uiManager.hideByName(OFFER);
    this.goOn = done;
    if (!this.asked) this.ask('hall');
    return true;
  }

  /** The lobby has gone: it will ask again. */
  cancelHallFlow(): void {
    this.goOn = null;
    if (uiManager.getWaitAsyncUnitByName(OFFER)) uiManager.hideByName(OFFER);
    if (this.asked === 'hall') this.stopAsking();
  }

  onHallGiftPopupClosed(): void {
    if (!this.goOn) return;
    this.owed.hall = false;
    this.endHallFlow();
  }

  private onBankrupt(): void {
    if (this.isSpent) return;
    this.isSpent = true;
    assign(this.owed, { game: true, hall: true });
    if (!this.asked) this.ask(this.goOn ? 'hall' : 'game');
    if (!this.goOn) this.tryShowPendingInGame();
  }

  private ask(place: Place): void {
    this.stopAsking();
    this.asked = place;
    this.panelTimer = host.setTimeout(() => this.proceed(), PANEL_MS);
    activityDataService.fetchActivityDetail(ActivityId.BANKRUPT_GIFT);
  }

  private stopAsking(): void {
    this.asked = null;
    host.clearTimeout(this.panelTimer);
  }

  private onPanel({ panelPayload }: PanelEvent): void {
    if (!this.asked) return;
    const data = normalizeBankruptPanelAck(panelPayload);
    const record = activityMgr.getActivityData(ActivityId.BANKRUPT_GIFT);
    if (data) activityMgr.setActivityData(record.activityId, { ...record, data, lastUpdateTime: host.now() });
    this.proceed();
  }

  private proceed(): void {
    const place = this.asked;
    this.stopAsking();
    if (this.goOn) {
      assign(this.owed, { game: false, hall: true });
      if (!this.show('hall')) this.endHallFlow();
    } else if (place === 'game') {
      this.tryShowPendingInGame();
    }
  }

  /** False when it is on its way to the screen already, or can't go there. */
  private show(place: Place): boolean {
    if (uiManager.hasInView(OFFER) || uiManager.getWaitAsyncUnitByName(OFFER)) return false;
    const data: BankruptOffer = {
      fromBankruptFlow: true,
      useCachedPanelData: true,
      bankruptPopupScene: place,
    };
    const finishCb = (error?: unknown) => {
      if (place === 'hall' && error) this.endHallFlow();
      if (place === 'game' && !error) this.owed.game = false;
    };
    try {
      uiManager.showInRootAsync({ name: OFFER, data, notUseLoading: true, finishCb });
      return true;
    } catch (error) {
      engine.console.error('BankruptGiftPopupController', error);
      return false;
    }
  }

  private endHallFlow(): void {
    const { goOn } = this;
    this.goOn = null;
    goOn?.();
  }

  private onSettled({ prefabName }: { prefabName: ScreenName }): void {
    this.settlement = prefabName;
    this.tryShowPendingInGame();
  }

  private onViewClosed({ prefabName, data }: UIData): void {
    const isHallOffer = (data as Partial<BankruptOffer> | undefined)?.bankruptPopupScene === 'hall';
    if (prefabName === OFFER && isHallOffer) this.onHallGiftPopupClosed();
  }

  private forget(): void {
    const { goOn } = this;
    this.goOn = null;
    this.resetRound();
    this.stopAsking();
    this.owed.hall = false;
    uiManager.hideByName(OFFER);
    goOn?.();
  }
}

export const bankruptGiftPopupController = new BankruptGiftPopupController();
