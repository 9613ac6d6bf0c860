import { holder, type NodeSpec, node } from '../../../../engine/prefab';

/** The table's lower left corner, from its middle: tiles are placed from there. */
const corner = { x: -640, y: -360, anchorX: 0, anchorY: 0 };
const others = ['handView_0', 'handView_1', 'handView_2'];

/** The nodes that `MahjongBord` needs. Whatever else lies on the table between the tiles comes with `further`. */
export const bordNode = (further: readonly NodeSpec[] = []): NodeSpec =>
  holder('mahjongBord', {}, [
    node('mahjongContainer', corner),
    ...others.map((name) => node(name, corner)),
    // Takes the touches of the own hand, raised tiles included.
    node('handView_3', { ...corner, width: 1280, height: 170 }),
    ...further,
  ]);
