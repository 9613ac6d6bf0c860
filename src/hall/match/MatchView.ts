/*
 * Shows the tables and matches of the current game by zone, and asks for the list again each
 * minute while the view is open. The list's answer sets off prepareTable; when the sign-up
 * conditions are known, refreshView picks the recommended table and hands the zone's tourneys to
 * draw. That either refills the cards in place or has MatchPages build the list anew, and the list
 * calls back to fillCard for its cards. Since fillCard reads tourneys_, _pid and firstGuest, these
 * must be set before the list is touched.
 */
import { isEqual, randomInt } from 'es-toolkit';
import { res_map } from '../../assets/res_map';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import { GameType } from '../../core/defs/GameDef';
import { MahjongUIEvent } from '../../core/defs/MahjongUIEvent';
import { kept } from '../../core/kept';
import { timer } from '../../core/Timer';
import { type Id, sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { stopTweens } from '../../engine/tween';
import { Toggle } from '../../engine/widgets/Toggle';
import { host } from '../../host/host';
import { game } from '../../net/records/Game';
import { signDataManager } from '../../net/records/SignDataManager';
import { type TourneyInfo, tourneyManager } from '../../net/records/TourneyManager';
import { userinfo } from '../../net/records/UserInfo';
import { ErrorCode, registerErrorHandler, unregisterErrorHandler } from '../../net/systems/errorHandlers';
import { prepareTable } from '../../net/systems/gameEntry';
import { matchSystem } from '../../net/systems/MatchSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { signUps } from '../../net/systems/way/signUps';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { comeIn } from '../../ui/growIn';
import { GridListView } from '../../ui/lists/GridListView';
import { ProjectDef } from '../defs/ProjectDef';
import { newUserGuideMgr } from '../guide/newUserGuideMgr';
import { UIUtil } from '../UIUtil';
import { onTap } from '../util/onTap';
import { openScreen } from '../util/openScreen';
import { guideToCard } from './guideToCard';
import { MatchPages } from './MatchPages';
import { guests, ProductItem } from './ProductItem';
import { signUp } from './signUp';
import { hasSignupView, tourneysOf, type Zone, zoneOf } from './zones';

/** The player has followed a link to one match. */
export interface MatchLink {
  /**
   * Unless this is set, signup_id isn't looked at.
   */
  isDiyMatch: boolean;
  signup_id: Id;
}

/** From one look at the list to the next, in milliseconds. */
const REFRESH = 60_000;
const RULE_VIEW = 'hzxlRuleView.prefab';
const rulesShown = kept('isShowHzxlRuleView', false);

/** The zones that have a button. */
const zones: readonly Zone[] = ['jbc', 'bsc', 'dds'];

const idsOf = (tourneys: readonly TourneyInfo[]) => tourneys.map(({ id }) => id);

const gameWord = (): string => game.GameTypeString ?? '';

/** A new player is led to his first match. */
const isGuiding = (): boolean => newUserGuideMgr.isForceGuide && !newUserGuideMgr.isExitGame;

/** The tables and matches of the current game. */
@component('MatchView')
@useBind
export class MatchView extends BaseViewEx<MatchLink> {
  @bindPath(Label, 'topNode/layout/lbl_gametitle') private title!: Label;
  @bindPath(Label, 'topNode/gold/lblgoldAmount') private coin!: Label;
  @bindPath(Label, 'topNode/yuanbao/lblybAmount') private sycee!: Label;
  @bindPath('content/left_bar') private zoneBar!: Node;
  @bindPath(GridListView, 'content/mainBox/listbg/list') private list!: GridListView;
  @bindPath(MatchPages, 'content/mainBox/listbg/list') private pages!: MatchPages;
  @bindPath('content/mainBox/none') private none!: Node;
  @bindPath() private guidemask!: Node;
  @bindPath() private guidefinger!: Node;
  /** Taps on the table that suits the player's purse. Out of the tree while no card has it. */
  @bindPath('click') private finger!: Node;

  private curZoneStr_: Zone = 'jbc';
  private tourneys_: TourneyInfo[] = [];
  /** The recommended table; 0 for none. */
  private _pid: Id = 0;
  /** Whose cards are shown. */
  private drawnGame = GameType.UNKNOWN;
  /** The list begins at its start: the player has just come to it. */
  private isAnew = true;
  /** Chosen anew at each opening. Whoever stands beside him is another one. */
  private firstGuest = 0;
  /**
   * True from each opening until the first conditions for the current game arrive, so the rules
   * are considered once per opening.
   */
  private _isFirstShowHzxlRuleView = true;
  /**
   * The pending timeout of the next look at the list.
   */
  private tourneyRefreshTimer_ = 0;

  override get closeOtherWindow(): boolean {
    return true;
  }

  override onLoad(): void {
    this._showTween = false;
    super.onLoad();
    // The finger is found in the tree first and taken out then. The field keeps hold of it, so
    // that fillCard can hang it on a card later.
    this.finger.removeFromParent();
    this.list.setCallback((_, index, card) => this.fillCard(card, index));
    const buttons: Record<string, () => void> = {
      'layout/close': this.close,
      'layout/btnHelp': () => UIUtil.showHelpPanel(game.GameType),
      'gold/btnAdd': () => UIUtil.showStore(),
      'yuanbao/btnAdd': () => UIUtil.showStore(),
    };
    for (const [path, run] of Object.entries(buttons)) onTap(this, this.node.child(`topNode/${path}`), run);
    for (const zone of zones) this.toggleOf(zone).node.on('toggle', () => this.onClickZone(zone), this);
  }

  override onEnable(): void {
    super.onEnable();
    // While the guide runs, its mask may stay; refreshView places it anew.
    if (!isGuiding()) this.hideGuide();
    this.updatePurse();
    // The zone is set before its toggle is checked: should that raise a toggle event, onClickZone
    // finds the zone unchanged and returns.
    this.curZoneStr_ = 'jbc';
    this.toggleOf('jbc').isChecked = true;
    this._isFirstShowHzxlRuleView = true;
    this.firstGuest = randomInt(guests.length);
    this.title.text = ProjectDef.getGameName(game.GameType);
    // A tap on a card of the former game would sign the player up there.
    if (this.drawnGame !== game.GameType) this.draw([]);
    // This has to follow draw([]), which may lower the flag. The first draw of real tourneys then
    // begins at the start and scrolls to the recommended table.
    this.isAnew = true;
    // The list may simply not have come yet, so the notice stays hidden until refreshView has
    // found the zone empty.
    this.none.active = false;
    // What is known from the last opening shows at once, without waiting for the server.
    if (this.tourneys_.length > 0) this.refreshView();
    this.refreshAgainAndAgain();
  }

  override onDisable(): void {
    super.onDisable();
    this.hideGuide();
    this.finger.removeFromParent();
    // This timeout belongs to the host, not to the timer that is cleared below. Left running, it
    // would go on asking for the list with the view closed.
    host.clearTimeout(this.tourneyRefreshTimer_);
    // Drops a guide mask that still waits for its frame, among others; it would appear after
    // hideGuide.
    timer.clearAll(this);
    msgCenter.notify(MahjongUIEvent.EVENT_EXIT_MATCHVIEW);
  }

  override addEvent(): void {
    super.addEvent();
    for (const change of ['cproto.PlayerInfoAck', 'cproto.ItemsAck', 'cproto.BackpackAck'] as const)
      msgCenter.on(convertMsg2ViewMsg(change), this, this.updatePurse);
    // The sign-up conditions come meanwhile.
    msgCenter.on(convertMsg2ViewMsg('cproto.TouneyListAck'), this, () => prepareTable(gameWord()));
    msgCenter.on(EventId.SIGNUP_COND_ACK_MSG, this, this.onTermsKnown);
    msgCenter.on(EventId.PLAYER_BALANCE_HIGH_MSG, this, this._onPlayerBalanceHigh);
    registerErrorHandler(ErrorCode.PlayerBalanceHigh, this._onPlayerBalanceHigh);
    msgCenter.on(MahjongUIEvent.MATCH_SELECT_ZONE, this, this.onClickZone);
    askAtLogin(this, this.startAnew);
    // With the same tourneys a resize only refills the cards here, and during the guide places the
    // mask anew. The width of the pages is the business of MatchPages, which listens for itself.
    engine.events.on('resize', this.refreshView, this);
  }

  override removeEvent(): void {
    super.removeEvent();
    // An arrow field serves as the handler, so the same function, bound to this view, is passed
    // here and at registration.
    unregisterErrorHandler(ErrorCode.PlayerBalanceHigh, this._onPlayerBalanceHigh);
    engine.events.offOwner(this);
  }

  /** The answer to the list brings the sign-up conditions after it, and with those the cards are drawn anew. */
  private refreshAgainAndAgain(): void {
    // Clearing first keeps a single chain of requests: startAnew may come while a timeout is
    // pending, and would otherwise start a second chain beside it.
    host.clearTimeout(this.tourneyRefreshTimer_);
    matchSystem.TouneyListReq(gameWord());
    this.tourneyRefreshTimer_ = host.setTimeout(() => this.refreshAgainAndAgain(), REFRESH);
  }

  private startAnew(): void {
    this.updatePurse();
    this.refreshAgainAndAgain();
  }

  private close(): void {
    MahjongSoundProxy.Instance.stopWelcomeEffect();
    this.hide();
  }

  private updatePurse(): void {
    this.coin.text = String(userinfo.coin);
    this.sycee.text = String(userinfo.sycee);
  }

  private toggleOf(zone: Zone): Toggle {
    return this.zoneBar.child(`toggle_${zone}`, Toggle);
  }

  private onClickZone(zone: Zone): void {
    // Choosing the zone that is already shown mustn't scroll its list back to the start.
    if (zone === this.curZoneStr_) return;
    this.curZoneStr_ = zone;
    this.isAnew = true;
    this.refreshView();
  }

  private onTermsKnown(games: readonly string[]): void {
    // A message that names no games counts for the current one, too; one that names only others is
    // ignored.
    if (games.length > 0 && !games.includes(gameWord())) return;
    this.refreshView();
    if (this._isFirstShowHzxlRuleView) this.showRulesOnce();
    // Lowered even if no rules were shown, so later refreshes during this opening don't try again.
    this._isFirstShowHzxlRuleView = false;
    if (this._data?.isDiyMatch) this.followLink(this._data.signup_id);
  }

  private refreshView(): void {
    this.toggleOf('bsc').node.active = tourneysOf('bsc', gameWord()).length > 0;
    // Must come before draw: fillCard compares the tourneys with _pid to place the finger, and the
    // scroll to the recommended table looks for it.
    this._pid = signDataManager.getSignableMatchId(game.GameType);
    this.draw(tourneysOf(this.curZoneStr_, gameWord()));
    this.none.active = this.tourneys_.length === 0;
    // The mask is placed by a card, so it waits one frame after the cards were drawn.
    if (isGuiding()) timer.frameOnce(1, this, this._updateGuideMaskPos);
    else this.hideGuide();
  }

  /** Matches that are still on offer stay where they are: a finger may be on its way to one. */
  private draw(tourneys: TourneyInfo[]): void {
    // Taken before tourneys_ is replaced, as it tells which match stood at the left edge.
    const former = idsOf(this.tourneys_);
    const ids = idsOf(tourneys);
    // The order counts as well: the same matches in another order make a new list.
    const areNew = !isEqual(ids, former);
    this.drawnGame = game.GameType;
    this.tourneys_ = tourneys;
    // With the same ids only the contents of the cards can differ, such as the number of players
    // online, so they are refilled and the list doesn't move.
    if (!areNew && !this.isAnew) {
      this.list.refill();
      return;
    }
    // Taken off before the list is built anew, or it would share the fate of the card it hangs on.
    this.finger.removeFromParent();
    const first = former[this.pages.offset];
    // Keeps the match at the left edge where it was. If 7, 8, 9 had 8 there and 6, 7, 8, 9 come,
    // the offset asked for goes from 1 to 2. If 8 is gone, indexOf gives -1 and the list begins at
    // 0. MatchPages limits the offset to the last full page.
    this.pages.show(ids.length, this.isAnew ? 0 : Math.max(0, ids.indexOf(first ?? 0)));
    // A refresh ends here, so it never pulls a player who has scrolled away back to the
    // recommended table.
    if (!this.isAnew) return;
    this.isAnew = false;
    // Cards that were there already don't come in a second time; the list is merely back at its
    // start.
    if (areNew) comeIn(this.list.items);
    this._scrollToRecommendMatch();
  }

  private fillCard(node: Node, index: number): void {
    const card = node.requireComponent(ProductItem);
    // There is a tourney for each index, because draw replaces tourneys_ before it tells the list
    // their count.
    const tourney = this.tourneys_[index]!;
    // With firstGuest at 3 and five guests, cards 0 to 3 get guests 3, 4, 0 and 1, so neighbours
    // differ.
    card.show(tourney, guests[(this.firstGuest + index) % guests.length]!);
    // Only after show: the card decides by its new tourney whether to write this text or a start
    // time.
    card.setSignupCond(signDataManager.getMatchCond(tourney.id)[0]!);
    // The guide has a finger of its own.
    if (sameId(tourney.id, this._pid) && !isGuiding()) card.addFinger(this.finger);
    else card.dropFinger(this.finger);
  }

  private _scrollToRecommendMatch(): void {
    const index = this.tourneys_.findIndex(({ id }) => sameId(id, this._pid));
    // The recommended table may be missing from this zone, or there may be none; the list then
    // stays at its start.
    if (index >= 0) this.pages.reveal(index);
  }

  private _updateGuideMaskPos(): void {
    this.guidemask.active = this.guidefinger.active = true;
    const { items, content } = this.list;
    // Asks the cards themselves, not tourneys_, since the guide needs a node to point at. If no
    // card stands for the recommended table, the second one is taken.
    const suits = (card: Node) => sameId(card.requireComponent(ProductItem).matchSignupId, this._pid);
    guideToCard(this.guidemask, this.guidefinger, items.find(suits) ?? items[1], content!);
  }

  private hideGuide(): void {
    // A tween still running would go on moving the finger after it is hidden.
    stopTweens(this.guidefinger);
    this.guidemask.active = this.guidefinger.active = false;
  }

  private showRulesOnce(): void {
    const hasRules = [GameType.MJHZXL, GameType.MJDZ].includes(game.GameType) && res_map.data.has(RULE_VIEW);
    if (!hasRules || !newUserGuideMgr.isForceGuide) return;
    if (rulesShown.value) return;
    openScreen({ name: RULE_VIEW });
    // Set only when the screen was really opened, so visits to games without rules, or outside the
    // guide, don't use up the one showing.
    rulesShown.value = true;
  }

  private followLink(id: Id): void {
    const tourney = tourneyManager.findAnyTourneyByMatchId(gameWord(), id);
    // A link to a match that the current game's lists don't hold leads nowhere, and the view stays
    // as it is.
    if (!tourney) return;
    const zone = zoneOf(tourney.match_type);
    if (zone) {
      // Switches the list first; the toggle is checked after it, to match.
      this.onClickZone(zone);
      this.toggleOf(zone).isChecked = true;
    }
    // Of a match without a sign-up view, the link shows only the zone.
    if (hasSignupView(tourney.match_type)) UIUtil.showScheduleSignupView({ match_data: tourney });
  }

  /** Too rich for the table that was tapped: another one may do. */
  private readonly _onPlayerBalanceHigh = (): boolean => {
    const id = signDataManager.getSignableMatchId(game.GameType);
    const table = tourneyManager.findAnyTourneyByMatchId(gameWord(), id);
    // Without a table to recommend, or when the recommended one is the very table that has just
    // refused, no window opens: the offer would lead to the same refusal.
    if (!table || sameId(table.id, signUps.refused?.[1])) return false;
    UIUtil.showNoticeWindowWithData({
      tips: `您当前水平过高，请前往更高水平房间对局。推荐场次：${table.name}`,
      okBtnCallback: () => signUp(table),
      closeBtnCallback: () => {},
    });
    return true;
  };
}
