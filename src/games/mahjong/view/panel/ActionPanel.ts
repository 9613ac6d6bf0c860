/*
 * Shows what the player may do with the server's request and turns clicks into requests to the
 * rules. `showCurServerActionButton` reads permissions and advice from the table, gives the
 * resulting states to `setButtons` and raises the tiles of a likely meld. A click runs `act` and
 * then tells the listener. Chi and gang go through `chooseMeld`, which takes a lone meld at once
 * and otherwise opens `MeldSelectView`. `states` holds the buttons to come back to when that
 * choice is called off. `onInit` has to run first, as it fills the map of buttons.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { GameType } from '../../../../core/defs/GameDef';
import { Action } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { assign } from '../../../../engine/assign';
import { engine } from '../../../../engine/engine';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { Spine } from '../../../../ui/skeletons/Spine';
import { AIDiscardMgr } from '../../flow/AIDiscardMgr';
import { askRules } from '../../flow/askRules';
import type { DiscardRequest } from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import type { Meld } from '../../state/Meld';
import type { TableRecord } from '../../state/TableRecord';
import { MeldSelectView } from './MeldSelectView';

/** The buttons; each node is named by its number. */
export enum ActionButton {
  BTN_CANCEL = 0,
  BTN_DISCARD = 1,
  BTN_PASS = 2,
  BTN_HU = 3,
  BTN_TING = 4,
  BTN_CHI = 5,
  BTN_PENG = 6,
  BTN_GANG = 7,
}

export enum ButtonState {
  STATE_BTN_INVISIBLE = 0,
  STATE_BTN_VISIBLE = 1,
  /** Recommended by the server. */
  STATE_BTN_EFFECTS = 2,
}

export type ButtonStates = { readonly [button in ActionButton]?: ButtonState };

const { BTN_CANCEL, BTN_DISCARD, BTN_PASS, BTN_HU, BTN_TING, BTN_CHI, BTN_PENG, BTN_GANG } = ActionButton;
const { STATE_BTN_INVISIBLE, STATE_BTN_VISIBLE, STATE_BTN_EFFECTS } = ButtonState;
const ids = [BTN_CANCEL, BTN_DISCARD, BTN_PASS, BTN_HU, BTN_TING, BTN_CHI, BTN_PENG, BTN_GANG];

/** What each permission shows. The server's advice is one of these actions, or 0 to pass. */
const buttonOf: readonly (readonly [Action, ActionButton])[] = [
  [Action.ACTION_TYPE_CHI, BTN_CHI],
  [Action.ACTION_TYPE_PENG, BTN_PENG],
  [Action.ACTION_TYPE_GANG, BTN_GANG],
  [Action.ACTION_TYPE_WIN, BTN_HU],
  [Action.ACTION_TYPE_CALL, BTN_TING],
  [Action.ACTION_TYPE_NULL, BTN_PASS],
];
/**
 * Kept apart from null, which means that the server gave no advice.
 */
const PASS_ADVICE = 0;

/** In games that go on after a win, a gang that was let pass stands apart from the other buttons. */
const gangsAgain: readonly number[] = [GameType.MJXZ, GameType.MJXL];
/**
 * `x` is counted from the panel's parent; `row` is the sibling index within the row.
 */
const GANG_APART = { x: 70, row: 7 };

/**
 * What the own player may do with the server's request, as buttons. It only says what was chosen: the rule set's
 * system turns that into an answer, and the play view hides the buttons.
 */
@component('MahjongActionPanel')
export class ActionPanel extends BaseComponent {
  /**
   * Looked up once in `onInit`: the gang button can leave the row later, and a search by name
   * there would miss it.
   */
  private readonly buttons = new Map<ActionButton, Node>();
  private states: ButtonStates = {};
  private chooser: MeldSelectView | null = null;
  private onClicked: (button: ActionButton) => void = () => {};

  onInit(): void {
    for (const id of ids) this.buttons.set(id, this.row.child(String(id)));
    this.hideAllBtns();
    // Clicks can be bound only now that the map is filled, so a panel that is already active gets
    // its listeners here.
    if (this.isInitAddEvent() || this.node.activeInHierarchy) this.addEvent();
  }

  /** A rule set may want its buttons to hear before the panel is shown. */
  isInitAddEvent(): boolean {
    return false;
  }

  private get row(): Node {
    return this.node.child('btns');
  }

  override addEvent(): void {
    // Lets `addEvent` run more than once; without it one click would be answered twice.
    this.removeEvent();
    for (const [id, button] of this.buttons) button.on('click', () => this.onClick(id), this);
  }

  override removeEvent(): void {
    for (const button of this.buttons.values()) button.offOwner(this);
  }

  /**
   * Also closes an open choice of melds, so the panel does not come back in the middle of it.
   */
  override onDisable(): void {
    super.onDisable();
    this.resetPanel();
  }

  /** @others */
  updateHuButton(): void {}

  setOnActionButtonClickedListener(listener: (button: ActionButton) => void): void {
    this.onClicked = listener;
  }

  // ---- What is offered

  showCurServerActionButton(): void {
    const data = mahjongData();
    if (!data || data.isResultStage()) return;
    const advice = data.isRecommendOperate() ? data.getRecommendMeld()[0] : null;
    const offered = buttonOf.filter(([action, button]) => this.isOffered(data, action, button));
    const states: { [button in ActionButton]?: ButtonState } = {};
    for (const [action, button] of offered)
      states[button] = action === advice ? STATE_BTN_EFFECTS : STATE_BTN_VISIBLE;
    // This can overwrite the state that a null action gave the pass button just before.
    if (data.isShowPassButton())
      states[BTN_PASS] = advice === PASS_ADVICE ? STATE_BTN_EFFECTS : STATE_BTN_VISIBLE;
    this.node.active = true;
    this.setButtons(states);
    // Comes after `setButtons`, because it may open the choice of melds, which `setButtons` would
    // close again.
    this.showActionTiles(offered.length, advice);
    msgCenter.notify(MahjongEventDef.CLAEN_PLAYERCARD_NOTIFY);
  }

  /**
   * A permission is not enough: gang also needs a meld of one of the three kinds, and ting is
   * hidden when winning is possible and the table says so.
   */
  private isOffered(data: TableRecord, action: Action, button: ActionButton): boolean {
    if (!data.hasActionPermission(action)) return false;
    if (button === BTN_GANG) return this.checkMultiGang().gangMelds.length > 0;
    const hidesTing = data.hasActionPermission(Action.ACTION_TYPE_WIN) && data.hasWinNoShowTing();
    return button !== BTN_TING || !hidesTing;
  }

  checkMultiChi(): { isMulti: boolean; chiMelds: Meld[] } {
    const chiMelds = mahjongData()?.getSelfChiMelds() ?? [];
    return { isMulti: chiMelds.length > 1, chiMelds };
  }

  checkMultiGang(): { isMulti: boolean; gangMelds: Meld[] } {
    const melds = mahjongData()?.getSelfGangMelds() ?? [];
    const gangMelds = melds.filter((meld) => meld.isAnGang() || meld.isZhiGang() || meld.isBuGang());
    return { isMulti: gangMelds.length > 1, gangMelds };
  }

  /**
   * Buttons not named in `states` are hidden. The states are remembered for `recoverPreviousBtns`,
   * and an open choice of melds is closed.
   */
  setButtons(states: ButtonStates = {}): void {
    this.states = states;
    // Needed because `updateButtonById` skips invisible ones instead of hiding them.
    this.hideAllBtns();
    this.relayoutButtons();
    this.dismissMeldSelectView();
  }

  relayoutButtons(): void {
    for (const id of ids) this.updateButtonById(id, this.states[id] ?? STATE_BTN_INVISIBLE);
  }

  updateButtonById(id: ActionButton, state: ButtonState): void {
    const button = this.buttons.get(id);
    if (!button || state === STATE_BTN_INVISIBLE) return;
    this.showActionBtn(id, true);
    button.child('effect').active = state === STATE_BTN_EFFECTS;
    if (id === BTN_GANG) this.placeGang(button);
    if (id === BTN_CHI) this.showChiTuTips(this.checkChiTu());
  }

  showActionBtn(id: ActionButton, isShown: boolean): void {
    const button = this.buttons.get(id);
    if (!button) return;
    button.active = isShown;
    const isSkyTing = id === BTN_TING && isShown && mahjongData()?.tianTingState;
    const face = button.getChildByName('spine')?.getComponent(Spine);
    if (isSkyTing) face?.playAnimation('tianting_anniu.json', 'minglou_loop', true);
  }

  /** Some rules forbid to discard what was just claimed: the hand holds another one already. */
  checkChiTu(): boolean {
    const data = mahjongData();
    if (!data || data.isNoviceGuide() || !data.getGameHaveChiTu()) return false;
    // True when the hand holds a tile with the id of the claimed discard. It leads to a hint on
    // the chi button and does not block it.
    return data.getSelfPlayerInfo()?.getHand().getTileById(data.getCurDiscardTileId()) !== undefined;
  }

  showChiTuTips(isShown: boolean): void {
    const tips = this.buttons.get(BTN_CHI)?.getChildByName('chiTips');
    if (tips) tips.active = isShown;
  }

  private placeGang(button: Node): void {
    const data = mahjongData();
    if (!data || !gangsAgain.includes(data.gameType)) return;
    const isApart = data.checkMissGang();
    (isApart ? this.node : this.row).addChild(button);
    // Taking off `this.node.x` cancels the panel's own offset: with the panel at 200 the button
    // gets -130 and so stands at 70. Its height follows the row.
    if (isApart) assign(button, { x: GANG_APART.x - this.node.x, y: this.row.y });
    else button.setSiblingIndex(GANG_APART.row);
  }

  hideAllBtns(): void {
    for (const button of this.buttons.values()) button.active = false;
  }

  /** Until the player has chosen a tile, or thought better of it. */
  hideChuPai(): void {
    this.setButtons({ [BTN_CANCEL]: STATE_BTN_VISIBLE });
  }

  /**
   * Brings back what was offered before the choice of melds and closes that choice.
   */
  recoverPreviousBtns(): void {
    this.setButtons(this.states);
  }

  /** @others */
  isActionBtnShow(id: ActionButton): boolean {
    return this.buttons.get(id)?.active ?? false;
  }

  resetPanel(): void {
    this.hideAllBtns();
    this.showChiTuTips(false);
    this.dismissMeldSelectView();
  }

  // ---- The tiles of the meld on offer rise in the hand

  private showActionTiles(count: number, advice: number | null): void {
    const data = mahjongData()!;
    if (count === 0) return;
    const { isMulti, chiMelds } = this.checkMultiChi();
    if (count === 1 && isMulti) {
      // There is nothing else to choose between.
      this.chooseMeld(chiMelds, BTN_PASS);
      // No return here: an advised chi among the several can still raise its tiles below.
      raise();
    }
    // Melds are previewed for claims on a discard, not while the player himself may discard.
    if (data.hasActionPermission(Action.ACTION_TYPE_DISCARD)) return;
    const claimed = data.getCurDiscardTileId();
    const meld = this.previewMeld(data, advice);
    if (meld) {
      // A copy, so the meld keeps its tiles. The claimed one is taken out because it is not in the
      // hand yet: 3 4 5 with the 4 claimed raises 3 and 5.
      const tiles = [...meld.getTiles()];
      tiles.splice(
        tiles.findIndex(({ id }) => id === claimed),
        1,
      );
      raise({ tiles });
    } else if (!data.hasActionPermission(Action.ACTION_TYPE_WIN)) {
      raise();
    }
  }

  /**
   * Advice decides first. Of several chi melds the advised one is the meld that
   * `checkRecommendMeld` accepts. Without such advice a lone chi wins over a lone gang, and that
   * over the first peng: two chi, no gang and one peng give the peng.
   */
  private previewMeld(data: TableRecord, advice: number | null): Meld | undefined {
    const [chi, peng, gang] = [data.getSelfChiMelds(), data.getSelfPengMelds(), data.getSelfGangMelds()];
    if (advice === Action.ACTION_TYPE_CHI)
      return chi.length === 1 ? chi[0] : chi.find((meld) => data.checkRecommendMeld(meld));
    if (advice === Action.ACTION_TYPE_PENG) return peng[0];
    if (advice === Action.ACTION_TYPE_GANG) return gang[0];
    if (chi.length === 1) return chi[0];
    return gang.length === 1 ? gang[0] : peng[0];
  }

  // ---- What is chosen

  /** @others */
  clickBtn(id: ActionButton): void {
    this.onClick(id);
  }

  /**
   * The listener hears last, when `act` may already have cleared the melds, and also when there is
   * no table.
   */
  private onClick(id: ActionButton): void {
    const data = mahjongData();
    if (data) this.act(id, data);
    this.onClicked(id);
  }

  private act(id: ActionButton, data: TableRecord): void {
    const { MJE_REQ_HU, MJE_REQ_PENG, MJE_REQ_CANCEL, MJE_REQ_CHECK_TING } = MahjongClientReqDef;
    if (id === BTN_PASS) this.pass(data);
    else if (id === BTN_HU) askRules({ requestId: MJE_REQ_HU });
    else if (id === BTN_DISCARD) msgCenter.notify(MahjongEventDef.GAME_REQUEST_DISCARD, {});
    else if (id === BTN_CHI) this.chooseMeld(data.getSelfChiMelds(), BTN_CANCEL);
    else if (id === BTN_PENG) {
      askRules({ requestId: MJE_REQ_PENG });
      // Cleared after the request, so the same melds are not offered again.
      data.clearSelfMelds();
    } else if (id === BTN_GANG) {
      this.chooseMeld(this.checkMultiGang().gangMelds, BTN_CANCEL);
      AIDiscardMgr.Instance.stopAutoDiscard();
    } else if (id === BTN_TING) {
      const singleDeadHu = data.getMyCallData().checkSingleDeadHu(data);
      data.setCheckTingFlag(false);
      askRules({ requestId: MJE_REQ_CHECK_TING, singleDeadHu, isTing: true });
    } else if (this.chooser) {
      // With the choice of melds open, cancel just steps back to the former buttons and sends
      // nothing.
      this.recoverPreviousBtns();
    } else {
      askRules({ requestId: MJE_REQ_CANCEL });
    }
  }

  /** After a ting call, passing a gang means to discard what was drawn. */
  private pass(data: TableRecord): void {
    const may = (action: Action) => data.hasActionPermission(action);
    const isBound = data.isSelfCalled() && may(Action.ACTION_TYPE_DISCARD);
    // Such a player discards the drawn tile when a gang is offered too, or when the small tiles
    // are not shown. Otherwise the pass goes to the rules.
    if (isBound && (may(Action.ACTION_TYPE_GANG) || !data.getIsShowSmallTileView())) {
      const tileId = data.getSelfPlayerInfo()?.getDrawTile()?.id;
      const discard: DiscardRequest = { tileId };
      if (tileId !== undefined) msgCenter.notify(MahjongEventDef.GAME_REQUEST_DISCARD, discard);
    } else {
      askRules({ requestId: MahjongClientReqDef.MJE_REQ_PASS_ACTION });
    }
    AIDiscardMgr.Instance.stopAutoDiscard();
  }

  /** One is taken at once; of several the player chooses. `way` is the button that leads back. */
  private chooseMeld(melds: readonly Meld[], way: ActionButton): void {
    if (melds.length === 0) engine.console.error('ActionPanel', 'no meld to choose');
    else if (melds.length === 1) this.takeMeld(melds[0]!);
    else {
      const before = this.states;
      this.setButtons({ [way]: STATE_BTN_VISIBLE });
      // `setButtons` has just stored the lone way back, so the former states are put in again for
      // `recoverPreviousBtns`.
      this.states = before;
      this.showMeldSelectView(melds);
    }
  }

  showMeldSelectView(melds: readonly Meld[]): void {
    const host = this.node.child('meldSelectView');
    // A meld of four tiles gets no focus, even when advised.
    for (const meld of melds)
      meld.setFocusMeld(mahjongData()!.checkRecommendMeld(meld) && meld.getSize() <= 3);
    host.active = true;
    // The component is reused if the host has one, so repeated choices do not pile up copies.
    this.chooser = host.getComponent(MeldSelectView) ?? host.addComponent(MeldSelectView);
    this.chooser.onInit(melds, (_option, meld) => this.takeMeld(meld));
  }

  dismissMeldSelectView(): void {
    this.node.child('meldSelectView').active = false;
    // A null here is what makes cancel ask the rules instead of stepping back.
    this.chooser = null;
  }

  /**
   * Serves chi and gang alone, as peng has its own request. The meld is named by the id of its
   * first tile, so it must not be empty.
   */
  private takeMeld(meld: Meld): void {
    const id = meld.getTileByIndex(0)!.id;
    const { MJE_REQ_GANG, MJE_REQ_CHI } = MahjongClientReqDef;
    if (meld.isGang()) askRules({ requestId: MJE_REQ_GANG, gangId: id, gangtype: meld.getMeldType() });
    else askRules({ requestId: MJE_REQ_CHI, chiId: id });
    mahjongData()?.clearSelfMelds();
  }
}

/** Without tiles the hand only lies still. */
const raise = (offer?: { tiles: ReturnType<Meld['getTiles']> }) =>
  msgCenter.notify(MahjongEventDef.GAME_DEAL_MELD_OPERATION, offer);
