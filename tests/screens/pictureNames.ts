import { uniq } from 'es-toolkit';
import { SpriteAtlas } from '../../src/engine/atlas';
import { Bundle } from '../../src/engine/bundle';
import type { Node } from '../../src/engine/node';
import { Skeleton } from '../../src/engine/skeleton';
import { SkeletonSlot } from '../../src/engine/skeletonSlot';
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

/** The pictures that the program puts on skeletons. */
const worn = new WeakMap<object, string>();

for (const way of ['show', 'exchange'] as const) {
  const put = SkeletonSlot.prototype[way];
  SkeletonSlot.prototype[way] = function (this: SkeletonSlot, frame, place) {
    const former = this.attachment;
    const done = put.call(this, frame, place);
    const name = pictureNames.get(frame);
    if (name && this.attachment && this.attachment !== former) worn.set(this.attachment, name);
    return done as never;
  };
}

/** How a skeleton moves, and what has been put on it: "<huangHu_loop pf_txt_hu>". */
export function movementOf(node: Node): string | null {
  const skeleton = node.getComponent(Skeleton);
  const animation = skeleton?.state?.tracks.find(Boolean)?.animation?.name;
  if (!animation) return null;
  const seen = skeleton.skeleton!.slots.filter(({ pose }) => pose.color.a > 0);
  const pictures = seen.flatMap(({ pose }) => (pose.attachment && worn.get(pose.attachment)) || []);
  return `<${[animation, ...uniq(pictures)].join(' ')}>`;
}
