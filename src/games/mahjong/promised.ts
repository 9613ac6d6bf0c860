import type { HandView } from './view/hands/HandView';
import type { MahjongBord } from './view/hands/MahjongBord';
import type { OtherHandView } from './view/hands/OtherHandView';
import type { OwnHandView } from './view/hands/OwnHandView';
import type { MahjongPlayView } from './view/table/MahjongPlayView';

/**
 * Names by which rule sets know the table, and which nothing in the program may need: the compiler says when one of
 * them has gone.
 */
export type Promised = [
  Pick<
    MahjongPlayView,
    | 'advanceTakeTile'
    | 'btnFlow'
    | 'clickTime'
    | 'doStartAnim'
    | 'getFlowButtonNodes'
    | 'initBankRuptSequenceLayer'
    | 'initCharacterData'
    | 'initMahjongBoardData'
    | 'initRecommondTileData'
    | 'initRequestAcionBtn'
    | 'initResultHideProxy'
    | 'initTableClockData'
    | 'initTingInfoData'
    | 'isGameDataExist'
    | 'mahjongSystemNode'
    | 'playResultAnim'
    | 'playZimoAnim'
    | 'refreshFace'
    | 'refreshGameInfo'
    | 'scoreActionNode_'
    | 'showActionPanel'
    | 'showJipaiqiTipState'
    | 'stopCountDown'
    | 'updateTableBackground'
  >,
  Pick<MahjongBord, 'checkChiTu' | 'layOpenHandViewBySide' | 'refreshMeldInHandBySide'>,
  Pick<
    HandView,
    | 'applySingleHuDecorAndRegister'
    | 'discardProxy_'
    | 'doBumaDelete'
    | 'doZimoQingPeng'
    | 'doZimoQingYiSe'
    | 'drawWinTile'
    | 'findTileViewByTileId'
    | 'gameData_'
    | 'getCurrentWinPaoInfo'
    | 'getNewMeldData'
    | 'getPengMeldsBySuit'
    | 'hand_'
    | 'isDrawStage'
    | 'mahjongContainer_'
    | 'meldViewProxy_'
    | 'newCoveredTileView'
    | 'newLayTileView'
    | 'newStandTileView'
    | 'playPaoTileUpEffect'
    | 'refreshDiscards'
    | 'refreshTilesView'
    | 'removeAllDiscardTiles'
    | 'removeAllMeldViews'
    | 'showSpecialCardView'
    | 'side_'
    | 'specialHandleArrow'
    | 'tileViewList_'
    | 'winTileView_'
  >,
  Pick<OtherHandView, 'consumePaoTileWithValidation' | 'prepareOtherWinFlow' | 'removeDrawTileViewIfNeeded'>,
  Pick<
    OwnHandView,
    | 'cancelCheckTing'
    | 'checkTileIndex'
    | 'doCheckTing'
    | 'findCurDiscardTileView'
    | 'getLayLayoutInfoByIndex'
    | 'initFocusTileView'
    | 'isBuHuaStage'
    | 'isDoubleClickCheckTing'
    | 'isRefreshWhileSizeError'
    | 'onCleanOperation'
    | 'onClientRequestAction'
    | 'onHighlightTile'
    | 'onLuckyDrawHighlight'
    | 'onServerRequestAction'
    | 'onTileClick'
    | 'onTileViewDoubleTouchUnenableListener'
    | 'performMeldAction'
    | 'prepareOwnWinFlow'
    | 'removeAllHandTiles'
    | 'removeHandTileById'
    | 'removeHighlightProxy'
    | 'removeStandTileViewByIndex'
    | 'removeStandTileViewByTile'
    | 'setFocusTileSuit'
    | 'setFocusViewVisible'
    | 'showDoubleClickTips'
    | 'startAutoCheckTing'
    | 'startCheckTing'
    | 'stopAutoCheckTing'
    | 'stopCheckTing'
    | 'unExchangeIds'
    | 'updateFocusView'
  >,
];
