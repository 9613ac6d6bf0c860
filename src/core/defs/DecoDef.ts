/** Also the key of the user's `equipped` map. */
export enum DecoCategory {
  AVATAR_FRAME = 1,
  MJ_TABLE = 2,
  MJ_TILE_BACK = 3,
  POKER_TABLE = 4,
  POKER_TILE_BACK = 5,
}

export enum DecoState {
  LOCKED = 0,
  UNLOCKED = 1,
  EQUIPPED = 2,
}

/** The pictures of a card skin. */
export interface PokerSkin {
  table: string;
  back: string;
  jokerBig: string;
  jokerSmall: string;
  /** By the suit's letter. */
  deco: Record<'s' | 'h' | 'd' | 'c', string>;
  stack: Record<'high' | 'mid' | 'low', string>;
}

/**
 * One row of a category's table. The optional fields are filled only where a category needs them,
 * so each reader brings its own fallback.
 */
export interface DecoDisplay {
  /** Within its category; 1 is the default of each. */
  id: number;
  /** In lists. */
  smallIcon: string;
  previewIcon: string;
  name: string;
  description: string;
  /** Mahjong: the prefix of its pictures. */
  faceKey?: string;
  /** Poker; none with the plain pictures. */
  poker?: PokerSkin;
  /** Avatar frames: how far the frame lies off its usual place. */
  frameOffsetX?: number;
  frameOffsetY?: number;
  /** False switches it off. */
  enabled?: boolean;
}

/**
 * The description of the rows that bring none of their own.
 */
const EARNED = 'VIP等级提升获得';

/**
 * Derives the file names of a whole skin from its number: skin 2 has the back "poker_2_back.png"
 * and the spade picture "poker_2_deco_s.png". Pictures of a new skin must follow this pattern.
 */
function pokerSkin(number: number): PokerSkin {
  const file = (part: string) => `poker_${number}_${part}`;
  return {
    table: file('table.jpg'),
    back: file('back.png'),
    jokerBig: file('joker_big.png'),
    jokerSmall: file('joker_small.png'),
    deco: { s: file('deco_s.png'), h: file('deco_h.png'), d: file('deco_d.png'), c: file('deco_c.png') },
    stack: { high: file('stack_high.png'), mid: file('stack_mid.png'), low: file('stack_low.png') },
  };
}

/**
 * `id` is what the lookups search for, `face` what the file names contain. The two differ: table 2
 * uses face 3, thus "face_3_play_bg_table_s.png".
 */
const mahjongTable = (id: number, face: number, name: string, description = EARNED): DecoDisplay => ({
  id,
  smallIcon: `face_${face}_play_bg_table_s.png`,
  previewIcon: `face_${face}_play_bg_table_m.png`,
  faceKey: `face_${face}_`,
  name,
  description,
});

/** One picture serves the list and the preview. */
const plain = (id: number, icon: string, name: string, description = EARNED): DecoDisplay => ({
  id,
  smallIcon: icon,
  previewIcon: icon,
  name,
  description,
});

/**
 * A description left out reaches `plain` as undefined, so the default applies there.
 */
const tileBack = (id: number, face: number, name: string, description?: string): DecoDisplay => ({
  ...plain(id, `zb_face_${face}_bottom_cover_9.png`, name, description),
  faceKey: `face_${face}_`,
});

/**
 * The id is also the number of the skin. `smallIcon` must follow the spread to replace the picture
 * that `plain` has set: table 2 lists "poker_2_icon.png" and previews "poker_2_table.jpg".
 */
const pokerTable = (id: number, name: string): DecoDisplay => {
  const poker = pokerSkin(id);
  return { ...plain(id, poker.table, name), smallIcon: `poker_${id}_icon.png`, poker };
};

/**
 * The back itself serves as both icons, so nothing is replaced after the spread.
 */
const pokerBack = (id: number, name: string): DecoDisplay => {
  const poker = pokerSkin(id);
  return { ...plain(id, poker.back, name), poker };
};

export const MJ_TABLE_DISPLAY: readonly DecoDisplay[] = [
  mahjongTable(1, 1, '经典牌桌', '默认牌桌'),
  mahjongTable(2, 3, '夏日海滩'),
  mahjongTable(3, 5, '财运亨通'),
  mahjongTable(4, 4, '龙吟九霄'),
];

/**
 * The faces are not those of the tables: id 3 is face 6 here and face 5 there. A face key
 * therefore has to be looked up with its category.
 */
export const MJ_TILE_BACK_DISPLAY: readonly DecoDisplay[] = [
  tileBack(1, 1, '经典牌背', '默认牌背'),
  tileBack(2, 4, '夏日海滩'),
  tileBack(3, 6, '财运亨通'),
  tileBack(4, 7, '龙吟九霄'),
];

/**
 * Row 1 is made by `plain` and has no `poker`, which is how readers recognise the plain pictures.
 */
export const POKER_TABLE_DISPLAY: readonly DecoDisplay[] = [
  plain(1, 'bg_zyz_1.jpg', '经典牌桌', '默认牌桌'),
  pokerTable(2, '青竹雅韵'),
  pokerTable(3, '鎏金御苑'),
  pokerTable(4, '九霄帝阙'),
];

export const POKER_TILE_BACK_DISPLAY: readonly DecoDisplay[] = [
  plain(1, 'card_image_back.png', '经典牌背', '默认牌背'),
  pokerBack(2, '青竹雅韵'),
  pokerBack(3, '鎏金御苑'),
  pokerBack(4, '九霄帝阙'),
];

/**
 * The default must stay first, because `getAvatarFrameRes` falls back to row 0. The order of the
 * rest is free for lookups, which go by id.
 */
export const AVATAR_FRAME_DISPLAY: readonly DecoDisplay[] = [
  { ...plain(1, 'txk_m_01.png', '经典头像框', '默认头像框'), frameOffsetX: -1, frameOffsetY: -2 },
  plain(5, 'headbox_vip.png', 'VIP专属', 'VIP获得'),
  { ...plain(2, 'headbox_xiarihaitan.png', '夏日海滩'), frameOffsetY: -1 },
  { ...plain(3, 'headbox_caiyunhengtong.png', '财运亨通'), frameOffsetY: 2 },
  { ...plain(4, 'headbox_longyinjiuxiao.png', '龙吟九霄'), frameOffsetY: 7 },
];

/**
 * Keyed by plain numbers, so a category without a table gives undefined, and the readers guard
 * against that.
 */
const displays: Readonly<Record<number, readonly DecoDisplay[]>> = {
  [DecoCategory.AVATAR_FRAME]: AVATAR_FRAME_DISPLAY,
  [DecoCategory.MJ_TABLE]: MJ_TABLE_DISPLAY,
  [DecoCategory.MJ_TILE_BACK]: MJ_TILE_BACK_DISPLAY,
  [DecoCategory.POKER_TABLE]: POKER_TABLE_DISPLAY,
  [DecoCategory.POKER_TILE_BACK]: POKER_TILE_BACK_DISPLAY,
};

export function getDecoDisplayItem(category: number, id: number): DecoDisplay | undefined {
  return displays[category]?.find((row) => row.id === id);
}

/** An unknown decoration gets a name and no pictures. */
export function getDecoDisplayConfig(category: number, id: number): DecoDisplay {
  return getDecoDisplayItem(category, id) ?? plain(id, '', `装扮${id}`, '');
}

export function getAvatarFrameRes(id: number): string {
  return (getDecoDisplayItem(DecoCategory.AVATAR_FRAME, id) ?? AVATAR_FRAME_DISPLAY[0]!).smallIcon;
}

/**
 * An axis that the row doesn't mention counts as 0: frame 4 gives x 0 and y 7.
 */
export function getAvatarFrameOffset(id: number): { x: number; y: number } {
  const row = getDecoDisplayItem(DecoCategory.AVATAR_FRAME, id);
  return { x: row?.frameOffsetX ?? 0, y: row?.frameOffsetY ?? 0 };
}

/**
 * Tries the decoration, then the default of its category, then face 1. Tile back 9 has no row, so
 * it takes "face_1_" from row 1.
 */
export function getFaceKeyByDecoId(category: number, id: number): string {
  return getDecoDisplayItem(category, id)?.faceKey ?? getDecoDisplayItem(category, 1)?.faceKey ?? 'face_1_';
}

/**
 * Undefined for an unknown id as well as for the default row; the caller then has no skin to draw
 * from.
 */
export function getPokerSkinRes(category: number, id: number): PokerSkin | undefined {
  return getDecoDisplayItem(category, id)?.poker;
}

/** Ascending. */
export function getAllDecoIds(category: number, withDisabled = false): number[] {
  // A row without `enabled` counts as switched on. `filter` and `map` make new arrays, so the
  // sorting leaves the shared table in its order.
  const rows = (displays[category] ?? []).filter((row) => withDisabled || row.enabled !== false);
  return rows.map((row) => row.id).sort((a, b) => a - b);
}

/** @others */
export function isDecoEnabled(category: number, id: number): boolean {
  // Only an explicit false switches off, so a decoration without a row passes as enabled.
  return getDecoDisplayItem(category, id)?.enabled !== false;
}
