import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Sprite } from '../../src/engine/sprite';
import { ProgressBar } from '../../src/engine/widgets/ProgressBar';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { movementOf, pictureNames } from './pictureNames';

/**
 * What a node shows by itself, as every test writes it: a text, "[picture]", "[gray picture]", "<movement>", "✓" or "–"
 * of a box, "40%" of a bar.
 */
export function lookOf(node: Node): string | null {
  const toggle = node.getComponent(Toggle);
  if (toggle) return toggle.isChecked ? '✓' : '–';
  const bar = node.getComponent(ProgressBar);
  if (bar) return `${Math.round(100 * bar.progress)}%`;
  return textOf(node)?.replace(/<[^>]+>/g, '') || movementOf(node) || pictureOf(node);
}

function pictureOf(node: Node): string | null {
  const sprite = node.getComponent(Sprite);
  const name = sprite?.enabled && sprite.frame && (pictureNames.get(sprite.frame) ?? 'a picture');
  return name ? `[${sprite.material === 'gray' ? 'gray ' : ''}${name}]` : null;
}

/** The same in a story: without the times, which go on while others work at the tests. */
export const steadyLookOf = (node: Node): string | null =>
  lookOf(node)
    ?.replace(/\d+:\d\d(:\d\d)?/g, '0:00')
    .replace(/\d+分\d+秒/g, '0分0秒')
    .replaceAll('\n', '⏎') ?? null;
