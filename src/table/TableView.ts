import { msgCenter } from '../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../core/bus/viewMsg';
import { EventId } from '../core/defs/EventDef';
import { MahjongEventDef } from '../core/defs/MahjongEventDef';
import { timer } from '../core/Timer';
import { assign } from '../engine/assign';
import { events as platform } from '../engine/events';
import { instantiate } from '../engine/instantiate';
import type { Node } from '../engine/node';
import { ports } from '../engine/ports';
import { Sprite } from '../engine/sprite';
import { bindPokerFdPlayEvents } from '../hall/rooms/table/PokerFdPlaySupport';
import { toastPlace } from '../net/notices';
import { MsgProcessForStackFinish } from '../net/queue/MsgQueue';
import { TableState } from '../net/records/GameData';
import { userMatch } from '../net/records/UserMatch';
import { leaveBrokenTable } from '../net/systems/gameEntry';
import { hideZuzhuoView } from '../net/systems/tableOverlays';
import { MahjongSoundDef } from '../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../sound/MahjongSoundProxy';
import { uiManager } from '../ui/UIManagerEx';
import { PokerCardAtlas } from './cards/PokerCardAtlas';
import { PokerCardNode } from './cards/PokerCardNode';
import { PokerCardPrefab } from './cards/PokerCardPrefab';
import { openLandResult, showsLandResult, uncoverTable } from './flow/tableViews';
import { holds } from './holds';
import { loadFrom } from './loads';
import { PokerPlayView } from './PokerPlayView';
import {
  consumeLiveAiReplay,
  deferLiveAiSelfPlay,
  type LiveAiPlayContext,
} from './prelude/LiveAiPlayPrelude';
import type { LiveAiSelectHint } from './prelude/LiveAiSelectPlan';
import { pokerSkinMgr } from './skins/PokerSkinMgr';
import type { PokerData } from './state/PokerData';
import type { MountedTable, TableGame } from './TableGame';

/** Milliseconds for which the messages wait for the table at most. */
const MOUNT_LIMIT = 6000;

/** By then an answer has come that a server tells behind the next question. */
const ANSWER_LIMIT = 200;

/** Above the clock and the buttons. */
const TOAST_Y = 200;

/** What each event of a game does on its table. The record is up to date before it comes. */
export type TableEvents<Parts, Data, Told> = {
  [Event in keyof Told]?: (parts: Parts, data: Data, told: Told[Event]) => void;
};

/**
 * The play view of a poker table. It alone hears what happens, and says to each part of the table what to do about
 * it. What nobody saw, while the table was loading or a hand was replayed, is drawn from the record.
 */
export abstract class TableView<
  Parts extends MountedTable<Data>,
  Data extends PokerData,
  Told extends object,
> extends PokerPlayView {
  /** Null until it is loaded. */
  protected table: Parts | null = null;
  protected abstract readonly game: TableGame<Data, Parts>;
  protected abstract readonly events: TableEvents<Parts, Data, Told>;

  override onEnable(): void {
    this.listen();
    assign(toastPlace, { x: this.game.toastX ?? 0, y: TOAST_Y });
    this.playMusic();
    uiManager.hideByName('matchview.prefab');
    if (this.table) {
      timer.frameOnce(1, this, this.redraw);
      return;
    }
    // What comes meanwhile is to be seen, the first deal above all.
    holds.take('mount', MOUNT_LIMIT);
    this.mount();
  }

  override onDisable(): void {
    msgCenter.offAll(this);
    platform.offOwner(this);
    timer.clearAll(this);
    assign(toastPlace, { x: 0, y: 0 });
    this.table?.clear();
    holds.free('mount');
  }

  protected playMusic(): void {
    MahjongSoundProxy.Instance.playBg(MahjongSoundDef.BG_NORAML);
  }

  /** The last scores are on the table, and the messages wait. */
  isGameOverSequencePlaying(): boolean {
    return holds.has('settle');
  }

  private listen(): void {
    this.bindPlayViewEvents();
    for (const event of Object.keys(this.events) as (keyof Told & string)[])
      msgCenter.on(event as string, this, (told: never) => this.tell(event, told));
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.onReplayed);
    msgCenter.on(MsgProcessForStackFinish, this, this.onCaughtUp);
    msgCenter.on(MahjongEventDef.CUSTOM_MATCH_CLEAR, this, this.onMatchClear);
    msgCenter.on(MahjongEventDef.GAME_LAND_RESULT_OPEN, this, this.onResultOpen);
    bindPokerFdPlayEvents(this);
    platform.on('show', () => this.table && this.onForeground(this.table), this);
  }

  protected tell<Event extends keyof Told>(event: Event, told: Told[Event]): void {
    const data = this.game.system.gameData;
    if (!this.table || !data) return;
    this.events[event]?.(this.table, data, told);
    this.awaitAnswer(data);
  }

  /** Nobody can decide before he knows what the others have done. It's told soon, or never. */
  private awaitAnswer(data: Data): void {
    if (data.isAskedEarly) timer.once(ANSWER_LIMIT, this, this.askAnyway, [data]);
  }

  private askAnyway(data: Data): void {
    if (!holds.isFree)
      this.awaitAnswer(data); // it may wait behind an animation
    else if (data.isAskedEarly) {
      data.missAnswer();
      this.redraw();
    }
  }

  private onReplayed(): void {
    const { afterReplay, system } = this.game;
    this.redraw();
    if (!system.gameData?.isResultStage() || userMatch.isFdTable) return;
    // The show that leads to the result isn't repeated under it.
    if (afterReplay && !showsLandResult()) this.tell(afterReplay as keyof Told, system.gameData as never);
    else openLandResult();
  }

  /** The player was away: how the hand ended is past, and its result follows. */
  private onCaughtUp(): void {
    if (this.game.system.gameData?.state === TableState.Playing) uncoverTable();
    this.redraw();
  }

  /** What moved while the program was in the background has been seen by nobody. */
  protected onForeground(_table: Parts): void {}

  /** The table stands, or nobody sees it: then, if need be, the next enable mounts it. */
  private get isMountOver(): boolean {
    return this.table !== null || !this.node.activeInHierarchy;
  }

  private async mount(): Promise<void> {
    const { system, bundle, plain = null } = this.game;
    const [prefab, skin] = await Promise.all([
      loadFrom(bundle, this.game.prefab, 'prefab').catch(() => plain),
      pokerSkinMgr.loadTableSpriteFrame(),
      Promise.allSettled([
        PokerCardAtlas.load(),
        PokerCardAtlas.loadOverrides(),
        PokerCardPrefab.loadAll(),
        this.game.loadExtras?.(),
      ]),
    ]);
    if (this.isMountOver) return;
    if (!prefab) return leaveBrokenTable(this.game.prefab);
    const node = instantiate(prefab);
    await ports.ownTurn(); // either half takes a slow phone several frames
    if (this.isMountOver) return node.destroy();
    this.node.addChild(node);
    layGround([node.getChildByName('bg'), this.node.getChildByName('tableBackground')], skin);
    const table = node.requireComponent(this.game.parts);
    table.assemble(system);
    this.table = table;
    this._lbl_rank = table.rank;
    this.setPlayerCount();
    this.redraw();
    holds.free('mount');
    system.notifyPlayViewReady();
  }

  protected redraw(): void {
    const data = this.game.system.gameData;
    if (!this.table || !data || data.isInHistory) return;
    this.table.clear();
    if (data.gameStart) this.table.draw(data);
    this.awaitAnswer(data);
  }

  protected override awaitHand(): void {
    this.table?.cover();
    holds.freeAll();
  }

  private onMatchClear(): void {
    this.table?.clear();
    this.game.system.gameData?.clearSeatedPlayers();
  }

  private onResultOpen(): void {
    this.table?.cover();
    hideZuzhuoView();
  }

  /** True when the cards of an own play rise before it is drawn: the event then comes again once they have. */
  protected raisesFirst<Event extends keyof Told>(
    event: Event,
    told: Told[Event] & { seat: number },
    nodes: readonly Node[],
    hint: LiveAiSelectHint,
    {
      cardOps = PokerCardNode,
      keepsOthers = false,
    }: Partial<Pick<LiveAiPlayContext, 'cardOps' | 'keepsOthers'>> = {},
  ): boolean {
    const host = this.table!;
    if (consumeLiveAiReplay(host)) return false;
    const data = this.game.system.gameData!;
    return deferLiveAiSelfPlay({
      host,
      isSelf: told.seat === data.selfSeat,
      cards: data.getPlayer(told.seat)?.lastPlayCards ?? [],
      nodes,
      cardOps,
      keepsOthers,
      hint,
      play: () => this.tell(event, told),
    });
  }
}

function layGround(grounds: readonly (Node | null)[], skin: Sprite['frame']): void {
  for (const ground of grounds) if (ground && skin) ground.requireComponent(Sprite).frame = skin;
}
