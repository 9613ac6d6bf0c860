/*
 * Draws a sprite as a plain or nine-slice picture that may be cut round, filled to a share or
 * recoloured. Each update picks a texture, keeps or replaces the picture to suit the type, lays it
 * out with spread, then sets filter and mask. Picture and mask outlive an update, so what one
 * update applied a later one has to undo. NodeView reads the objects list after painting, which is
 * how a replaced picture reaches the stage.
 */
import {
  ColorMatrixFilter,
  type Container,
  Graphics,
  NineSliceSprite,
  Sprite as PixiSprite,
  type Texture,
} from 'pixi.js';
import type { Sprite } from '../sprite';
import type { Painter } from './painter';
import { spread } from './spritePainter';
import { roundTextureOf, stretchedTextureOf, textureOf } from './textures';

/** All kinds of sprites. */
export class FullSpritePainter implements Painter {
  objects: Container[] = [];
  private picture: PixiSprite | NineSliceSprite | null = null;
  /** Cuts a picture that is filled to a share. */
  private cover: Graphics | null = null;

  constructor(private sprite: Sprite) {}

  update(): void {
    const { frame, type, material } = this.sprite;
    if (!frame) {
      if (this.picture) this.picture.visible = false;
      return;
    }
    const isSliced = type === 'sliced';
    // Round wins over sliced: a sprite that is both gets the ellipse texture on a nine-slice
    // picture.
    const draw = material === 'round' ? roundTextureOf : isSliced ? stretchedTextureOf : textureOf;
    const texture = draw(frame);
    const picture = this.pictureFor(isSliced, texture);
    picture.visible = true;
    spread(picture, texture, this.sprite);
    const filter = filterFor(this.sprite);
    // A picture that never had a filter is left alone; one that had gets an empty list, or it
    // would keep the old look.
    if (filter || picture.filters) picture.filters = filter ? [filter] : [];
    // Once made, the cover stays the mask, so it is redrawn for the other types too, with a share
    // of 1.
    if (type === 'filled' || this.cover) this.coverRest(picture);
  }

  private pictureFor(isSliced: boolean, texture: Texture): PixiSprite | NineSliceSprite {
    if (this.picture && this.picture instanceof NineSliceSprite === isSliced) return this.picture;
    this.picture?.destroy();
    this.picture = isSliced ? new NineSliceSprite(texture) : new PixiSprite(texture);
    this.objects = this.cover ? [this.picture, this.cover] : [this.picture];
    return this.picture;
  }

  private coverRest(picture: Container): void {
    const { type, fill, fillShape, box } = this.sprite;
    if (!this.cover) {
      this.cover = new Graphics();
      this.objects = [picture, this.cover];
    }
    const share = type === 'filled' ? Math.min(1, Math.max(0, fill)) : 1;
    const { x, y, width, height } = box;
    this.cover.clear();
    if (fillShape === 'bar') {
      // Grows from the left edge: with x -50, width 100 and fill 0.3 it reaches from -50 to -20.
      this.cover.rect(x, -y - height, width * share, height);
    } else {
      // A pie around the middle, clockwise from the top: a fill of 0.25 shows the upper right
      // quarter. Its radius of width plus height reaches past the corners.
      const middleX = x + width / 2;
      const middleY = -y - height / 2;
      const top = -Math.PI / 2;
      this.cover
        .moveTo(middleX, middleY)
        .arc(middleX, middleY, width + height, top, top + share * 2 * Math.PI);
    }
    this.cover.fill(0xffffff);
    picture.mask = this.cover;
  }
}

function filterFor({ material, properties }: Sprite): ColorMatrixFilter | null {
  if (material === 'gray') return grayFilter();
  if (material !== 'bright') return null;
  const { intensity = 1, bright = 1 } = properties;
  const filter = new ColorMatrixFilter();
  // PixiJS counts saturation from 0, so an intensity of 1 changes nothing. The true below
  // multiplies brightness onto this matrix instead of replacing it.
  filter.saturate(intensity - 1);
  filter.brightness(bright, true);
  return filter;
}

let gray: ColorMatrixFilter | null = null;

/** The look of what can't be pressed. One serves all. */
function grayFilter(): ColorMatrixFilter {
  if (!gray) {
    gray = new ColorMatrixFilter();
    gray.desaturate();
    Object.assign(gray, { getCanvasFilterString: () => 'grayscale(1)' }); // without WebGL
  }
  return gray;
}
