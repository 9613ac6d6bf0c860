import { type as letters } from '../../art/theme';
import { pathOf } from '../../src/engine/headless/lookup';
import { Label } from '../../src/engine/label';
import type { Node } from '../../src/engine/node';
import { RichText } from '../../src/engine/richText';
import { Sprite } from '../../src/engine/sprite';
import { nodesAt } from '../../src/engine/touch';
import type { Rect } from '../../src/engine/transform';
import { view } from '../../src/engine/view';
import { Button } from '../../src/engine/widgets/Button';
import { EditBox } from '../../src/engine/widgets/EditBox';
import { Mask } from '../../src/engine/widgets/Mask';
import { ScrollView } from '../../src/engine/widgets/ScrollView';
import { Toggle } from '../../src/engine/widgets/Toggle';

/** What a player would stumble over on the screen as it stands, a line for each. */
export function faultsOf(root: Node): string[] {
  const seen = look(root);
  return [...new Set([...seen.flatMap(textFaults), ...seen.flatMap(touchFaults)])];
}

/** What stands where a text was to name something that isn't there. */
export const NONSENSE = /undefined|NaN|null/;

/** Lines that only have to be there. */
const legalLines = ['TextVer', 'rights', 'publication'];
/** Units by which pictures and letters may stand over. */
const SLACK = 3;

/** A node as it is seen. */
interface Seen {
  node: Node;
  box: Rect;
  /** The part of the window in which it shows. */
  window: Rect;
  /** It moves with the content of this one. */
  scroll: ScrollView | null;
  /** The pictures drawn before it, of its own view. */
  grounds: readonly Rect[];
}

function look(root: Node): Seen[] {
  const found: Seen[] = [];
  const pictures: Rect[] = [];
  const visit = (node: Node, window: Rect, scroll: ScrollView | null, opacity: number) => {
    const shown = (opacity * node.opacity) / 255;
    if (!node.active || shown < 20) return;
    const box = node.worldBox();
    found.push({ node, box, window, scroll, grounds: [...pictures] });
    const isGround = box.width < view.width - 1 && box.height < view.height - 1;
    if (isGround && node.getComponent(Sprite)?.frame) pictures.push(box);
    const inner = node.getComponent(Mask) ? common(window, box) : window;
    const inScroll = node.getComponent(ScrollView) ?? scroll;
    for (const child of node.children) visit(child, inner, inScroll, shown);
  };
  visit(root, { x: 0, y: 0, width: view.width, height: view.height }, null, 255);
  return found;
}

/** The window, and all that scrolling brings into it. */
function reachOf({ window, scroll }: Seen): Rect {
  const { x, y, width, height } = scroll?.content?.worldBox() ?? window;
  return {
    ...window,
    ...(scroll?.horizontal && { x, width }),
    ...(scroll?.vertical && { y, height }),
  };
}

function textFaults(seen: Seen): string[] {
  const { node, box, window, grounds } = seen;
  const label = node.getComponent(Label);
  const text = label?.text ?? node.getComponent(RichText)?.text ?? '';
  if (text.trim() === '' || !overlaps(box, window)) return [];
  const faults: string[] = [];
  const tell = (fault: string) => faults.push(`${pathOf(node)} "${text.slice(0, 20)}" ${fault}`);

  if (NONSENSE.test(text)) tell('makes no sense');
  const least = legalLines.includes(node.name) ? letters.legal : letters.small;
  // The size of a font of pictures is that of its figures alone.
  const wanted = label?.font ? least * 0.73 : least;
  const scale = sizeOf(node);
  const size = (label?.layout.fontSize ?? node.requireComponent(RichText).fontSize) * scale;
  if (size < wanted - 0.5) tell(`has letters of ${Math.round(size)}, less than ${Math.round(wanted)}`);

  const written = label ? textBox(label, box, scale) : box;
  if (label?.overflow === 'clamp' && label.layout.lines.join('') !== text.replaceAll('\n', ''))
    tell('is cut');
  const over = beyond(written, reachOf(seen));
  if (over.x > SLACK || over.y > SLACK) tell('is cut off by the screen');

  const ground = ownGround(node, written) ?? grounds.findLast((picture) => isOn(written, picture));
  const overGround = ground ? beyond(written, ground) : { x: 0, y: 0 };
  if (overGround.x > SLACK) tell(`is ${Math.round(overGround.x)} wider than what it stands on`);
  return faults;
}

/**
 * The texts that begin or end under a picture or another text, as an id under the badge beside it. What covers all of one
 * is a stamp or a light. Where cards lie and hands point this is no fault: it's for windows at rest.
 */
export function coveredTexts(root: Node): string[] {
  const drawn = look(root).map((seen) => ({ ...seen, written: writtenBox(seen) }));
  return drawn.flatMap(({ node, written }, i) => {
    if (!written || isTurned(node)) return [];
    const covers = drawn.slice(i + 1).filter((other) => {
      const { width, height } = common(written, other.written ?? other.box);
      const isAtEnd = width > SLACK && width < written.width - SLACK && height > written.height / 2;
      const isSeen = other.written || other.node.getComponent(Sprite)?.frame;
      return isAtEnd && isSeen && !isWithin(other.node, node);
    });
    return covers.map((other) => `${pathOf(node)} lies partly under ${pathOf(other.node)}`);
  });
}

/** What is seen of a text; null for anything else. */
function writtenBox({ node, box, window }: Seen): Rect | null {
  const label = node.getComponent(Label);
  return label?.text.trim() ? common(textBox(label, box, sizeOf(node)), window) : null;
}

function touchFaults(seen: Seen): string[] {
  const { node, box, window } = seen;
  if (!isTouched(node)) return [];
  const faults: string[] = [];
  const tell = (fault: string) => faults.push(`${pathOf(node)} ${fault}`);
  const shown = common(box, window);
  // Grounds that close a window.
  if (shown.width >= view.width * 0.9) return [];
  if (!isMostlyIn(box, reachOf(seen))) tell("can't be reached");
  if (!isMostlyIn(box, window)) return faults;

  // The bar that a phone draws along its lower edge lets taps through.
  if (beyond(shown, view.safeArea).x > SLACK) tell('reaches under the notch');
  if (beyond(box, window).x > SLACK && box.width < view.width) {
    // A card at the end of a list may be cut by it, a button by the window not.
    if (beyond(box, { x: 0, y: 0, width: view.width, height: view.height }).x > SLACK) tell('is cut');
  }

  const takers = [0.03, 0.5, 0.97].flatMap((x) =>
    [0.03, 0.5, 0.97].map((y) => nodesAt({ x: shown.x + shown.width * x, y: shown.y + shown.height * y })),
  );
  const others = takers.filter((all) => !all.some((taker) => isWithin(taker, node)));
  const covers = new Set(others.flat().filter((taker) => !isGround(taker)));
  if (others.length > 0 && others.length < takers.length)
    for (const cover of covers) tell(`lies partly under ${pathOf(cover)}`);
  return faults;
}

const isTouched = (node: Node) =>
  [Button.name, Toggle.name, EditBox.name].some((type) => node.getComponent(type)?.life.running);

const isWithin = (node: Node | null, other: Node): boolean =>
  node !== null && (node === other || isWithin(node.parent, other));

const isGround = (node: Node) => node.worldBox().width >= view.width * 0.9;

const isTurned = (node: Node) =>
  Math.abs(node.toWorld({ x: 1, y: 0 }).y - node.toWorld({ x: 0, y: 0 }).y) > 0.001;

/** How much larger a unit of the node is drawn. */
function sizeOf(node: Node): number {
  const from = node.toWorld({ x: 0, y: 0 });
  const to = node.toWorld({ x: 0, y: 1 });
  return Math.hypot(to.x - from.x, to.y - from.y);
}

/** The letters alone; the node may be larger. */
function textBox({ layout, align }: Label, box: Rect, scale: number): Rect {
  const width = Math.min(layout.width * scale, Math.max(box.width, layout.width * scale));
  const free = box.width - width;
  const x = box.x + (align === 'left' ? 0 : align === 'right' ? free : free / 2);
  return { x, y: box.y, width, height: box.height };
}

/** Its middle lies in the picture, which is high enough to be its ground and no icon beside it. */
function isOn(text: Rect, picture: Rect): boolean {
  const x = text.x + text.width / 2 - picture.x;
  const y = text.y + text.height / 2 - picture.y;
  const isInside = x > 0 && y > 0 && x < picture.width && y < picture.height;
  return isInside && picture.height >= text.height * 0.6 && picture.width > text.width / 3;
}

/** The picture that carries the text, however small it is. */
function ownGround({ parent }: Node, text: Rect): Rect | null {
  const picture = parent?.getComponent(Sprite)?.frame && parent.worldBox();
  return picture && picture.height >= text.height && overlaps(text, picture) ? picture : null;
}

const isMostlyIn = (box: Rect, other: Rect) =>
  common(box, other).width >= box.width / 2 && common(box, other).height >= box.height / 2;

const overlaps = (a: Rect, b: Rect) => common(a, b).width > 0 && common(a, b).height > 0;

function common(a: Rect, b: Rect): Rect {
  const x = Math.max(a.x, b.x);
  const y = Math.max(a.y, b.y);
  const width = Math.max(0, Math.min(a.x + a.width, b.x + b.width) - x);
  const height = Math.max(0, Math.min(a.y + a.height, b.y + b.height) - y);
  return { x, y, width, height };
}

/** How far a box reaches over the sides of another, and over its upper and lower edge. */
function beyond(box: Rect, other: Rect): { x: number; y: number } {
  return {
    x: Math.max(other.x - box.x, box.x + box.width - other.x - other.width),
    y: Math.max(other.y - box.y, box.y + box.height - other.y - other.height),
  };
}
