/*
 * Builds the working parts of a mahjong table on nodes that are already in the scene. The
 * constructor adds a component at each path, with many of the classes chosen by the rule set, and
 * throws where a required node is missing. Turn, Moves, Scores and Trust each get the whole
 * object, and through it reach the other parts. Once built, clear empties the table, draw shows a
 * record on it, and the smaller draw methods renew one piece.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import type { Node } from '../../../../engine/node';
import type { ComponentMaker } from '../../../../engine/registry';
import { UIUtil } from '../../../../hall/UIUtil';
import { onTap } from '../../../../hall/util/onTap';
import { userMatch } from '../../../../net/records/UserMatch';
import type { ScreenName } from '../../../../ui/screens';
import { uiManager } from '../../../../ui/UIManagerEx';
import { tableData } from '../../state/currentTable';
import type { TableRecord } from '../../state/TableRecord';
import { MiyanAnim } from '../deal/MiyanAnim';
import { RoundStartView } from '../deal/RoundStartView';
import type { EffectManager } from '../effects/EffectManager';
import type { ScoreAction } from '../effects/ScoreAction';
import type { GameInfoView } from '../furniture/GameInfoView';
import { MahjongSystemView } from '../furniture/MahjongSystemView';
import { TableBackground } from '../furniture/TableBackground';
import { TableClock } from '../furniture/TableClock';
import type { MahjongBord } from '../hands/MahjongBord';
import type { ActionPanel } from '../panel/ActionPanel';
import type { CharacterManager } from '../seats/CharacterManager';
import type { TingInfoLayer } from '../ting/TingInfoLayer';
import { Moves } from './Moves';
import { Scores } from './Scores';
import type { TableHooks } from './TableHooks';
import { TableWindows } from './TableWindows';
import { Trust } from './Trust';
import { Turn } from './Turn';

/** What the player looks up beside the game. His turn closes it. */
const menuWindows: ScreenName[] = [
  'GameInfoHolder.prefab',
  'MahjongButtonTools.prefab',
  'GameSettingView.prefab',
  'friendinfoview.prefab',
];

/** What may lie over the table while a hand is played. */
const tableWindows: ScreenName[] = [
  ...menuWindows,
  'exchangeview.prefab',
  'fixmissingview.prefab',
  'goodTileView.prefab',
  'dealerview.prefab',
  'OpenTilesPanel.prefab',
  'saveConfirm.prefab',
  'ExitConfirm.prefab',
  'helpPanel.prefab',
];

/** What a mahjong table consists of, found by the names of its nodes. */
export class MahjongParts {
  readonly background: TableBackground;
  readonly clock: TableClock;
  readonly board: MahjongBord;
  readonly deal: RoundStartView;
  readonly seats: CharacterManager;
  readonly bar: GameInfoView;
  readonly panel: ActionPanel;
  readonly effects: EffectManager;
  readonly floats: ScoreAction;
  readonly waits: TingInfoLayer;

  // What several of them do together
  readonly turn: Turn;
  readonly moves: Moves;
  readonly scores: Scores;
  readonly trust: Trust;

  /**
   * The order counts: addPeek needs the board, the bar needs the background, and the four helpers
   * come last, when all the parts they may use are set.
   */
  constructor(readonly rules: TableHooks) {
    const { node } = rules;
    this.background = this.add('tableBackground', TableBackground);
    this.background.onInit();
    this.clock = this.add('tableClock', TableClock);
    this.clock.onInit();
    this.board = this.add('mahjongBord', rules.mahjongBoardTemplate);
    this.board.onInit(rules.ownHandViewTemplate, rules.otherHandViewTemplate);
    this.deal = this.add('mahjongBord/roundStart', RoundStartView);
    this.addPeek();
    this.seats = this.add('characterInfo', rules.characterManagerTemplate);
    // The table's root goes along as `over`, so cards and emotions are shown over the whole table
    // and not just within the seats' own layer.
    this.seats.onInit(rules.characterInfoTemplate, node);
    // tableData is asked at each call, so the emotion goes to the table that is current then.
    this.seats.playEmotion = (from, to, emotion) => rules._playEmotionBySeat(tableData(), from, to, emotion);
    // `effects` is set only further down. The arrow function reads it when called, so nothing may
    // ask for a mood before the constructor is through.
    this.seats.moodOf = (emotion) => this.effects.moodOf(emotion);
    this.bar = this.add('gameInfo', rules.gameInfoTemplate);
    this.bar.onInit();
    this.bar.setTableBackground(this.background);
    this.add('systeInfoLayer', MahjongSystemView);
    node.addComponent(TableWindows).rules = rules;
    // The button is optional; without it there is nothing to tap and showFlowButton does nothing.
    if (this.flowButton) onTap(rules, this.flowButton, () => UIUtil.showFlowView());
    this.showFlowButton(false);
    this.panel = this.add('actionPanel', rules.actionPanelTemplate);
    this.panel.onInit();
    this.panel.setOnActionButtonClickedListener(() => rules.clearUserDetailView());
    this.effects = this.add('effect/effectManager', rules.effectManagerTemplate);
    this.effects.onInit();
    // Not added as a component like the others: it is made with `new` and handed its node.
    this.floats = new rules.scoreActionTemplate(partOf(node, 'effect/scoreAction'));
    this.waits = this.add('characterInfo/tingInfoLayer', rules.tingInfoLayerTemplate);
    this.waits.onInit(rules.tingViewTemplate);
    this.turn = new Turn(this);
    this.moves = new Moves(this);
    this.scores = new Scores(this);
    this.trust = new Trust(this);
  }

  /** Only some rules have it. Its end frees the table, so there is none before the tile alone. */
  private addPeek(): void {
    const [behind, before] = ['miyanback', 'miyanfront'].map((name) => this.board.node.getChildByName(name));
    behind?.addComponent(MiyanAnim).onInit();
    if (behind) before?.addComponent(MiyanAnim).onInit(false);
  }

  /** Furniture stands inside the place of its name. */
  private add<Part extends InstanceType<ComponentMaker>>(path: string, type: ComponentMaker<Part>): Part {
    // Takes the last name of the path again, one level down. For "characterInfo" that is the root
    // of the prefab put into the place of that name; if no such child is there, the component goes
    // on the place itself.
    const place = partOf(this.rules.node, path);
    return (place.getChildByName(place.name) ?? place).addComponent(type);
  }

  /** An empty table. */
  clear(): void {
    this.seats.reset();
    this.clock.reset();
    // drawClock switches it on again once the dealer is confirmed.
    this.clock.node.active = false;
    this.board.reset();
    this.waits.clear();
    this.panel.resetPanel();
    // Scores may have waited for an effect: they would float now.
    this.effects.resetEffectManager();
    this.floats.reset();
    this.background.clearRemainTiles();
    this.background.updateIsHu(false);
    this.bar.reset();
    // Also while no hand is played there must be a way out.
    this.bar.setVisible(true);
    // The list contains the menu windows too, so closeMenus isn't needed here.
    uiManager.hideByName(...tableWindows);
    msgCenter.notify(NotifyEvent.HIDE_ONLINE_STATE);
  }

  /** The whole table as the record has it. */
  draw(data: TableRecord): void {
    // Draws over what is there without clearing it. While no dealer is confirmed, for instance,
    // drawClock leaves a clock from before as it was, so an empty start takes a clear first.
    this.drawClock(data);
    this.board.initData();
    // The seats read the current table and not `data`, so the record passed in has to be that of
    // the current table.
    this.seats.initData();
    if (data.hasOpenDoor()) this.bar.refreshRemainTileCount();
    this.bar.refreshGameInfoView();
    this.background.setRank();
    this.drawWaits(data);
    this.trust.draw();
    // The turn comes last, and only between the opening of the door and the result: outside of
    // that nobody is asked to act.
    if (data.hasOpenDoor() && !data.isResultStage()) this.drawTurn(data);
  }

  /** Of a hand that was declared ready. */
  drawWaits(data: TableRecord): void {
    // All three have to hold. A player who is ready but has already won gets no refresh, and what
    // is shown isn't removed here either; clear does that.
    const isWaiting = data.isSelfCalled() && !data.isSelfWin() && !data.isResultDataStage();
    if (isWaiting) this.waits.refreshTingInfo();
  }

  drawTurn(data: TableRecord): void {
    // The rule set is told first, whoever is to act.
    this.rules.onServerRequestAction();
    const seat = data.getActiveSeat();
    // -1 stands for no active seat. With the own seat 0, an active seat 2 is given the turn, while
    // an active seat 0 leaves it at the request above.
    if (seat !== -1 && seat !== data.selfSeat) this.turn.give(seat);
  }

  drawClock(data: TableRecord): void {
    if (!data.hasConfirmDealer()) return;
    this.clock.node.active = true;
    // The record holds a seat, the clock wants a side, so the seat is turned into the side as seen
    // from the own place.
    this.clock.setWindEast(data.getSideBySeat(data.getWindEast()));
  }

  // ---- Beside the game

  get flowButton(): Node | null {
    // Looked up at each read. A button inside the "gameInfo" place wins over one directly under
    // the table's root.
    const { node } = this.rules;
    return node.getChildByPath('gameInfo/btnFlow') ?? node.getChildByName('btnFlow');
  }

  /** It opens the score flow. */
  showFlowButton(
    isShown = userMatch.current !== null && this.rules.shouldShowFlowButton(userMatch.current),
  ): void {
    // Called without an argument, it asks the rule set, and only if there is a current match; with
    // none the button is hidden. A value passed in skips that question.
    if (this.flowButton) this.flowButton.active = isShown;
  }

  closeMenus(): void {
    // Only the windows a player opens for himself. Those of the game, such as
    // "exchangeview.prefab", stay open.
    uiManager.hideByName(...menuWindows);
  }
}

/**
 * For nodes a table can't do without: it fails at once and names the table and the path, where a
 * null would only fail later. Optional nodes, like the flow button, are looked up directly
 * instead.
 */
export function partOf(table: Node, path: string): Node {
  const node = table.getChildByPath(path);
  if (!node) throw new Error(`the mahjong table "${table.name}" has no "${path}"`);
  return node;
}
