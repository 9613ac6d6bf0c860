import {
  AtlasAttachmentLoader,
  SkeletonBinary,
  type SkeletonData,
  SkeletonJson,
  TextureAtlas,
} from '@esotericsoftware/spine-core';
import { wanted } from '../skeletons/wanted';
import { modernise } from './olderSkeleton';

/** Of the runtime in package.json: it misreads what other editors have written. */
const VERSION = '4.3';
const older = /^(3\.[5-8]|4\.[0-2])\b/;

/** As the client gets it: the data, and the text of its atlas beside it. The atlas's pages come from the caller. */
export function readSkeletonFile(file: string, data: Buffer, atlasText: string) {
  const atlas = new TextureAtlas(atlasText);
  if (atlas.pages.length === 0) throw new Error('its atlas describes no pictures');
  const isBinary = file.endsWith('.skel');
  let json = isBinary ? null : JSON.parse(data.toString());
  const version = String(isBinary ? binaryVersion(data) : json.skeleton?.spine);
  // What is left undefined goes on the way through a text.
  if (json && older.test(version)) json = JSON.parse(JSON.stringify(modernise(json)));
  else if (!version.startsWith(VERSION))
    throw new Error(
      `made for Spine ${version}, and the client plays ${VERSION}: export it anew, or as .json`,
    );
  const loader = new AtlasAttachmentLoader(atlas);
  const skeleton = json
    ? new SkeletonJson(loader).readSkeletonData(json)
    : new SkeletonBinary(loader).readSkeletonData(new Uint8Array(data));
  const missing = missingParts(file.replace(/\.\w+$/, ''), skeleton);
  if (missing.length > 0) throw new Error(`the client asks for what it lacks: ${missing.join(', ')}`);
  return {
    pages: atlas.pages.map(({ name, pma }) => ({ name, isMultiplied: pma || undefined })),
    /** Its atlas doesn't tell whether colours are multiplied by their alpha. */
    isOld: /^\s*xy:/m.test(atlasText),
    text: JSON.stringify(
      json ? { ...json, atlas: atlasText } : { binary: data.toString('base64'), atlas: atlasText },
    ),
  };
}

/** It stands near the beginning, where exactly depends on the version. */
const binaryVersion = (data: Buffer) => /\d\.\d+\.\d+/.exec(data.toString('latin1', 0, 64))?.[0];

/** A table that waits for the end of an animation would wait for ever. */
function missingParts(name: string, { animations, events, slots }: SkeletonData): string[] {
  const asked = wanted[name] ?? {};
  const lacks = (kind: string, names: string[] = [], there: { name: string }[]) =>
    names.filter((part) => !there.some((one) => one.name === part)).map((part) => `${kind} "${part}"`);
  return [
    ...lacks('animation', [...(asked.once ?? []), ...(asked.loops ?? [])], animations),
    ...lacks('event', asked.events, events),
    ...lacks('slot', asked.slots, slots),
  ];
}
