/*
 * Draws one card of the match list and answers a tap on it. MatchView fills it by calling show,
 * then setSignupCond, and then gives or takes the finger. The same card may stand for different
 * matches in turn, so what it draws and what a tap does follow the tourney kept by the last show.
 * For a scheduled match, show also asks the server for the start time, and the line for the
 * conditions is written again when the answer comes.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ChannelID } from '../../core/channel/ChannelID';
import { MatchTypeString } from '../../core/defs/GameDef';
import { GameConfig } from '../../core/GameConfig';
import { type Id, sameId } from '../../core/utils/sameId';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { game } from '../../net/records/Game';
import { lastSignedGame } from '../../net/records/SignDataManager';
import type { TourneyInfo } from '../../net/records/TourneyManager';
import type { Reply } from '../../net/replies/Schema';
import { matchSystem } from '../../net/systems/MatchSystem';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import { UIUtil } from '../UIUtil';
import { onTap } from '../util/onTap';
import { signUp } from './signUp';
import { startText } from './startText';
import { hasSignupView, zoneOf } from './zones';

const champion = 'trophy_sprinter';
/** At coin tables. */
export const guests = ['cloud_dreamer', 'drum_celebrant', 'fan_strategist', 'lantern_dancer', 'tea_host'];
const pictureOf = (guest: string) => `match_view_mascot_${guest}.png`;
export const guestPictures = [champion, ...guests].map(pictureOf);

/** A match on offer. A tap signs up for a coin table, and shows any other match more closely. */
@component('ProductItem')
@useBind
export class ProductItem extends BaseComponent {
  @bindPath(Label) private name!: Label;
  @bindPath(Label, 'id') private idLabel!: Label;
  @bindPath(Label, 'layout/lbl_count') private onlineLabel!: Label;
  @bindPath(Label, 'lbl_cond') private condLabel!: Label;
  @bindPath(Sprite) private icon!: Sprite;
  @bindPath() private bgjbc!: Node;
  @bindPath() private bgbsc!: Node;
  @bindPath() private spinelayer!: Node;
  /**
   * Null until the first show; a tap does nothing until then.
   */
  private tourney: TourneyInfo | null = null;
  /** In seconds; 0 while unknown. */
  private startTime = 0;

  override onLoad(): void {
    onTap(this, this.node, this.onClickItem);
  }

  override addEvent(): void {
    msgCenter.on(convertMsg2ViewMsg('cproto.MatchMetaAck'), this, this.onMatchMeta);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  /** 0 without a match. */
  get matchSignupId(): Id {
    return this.tourney?.id ?? 0;
  }

  show(tourney: TourneyInfo, guest: string): void {
    const { id, name, online, match_type } = tourney;
    // Compared before the tourney is replaced. The time of another match must go, while a refill
    // with the same match keeps the known time in view until the next answer.
    if (!sameId(id, this.tourney?.id)) this.startTime = 0;
    this.tourney = tourney;
    this.name.text = name;
    this.idLabel.text = GameConfig.Channel === ChannelID.Web ? String(id) : '';
    this.onlineLabel.text = String(online);
    // Coin tables and matches share one card: the zone decides which background shows, and whether
    // the champion or the given guest is pictured.
    const isMatch = zoneOf(match_type) === 'bsc';
    this.bgbsc.active = isMatch;
    this.bgjbc.active = !isMatch;
    this.icon.setSFAsyncEx(pictureOf(isMatch ? champion : guest));
    // isScheduled reads the tourney kept above, so this can't be asked any earlier. Each refill
    // asks again.
    if (this.isScheduled) matchSystem.MatchMetaReq(id);
  }

  /** What it takes to sign up, a condition a line. Of a match that starts at a certain time, the time is shown. */
  setSignupCond(text: string): void {
    // The given text is dropped here, as the start time takes its line.
    if (this.isScheduled) this.refreshScheduleStartTime();
    else this.condLabel.text = text.replaceAll(' 且 ', '\n');
  }

  refreshScheduleStartTime(): void {
    // Empty while the time is unknown, so nothing of a former match stays on a reused card.
    this.condLabel.text = this.startTime > 0 ? `${startText(this.startTime)} 开赛` : '';
  }

  /** Shows where to tap. */
  addFinger(finger: Node): void {
    // Measured from spinelayer, so the finger sits at the same spot on whichever card gets it.
    finger.x = -1;
    finger.y = 4;
    this.spinelayer.addChild(finger);
  }

  /** The card stands for another match now. */
  dropFinger(finger: Node): void {
    // There is one finger for the whole list. A card lets go of it only if it hangs here;
    // otherwise filling any other card would take it from the recommended one.
    if (finger.parent === this.spinelayer) finger.removeFromParent();
  }

  onClickItem(): void {
    const { tourney } = this;
    if (!tourney) return;
    // Here the tap only opens the sign-up view; lastSignedGame changes just for a direct sign-up
    // below.
    if (hasSignupView(tourney.match_type)) {
      UIUtil.showScheduleSignupView({ match_data: tourney });
      return;
    }
    signUp(tourney);
    lastSignedGame.value = game.GameType;
  }

  private get isScheduled(): boolean {
    return this.tourney?.match_type === MatchTypeString.schedule;
  }

  private onMatchMeta({ matchid, next_start_ts }: Reply<'cproto.MatchMetaAck'>): void {
    // The answer goes to all cards that listen, so each keeps only what names its own match. One
    // without a matchid is accepted by any scheduled card.
    if (!this.isScheduled || (matchid && !sameId(matchid, this.matchSignupId))) return;
    this.startTime = next_start_ts;
    this.refreshScheduleStartTime();
  }
}
