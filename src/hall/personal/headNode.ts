import { holder, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';

/** A head in its frame, as `AvatarFrameCpnt` fills it. */
export const headNode = (name: string, x: number, y: number, scale: number): NodeSpec =>
  holder(name, { x, y, scale }, [
    holder('mask', {}, [
      node('img', { width: 96, height: 96 }, [sprite('head_1.png', { material: 'round' })]),
    ]),
    node('frame', {}, [sprite('txk_m_01.png')]),
  ]);
