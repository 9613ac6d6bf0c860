// @others

/** The entries of one frame, by name; every value as text. */
export type FrameEntry = Readonly<Record<string, string>>;

/** Such lists come in two forms that name the same things differently. */
const newForm = { rect: 'frame', size: 'sourceSize', offset: 'offset', rotated: 'rotated' };
const oldForm = {
  rect: 'textureRect',
  size: 'spriteSourceSize',
  offset: 'spriteOffset',
  rotated: 'textureRotated',
};

export const formOf = (entry: FrameEntry) => (entry.frame ? newForm : oldForm);

/**
 * The frames that a packer's ".plist" tells of, by name. A property list is XML: a dictionary is a run of keys, each
 * followed by its value.
 */
export function readFrameList(plist: string): Map<string, FrameEntry> {
  const frames = /<key>frames<\/key>\s*<dict>([\s\S]*?<\/dict>)\s*<\/dict>/.exec(plist)?.[1] ?? '';
  const entries = frames.matchAll(/<key>([^<]*)<\/key>\s*<dict>([\s\S]*?)<\/dict>/g);
  return new Map(Array.from(entries, ([, name, dict]) => [name!, readDict(dict!)]));
}

function readDict(dict: string): FrameEntry {
  const pairs = dict.matchAll(/<key>([^<]*)<\/key>\s*<(?:(true|false)\/|\w+>([^<]*)<)/g);
  return Object.fromEntries(Array.from(pairs, ([, key, flag, value]) => [key!, flag ?? value!]));
}
