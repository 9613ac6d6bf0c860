import { SpriteAtlas } from '../../src/engine/atlas';
import { Bundle } from '../../src/engine/bundle';
import { SpriteFrame } from '../../src/engine/spriteFrame';

/** What each picture is called, as its place on a sheet changes with every drawing. Import it before any is loaded. */
export const pictureNames = new WeakMap<SpriteFrame, string>();

const { request } = Bundle.prototype;
Bundle.prototype.request = async function (this: Bundle, path, type, onProgress) {
  const asset = await request.call(this, path, type, onProgress);
  if (asset instanceof SpriteFrame) pictureNames.set(asset, path.split('/').at(-1)!);
  return asset as never;
};

const { getSpriteFrame } = SpriteAtlas.prototype;
SpriteAtlas.prototype.getSpriteFrame = function (this: SpriteAtlas, name) {
  const frame = getSpriteFrame.call(this, name);
  if (frame) pictureNames.set(frame, name.replace('.png', ''));
  return frame;
};
