import { AtlasAttachmentLoader, SkeletonJson, type TextureAtlas } from '@esotericsoftware/spine-core';
import { wanted } from '../skeletons/wanted';

/** Of the runtime in package.json: it misreads what other editors have written. */
const VERSION = '4.3';

export interface SkeletonFile {
  bones?: object[];
  skeleton?: { spine?: string };
  animations?: Record<string, object>;
}

/** Throws what is wrong with it. */
export function checkSkeleton(name: string, data: SkeletonFile, atlas: TextureAtlas): void {
  const { animations = {}, ...file } = data;
  const version = file.skeleton?.spine;
  if (!`${version}.`.startsWith(`${VERSION}.`))
    throw new Error(`it was exported for Spine ${version}: export it for ${VERSION}`);
  if (atlas.pages.some(({ pma }) => pma))
    throw new Error('its pictures are multiplied by their alpha: export the atlas without that');
  // In two steps, as the client does it.
  const reader = new SkeletonJson(new AtlasAttachmentLoader(atlas));
  const skeleton = reader.readSkeletonData(file);
  for (const [key, animation] of Object.entries(animations)) reader.readAnimation(animation, key, skeleton);
  const { once = [], loops = [], ...asked } = wanted[name] ?? {};
  const missing = [
    ...lacking('animation', [...once, ...loops], skeleton.animations),
    ...lacking('event', asked.events, skeleton.events),
    ...lacking('slot', asked.slots, skeleton.slots),
  ];
  // A table that waits for the end of an animation would wait for ever.
  if (missing.length > 0) throw new Error(`the client asks for what it lacks: ${missing.join(', ')}`);
}

const lacking = (kind: string, asked: string[] = [], there: { name: string }[]) =>
  asked.filter((name) => !there.some((one) => one.name === name)).map((name) => `${kind} "${name}"`);
