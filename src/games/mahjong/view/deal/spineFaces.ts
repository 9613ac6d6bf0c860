import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { TileSuit } from '../../../../core/defs/MahjongDef';
import type { Skeleton } from '../../../../engine/skeleton';

/** Skeletons have south and west under each other's number. */
const swapped: Readonly<Record<number, number>> = { 50: 51, 51: 50 };

/** All horses look alike. */
const HORSE = 101;

/** Lets a tile of a skeleton show its face, which another skeleton holds. */
export function showFace(spine: Skeleton, slotName: string, faces: Skeleton, tileId: number): void {
  const isHorse = MahjongUtil.tileColor(tileId) === TileSuit.TILE_SUIT_MA;
  const type = isHorse ? HORSE : MahjongUtil.tileId2Type(tileId);
  const name = `mahjong_${String(swapped[type] ?? type).padStart(2, '0')}`;
  const slot = spine.findSlot(slotName);
  const face = faces.getAttachment(0, name);
  if (slot && face) slot.attachment = face;
}
