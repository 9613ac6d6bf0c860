export enum UIViewType {
  Panel = 0,
  Scene = 1,
}

/** Bus events of the view manager; the payload is the view's record. */
export const UIStateType = {
  Open: 'UIStateType_Open',
  Close: 'UIStateType_Close',
  /** It is still wanted, but can't be loaded. */
  Fail: 'UIStateType_Fail',
} as const;

/** A shown view got a new open request; the payload is its {`uid`}. */
export const EVENT_UI_DATA_UPDATE = 'EVENT_UI_DATA_UPDATE';

/** What was last asked for a prefab name. */
export enum ViewEndState {
  None = 0,
  Open = 1,
  Close = 2,
}

/** What the back model is about to do with a view. */
export enum ViewActiveState {
  None = 0,
  Active = 1,
  UnActive = 2,
}

/** The draw order among the canvas's children. */
export enum UILayerType {
  eUILT_Normal = 0,
  eUILT_Layer_1 = 1,
  eUILT_Layer_3 = 3,
  eUILT_Layer_5 = 5,
  eUILT_Layer_10 = 10,
  eUILT_Layer_100 = 100,
  eUILT_Layer_200 = 200,
  eUILT_Notice = 201,
  eUILT_Max = 202,
}

/** The hall starts with it. It's no view: it stays beside the canvas. */
export const START_NODE = 'startNode.prefab';

/** Views that are opened by id. */
export enum YUX_COMMON_UI {
  UI_LoginScene = 0,
  UI_HallScene = 1,
  UI_ConnetWait = 2,
  UI_ConnectFail = 3,
  UI_Loading = 4,
  UI_Capture = 5,
  UI_BlockEvent = 6,
  UI_SwitchMatch = 7,
  UI_ZuZhuo = 8,
  UI_MatchBegin = 9,
  UI_PromoteStartTip = 10,
  UI_ToastView = 11,
  UI_Tips = 12,
  UI_Tips_New = 13,
  UI_AddHp = 14,
  UI_LandResult = 15,
  UI_Revive = 16,
  UI_PromoteResultWait = 17,
  UI_SaveConfirm = 18,
  UI_TournamentResult = 19,
  UI_CGSRest = 20,
  UI_CGSResult = 21,
  UI_KeepSearching = 22,
}
