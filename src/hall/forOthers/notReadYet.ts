import type { Point } from '../../engine/transform';

// Tables that no screen reads yet.

export enum EnumUIType {
  MAIN_HALL = 0,
  BAG = 1,
  JD_LORD = 2,
  HL_LORD = 3,
  FDTable = 4,
}

/** What brought a recharge offer up. */
export enum RechargePopTypeDef {
  MAIN = 0,
  ICON = 1,
  BREAKUP = 2,
}

export enum ZoneDef {
  ZYZ = 1,
  JBS = 2,
  TTS = 3,
  HKS = 4,
  MFYJ = 5,
  TJ = 6,
}

export enum HINT_TYPE {
  LEFT_NUM = 0,
  QINGYISE = 1,
  QINGYISE_SC = 2,
  HUN_TPS = 3,
}

/** The places of the lobby's game buttons in another layout. */
export enum FaceType {
  Left = 0,
  MidTop = 1,
  MidBottom = 2,
  RightTop = 3,
  RightMid = 4,
  RightBottom = 5,
}

/** Statistic events; each is called by its own name. */
export const TBStatistic = [
  'tb5yuan_icon_view',
  'click_tb5yuan_icon',
  'tb5yuan_popup',
  'click_tb5yuan_btn',
  'click_tb5yuan_receive',
  'tb8yuan_icon_view',
  'click_tb8yuan_icon',
  'tb8yuan_popup',
  'click_tb8yuan_btn',
  'click_tb8yuan_receive',
  'click_dailygold_icon',
  'dailygold_popup',
  'click_dailygold_btn',
  'click_dingyue_icon',
  'dingyue_popup',
  'click_dingyue_btn',
  'click_dingyue_receive',
] as const;

/** Where the four seats lie in a window of the design's size. */
export const FRIEND_INIT_LOC: readonly Readonly<Point>[] = [
  { x: -594, y: 200 },
  { x: 367, y: 310 },
  { x: 595.356, y: 190 },
  { x: -596.07, y: -116 },
];

/** How far each seat moves while players change places. */
export const FRIEND_CHANGE_SEAT: readonly Readonly<Point>[] = [
  { x: 25, y: 0 },
  { x: 0, y: -25 },
  { x: -25, y: 0 },
  { x: 0, y: 25 },
];
