import { type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';

/** Opens the score flow. Above it the corner stays free for the platform's own menu. */
export const flowButtonOf = (name: string): NodeSpec =>
  node(
    name,
    { width: 84, height: 84 },
    [button(), align({ right: 4, centerY: 226 })],
    [node('face', {}, [sprite('mahjong_flow.png')])],
  );

export const flowButton = flowButtonOf('btnFlow');
