/*
 * Describes the layer that effects play on: the banner, two sets of score figures and a bare node
 * for the manager. In each set four numbered holders carry a hidden gain and a hidden loss label.
 * `ScoreFloat` finds them by these names, so a name changed here must change there too.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { holder, type NodeSpec, node } from '../../../../engine/prefab';
import { bannerNodes } from '../results/bannerNodes';

/** Around the points at which `ScoreFloat` puts the sides' nodes. */
const figures = (name: string, color: number, outline: number) =>
  node(name, { color, active: false }, [label({ bold: true, outline: { color: outline, width: 6 } })]);
const gain = figures('plus', 0xffe14d, 0x7d1c17);
const loss = figures('minus', 0xdbe8ff, 0x14234a);

/**
 * Poses count from the holder: an x of -490 under a holder at 285 comes to -205.
 */
const scores = (name: string, x: number, further: readonly NodeSpec[] = []) =>
  holder(
    name,
    { x, active: false },
    range(4).map((side) => holder(`scoreAction${side}`, {}, [...further, gain, loss])),
  );

/** What `EffectManager`, `ScoreAction` and `MahjongCommonResultView` play on. */
export const effectLayer: NodeSpec = holder('effect', { zIndex: 30 }, [
  bannerNodes,
  scores('scoreAction', 180),
  scores('scoreEndAction', 285, [node('plusEffect')]),
  node('effectManager'),
]);
