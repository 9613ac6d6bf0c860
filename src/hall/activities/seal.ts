import { type NodeFields, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';

/** Lies over what has been taken: 已领取. */
export const seal = (name: string, fields: NodeFields = {}): NodeSpec =>
  node(name, fields, [sprite('act_seal.png')]);
