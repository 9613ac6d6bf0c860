// Runs in the page of the widgets: a few of everything that the renderer draws, each in a square of its own.
import { BitmapFont } from '../../src/engine/font';
import { Graphics } from '../../src/engine/graphics';
import { findOne } from '../../src/engine/headless/lookup';
import { instantiate } from '../../src/engine/instantiate';
import { Label, label } from '../../src/engine/label';
import { Particles } from '../../src/engine/particles';
import { ports } from '../../src/engine/ports';
import { comp, type NodeFields, type NodeSpec, node, type Props, prefab, ref } from '../../src/engine/prefab';
import { richText } from '../../src/engine/richText';
import { scene, canvas as stage } from '../../src/engine/scene';
import { Skeleton } from '../../src/engine/skeleton';
import { SkeletonData } from '../../src/engine/skeletonData';
import { Sprite } from '../../src/engine/sprite';
import { type FrameOptions, SpriteFrame } from '../../src/engine/spriteFrame';
import { Texture } from '../../src/engine/texture';
import { view } from '../../src/engine/view';
import { editBox } from '../../src/engine/widgets/EditBox';
import { mask } from '../../src/engine/widgets/Mask';
import { scrollView } from '../../src/engine/widgets/ScrollView';
import { UpdateMode } from '../../src/ui/widgets/capture/FBOComponent';
import { FBOScreenRegionComponent } from '../../src/ui/widgets/capture/FBOScreenRegionComponent';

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

/** A dot for each letter, so many pixels wide. */
function picture(rows: string, size = 1): Texture {
  const letters = rows.split(' ');
  const source = document.createElement('canvas');
  source.width = letters[0]!.length * size;
  source.height = letters.length * size;
  const context = source.getContext('2d')!;
  for (const [y, row] of letters.entries()) {
    for (const [x, letter] of [...row].entries()) {
      const full = letter.toLowerCase();
      context.fillStyle = `rgba(${colors[full as Letter]}, ${letter === full ? 1 : 0.5})`;
      context.fillRect(x * size, y * size, size, size);
    }
  }
  const texture = new Texture({ width: source.width, height: source.height, source });
  texture.minFilter = texture.magFilter = 'nearest';
  return texture;
}

const frame = (rows: string) => new SpriteFrame(picture(rows));
const flag = frame('rg by');
/** So large that it goes to the graphics card in pieces. */
const glass = () => new SpriteFrame(picture('RG BY', 150));
const show = (shown = flag, props: Props<Sprite> = {}) => comp(Sprite, { frame: shown, ...props });
/** The flag on a sheet, turned clockwise. */
const part = (options?: FrameOptions) =>
  new SpriteFrame(picture('kkkk kbrk kygk kkkk'), { x: 1, y: 1, width: 2, height: 2 }, options);
/** The same as a packer keeps it, without its empty border. */
const packed = () =>
  new SpriteFrame(picture('kkkk kbrk kygk kkkk', 25), {
    ...{ x: 25, y: 25, width: 200, height: 200, border: [20, 20, 20, 20] },
    packed: { width: 50, height: 50, isRotated: true, part: { x: 50, y: 50, width: 100, height: 100 } },
  });
const edged = new SpriteFrame(picture('rg by'), { x: 0, y: 0, width: 2, height: 2, border: [1, 1, 0, 0] });

const full = { width: 100, height: 100 };
const half = { width: 50, height: 50 };
const dot = node('dot', half, [show(frame('k'))]);
const fontSize = 50;
const digits = { 1: { advance: 1 }, 2: { advance: 1 } } as never;
const font = new BitmapFont({ size: 1, lineHeight: 1, glyphs: digits }, { 1: frame('r'), 2: frame('g') });
const row = (letter: string, i: number) =>
  node(letter, { y: 75 - 50 * i, width: 100, height: 50 }, [show(frame(letter))]);

const bones = new SkeletonData(
  'flag',
  {
    skeleton: { spine: '4.3' },
    bones: [{ name: 'root' }],
    slots: [{ name: 'flag', bone: 'root', attachment: 'flag' }],
    skins: [{ name: 'default', attachments: { flag: { flag: full } } }],
  },
  { flag },
);

type Figure = [looks: string, components: NodeSpec['components'], fields?: NodeFields, children?: NodeSpec[]];
/** How each looks in 4 x 4 places of its square. */
const figures: Record<string, Figure> = {
  plain: ['rrgg rrgg bbyy bbyy', [show()]],
  glass: ['RRGG RRGG BBYY BBYY', [show(glass())]],
  turned: ['ggyy ggyy rrbb rrbb', [show()], { angle: 90 }],
  mirrored: ['.... .... gr.. yb..', [show()], { ...half, anchorX: 0, anchorY: 1, scaleX: -1 }],
  leaning: ['g... rgy. .rby ...b', [show()], { width: 50, skewX: 30, angle: 90 }],
  tinted: ['bbbb bbbb bbbb bbbb', [show(frame('.'))], { color: 0x0000ff }],
  faint: ['RRGG RRGG BBYY BBYY', [], { opacity: 128 }, [node('flag', full, [show()])]],
  faintPicture: ['RRGG RkkG BkkY BBYY', [show(flag, { opacity: 128 })], {}, [dot]],
  inFront: [
    'rrgg rkkg bkky bbyy',
    [],
    {},
    [{ ...dot, fields: { ...half, zIndex: 1 } }, node('flag', full, [show()])],
  ],
  clipped: ['.rg. .rg. .by. .by.', [mask()], { width: 50 }, [node('flag', full, [show()])]],
  hole: ['.rg. rrgg bbyy .by.', [mask({ shape: 'ellipse' })], {}, [node('flag', full, [show()])]],
  round: ['.RG. RRGG BBYY .BY.', [show(glass(), { material: 'round' })]],
  gray: ['KKKK KKKK KKKK KKKK', [show(frame('y'), { material: 'gray' })]],
  bar: ['rr.. rr.. bb.. bb..', [show(flag, { type: 'filled', fill: 0.5 })]],
  ring: ['..gg ..gg .... ....', [show(flag, { type: 'filled', fill: 0.25, fillShape: 'ring' })]],
  sliced: ['yyyy yyyy yyyy yyyy', [show(edged, { type: 'sliced' })]],
  ofSheet: ['bbrr bbrr yygg yygg', [show(part())]],
  storedTurned: ['rrgg rrgg bbyy bbyy', [show(part({ isRotated: true }))]],
  packed: ['.... .rg. .by. ....', [show(packed())]],
  packedRound: ['.... .rg. .by. ....', [show(packed(), { material: 'round' })]],
  packedSliced: ['.... .rg. .by. ....', [show(packed(), { type: 'sliced' })]],
  shapes: [
    '..gg ..gg BB.. BB..',
    [
      comp(Graphics, {
        drawings: [
          {
            shapes: [{ kind: 'rect', x: 0, y: 0, ...half, radius: 0 }],
            color: 0x00c000,
            opacity: 255,
            lineWidth: 0,
          },
          {
            shapes: [{ kind: 'circle', x: -25, y: -25, radius: 25 }],
            color: 0x0000ff,
            opacity: 128,
            lineWidth: 0,
          },
        ],
      }),
    ],
  ],
  digits: ['.... rrgg rrgg ....', [label({ text: '12', font, fontSize })]],
  text: [
    '..kk ..kk .... ....',
    [label({ text: '█', fontSize, align: 'right', verticalAlign: 'top', overflow: 'clamp' })],
    { color: 0 },
  ],
  thin: ['.... .... .... ....', [label({ text: 'I', fontSize: 200 })], { color: 0 }],
  bold: ['.kk. .kk. .kk. .kk.', [label({ text: 'I', fontSize: 200, bold: true })], { color: 0 }],
  rich: [
    '.rr. .rr. kkkk kkkk',
    [richText({ text: '<color=#ff0000>█</color><br/>██', fontSize, lineHeight: 50, align: 'center' })],
    { color: 0 },
  ],
  measured: [
    '.kk. .kk. .kk. .kk.',
    [show(frame('k'), { sizeMode: 'custom' }), label({ text: '国国', fontSize, overflow: 'grow' })],
    { width: 50, color: 0 },
  ],
  skeleton: ['rrgg rrgg bbyy bbyy', [comp(Skeleton, { data: bones })]],
  filmed: [
    'RRGG RRGG BBYY BBYY',
    [],
    {},
    [
      node(
        'film',
        full,
        [comp(FBOScreenRegionComponent, { target: ref('/filmed'), updateMode: UpdateMode.ALWAYS })],
        [node('flag', full, [show(flag, { opacity: 128 })])],
      ),
    ],
  ],
  password: ['.... .... .... ....', [editBox({ masked: true, maxLength: 6, textColor: 0x5e3a22 })]],
  sparks: ['.... .... .... ....', [comp(Particles, { frame: frame('k'), count: 0, seconds: 0 })]],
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

const STEP = 120;
const COLUMNS = 9;
const placeOf = (i: number) => ({ x: STEP * (1 + (i % COLUMNS)), y: STEP * (1 + Math.floor(i / COLUMNS)) });

export function showFigures(): void {
  stage.active = false;
  const all = Object.entries(figures).map(([name, [, components, fields, children]], i) =>
    node(name, { ...full, ...fields, ...placeOf(i) }, components, children),
  );
  const white = node('white', { width: view.width, height: view.height, anchorX: 0, anchorY: 0 }, [
    show(frame('.')),
  ]);
  scene.addChild(instantiate(prefab('figures', {}, [], [white, ...all])));
}

export async function change(): Promise<void> {
  const figure = (name: string) => findOne(`figures/${name}`, false)!;
  figure('plain').requireComponent(Sprite).frame = null;
  figure('turned').angle = 0;
  figure('faint').opacity = 255;
  figure('inFront/dot').destroy();
  figure('bar').requireComponent(Sprite).type = 'simple';
  figure('digits').requireComponent(Label).text = '2';
  const sparks = figure('sparks').requireComponent(Particles);
  const spark = { angle: 0, scale: 50, speedX: 0, speedY: 0, spin: 0 };
  sparks.particles = [
    { ...spark, x: -25, y: 25 },
    { ...spark, x: 25, y: -25 },
  ];
  sparks.opacity = 128;
  sparks.changed();
  const late = glass();
  await ports.draw!.prepare(late.texture);
  figure('glass').requireComponent(Sprite).frame = late;
}

export const wanted = () =>
  Object.fromEntries(Object.entries(figures).map(([name, [looks]]) => [name, looks]));

/** How they look on a picture of the page. */
export async function seen(png: string): Promise<Record<string, string>> {
  const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${png}`)).blob());
  const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
  context.drawImage(image, 0, 0);
  const letterAt = (x: number, y: number) => {
    const pixels = image.width / view.width;
    const { data } = context.getImageData(x * pixels, (view.height - y) * pixels, 1, 1);
    const farness = ([r, g, b]: readonly number[]) => Math.hypot(r! - data[0]!, g! - data[1]!, b! - data[2]!);
    const letters = Object.keys(colors) as Letter[];
    return letters.find((letter) => farness(colors[letter]) < 20) ?? '?';
  };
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
