import { assetManager } from '../../src/assets/AssetManager';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import type { AssetRef, NodeSpec } from '../../src/engine/prefab';
import { Skeleton } from '../../src/engine/skeleton';
import { Sprite } from '../../src/engine/sprite';
import type { SpriteFrame } from '../../src/engine/spriteFrame';
import { ProgressBar } from '../../src/engine/widgets/ProgressBar';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { ToggleGroup } from '../../src/engine/widgets/ToggleGroup';

// A story passes over what looks as its prefab draws it: `drawn.test.ts` tells that once.

/** Pictures that only lie under others. */
export const GROUND = /^\[(gray )?(ui_(plate|box|sheet|panel|toast)|\w*_bg]|txk_m_01])/;

interface Look {
  text?: string;
  frame?: AssetRef<object>;
  material?: string;
  defaultAnimation?: string;
}

/** What the prefab says about a node, whose parent is drawn like `above`. The root of a prefab goes by its name. */
export const specOf = (node: Node, above: NodeSpec | null): NodeSpec | null =>
  above?.children.find(({ name }) => name === node.name) ??
  assetManager.getAsset(`${node.name}.prefab`, 'prefab');

const lookedUp = (node: Node): NodeSpec | null => specOf(node, node.parent && lookedUp(node.parent));

const lookOf = ({ components }: NodeSpec): Look => Object.assign({}, ...components.map(({ props }) => props));

/** The text, picture or movement that it shows by itself. */
export function drawnLook(spec: NodeSpec): string | null {
  const { text, frame, defaultAnimation } = lookOf(spec);
  if (text) return text;
  const picture = frame && `[${frame.name.replace(/\.\w+$/, '')}]`;
  if (picture) return GROUND.test(picture) ? null : picture;
  return defaultAnimation ? `<${defaultAnimation}>` : null;
}

const full = new WeakMap<NodeSpec, boolean>();

/** Whether there is anything to see of it or below it, once it's shown. */
export function isFull(spec: NodeSpec): boolean {
  const known = full.get(spec) ?? (drawnLook(spec) !== null || spec.children.some(isShown));
  full.set(spec, known);
  return known;
}

const isShown = (spec: NodeSpec) => spec.fields.active !== false && isFull(spec);

export function looksAsDrawn(node: Node, spec: NodeSpec): boolean {
  const { text = '', frame, material = '', defaultAnimation } = lookOf(spec);
  return (
    (textOf(node) ?? '') === text &&
    pictureOf(node) === (frame?.asset ?? null) &&
    (node.getComponent(Sprite)?.material ?? '') === material &&
    movementOf(node) === defaultAnimation
  );
}

function pictureOf(node: Node): SpriteFrame | null {
  const sprite = node.getComponent(Sprite);
  return sprite?.enabled ? sprite.frame : null;
}

const movementOf = (node: Node) => node.getComponent(Skeleton)?.state?.tracks.find(Boolean)?.animation?.name;

const isBlank = (node: Node) => !textOf(node) && !pictureOf(node) && !movementOf(node);

/** Whether it's shown as it was drawn. What can be switched is always told, but of a row of tabs only the one that's on. */
export function isAsDrawn(node: Node): boolean {
  const spec = lookedUp(node);
  const isSwitch = node.getComponent(ProgressBar) ?? (node.getComponent(Toggle) && !isOtherTab(node));
  return spec !== null && !isSwitch && looksAsDrawn(node, spec) && isDrawnOpen(node);
}

/** One of a row of which another one is on. */
export const isOtherTab = (node: Node): boolean =>
  node.getComponent(Toggle)?.isChecked === false && Boolean(node.parent?.getComponent(ToggleGroup));

/** Neither it nor what it's a part of was drawn hidden. */
const isDrawnOpen = (node: Node | null): boolean =>
  node === null || (lookedUp(node)?.fields.active !== false && isDrawnOpen(node.parent));

/** Its children that are drawn, and can't be seen. What is ticked is told otherwise. */
export function missingIn(node: Node, spec: NodeSpec): string[] {
  const toggle = node.getComponent(Toggle);
  const isThere = (part: NodeSpec) =>
    (toggle && !toggle.isChecked && part.name === 'checkmark') ||
    node.children.some(
      (child) =>
        child.name === part.name &&
        child.active &&
        child.opacity >= 25 &&
        (drawnLook(part) === null || !isBlank(child)),
    );
  return spec.children.filter((part) => isShown(part) && !isThere(part)).map(({ name }) => name);
}

/** The same of all that is below it. */
export function missingBelow(node: Node): string[] {
  const spec = lookedUp(node);
  const own = spec ? missingIn(node, spec).map((name) => `${node.name}/${name}`) : [];
  return [...own, ...node.children.filter(({ active }) => active).flatMap(missingBelow)];
}
