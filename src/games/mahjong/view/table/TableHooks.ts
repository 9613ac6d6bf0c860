import type { Node } from '../../../../engine/node';
import type { ComponentMaker } from '../../../../engine/registry';
import type { MatchInfo } from '../../../../net/records/MatchInfo';
import { userMatch } from '../../../../net/records/UserMatch';
import { PokerPlayView } from '../../../../table/PokerPlayView';
import { mahjongData } from '../../state/currentTable';
import type { TableRecord } from '../../state/TableRecord';
import { EffectManager } from '../effects/EffectManager';
import { ScoreAction } from '../effects/ScoreAction';
import { GameInfoView } from '../furniture/GameInfoView';
import { MahjongBord } from '../hands/MahjongBord';
import { OtherHandView } from '../hands/OtherHandView';
import { OwnHandView } from '../hands/OwnHandView';
import { ActionPanel } from '../panel/ActionPanel';
import { CharacterInfo } from '../seats/CharacterInfo';
import { CharacterManager } from '../seats/CharacterManager';
import { TingInfoLayer } from '../ting/TingInfoLayer';
import { TingView } from '../ting/TingView';

/**
 * All that a table asks of its rules: a rule set overrides what it has an answer to. Here the answers are the usual
 * ones, and mostly nothing is done.
 */
export abstract class TableHooks extends PokerPlayView {
  // Classes of its own for parts of the table.
  ownHandViewTemplate: ComponentMaker<OwnHandView> = OwnHandView;
  otherHandViewTemplate: ComponentMaker<OtherHandView> = OtherHandView;
  mahjongBoardTemplate: ComponentMaker<MahjongBord> = MahjongBord;
  characterManagerTemplate: ComponentMaker<CharacterManager> = CharacterManager;
  characterInfoTemplate: ComponentMaker<CharacterInfo> = CharacterInfo;
  actionPanelTemplate: ComponentMaker<ActionPanel> = ActionPanel;
  gameInfoTemplate: ComponentMaker<GameInfoView> = GameInfoView;
  effectManagerTemplate: ComponentMaker<EffectManager> = EffectManager;
  tingInfoLayerTemplate: ComponentMaker<TingInfoLayer> = TingInfoLayer;
  tingViewTemplate: ComponentMaker<TingView> = TingView;
  scoreActionTemplate: new (node: Node) => ScoreAction = ScoreAction;

  // Once the table is put together
  initResultView(): void {}
  initOnlineNode(): void {}

  // In a hand
  playGoodTileAnim(): void {}
  playLuckyDraw(): void {}
  /** What the hand waits for is known anew. */
  checkShowTingBtn(): void {}
  showRecommendTile(): void {}
  removeRecommendView(): void {}
  clearUserDetailView(): void {}

  /** One player sends another an emotion. */
  abstract _playEmotionBySeat(data: TableRecord, from: number, to: number, emotion: number): void;

  /** The server asks the player, or the table is drawn anew while it does. */
  abstract onServerRequestAction(): void;

  /** Seconds that a press on the table lasts before it opens the tile counter, and whether it does. */
  readonly clickTime: number = 0.5;
  showJipaiqiTipState(): boolean {
    return mahjongData()?.isShowJipaiqi() ?? false;
  }

  // While the server plays for the player
  onRequestTrust(): void {}
  onClickTrustCancelCallback(): void {}

  // Whatever of its own is under way ends
  stopScoreAction(): void {}
  stopWinAddGoldAnim(): void {}
  onHideChatPanel(): void {}

  /** Some rules let the player look under a result. */
  canSwitchResult(): boolean {
    return false;
  }
  switchResultView(_isShown: boolean): void {}

  // The line, and the program's way back to the front
  onStateChange(): void {}
  _onSwitchFront(): void {}

  /** A friend room has its own. */
  shouldShowFlowButton(match: MatchInfo | null): boolean {
    return !match?.isFdTableMatch();
  }

  enableShowTotalScoreOnClickTable(): boolean {
    return userMatch.isCoinTable;
  }
}
