/*
 * Builds the parts of the table once and draws them from the record as often as needed. `onInit`
 * finds the nodes by path and puts a component on each, with classes that a rule set may have
 * swapped in the template fields. After that `reset` empties the parts, and `refreshView` empties
 * them and then fills them again if there is a hand or a result to show. Both work on fields that
 * `onInit` sets, so it has to run first.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import type { Node } from '../../../../engine/node';
import type { ComponentMaker } from '../../../../engine/registry';
import { fdSystem } from '../../../../hall/rooms/FdSystem';
import { UIUtil } from '../../../../hall/UIUtil';
import { onTap } from '../../../../hall/util/onTap';
import type { MatchInfo } from '../../../../net/records/MatchInfo';
import { userMatch } from '../../../../net/records/UserMatch';
import { PokerPlayView } from '../../../../table/PokerPlayView';
import { uiManager } from '../../../../ui/UIManagerEx';
import { mahjongData } from '../../state/currentTable';
import { MiyanAnim } from '../deal/MiyanAnim';
import { RoundStartView } from '../deal/RoundStartView';
import { EffectManager } from '../effects/EffectManager';
import { ScoreAction } from '../effects/ScoreAction';
import { GameInfoView } from '../furniture/GameInfoView';
import { MahjongSystemView } from '../furniture/MahjongSystemView';
import { TableBackground } from '../furniture/TableBackground';
import { TableClock } from '../furniture/TableClock';
import { MahjongBord } from '../hands/MahjongBord';
import { OtherHandView } from '../hands/OtherHandView';
import { OwnHandView } from '../hands/OwnHandView';
import { ActionPanel } from '../panel/ActionPanel';
import { CharacterInfo } from '../seats/CharacterInfo';
import { CharacterManager } from '../seats/CharacterManager';
import { TingInfoLayer } from '../ting/TingInfoLayer';
import { TingView } from '../ting/TingView';
import { TableWindows } from './TableWindows';

/** What the player looks up beside the game. His turn closes it. */
const menuWindows = [
  'GameInfoHolder.prefab',
  'MahjongButtonTools.prefab',
  'GameSettingView.prefab',
  'friendinfoview.prefab',
];

/** What may lie over the table while a hand is played. */
const tableWindows = [
  ...menuWindows,
  'exchangeview.prefab',
  'fixmissingview.prefab',
  'goodTileView.prefab',
  'dealerview.prefab',
  'OpenTilesPanel.prefab',
  'SaveConfirm.prefab',
  'ExitConfirm.prefab',
  'helpPanel.prefab',
];

/** The parts of a mahjong table, found by the names of their nodes, and how all of them are drawn from the record. */
export abstract class PlayParts extends PokerPlayView {
  // A rule set puts classes of its own here, in its constructor.
  protected ownHandViewTemplate: ComponentMaker<OwnHandView> = OwnHandView;
  /**
   * Like the other templates it is read once, in `onInit`; a class put here later changes nothing.
   */
  protected otherHandViewTemplate: ComponentMaker<OtherHandView> = OtherHandView;
  protected mahjongBoardTemplate: ComponentMaker<MahjongBord> = MahjongBord;
  protected characterManagerTemplate: ComponentMaker<CharacterManager> = CharacterManager;
  protected characterInfoTemplate: ComponentMaker<CharacterInfo> = CharacterInfo;
  protected actionPanelTemplate: ComponentMaker<ActionPanel> = ActionPanel;
  protected gameInfoTemplate: ComponentMaker<GameInfoView> = GameInfoView;
  protected effectManagerTemplate: ComponentMaker<EffectManager> = EffectManager;
  protected tingInfoLayerTemplate: ComponentMaker<TingInfoLayer> = TingInfoLayer;
  protected tingViewTemplate: ComponentMaker<TingView> = TingView;
  /**
   * Not a component: it is made with `new` and gets its node as an argument.
   */
  protected scoreActionTemplate: new (node: Node) => ScoreAction = ScoreAction;

  /**
   * This and the parts below are undefined until `onInit` has run, whatever their types say.
   */
  protected tableBackground_!: TableBackground;
  protected tableClock_!: TableClock;
  protected mahjongBoard_!: MahjongBord;
  protected roundStartView_!: RoundStartView;
  protected characterManager_!: CharacterManager;
  protected gameInfoView_!: GameInfoView;
  protected actionPanel_!: ActionPanel;
  protected effectManager_!: EffectManager;
  protected tingInfoLayer_!: TingInfoLayer;
  protected scoreAction_!: ScoreAction;

  /**
   * Asks for the current record at each use, so nothing here keeps an old one. There may be none,
   * and callers must test for it.
   */
  protected get data() {
    return mahjongData();
  }

  /** Once, when the furniture stands in its places. */
  onInit(): void {
    this.tableBackground_ = this.add('tableBackground', TableBackground);
    this.tableBackground_.onInit();
    this.tableClock_ = this.add('tableClock', TableClock);
    this.tableClock_.onInit();
    this.mahjongBoard_ = this.add('mahjongBord', this.mahjongBoardTemplate);
    // The board gets the classes of the hands, not finished hands.
    this.mahjongBoard_.onInit(this.ownHandViewTemplate, this.otherHandViewTemplate);
    this.roundStartView_ = this.add('mahjongBord/roundStart', RoundStartView);
    // Looks for its nodes under the board, so the board must be there.
    this.addPeek();
    this.characterManager_ = this.add('characterInfo', this.characterManagerTemplate);
    this.characterManager_.onInit(this.characterInfoTemplate, this.node);
    this.gameInfoView_ = this.add('gameInfo', this.gameInfoTemplate);
    // The background has to be made before this.
    this.gameInfoView_.setTableBackground(this.tableBackground_);
    this.add('systeInfoLayer', MahjongSystemView);
    this.node.addComponent(TableWindows);
    onTap(this, this.btnFlow, () => UIUtil.showFlowView());
    // The button stays hidden until `refreshChatPanel` decides about it.
    this.initChatLayer();
    this.actionPanel_ = this.add('actionPanel', this.actionPanelTemplate);
    this.actionPanel_.onInit();
    this.effectManager_ = this.add('effect/effectManager', this.effectManagerTemplate);
    this.effectManager_.onInit();
    // `part` rather than `add`, as nothing is to be attached to the node here.
    this.scoreAction_ = new this.scoreActionTemplate(this.part('effect/scoreAction'));
    this.tingInfoLayer_ = this.add('characterInfo/tingInfoLayer', this.tingInfoLayerTemplate);
    this.tingInfoLayer_.onInit(this.tingViewTemplate);
  }

  /** Only some rules have it. Its end frees the table, so there is none before the tile alone. */
  private addPeek(): void {
    // Looked up without `part`, because a table without these nodes is complete too.
    const [behind, before] = ['miyanback', 'miyanfront'].map((name) =>
      this.mahjongBoard_.node.getChildByName(name),
    );
    behind?.addComponent(MiyanAnim).onInit();
    // With `miyanfront` alone neither node gets the animation.
    if (behind) before?.addComponent(MiyanAnim).onInit(false);
  }

  /**
   * Throws with the path in its message, so a node that isn't there stops `onInit` at once instead
   * of failing later in some part.
   */
  protected part(path: string): Node {
    const node = this.node.getChildByPath(path);
    if (!node) throw new Error(`the mahjong table "${this.node.name}" has no "${path}"`);
    return node;
  }

  /** Furniture stands inside the place of its name. */
  private add<Part extends InstanceType<ComponentMaker>>(path: string, type: ComponentMaker<Part>): Part {
    const place = this.part(path);
    // For 'effect/effectManager' the component goes on a child of that node which is called
    // 'effectManager' too, if there is one, and otherwise on the node itself.
    return (place.getChildByName(place.name) ?? place).addComponent(type);
  }

  /** An empty table. */
  reset(): void {
    // Empties what is drawn; the record itself isn't touched here.
    this.characterManager_.reset();
    this.tableClock_.reset();
    // `initTableClockData` shows it again once the dealer is known.
    this.tableClock_.node.active = false;
    this.mahjongBoard_.reset();
    this.tingInfoLayer_.reset();
    this.actionPanel_.resetPanel();
    // Scores may have waited for an effect: they would float now.
    this.effectManager_.resetEffectManager();
    // Has to follow the reset of the effects, to clear whatever that has let float.
    this.scoreAction_.reset();
    this.tableBackground_.clearRemainTiles();
    this.tableBackground_.updateIsHu(false);
    this.gameInfoView_.reset();
    // Also while no hand is played there must be a way out.
    this.gameInfoView_.setVisible(true);
    // Hidden by name, without asking which of them are open.
    for (const name of tableWindows) uiManager.hideByName(name);
    msgCenter.notify(NotifyEvent.HIDE_ONLINE_STATE);
  }

  // ---- The button that opens the score flow

  private get btnFlow(): Node | null {
    // Looked up at each use; a table may have no such button, and then `setFlowButtonVisible` does
    // nothing.
    return this.node.getChildByPath('gameInfo/btnFlow');
  }

  setFlowButtonVisible(isVisible: boolean): void {
    if (this.btnFlow) this.btnFlow.active = isVisible;
  }

  initChatLayer(): void {
    this.setFlowButtonVisible(false);
  }

  refreshChatPanel(): void {
    const match = userMatch.current;
    // The test for null matters: `shouldShowFlowButton` says true when there is no match.
    this.setFlowButtonVisible(match !== null && this.shouldShowFlowButton(match));
  }

  /** A friend room has its own. */
  protected shouldShowFlowButton(match: MatchInfo | null): boolean {
    // Without a match this is `!undefined`, which is true.
    return !match?.isFdTableMatch();
  }

  /**
   * Closes fewer windows than `reset`: those that belong to the hand itself, such as
   * 'exchangeview.prefab', stay open.
   */
  protected closeMenus(): void {
    for (const name of menuWindows) uiManager.hideByName(name);
  }

  protected get isPlaying(): boolean {
    // Without a match the left side is undefined; the comparison makes that false.
    return userMatch.current?.isPlaying === true;
  }

  /** The whole table as the record has it. */
  refreshView(): void {
    // Comes before every test, so an early return below leaves an empty table and not the last
    // hand.
    this.reset();
    // Depends on the match and not on the record, so it is settled before the record is asked for.
    this.refreshChatPanel();
    if (fdSystem.isFdTable() && this.isPlaying) msgCenter.notify(NotifyEvent.REFRESH_FD_TRUST);
    const { data } = this;
    // A hand that is over is still drawn while the record is at its result data; otherwise the
    // table stays empty.
    if (!data || !(this.isPlaying || data.isResultDataStage())) return;
    this.initTableClockData();
    this.mahjongBoard_.initData();
    this.initCharacterData();
    // Before the door is open the count stays cleared, as `reset` left it.
    if (data.hasOpenDoor()) this.tableBackground_.refreshRemainTileCount();
    this.gameInfoView_.refreshGameInfoView();
    this.tableBackground_.setRank();
    // The waits are shown only while the player has called, nobody has won and no result is there.
    const isWaiting = data.isSelfCalled() && data.getWinSeats().length === 0 && !data.isResultDataStage();
    if (isWaiting) this.tingInfoLayer_.refreshTingInfo();
  }

  protected initTableClockData(): void {
    const { data, tableClock_ } = this;
    // Until the dealer is confirmed the clock stays hidden.
    if (!data?.hasConfirmDealer()) return;
    tableClock_.node.active = true;
    // The record knows the east wind by seat, the clock wants the side as this player sees it.
    tableClock_.setWindEast(data.getSideBySeat(data.getWindEast()));
  }

  /**
   * A step of its own, so a subclass can change it without writing `refreshView` again.
   */
  protected initCharacterData(): void {
    this.characterManager_.initData();
  }
}
