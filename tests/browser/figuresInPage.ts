// Runs in the page of the widgets: a few of everything that the renderer draws, each in a square of its own.
import { Drawable } from '../../src/engine/drawable';
import { engine } from '../../src/engine/engine';
import { BitmapFont } from '../../src/engine/font';
import { type Drawing, Graphics, type Shape } from '../../src/engine/graphics';
import { findOne } from '../../src/engine/headless/lookup';
import { instantiate } from '../../src/engine/instantiate';
import { Label, label } from '../../src/engine/label';
import type { Node } from '../../src/engine/node';
import { Particles } from '../../src/engine/particles';
import { type PictureFile, ports } from '../../src/engine/ports';
import { comp, type NodeFields, type NodeSpec, node, type Props, prefab, ref } from '../../src/engine/prefab';
import { component } from '../../src/engine/registry';
import { registerPainter } from '../../src/engine/render/painters';
import { SpritePainter } from '../../src/engine/render/spritePainter';
import { RichText, richText } from '../../src/engine/richText';
import { scene, canvas as stage } from '../../src/engine/scene';
import { Skeleton } from '../../src/engine/skeleton';
import { SkeletonData } from '../../src/engine/skeletonData';
import { Sprite } from '../../src/engine/sprite';
import { SpriteFrame } from '../../src/engine/spriteFrame';
import { Texture } from '../../src/engine/texture';
import { view } from '../../src/engine/view';
import { button } from '../../src/engine/widgets/Button';
import { editBox } from '../../src/engine/widgets/EditBox';
import { Mask, mask } from '../../src/engine/widgets/Mask';
import { scrollView } from '../../src/engine/widgets/ScrollView';
import { loadFile } from '../../src/host/browser/files';
import { FBOComponent } from '../../src/ui/capture/FBOComponent';
import { FBOScreenRegionComponent } from '../../src/ui/capture/FBOScreenRegionComponent';

/** In pictures and on the screen, where capitals are half-transparent on white. */
const colors = {
  r: [255, 0, 0],
  g: [0, 192, 0],
  b: [0, 0, 255],
  y: [224, 160, 0],
  k: [0, 0, 0],
  '.': [255, 255, 255],
  R: [255, 128, 128],
  G: [128, 224, 128],
  B: [128, 128, 255],
  Y: [240, 208, 128],
  K: [128, 128, 128],
} as const;
type Letter = keyof typeof colors;

/** A dot for each letter, so many pixels wide; "-" is empty. */
function picture(rows: string, size = 1): Texture {
  // Rows are parted by spaces and run from top to bottom, each as long as the first: "rg by" is a
  // picture of 2 x 2 pixels, and "RG BY" with a size of 150 one of 300 x 300.
  const letters = rows.split(' ');
  const source = document.createElement('canvas');
  source.width = letters[0]!.length * size;
  source.height = letters.length * size;
  const context = source.getContext('2d')!;
  for (const [y, row] of letters.entries()) {
    for (const [x, letter] of [...row].entries()) {
      if (letter === '-') continue;
      // A capital takes the colour of its small letter at half opacity, which over white gives the
      // capital's own entry in colors: red 255, 0, 0 becomes 255, 128, 128. The dot has no capital
      // and stays full white.
      const full = letter.toLowerCase();
      context.fillStyle = `rgba(${colors[full as Letter]}, ${letter === full ? 1 : 0.5})`;
      context.fillRect(x * size, y * size, size, size);
    }
  }
  const texture = new Texture({ width: source.width, height: source.height, source });
  // Few pixels are stretched over 100 units, and only with hard edges does each place show one
  // clear colour.
  texture.minFilter = texture.magFilter = 'nearest';
  return texture;
}

/** As the first scene shows its pictures, before the other painters are there. */
@component('EarlySprite')
class EarlySprite extends Sprite {}
registerPainter(EarlySprite, (sprite) => new SpritePainter(sprite));

const full = { width: 100, height: 100 };
const half = { width: 50, height: 50 };
const wide = { width: 100, height: 50 };
const frame = (rows: string) => new SpriteFrame(picture(rows));
/**
 * Each of its four dots fills 2 x 2 of the 4 x 4 places, hence "rrgg rrgg bbyy bbyy" wherever it
 * is shown whole.
 */
const flag = frame('rg by');
const show = (shown = flag, props: Props<Sprite> = {}) => comp(Sprite, { frame: shown, ...props });

/** So large that it goes to the graphics card in pieces. */
const glass = () => new SpriteFrame(picture('RG BY', 150));
/** The same picture twice, the second time turned clockwise. */
const sheet = picture('kkkkkkkk krgykbrk kbkrkkgk kkkkkryk kkkkkkkk', 25);
const upright = { x: 25, y: 25, width: 75, height: 50 };
/**
 * The size is that of the picture before it was turned. In the sheet it takes 50 x 75, the dots
 * "br kg ry", which turned back are "rgy bkr", the same as upright.
 */
const turned = { ...upright, x: 125 };
const storedTurned = new SpriteFrame(sheet, turned, { isRotated: true });
/** Its empty border was cut off. */
const trimmed = new SpriteFrame(sheet, upright, { untrimmed: wide, offset: { x: 12.5, y: 0 } });
/** So much of what it shows; the rest is empty. */
const packed = (x: number, y: number, width: number, height: number) =>
  new SpriteFrame(sheet, {
    ...turned,
    ...full,
    border: [20, 20, 20, 20],
    packed: { width: 75, height: 50, isRotated: true, part: { x, y, width, height } },
  });
/**
 * The 50 pixels at the left and at the bottom keep their size when sliced, and the remaining 25
 * stretch to fill the square. At 100 x 100 the columns are 25, 25 and 50 wide and the rows 50, 25
 * and 25 high: "rgbb rgbb ykyy gbrr".
 */
const edged = new SpriteFrame(picture('rgb yky gbr', 25), {
  x: 0,
  y: 0,
  width: 75,
  height: 75,
  border: [50, 0, 0, 50],
});
/**
 * Smoothed, the four dots run into each other, and just the corners keep a colour that can be
 * named; the places between are wanted as "?".
 */
const blurred = new SpriteFrame(Object.assign(picture('rg by'), { magFilter: 'linear' }));
/**
 * Four dots of 4 bytes each, red and green first, then blue and yellow. An opacity of 128 is about
 * half, so they are seen as capitals.
 */
const bytes = [colors.r, colors.g, colors.b, colors.y].flatMap((color) => [...color, 128]);
const upsideDown = new SpriteFrame(Texture.fromPixels(new Uint8Array(bytes), 2, 2));
Object.assign(upsideDown.texture, { magFilter: 'nearest' });
upsideDown.flipY = true;

/** Its file comes when it is shown already. */
const late = new SpriteFrame(new Texture({ width: 2, height: 2, source: null }));
// Without a source nothing is drawn, so this figure is empty until change() hands the texture a
// file.
late.texture.magFilter = 'nearest';

/**
 * Covers the four middle places. This and the flag below are only descriptions, so several figures
 * can have them as children, and change() finds those by the names given here.
 */
const dot = node('dot', half, [show(frame('k'))]);
const child = node('flag', full, [show()]);

/**
 * With a line width of 0 the shape is filled, as in "shapes"; "outline" passes 14 and gets just
 * the line.
 */
const draw = (shape: Shape, color: number, opacity = 255, lineWidth = 0): Drawing => ({
  shapes: [shape],
  color,
  opacity,
  lineWidth,
});
const drawn = (...drawings: Drawing[]) => [comp(Graphics, { drawings })];

const fontSize = 50;
/**
 * Measures are in font sizes, here 50 units. In "12" the second glyph goes back by 1 onto the
 * first and down by 0.5, so it covers the lower half of it: "bb.." above "kk.. kk..". The label's
 * blue makes the white glyph blue and the red one black, since colours are multiplied.
 */
const digits = { 1: { advance: 1 }, 2: { advance: 1, offset: { x: -1, y: 0.5 } } } as never;
const font = new BitmapFont({ size: 1, lineHeight: 1, glyphs: digits }, { 1: frame('.'), 2: frame('r') });

/**
 * Centres lie at 75, 25, -25 and -75, so four rows fill the content of 200 from the top down.
 */
const row = (letter: string, i: number) =>
  node(letter, { y: 75 - 50 * i, width: 100, height: 50 }, [show(frame(letter))]);

const bones = (shown: SpriteFrame, props: Props<Skeleton> = {}) => {
  // One bone with one picture, and an animation that turns it by 90 degrees within 0.1 s. The
  // "dancer" is itself turned by -90, so it stands upright only once the animation has run to its
  // end and stays there.
  const data = {
    skeleton: { spine: '4.3' },
    bones: [{ name: 'root' }],
    slots: [{ name: 'flag', bone: 'root', attachment: 'flag' }],
    skins: [{ name: 'default', attachments: { flag: { flag: full } } }],
    animations: { turn: { bones: { root: { rotate: [{ value: 0 }, { time: 0.1, value: 90 }] } } } },
  };
  return comp(Skeleton, { data: new SkeletonData('flag', data, { flag: shown }), ...props });
};

/**
 * The looks are four rows from top to bottom with four letters each. The fields add to a square of
 * 100 x 100 or replace its measures.
 */
type Figure = [looks: string, components: NodeSpec['components'], fields?: NodeFields, children?: NodeSpec[]];
/** How each looks in 4 x 4 places of its square. */
const figures: Record<string, Figure> = {
  plain: ['rrgg rrgg bbyy bbyy', [show()]],
  early: ['rrgg rrgg bbyy bbyy', [comp(EarlySprite, { frame: flag })]],
  glass: ['RRGG RRGG BBYY BBYY', [show(glass())]],
  turned: ['ggyy ggyy rrbb rrbb', [show()], { angle: 90 }],
  mirrored: ['.... .... gr.. yb..', [show()], { ...half, anchorX: 0, anchorY: 1, scaleX: -1 }],
  leaning: ['g... rgy. .rby ...b', [show()], { width: 50, skewX: 30, angle: 90 }],
  tinted: ['bbbb bbbb bbbb bbbb', [show(frame('.'))], { color: 0x0000ff }],
  faint: ['RRGG RRGG BBYY BBYY', [], { opacity: 128 }, [child]],
  faintPicture: ['RRGG RkkG BkkY BBYY', [show(flag, { opacity: 128 })], {}, [dot]],
  inFront: ['rrgg rkkg bkky bbyy', [], {}, [{ ...dot, fields: { ...half, zIndex: 1 } }, child]],
  hidden: ['.... .... .... ....', [show()], { active: false }],
  late: ['.... .... .... ....', [show(late)]],

  clipped: ['..gg ..gg .... ....', [mask()], { ...half, anchorX: 0, anchorY: 0 }, [child]],
  hole: ['.rg. rrgg bbyy .by.', [mask({ shape: 'ellipse' })], {}, [child]],
  stencil: ['rr.. rr.. ..yy ..yy', [mask({ shape: 'picture', frame: frame('k- -k') })], {}, [child]],
  unmasked: ['.rg. .rg. .by. .by.', [mask()], { width: 50 }, [child]],

  round: ['.RG. RRGG BBYY .BY.', [show(glass(), { material: 'round' })]],
  roundPart: ['.gg. rggy bkkr .kk.', [show(new SpriteFrame(sheet, upright), { material: 'round' })]],
  gray: ['KKKK KKKK KKKK KKKK', [show(frame('y'), { material: 'gray' })]],
  dark: ['KKKK KKKK KKKK KKKK', [show(frame('.'), { material: 'bright', properties: { bright: 0.5 } })]],
  pale: ['KKKK KKKK KKKK KKKK', [show(frame('y'), { material: 'bright', properties: { intensity: 0 } })]],
  asleep: ['KKKK KKKK KKKK KKKK', [show(frame('y')), button({ autoGray: true, interactable: false })]],

  bar: ['rr.. rr.. bb.. bb..', [show(flag, { type: 'filled', fill: 0.5 })]],
  ring: ['..gg ..gg .... ....', [show(flag, { type: 'filled', fill: 0.25, fillShape: 'ring' })]],
  sliced: ['rgbb rgbb ykyy gbrr', [show(edged, { type: 'sliced' })]],
  storedTurned: ['rggy rggy bkkr bkkr', [show(storedTurned)]],
  trimmed: ['.... .rgy .bkr ....', [show(trimmed, { trim: false })], wide],
  packed: ['.... .rgy .bkr ....', [show(packed(25, 25, 75, 50))]],
  packedRound: ['.... .... rggy .kk.', [show(packed(0, 50, 100, 50), { material: 'round' })]],
  packedSliced: ['.... .rgy .bkr ....', [show(packed(25, 25, 75, 50), { type: 'sliced' })]],
  blurred: ['r??g ???? ???? b??y', [show(blurred)]],
  upsideDown: ['BBYY BBYY RRGG RRGG', [show(upsideDown)]],

  shapes: [
    'gggg gggg BB.. BB..',
    drawn(
      draw({ kind: 'rect', x: -50, y: 0, ...wide, radius: 0 }, 0x00c000),
      draw({ kind: 'circle', x: -25, y: -25, radius: 25 }, 0x0000ff, 128),
    ),
  ],
  outline: [
    '.rr. r..r .rr. ....',
    drawn(draw({ kind: 'rect', x: -38, y: -13, width: 76, height: 51, radius: 25 }, 0xffffff, 255, 14)),
    { color: 0xff0000 },
  ],

  digits: [
    '.... bb.. kk.. kk..',
    [label({ text: '12', font, fontSize, lineHeight: 50 })],
    { color: 0x0000ff },
  ],
  text: [
    '.... ...k ...k ....',
    [label({ text: '█', fontSize, align: 'right', verticalAlign: 'top', overflow: 'clamp' })],
    { color: 0, anchorX: 0.25, anchorY: 0.75 },
  ],
  lines: [
    '..kk ..kk kkkk kkkk',
    [label({ text: '█\n██', fontSize, lineHeight: 50, align: 'right' })],
    { color: 0 },
  ],
  edge: [
    'rrrr rkkr rkkr rrrr',
    [label({ text: '█', fontSize, outline: { color: 0xff0000, width: 24 } })],
    { color: 0 },
  ],
  thin: ['.... .... .... ....', [label({ text: 'I', fontSize: 150 })], { color: 0 }],
  bold: ['.kk. .kk. .kk. .kk.', [label({ text: 'I', fontSize: 230, bold: true })], { color: 0 }],
  rich: [
    'r..k .kk. kkkk .kk.',
    [
      richText({
        text: '<color=#ff0000>█　</color>　█<br/>██<br/>████<br/>██',
        fontSize: 25,
        lineHeight: 25,
        align: 'center',
      }),
    ],
    { color: 0 },
  ],
  measured: [
    '.kk. .kk. .kk. .kk.',
    [show(frame('k'), { sizeMode: 'custom' }), label({ text: '国国', fontSize, overflow: 'grow' })],
    { width: 50, color: 0 },
  ],
  password: ['.... .... .... ....', [editBox({ masked: true, textColor: 0x5e3a22 })]],

  skeleton: ['.... .rgy .bkr ....', [bones(packed(25, 25, 75, 50))]],
  dancer: [
    'bbbb bbbb .... ....',
    [bones(frame('. -'), { defaultAnimation: 'turn', loop: false })],
    { color: 0x0000ff, angle: -90 },
  ],
  sparks: ['.... .... .... ....', [comp(Particles, { frame: frame('.- -.'), count: 0, seconds: 0 })]],
  filmed: [
    'RRGG RRGG BBYY BBYY',
    [],
    {},
    [
      node(
        'film',
        wide,
        [comp(FBOScreenRegionComponent, { target: ref('/filmed') })],
        [node('flag', wide, [show(flag, { opacity: 128 })])],
      ),
    ],
  ],
  list: [
    'rrrr rrrr gggg gggg',
    [scrollView()],
    {},
    [
      node(
        'view',
        full,
        [mask()],
        [node('content', { y: -50, width: 100, height: 200 }, [], ['r', 'g', 'b', 'y'].map(row))],
      ),
    ],
  ],
};

/**
 * Leaves 20 units between squares of 100, so figures that stick out a little do not reach the
 * places where the next one is looked at.
 */
const STEP = 120;
const COLUMNS = 10;
/**
 * The middle of a figure follows from its index in the table: 0 is at 96, 96 and 13 at 456, 216.
 * showFigures() and seen() both count this way, so they have to go through the table in the same
 * order.
 */
const placeOf = (i: number) => ({
  x: STEP * (0.8 + (i % COLUMNS)),
  y: STEP * (0.8 + Math.floor(i / COLUMNS)),
});

export function showFigures(): void {
  stage.active = false;
  // The place is spread last and wins over any x or y among the fields. With another anchor, as in
  // "mirrored", the place is where the anchor is and not the middle.
  const all = Object.entries(figures).map(([name, [, components, fields, children]], i) =>
    node(name, { ...full, ...fields, ...placeOf(i) }, components, children),
  );
  // Places where nothing is drawn show the page behind, and they count as "." only if that is
  // white. The capitals rely on it as well.
  document.body.style.background = 'white';
  scene.addChild(instantiate(prefab('figures', {}, [], all)));
}

/**
 * A "?" is compared like any letter, so a place that should be blurred fails when it shows a clear
 * colour.
 */
export const wanted = () =>
  Object.fromEntries(Object.entries(figures).map(([name, [looks]]) => [name, looks]));

const figure = (name: string): Node => findOne(`figures/${name}`, true)!;

/**
 * Changes the shown figures in many different ways at once; the test holds the looks that have to
 * follow. Some steps use one figure to change another, so a look can depend on two of them.
 */
export async function change(): Promise<void> {
  figure('plain').requireComponent(Sprite).frame = null;
  figure('turned').angle = 0;
  figure('leaning').skewX = 0;
  figure('faint').opacity = 255;
  figure('hole/flag').destroy();
  // The dot moves from one parent to the other, so both looks change: "inFront" is left with its
  // flag, and "ring" gets a black middle over its quarter.
  figure('ring').addChild(figure('inFront/dot'));
  fillHidden(figure('tinted'));
  figure('hidden').active = true;
  // Switched off here and removed in the next step, a mask has to let go of its children both
  // ways.
  figure('clipped').requireComponent(Mask).enabled = false;
  figure('unmasked').removeComponent(Mask);
  figure('gray').requireComponent(Sprite).material = '';
  figure('bar').requireComponent(Sprite).type = 'simple';
  // Each line is now one glyph of 50 in the middle. The "2" still moves 50 to the left and 25
  // down, so half of it leaves the square and the rest is the "k" in the second and third row; the
  // "1" is the "bb" below.
  figure('digits').requireComponent(Label).text = '2\n1';
  // The text and the kind of font change together, and the wanted look has no outline any more.
  Object.assign(figure('edge').requireComponent(Label), { text: '1', font });
  figure('rich').requireComponent(RichText).text = '████<br/>████';
  figure('text').requireComponent(Label).enabled = false;
  const sparks = figure('sparks').requireComponent(Particles);
  const spark = { speedX: 0, speedY: 0, spin: 0 };
  // Two pixels at a scale of 25 make 50 units, a quarter of the square. The first particle is
  // turned, so its dots rise to the right, ".B B.", while those of the second fall, "B. .B".
  sparks.particles = [
    { ...spark, x: -25, y: 25, angle: 90, scale: 25 },
    { ...spark, x: 25, y: -25, angle: 0, scale: 25 },
  ];
  sparks.opacity = 128;
  sparks.node.color = 0x0000ff;
  // The frame stays the same object and only its texture gets a file, so the sprite is told by
  // changed().
  late.texture.file = flag.texture.file;
  figure('late').requireComponent(Sprite).changed();
  // A new picture of the same kind takes the place of the old one after it has been prepared, and
  // the look has to stay as it was.
  const prepared = glass();
  await ports.draw!.prepare(prepared.texture);
  figure('glass').requireComponent(Sprite).frame = prepared;
  const { renderTexture } = figure('filmed/film').requireComponent(FBOComponent);
  // 100 x 50 is the size of the filmed node. The rows read from it start at the bottom, so flipY
  // puts the picture upright here, while the bytes above, which start at the top, are turned over
  // by it.
  const read = new SpriteFrame(Texture.fromPixels(renderTexture!.readPixels(), 100, 50));
  figure('upsideDown').requireComponent(Sprite).frame = Object.assign(read, { flipY: true });
  const { source, width, height } = await engine.draw.capture(figure('mirrored').worldBox());
  // The photo of the mirrored flag, "gr yb", is shown by the same mirrored node, so it is mirrored
  // twice and reads "rg by".
  figure('mirrored').requireComponent(Sprite).frame = new SpriteFrame(new Texture({ width, height, source }));
}

/** Something comes to a node that was on the screen and will be again. */
function fillHidden(place: Node): void {
  // A frame is drawn after hiding and another after the child has come, so the renderer meets the
  // new child while its parent is out of sight. Without these draws the hiding and showing would
  // cancel out before any frame.
  place.active = false;
  ports.draw!.draw();
  place.addChild(instantiate(figure('faintPicture/dot')));
  ports.draw!.draw();
  place.active = true;
}

/** Put into the page by the test. */
declare const graphics: { loseContext(): void };

/**
 * The device takes the graphics away before a text is drawn that was made already, and what is filmed changes meanwhile.
 * Gives how often the page would start anew if they never came back.
 */
export function loseGraphics(): number {
  // Call it while the graphics are there, since it films once before the loss. Nothing in it
  // waits, and the browser only queues the event of the loss, so all steps up to the return run
  // before the page can hear of it.
  const film = figure('filmed/film').requireComponent(FBOComponent);
  figure('lines').requireComponent(Label).text = '█';
  film.updateFBO();
  graphics.loseContext();
  // The flag was half-transparent in the film so far. Once the graphics are back it has to be seen
  // in full, though it was filmed while there were none.
  figure('filmed/film/flag').requireComponent(Sprite).opacity = 255;
  film.updateFBO();
  let starts = 0;
  addEventListener('unstarted', () => starts++);
  // However many frames fail in a row, the event may come just once, which is why the test wants
  // 1.
  for (let i = 0; i < 1000; i++) ports.draw!.draw();
  return starts;
}

/** How the figures look on a picture of the page. */
export async function seen(png: string): Promise<Record<string, string>> {
  const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${png}`)).blob());
  const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
  context.drawImage(image, 0, 0);
  // Pixels of the photo for each unit of the view: a photo 2160 wide of a view of 1440 gives 1.5.
  const pixels = image.width / view.width;
  const letterAt = (x: number, y: number) => {
    // The view counts y from below and the photo from above.
    const [red, green, blue] = context.getImageData(x * pixels, (view.height - y) * pixels, 1, 1).data;
    const farness = ([r, g, b]: readonly number[]) => Math.hypot(r! - red!, g! - green!, b! - blue!);
    const letters = Object.keys(colors) as Letter[];
    // The two closest colours, R and Y, are about 81 apart, so within a distance of 20 no pixel
    // can fit two letters. A pixel that fits none gives "?".
    return letters.find((letter) => farness(colors[letter]) < 20) ?? '?';
  };
  // The middles of four strips of 25 units each, away from the edges where colours mix. Going down
  // is taken off y, so the top row comes first: the first letter of the figure at 96, 96 is read
  // at 58.5, 133.5.
  const offsets = [-37.5, -12.5, 12.5, 37.5];
  const looks = Object.keys(figures).map((name, i) => {
    const { x, y } = placeOf(i);
    return [
      name,
      offsets.map((down) => offsets.map((right) => letterAt(x + right, y - down)).join('')).join(' '),
    ];
  });
  return Object.fromEntries(looks);
}

/** As if all of it had just come. */
export async function paintAnew(): Promise<void> {
  for (const name of Object.keys(figures)) {
    // Just the figure's own components are told, not those of its children.
    for (const component of figure(name).getComponents())
      if (component instanceof Drawable) component.changed();
  }
  // The first callback may run before the drawing of the same frame, but by the second one a whole
  // frame has gone by.
  await new Promise((over) => requestAnimationFrame(() => requestAnimationFrame(over)));
}

export const safeArea = () => view.safeArea;

/** Pixels of a vector picture for each unit, as it's loaded for this screen. */
export async function pixelsOf(address: string): Promise<number> {
  const { source, width } = (await loadFile(address, 'picture').file) as PictureFile;
  // The bitmap counts real pixels and width counts units, so a picture 200 units wide with a
  // bitmap of 300 gives 1.5.
  return (source as ImageBitmap).width / width;
}
