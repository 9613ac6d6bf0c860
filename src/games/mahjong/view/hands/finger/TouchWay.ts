import { Action } from '../../../../../core/defs/MahjongDef';
import type { Point } from '../../../../../engine/transform';
import { mahjongData } from '../../../state/currentTable';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';

/** How a finger on the own hand raises and discards tiles. Points are in the hand's space. */
export interface TouchWay {
  begin(view: MahjongTileNode, point: Point): void;
  move(point: Point): void;
  end(point: Point): void;
  /** The finger has left the hand, as it does with a tile thrown far. */
  cancel(point: Point): void;
}

export const mayDiscard = (): boolean =>
  mahjongData()?.hasActionPermission(Action.ACTION_TYPE_DISCARD) === true;
