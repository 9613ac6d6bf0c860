import { TextureAtlasPage, TextureAtlasRegion } from '@esotericsoftware/spine-core';
import type { SpriteFrame } from '../spriteFrame';
import { RegionTexture } from './regionTexture';

/** The runtime's view of a picture. */
export function regionOf(frame: SpriteFrame): TextureAtlasRegion {
  const { part, untrimmed, uv, isRotated } = frame;
  const page = new TextureAtlasPage('');
  const region = new TextureAtlasRegion(page, '');
  // The first corner is the lower left one, the last the upper right one.
  const [left, bottom] = uv as [number, number];
  const [right, top] = uv.slice(6) as [number, number];
  // The runtime takes turned pictures for turned the other way round.
  Object.assign(region, isRotated ? turned(uv) : { u: left, v: top, u2: right, v2: bottom });
  region.degrees = isRotated ? 90 : 0;
  region.width = part.width;
  region.height = part.height;
  region.originalWidth = untrimmed.width;
  region.originalHeight = untrimmed.height;
  region.offsetX = part.x;
  region.offsetY = untrimmed.height - part.y - part.height;
  region.texture = new RegionTexture(frame.texture);
  // Pictures that bend are measured by their sheet.
  const [across, down] = isRotated ? [part.height, part.width] : [part.width, part.height];
  page.width = across / (region.u2 - region.u);
  page.height = down / (region.v2 - region.v);
  return region;
}

const turned = (uv: readonly number[]) => ({ u: uv[6], v: uv[7], u2: uv[0], v2: uv[1] });
