import {
  AtlasAttachmentLoader,
  SkeletonJson,
  type SkeletonData as SpineData,
  TextureAtlas,
  type TextureAtlasRegion,
  TextureRegion,
} from '@esotericsoftware/spine-core';
import { ports } from './ports';
import { regionOf } from './skeletons/region';
import { RegionTexture } from './skeletons/regionTexture';
import { Rig } from './skeletons/rig';
import type { SpriteFrame } from './spriteFrame';
import type { Texture } from './texture';

/*
 * This file brings the Spine runtime, and so do `rig`, `region` and `skeletonSlot`. It is imported on demand:
 * whatever belongs to the first script takes only their types.
 */

/** The bones, pictures and animations of a skeleton file, shared by all that play it. */
export class SkeletonData {
  readonly spine: SpineData;
  private readonly reader: SkeletonJson;

  constructor(
    readonly name: string,
    json: string | object,
    /** By the name that the file gives them, where one that is missing is not drawn; or a whole atlas. */
    regions: Record<string, SpriteFrame> | TextureAtlas,
  ) {
    const loader =
      regions instanceof TextureAtlas ? new AtlasAttachmentLoader(regions) : new FrameLoader(regions);
    this.reader = new SkeletonJson(loader);
    this.spine = read(name, () => this.reader.readSkeletonData(json));
    this.spine.name = name;
  }

  /**
   * Each animation on a turn of its own: a whole file takes a slow phone several frames. A file can bring an atlas, whose
   * pages are the pictures then.
   */
  static async readInTurns(
    name: string,
    json: string,
    regions: Record<string, SpriteFrame>,
  ): Promise<SkeletonData> {
    await ports.ownTurn();
    const { animations = {}, atlas, ...rest } = read(name, () => JSON.parse(json));
    const pictures = atlas ? readAtlas(atlas, (page) => regions[page]!.texture) : regions;
    const data = new SkeletonData(name, rest, pictures);
    for (const [key, animation] of Object.entries(animations)) {
      await ports.ownTurn();
      read(name, () => data.reader.readAnimation(animation, key, data.spine));
    }
    return data;
  }

  get animations(): string[] {
    return this.spine.animations.map((animation) => animation.name);
  }

  createRig(onChange: () => void): Rig {
    return new Rig(this.spine, onChange);
  }
}

function read<T>(name: string, step: () => T): T {
  try {
    return step();
  } catch (error) {
    throw new Error(`${name}.json is no skeleton: ${(error as Error).message}`);
  }
}

/** The regions that an atlas file describes, on the textures of its pages. */
export function readAtlas(text: string, textureOf: (page: string) => Texture): TextureAtlas {
  const atlas = new TextureAtlas(text);
  if (atlas.pages.length === 0) throw new Error('the atlas describes no pictures');
  for (const page of atlas.pages) {
    const drawn = new RegionTexture(textureOf(page.name));
    for (const region of page.regions) region.texture = drawn;
  }
  return atlas;
}

class FrameLoader extends AtlasAttachmentLoader {
  constructor(private readonly frames: Record<string, SpriteFrame>) {
    super(new TextureAtlas(''));
  }

  protected override findRegion(_name: string, path: string): TextureAtlasRegion {
    const frame = this.frames[path];
    return frame ? regionOf(frame) : (blankRegion() as TextureAtlasRegion);
  }
}

function blankRegion(): TextureRegion {
  const region = new TextureRegion();
  region.width = region.height = region.originalWidth = region.originalHeight = 1;
  return region;
}
