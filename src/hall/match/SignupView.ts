import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { MatchTypeString } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { type Id, sameId } from '../../core/utils/sameId';
import { YuxTime } from '../../core/utils/YuxTime';
import { engine } from '../../engine/engine';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { signDataManager } from '../../net/records/SignDataManager';
import { type TourneyInfo, tourneyManager } from '../../net/records/TourneyManager';
import type { Reply, ReplyName } from '../../net/replies/Schema';
import { matchSystem } from '../../net/systems/MatchSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { onTap } from '../util/onTap';
import { prizeList, prizeOfPlace } from './prizes';
import { signOut, signUp } from './signUp';
import { startText } from './startText';

const places = [1, 2, 3];
/** Seconds. */
const TABLE_WAIT = 30;

/** One match before the player joins it: its rules and prizes, what it takes, and when it starts. */
@component('SignupView')
@useBind
export class SignupView extends BaseView<{ match_data: TourneyInfo }> {
  @bindPath(Label, 'lbl_name') private nameLabel!: Label;
  @bindPath(Label, 'signup_cond/lbl_cond') private condLabel!: Label;
  @bindPath(Label, 'lbl_match_time') private timeLabel!: Label;
  @bindPath(ScrollView, 'contentPanel/scrollView') private scroll!: ScrollView;
  @bindPath(Label, 'contentPanel/scrollView/view/content/lbl_content') private textLabel!: Label;
  @bindPath('btn_signup') private signupButton!: Node;
  @bindPath('btn_signout') private signoutButton!: Node;

  // Of the match that is shown. Times are in seconds; 0 while unknown.
  private _bindMatchId: Id = 0;
  private _isSignedUp = false;
  private _nextStartTs = 0;
  /** What the player has signed up for. The next start may be a later one of the same match. */
  private _signupStartTs = 0;
  /** Has passed, and the next one was asked for. */
  private _expiredMetaTs = 0;

  /** Since his list of matches was asked for, so that it may not know it. */
  private hasJustSignedUp = false;
  /** Those of the match before are still shown. */
  private hasFormerPrizes = false;
  private _ruleDesc = '';
  private _awardDesc = '';
  private _isClickAward = false;

  /** As the last list names it: a release may have given its service a new id. */
  private get match(): TourneyInfo {
    const { match_data: match } = this._data!;
    return tourneyManager.findTourneyByMatchId(match.game_type, match.match_type, match.id) ?? match;
  }

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.node.child('back'), this.hide);
    onTap(this, this.signupButton, this.onSignup);
    onTap(this, this.signoutButton, this.onSignout);
    const tabs = this.node.child('toggleContainer');
    tabs.child('toggleRule').on('toggle', () => this.selectTab(false), this);
    tabs.child('toggleRewards').on('toggle', () => this.selectTab(true), this);
  }

  override onEnable(): void {
    super.onEnable();
    this.showMatch();
  }

  override onDisable(): void {
    super.onDisable();
    this.stopTimeWatch();
  }

  override addEvent(): void {
    super.addEvent();
    const on = <Name extends ReplyName>(name: Name, run: (ack: Reply<Name>) => void) =>
      msgCenter.on(convertMsg2ViewMsg(name as string), this, run);
    /** Answers without a match's id are about this one, too. */
    const about = <Ack extends { matchid?: Id }>(run: (ack: Ack) => void) => {
      return (ack: Ack) => {
        if (!ack.matchid || sameId(ack.matchid, this.match.id)) run.call(this, ack);
      };
    };
    on('cproto.MatchMetaAck', about(this.onMatchMeta));
    on('cproto.MatchBonusAck', about(this.onMatchBonus));
    on('cproto.MatchSignAck', about(this.showCond));
    on('cproto.MySignupAck', this.onMySignup);
    on('cproto.SignupAck', this.onSignedUp);
    on('cproto.SignoutAck', this.onSignedOut);
    askAtLogin(this, this.showMatch);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /** Asked for again while it is shown, the view may get another match. */
  override _updateUIData(): void {
    if (!sameId(this.match.id, this._bindMatchId)) this.showMatch();
  }

  private showMatch(): void {
    const { id, name, match_type } = this.match;
    this.nameLabel.text = name;
    if (!sameId(id, this._bindMatchId)) {
      this._bindMatchId = id;
      this._isSignedUp = false;
      this._nextStartTs = this._signupStartTs = this._expiredMetaTs = 0;
      this.timeLabel.text = '';
      this.hasFormerPrizes = true;
    }
    this.stopTimeWatch();
    this.offerSignout(false);
    matchSystem.MatchMetaReq(id);
    matchSystem.MatchBonusReq(id);
    this.askForSignups();
    if (match_type === MatchTypeString.diy) matchSystem.matchSignReq(id);
    this.showCond();
  }

  private showCond(): void {
    this.condLabel.text = signDataManager.getMatchCond(this.match.id)[0] || '免费';
  }

  private offerSignout(isSignedUp: boolean): void {
    this.signupButton.active = !isSignedUp;
    this.signoutButton.active = isSignedUp;
  }

  private onSignup(): void {
    engine.console.log('onSignup');
    signUp(this.match);
  }

  private onSignout(): void {
    engine.console.log('onSignout');
    signOut(this.match);
  }

  // Rules and prizes

  private selectTab(isAward: boolean): void {
    this._isClickAward = isAward;
    this.showText();
  }

  private showText(): void {
    this.textLabel.text = this._isClickAward ? this._awardDesc : this._ruleDesc;
    this.scroll.content!.height = this.textLabel.node.height;
    this.scroll.scrollToEdge('top');
  }

  private onMatchMeta(meta: Reply<'cproto.MatchMetaAck'>): void {
    this._ruleDesc = meta.format_desc;
    if (meta.start_mode === 'full' && meta.start_players > 0)
      this._ruleDesc += `\n需要${meta.start_players}人满开赛`;
    if (!this._isClickAward) this.showText();
    this._nextStartTs = meta.next_start_ts;
    if (this._nextStartTs <= 0) return;
    // His own may have been put off, or this is the one behind it: the list knows.
    if (this._isSignedUp && this._nextStartTs !== this._signupStartTs) this.askForSignups();
    this.showTime();
    this.startTimeWatch();
  }

  private onMatchBonus({ bonus_type, bonus }: Reply<'cproto.MatchBonusAck'>): void {
    for (const place of places) {
      const prize = prizeOfPlace(place, bonus) ?? (this.hasFormerPrizes ? '' : null);
      const label = this.node.child(`tray/award${place}/lblaward${place}`, Label);
      if (prize !== null) label.text = prize;
    }
    this.hasFormerPrizes = false;
    this._awardDesc = prizeList(bonus_type, bonus);
    if (this._isClickAward) this.showText();
  }

  // Signed up or not

  private askForSignups(): void {
    this.hasJustSignedUp = false;
    matchSystem.MySignupReq();
  }

  /** The server's list decides: the same match comes again and again under one id. */
  private onMySignup({ entries }: Reply<'cproto.MySignupAck'>): void {
    const entry = entries.find((each) => sameId(each?.match_id, this.match.id));
    if (entry) {
      const hasPassed = this._signupStartTs <= YuxTime.getCurrentSecond();
      if (entry.next_start_ts || hasPassed) this._signupStartTs = entry.next_start_ts;
      this.setSignedUp(true);
    } else if (!this.hasJustSignedUp) {
      this.setSignedUp(false);
    }
  }

  private onSignedUp(): void {
    this.hasJustSignedUp = true;
    this.setSignedUp(true);
  }

  private onSignedOut(): void {
    this.setSignedUp(false);
    this.requestMatchMetaIfExpired();
  }

  private setSignedUp(isSignedUp: boolean): void {
    this._isSignedUp = isSignedUp;
    if (isSignedUp) this._signupStartTs ||= this._nextStartTs;
    else this._signupStartTs = 0;
    this.offerSignout(isSignedUp);
    this.showTime();
  }

  // The start

  private showTime(): void {
    if (this._isSignedUp) this.updateCountdown();
    else this.showMatchStartTime();
  }

  private updateCountdown(): void {
    const start = this._signupStartTs || this._nextStartTs;
    const left = start - YuxTime.getCurrentSecond();
    const soon = start ? '即将开赛' : '等待开赛'; // it may begin when it's full
    this.timeLabel.text = left > 0 ? `开赛倒计时：${YuxTime.getMatchStartPointPrompt(left)}` : soon;
  }

  private showMatchStartTime(): void {
    const start = this._nextStartTs;
    this.timeLabel.text = start > 0 ? `比赛开始时间：${startText(start)}` : '';
  }

  private startTimeWatch(): void {
    this.onTimeTick();
    timer.loop(1000, this, this.onTimeTick);
  }

  private stopTimeWatch(): void {
    timer.clear(this, this.onTimeTick);
  }

  private onTimeTick(): void {
    if (!this._isSignedUp) {
      this.requestMatchMetaIfExpired();
      return;
    }
    this.updateCountdown();
    // As long as no table comes: the match may have been put off or called off.
    const late = YuxTime.getCurrentSecond() - this._signupStartTs;
    if (late > 0 && late % TABLE_WAIT === 0) this.askForSignups();
  }

  /** Once for each start that the player lets pass. */
  private requestMatchMetaIfExpired(): void {
    const start = this._nextStartTs;
    if (start <= 0 || start >= YuxTime.getCurrentSecond() || start === this._expiredMetaTs) return;
    this._expiredMetaTs = start;
    matchSystem.MatchMetaReq(this.match.id);
  }
}
