/*
 * Runs both remote readers in a headless engine whose files come from a map in memory. Each
 * request goes through ended, which steps the engine until the loads are through and turns a
 * failure into a string, so that success and failure can be compared alike.
 */
import { expect, test } from 'vitest';
import { headless } from '../../../engine/headless/headless';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import { RemoteFontUtil } from './RemoteFontUtil';
import { RemoteSpineUtil } from './RemoteSpineUtil';

const skeleton = {
  skeleton: { spine: '4.3' },
  bones: [{ name: 'root' }],
  slots: [{ name: 'body', bone: 'root', attachment: 'fox' }],
  skins: [{ name: 'default', attachments: { body: { fox: { width: 40, height: 20 } } } }],
  animations: { wave: {} },
};
const files: Record<string, string> = {
  'https://x.com/digits.fnt': `info face="a" size=-32
common lineHeight=40 base=30
chars count=3
char id=49 x=0 y=4 width=12 height=30 xoffset=1 yoffset=5 xadvance=14 letter="1"
char id=50 x=12 y=4 width=20 height=30 xoffset=0 yoffset=5 xadvance=22 letter="2"
char id=51 x=32 y=4 width=20 height=30 xoffset=0 yoffset=5 xadvance=22
kernings count=0
`,
  'https://x.com/empty.fnt': 'common lineHeight=40',
  'https://x.com/fox.json': JSON.stringify(skeleton),
  'https://x.com/fox.atlas': 'fox.png\nsize: 64, 64\nfox\nbounds: 2, 4, 40, 20\n',
  'https://x.com/other.atlas': 'fox.png\nsize: 64, 64\nbear\nbounds: 2, 4, 40, 20\n',
};

// RemoteSpineUtil imports this module on demand; loaded here first, it is ready when a test asks
// for it.
await import('../../../engine/skeletonData');
installHost(headlessHost());
/**
 * An address that is not in the map reads as null. That holds for a.png too, yet the font and the
 * skeleton that use it are expected to succeed.
 */
const h = await headless({ readFile: (address) => files[address] ?? null });

async function ended<T>(asked: Promise<T>): Promise<T | string> {
  // The handler is attached before the engine is stepped, so a load that fails meanwhile is not an
  // unhandled rejection.
  const end = asked.catch((error: Error) => `failed: ${error.message}`);
  await h.advance(100);
  return end;
}

test('a font from addresses', async () => {
  const font = await ended(RemoteFontUtil.Deserialize('https://x.com/a.png', 'https://x.com/digits.fnt'));
  if (typeof font === 'string') throw new Error(font);
  // Character 51 has no letter in its line and gets no glyph.
  expect([...font.glyphs.keys()]).toEqual(['1', '2']);
  expect(font.glyphs.get('1')).toMatchObject({
    x: 1,
    y: 5,
    advance: 14,
    frame: { rect: { y: 4, width: 12 } },
  });
  // The advances 14 + 22 = 36 are scaled by 20 / 40, the line height and not the size of 32, which
  // gives 18.
  expect(font.measure('12', 20)).toBe(18);
});

test('a skeleton from addresses', async () => {
  const data = await ended(
    RemoteSpineUtil.Deserialize('https://x.com/a.png', 'https://x.com/fox.json', 'https://x.com/fox.atlas'),
  );
  expect(data).toMatchObject({ animations: ['wave'] });
  // No stepping is needed here: an empty address returns null before anything is loaded.
  expect(await RemoteSpineUtil.Deserialize('https://x.com/a.png', 'https://x.com/fox.json', '')).toBeNull();
});

// In the last case the files themselves load, but the atlas names only "bear" while the skeleton's
// attachment is "fox".
test.each([
  [
    'a font without characters',
    () => RemoteFontUtil.Deserialize('https://x.com/a.png', 'https://x.com/empty.fnt'),
  ],
  [
    'an address of another kind',
    () => RemoteFontUtil.Deserialize('file:///a.png', 'https://x.com/digits.fnt'),
  ],
  [
    'an atlas without the picture',
    () =>
      RemoteSpineUtil.Deserialize(
        'https://x.com/a.png',
        'https://x.com/fox.json',
        'https://x.com/other.atlas',
      ),
  ],
])('%s fails', async (_, ask: () => Promise<object | null>) => {
  // The dot after the space demands that the error's message is not empty.
  expect(await ended(ask())).toMatch(/^failed: ./);
});
