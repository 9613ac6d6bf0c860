/*
 * Shows how a tournament ended for the player: match, nickname, time, prizes and certificate, with
 * buttons to leave, share or sign up again. `onEnable` hides what the result covers, fills the
 * screen through `refresh` and then asks whether such a match can be offered again. `refresh`
 * hands the rank to `Certificate` and each prize to a `TournamentRewardItem`. `onDisable` takes
 * back what was started: message handlers, timers and the pause of the music.
 */
import { audioMgr } from '../../../core/AudioManager';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { GameUtil, MatchTypeString } from '../../../core/defs/GameDef';
import { timer } from '../../../core/Timer';
import { Utils } from '../../../core/utils/Utils';
import { YuxTime } from '../../../core/utils/YuxTime';
import { instantiate } from '../../../engine/instantiate';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import type { Prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { shareMgr } from '../../../hall/share/ShareMgr';
import { type ShareData, ShareTypeDef } from '../../../hall/share/ShareTypeDef';
import { onTap } from '../../../hall/util/onTap';
import { isWx } from '../../../hall/util/platform';
import { userinfo } from '../../../net/records/UserInfo';
import type { Reply } from '../../../net/replies/Schema';
import { gameSystem } from '../../../net/systems/GameSystem';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { matchSystem } from '../../../net/systems/MatchSystem';
import { hideZuzhuoView } from '../../../net/systems/tableOverlays';
import { SoundIds } from '../../../sound/SoundIds';
import { BaseView } from '../../../ui/BaseView';
import { bindPath, useBind } from '../../../ui/bindPath';
import type { ScreenName } from '../../../ui/screens';
import { uiManager } from '../../../ui/UIManagerEx';
import { findOwnTourney, matchName } from '../matchName';
import { Certificate } from './Certificate';
import { TournamentRewardItem } from './TournamentRewardItem';

type StageOver = Omit<Reply<'cproto.StageOverAck'>, '@type'>;

/** Covered by the result, and of no use after it. */
const past: ScreenName[] = ['tipWindow.prefab', 'promoteResultWait.prefab', 'matchRankView.prefab'];
/** Milliseconds until the buttons are off the screen that is shared. */
const SHUTTER_DELAY = 100;

/**
 * Indexed by rank less one: rank 1 takes the first pair. From rank 4 on the lookup gives
 * undefined, and `refresh` turns to `superior` if there are awards, else to `tryHard`.
 */
const speeches = [
  [SoundIds.ID_LORD_DIPLOMA_CHAMPION_1, SoundIds.ID_LORD_DIPLOMA_CHAMPION_2],
  [SoundIds.ID_LORD_DIPLOMA_RUNNERUP_1, SoundIds.ID_LORD_DIPLOMA_RUNNERUP_2],
  [SoundIds.ID_LORD_DIPLOMA_THIRD_1, SoundIds.ID_LORD_DIPLOMA_THIRD_2],
];
const superior = [SoundIds.ID_LORD_DIPLOMA_SUPERIOR_1, SoundIds.ID_LORD_DIPLOMA_SUPERIOR_2];
const tryHard = [SoundIds.ID_LORD_DIPLOMA_TRYHARD_1];

/** The end of a tournament for the player: his place, certified, and what he has won. */
@component('TournamentResultView')
@useBind
export class TournamentResultView extends BaseView<{ result: StageOver } | StageOver> {
  /**
   * Filled in by the prefab's component fields; `showAwards` relies on it being there.
   */
  rewardItem: Prefab | null = null;
  @bindPath(Label, 'paper/lb_matchname') private lb_matchname!: Label;
  @bindPath(Label, 'paper/lb_playername') private lb_playername!: Label;
  @bindPath(Label, 'paper/lb_time') private lb_time!: Label;
  @bindPath(Certificate) private certificate!: Certificate;
  @bindPath() private node_rewards!: Node;
  @bindPath() private btn_back!: Node;
  @bindPath('btns/btn_share') private btn_share!: Node;
  @bindPath('btns/btn_continue') private btn_continue!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btn_back, this.onPressExit);
    onTap(this, this.btn_share, this.onPressShare);
    onTap(this, this.btn_continue, this.onPressContinue);
  }

  override onEnable(): void {
    super.onEnable();
    audioMgr.pauseMusic();
    hideZuzhuoView();
    uiManager.hideByName(...past);
    this.refresh();
    this.offerAnother();
    // The handler doesn't look at the answer: whatever it says, the offer is withdrawn.
    msgCenter.on(convertMsg2ViewMsg('cproto.SignupAck'), this, () => {
      this.btn_continue.active = false;
    });
  }

  override onDisable(): void {
    super.onDisable();
    msgCenter.offAll(this);
    timer.clearAll(this);
    // `writeInSlot` registers its frame callbacks with the certificate as their owner, so clearing
    // this view's timers alone would leave them pending.
    timer.clearAll(this.certificate);
    audioMgr.resumeMusic();
  }

  override _updateUIData(): void {
    this.refresh();
    this.btn_continue.active = false;
  }

  /** Of a match that begins again and again. After a reload the list that tells it may not be there yet. */
  private offerAnother(): void {
    // Hidden until the config has come, and for good if there is no table to tell the game type.
    this.btn_continue.active = false;
    const table = gameSystemMgr.curGameSystem?.gameData;
    const gameType = table && GameUtil.GameTypeType2String(table.gameType);
    if (!gameType) return;
    const { bus } = MatchTypeString;
    matchSystem.getMatchConfigAndEnterRoom(gameType, bus, () => {
      // The view may be gone when this runs, hence `isValid`. The tournament is looked up only
      // now, as it may have been unknown when the request was made.
      if (this.isValid) this.btn_continue.active = findOwnTourney()?.match_type === bus;
    });
  }

  /**
   * The data comes wrapped or bare, and the `in` test tells which: `{ result: { rank: 2 } }` and
   * `{ rank: 2 }` both lead to rank 2.
   */
  private get result(): StageOver | undefined {
    const data = this._data;
    return data && 'result' in data ? data.result : data;
  }

  private refresh(): void {
    const { result } = this;
    if (!result) return;
    const { rank, bonus, name } = result;
    this.lb_matchname.text = matchName(name);
    this.lb_playername.text = userinfo.nickName;
    this.lb_time.text = Utils.dateFormat('YYYY-mm-dd HH:MM', new Date(YuxTime.getCurrentServerTime()));
    // Integer keys come out in ascending order, however they were added: `{ 20: 1, 3: 5 }` gives
    // item 3 before item 20.
    const awards = Object.entries(bonus);
    this.showAwards(awards);
    // With rank 0 the texts and awards are still shown, but there is no speech and no certificate.
    if (!rank) return;
    audioMgr.playEffectRandom(speeches[rank - 1] ?? (awards.length > 0 ? superior : tryHard));
    this.certificate.show(rank, awards.length > 0);
  }

  /** In the order of the items' ids. */
  private showAwards(awards: [id: string, amount: number][]): void {
    // `refresh` can run more than once on the same view, so the earlier prizes have to go first.
    this.node_rewards.destroyAllChildren();
    for (const [id, amount] of awards) {
      const node = instantiate(this.rewardItem!);
      this.node_rewards.addChild(node);
      node.requireComponent(TournamentRewardItem).show(Number(id), amount);
    }
  }

  /** The answer to the sign-up decides what follows. */
  private onPressContinue(): void {
    const tourney = findOwnTourney();
    if (tourney) gameSystem.SignupReq(tourney.match_type, tourney.id, tourney.serverid);
  }

  private onPressExit(): void {
    const system = gameSystemMgr.curGameSystem;
    // While a table is held, the way out goes through its game system; otherwise there is only
    // this view to close.
    if (system?.gameData) system.exitToHallFromGame(false, undefined, false);
    else this.hide();
  }

  private onPressShare(): void {
    const share: ShareData = {
      shareTitle: this.getShareTitle(),
      // Sharing may end after the view has been closed, hence `isValid`.
      cutcomplete: () => {
        if (this.isValid) this.btn_share.active = true;
      },
    };
    // Where `isWx` is false the message goes out at once and the buttons stay. The other way cuts
    // a picture of the screen, so they are hidden first and the cut waits for `SHUTTER_DELAY`.
    if (!isWx()) {
      shareMgr.shareAppMessage(ShareTypeDef.SHARE_TOURNAMENT_RESULT, share);
      return;
    }
    this.btn_share.active = this.btn_continue.active = false;
    timer.once(SHUTTER_DELAY, this, () =>
      shareMgr.cutToShareByType(ShareTypeDef.SHARE_TOURNAMENT_RESULT, share),
    );
  }

  /**
   * Rank 1 boasts of the win, rank 5 says 第5名, and rank 0 or a missing result gets the wording
   * without a place. Without a table the game's name is left empty.
   */
  private getShareTitle(): string {
    const table = gameSystemMgr.curGameSystem?.gameData;
    const name = table ? GameUtil.getGameName(table.gameType) : '';
    const rank = this.result?.rank ?? 0;
    if (rank === 1) return `${name}比赛夺冠！快来挑战我！`;
    return rank > 1 ? `${name}比赛第${rank}名，快来围观！` : `${name}比赛战绩，快来围观！`;
  }
}
