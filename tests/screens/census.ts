import { msgCenter } from '../../src/core/bus/MsgCenter';
import { timer } from '../../src/core/Timer';
import { Component } from '../../src/engine/component';
import { events } from '../../src/engine/events';
import { pathOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { scene } from '../../src/engine/scene';
import { holds } from '../../src/table/holds';

interface Owned {
  caller?: object | null;
  owner?: object | null;
  method?: { name: string };
  run?: { name: string };
}

/** Everything that lives on by itself: nodes, listeners, timers and holds, a line each. */
export function census(): string[] {
  const paths = (node: Node): string[] => [pathOf(node), ...node.children.flatMap(paths)];
  const { listeners } = inside<{ listeners: Map<string, { slots: (Owned | null)[] }> }>(
    inside<{ dispatcher: object }>(msgCenter).dispatcher,
  );
  const { timers } = inside<{ timers: (Owned & { isOver: boolean })[] }>(timer);
  return [
    ...scene.children.flatMap(paths).map((path) => `node ${path}`),
    ...[...listeners].flatMap(([name, { slots }]) =>
      slots.filter((slot) => slot !== null).map((slot) => `listener to ${name}: ${nameOf(slot)}`),
    ),
    ...(inside<{ listeners: (Owned & { type: string })[] | null }>(events).listeners ?? []).map(
      (entry) => `listener to the platform's ${entry.type}: ${nameOf(entry)}`,
    ),
    ...timers.filter(({ isOver }) => !isOver).map((entry) => `timer ${nameOf(entry)}`),
    ...[...inside<{ limits: Map<string, unknown> }>(holds).limits.keys()].map((name) => `hold ${name}`),
  ];
}

/** Of a hold, and of what a closed view still hears or does, one is too many; the rest may have come to stay. */
export const isNeverKept = (line: string): boolean => line.startsWith('hold') || line.endsWith(CLOSED);

/** A closed view hears or does something. An animation that waits hidden for its cue is none. */
export const isGhost = (line: string): boolean => line.endsWith(CLOSED) && !line.includes('MiyanAnim.play');

/** What is there now and wasn't before. */
export function newIn(now: readonly string[], before: readonly string[]): string[] {
  const known = [...before];
  return now.filter((line) => {
    const at = known.indexOf(line);
    if (at >= 0) known.splice(at, 1);
    return at < 0;
  });
}

const inside = <T>(thing: object) => thing as unknown as T;

/** Its owner is closed. */
const CLOSED = '(closed)';

function nameOf({ caller, owner, method, run }: Owned): string {
  const who = caller ?? owner;
  const isClosed = who instanceof Component && !who.life.running;
  return `${who?.constructor.name ?? ''}.${(method ?? run)?.name ?? ''}${isClosed ? ` ${CLOSED}` : ''}`;
}
