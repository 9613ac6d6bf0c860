import { Action } from '../../../../../core/defs/MahjongDef';
import type { Point } from '../../../../../engine/transform';
import { mahjongData } from '../../../state/currentTable';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';

/** How a finger on the own hand raises and discards tiles. Points are in the hand's space. */
export interface TouchWay {
  begin(view: MahjongTileNode, point: Point): void;
  /** With the place where it was before. */
  move(point: Point, former: Point): void;
  end(point: Point): void;
  /** Another finger has taken over, or the player looks at something else. */
  cancel(): void;
}

export const mayDiscard = (): boolean =>
  mahjongData()?.hasActionPermission(Action.ACTION_TYPE_DISCARD) === true;
