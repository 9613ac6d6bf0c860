/*
 * Describes the layer of the exchange: the spinning skeleton, a pile for each side and a row of
 * five slots for the new tiles. All start hidden, and the animation finds them by name.
 */
import { range } from 'es-toolkit';
import { comp, holder, type NodeSpec, node } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { sprite } from '../../../../engine/sprite';
import { Spine } from '../../../../ui/skeletons/Spine';
import { MahjongExchangeAnim } from './MahjongExchangeAnim';

/**
 * The animation switches off `light` in each pile when it starts, so the child has to exist.
 */
const pile = (name: string) => node(name, { active: false }, [sprite()], [node('light')]);
/**
 * Slots 0 to 4 stand at -90, 0, 90, 180 and 270, which centres a row of three.
 */
const tile = (name: string, x: number) =>
  holder(name, { x }, [
    node('tileBase', {}, [sprite()]),
    node('tileTexture', { y: -5.5, scale: 1.12 }, [sprite()]),
  ]);

/** Between the tiles of a table whose rules have the exchange. */
export const exchangeLayer: NodeSpec = node(
  'exchangeLayer',
  { y: 36 },
  [comp(MahjongExchangeAnim)],
  [
    node('exchangeAnimNode', { active: false, scale: 0.8 }, [skeleton(), comp(Spine)]),
    ...['meChangeTileImg', 'oppChangeTileImg', 'leftChangeTileImg', 'rightChangeTileImg'].map(pile),
    holder(
      'exchangedTiles',
      { y: -136, active: false },
      range(5).map((i) => tile(`${i}`, (i - 1) * 90)),
    ),
  ],
);
