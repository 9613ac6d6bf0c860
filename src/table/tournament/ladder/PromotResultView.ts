/*
 * Shows the ladder between two rounds: the texts on the board, the podiums for the rounds ahead,
 * the figure and the sounds. `onEnable`, new view data and a `StageResultAck` message lead to
 * `refresh`, which rewrites the texts and lets `draw` set up the ladder when its content has
 * changed. `draw` fills the podiums before the climber starts and leaves the light, the cheer and
 * the back button to timers. `onDisable` stops what is still running, so the next opening draws
 * afresh.
 */
import { audioMgr } from '../../../core/AudioManager';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { GameType } from '../../../core/defs/GameDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { timer } from '../../../core/Timer';
import { assign } from '../../../engine/assign';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { ProjectDef } from '../../../hall/defs/ProjectDef';
import { onTap } from '../../../hall/util/onTap';
import type { StageInfo } from '../../../net/records/stage';
import { type StageResult, userMatch } from '../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { hideZuzhuoView } from '../../../net/systems/tableOverlays';
import { SoundIds } from '../../../sound/SoundIds';
import { BaseView } from '../../../ui/BaseView';
import { bindPath, useBind } from '../../../ui/bindPath';
import { FBOScreenRegionComponent } from '../../../ui/capture/FBOScreenRegionComponent';
import { Spine } from '../../../ui/skeletons/Spine';
import { matchName } from '../matchName';
import { writeInSlot } from '../slotText';
import { Climber } from './Climber';
import { countRounds, EMatchStateType, stepsOf, toMatchState } from './steps';
import { TournamentWaitStageItem } from './TournamentWaitStageItem';

const LIGHT_DELAY = 500;
/** When the figure has landed. */
const CHEER_DELAY = 1200;
/** By then the certificate lies over the ladder, or the server keeps it for the end of the tournament, or for ever. */
const CERTIFICATE_LIMIT = 15_000;

/** The signs at which the number of rounds stands, for two, three and four podiums. */
const signs = [
  { x: 0, y: 276, scale: 1 },
  { x: 0, y: 273, scale: 0.9 },
  { x: 228, y: 293, scale: 0.9 },
];

/**
 * Between two rounds of a tournament: a podium for this round and each to come, with the player's figure on its way
 * up. It stays until the next table starts; whoever opens it closes it. Who is out may leave by himself.
 */
@component('PromotResultView')
@useBind
export class PromotResultView extends BaseView<{ statge_result?: StageResult; stage_result?: StageResult }> {
  @bindPath() private node_stage!: Node;
  @bindPath(Climber, 'node_sp') private climber!: Climber;
  @bindPath(Spine, 'sp_bg_effect') private light!: Spine;
  @bindPath() private node_const_label!: Node;
  @bindPath(Label, 'node_const_label/lb_totalCount') private lb_totalCount!: Label;
  @bindPath(Label, 'node_tv/lb_matchName') private lb_matchName!: Label;
  @bindPath(Label, 'node_tv/surCountLab') private surCountLab!: Label;
  @bindPath(Label, 'node_tv/lb_rank') private lb_rank!: Label;
  @bindPath(Label, 'node_tv/lb_result') private lb_result!: Label;
  @bindPath(FBOScreenRegionComponent, 'node_capture_rank') private capture!: FBOScreenRegionComponent;
  @bindPath() private btn_back!: Node;
  /** What the ladder shows, so that news of the same round don't start the figure anew. */
  private drawn = '';

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btn_back, this.leave);
  }

  override onEnable(): void {
    super.onEnable();
    // The player is at a table again and there is no result to show, so the view closes itself.
    // The return keeps it from pausing the music and drawing an empty ladder.
    if (userMatch.isPlaying && !this.stage) {
      this.hide();
      msgCenter.notify(MahjongEventDef.REFRESH_PLAYVIEW, false);
      return;
    }
    hideZuzhuoView();
    audioMgr.pauseMusic();
    this.refresh();
  }

  override onDisable(): void {
    super.onDisable();
    msgCenter.offAll(this);
    // The light, the cheer and the back button may still be waiting; without this they would go
    // off in a closed view.
    timer.clearAll(this);
    this.climber.rest();
    this.drawn = '';
    audioMgr.resumeMusic();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.StageResultAck'), this, this.refresh);
  }

  override _updateUIData(): void {
    this.refresh();
  }

  private get stage(): StageInfo | undefined {
    // The stored result wins over the data the view was opened with, so a refresh after a message
    // shows the newer one. The opening data may come under either spelling of the key.
    return (userMatch.stageResult ?? this._data?.statge_result ?? this._data?.stage_result)?.stage_info;
  }

  private refresh(): void {
    const { stage } = this;
    this.lb_matchName.text = matchName(stage?.name);
    this.lb_rank.text = String(stage?.rank ?? 0);
    this.lb_result.text = `${stage?.win_count ?? 0}胜${stage?.lose_count ?? 0}负`;
    this.surCountLab.text = stage?.remain_tables ? `剩余${stage.remain_tables}桌` : '';
    this.lb_totalCount.text = stage ? countRounds(stage) : '';
    // The sign goes away with its text: there is none without a stage or when no round counts.
    this.node_const_label.active = this.lb_totalCount.text !== '';
    if (stage) this.draw(stage);
  }

  private draw(stage: StageInfo): void {
    const steps = stepsOf(stage, tableSize());
    const state = toMatchState(stage.result);
    // State, round and steps decide whether the ladder is set up again. `refresh` has written the
    // rank and the score on the board by then, whatever the key says.
    const key = JSON.stringify([state, stage.round, steps]);
    if (steps.length === 0 || key === this.drawn) return;
    this.drawn = key;

    const name = `node_stage_${steps.length}`;
    // `stepsOf` gives two to four steps unless there are no rounds, and the prefab has a group of
    // podiums for each of these numbers.
    for (const each of this.node_stage.children) each.active = each.name === name;
    const podiums = this.node_stage.child(name).children;
    const items = podiums.map((podium) => podium.requireComponent(TournamentWaitStageItem));
    // A null step stands above the last round and has no data, so its podium is left as it is.
    for (const [i, step] of steps.entries()) if (step) items[i]!.onSetData(step);
    // Two steps take the first entry, four the third, at x 228.
    assign(this.node_const_label, signs[steps.length - 2]!);
    timer.once(LIGHT_DELAY, this, this.lightUp, [steps.length - 1]);

    this.climber.climb(state, podiums);
    if (state !== EMatchStateType.eMST_Wait)
      writeInSlot(this, this.capture, this.climber.figure, 'wait2', `${stage.rank}名`);
    if (state === EMatchStateType.eMST_WeedOut) {
      audioMgr.playEffect(SoundIds.ID_LORD_PROMOTION_OUT);
      // The button is the way out for a player whose certificate doesn't come; closing the view
      // earlier cancels the timer.
      timer.once(CERTIFICATE_LIMIT, this, () => {
        this.btn_back.active = true;
      });
    }
    if (state === EMatchStateType.eMST_Rise)
      timer.once(CHEER_DELAY, this, () => {
        // `onSetData` has stored these numbers by now; a podium that got no step counts 0 players.
        const players = items.map(({ PlayerNum }) => PlayerNum);
        audioMgr.playEffectRandom(cheerOf(players, stage.rank));
      });
  }

  /** The server has let him go already. A certificate that comes later opens in the lobby. */
  private leave(): void {
    gameSystemMgr.curGameSystem?.exitToHallFromGame(false, undefined, false);
  }

  /**
   * Gets one less than the number of podiums, which is also the animation's name: three podiums
   * play "2".
   */
  private lightUp(podiums: number): void {
    this.light.node.active = true;
    this.light.playAnima(String(podiums), true);
  }
}

/** By the players of this step and of the next one. */
function cheerOf([now = 0, next = 0]: number[], rank: number): string[] {
  // The first match wins, so the order matters. From 24 players to 12, rank 8 gets the normal
  // cheer, rank 12 the "award first" one because 12 > 12 fails and 24 > 12 holds, and rank 24 the
  // last. A next step of four players or fewer, or none at all, takes the final's cheer whatever
  // the rank.
  if (next <= 4) return [SoundIds.ID_LORD_PROMOTION_FINAL_1, SoundIds.ID_LORD_PROMOTION_FINAL_2];
  if (next > rank) return [SoundIds.ID_LORD_PROMOTION_NORMAL_1, SoundIds.ID_LORD_PROMOTION_NORMAL_2];
  if (now > rank) return [SoundIds.ID_LORD_PROMOTION_AWARD_FIRST_1, SoundIds.ID_LORD_PROMOTION_AWARD_FIRST_2];
  return [SoundIds.ID_LORD_PROMOTION_AWARD_1, SoundIds.ID_LORD_PROMOTION_AWARD_2];
}

/**
 * The limit up to which `stepsOf` calls a round final. The match's own player count goes first;
 * where it is missing or 0, Guandan and games with a `tile` entry count as four, others as three.
 * Without a running game the type falls back to `DDZ`.
 */
function tableSize(): number {
  const { gameType = GameType.DDZ } = gameSystemMgr.curGameSystem?.gameData ?? {};
  const isForFour = gameType === GameType.GUANDAN || ProjectDef.getGameInfo(gameType)?.tile !== undefined;
  return userMatch.current?.playerCount || (isForFour ? 4 : 3);
}
