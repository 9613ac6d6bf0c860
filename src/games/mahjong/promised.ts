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
    | 'doStartAnim'
    | 'getFlowButtonNodes'
    | 'initBankRuptSequenceLayer'
    | 'initCharacterData'
    | 'initResultHideProxy'
    | 'initTableClockData'
    | 'playZimoAnim'
    | 'showActionPanel'
    | 'stopCountDown'
  >,
  Pick<
    OwnHandView,
    | 'checkTileIndex'
    | 'doCheckTing'
    | 'isBuHuaStage'
    | 'onCleanOperation'
    | 'onClientRequestAction'
    | 'onHighlightTile'
    | 'onLuckyDrawHighlight'
    | 'onServerRequestAction'
    | 'onTileViewDoubleTouchUnenableListener'
    | 'showDoubleClickTips'
    | 'startAutoCheckTing'
    | 'stopAutoCheckTing'
    | 'unExchangeIds'
    | 'updateFocusView'
  >,
];
