import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Skeleton } from '../../../../engine/skeleton';
import { loadFrom } from '../../../../table/loads';

const BUNDLE = 'module_stare';

/** The own effects of the table, by what they are for. */
export const effects = {
  flash: 'skeleton/stare_flash',
  startMultiple: 'skeleton/stare_start_multiple',
  cage: 'skeleton/stare_cage',
  closed: 'skeleton/stare_closed',
  closedOthers: 'skeleton/guan_jia',
  manyBombs: 'skeleton/nzha_meishuzi',
} as const;

/** Ahead of time, as nobody waits for an effect. */
export const loadEffects = () =>
  Promise.all(Object.values(effects).map((path) => loadFrom(BUNDLE, path, 'skeleton')));

export interface Played {
  /** Its file, without extension. */
  path: string;
  bundle?: string;
  animation: string;
  timeScale?: number;
  x?: number;
  /** Before it begins. */
  prepare?(skeleton: Skeleton): void;
}

/**
 * Plays a skeleton through at a place of the table. Resolves at its end, and at once when it can't be played; never
 * when the place is emptied meanwhile, so that whatever should have followed doesn't.
 */
export async function playOnce(
  at: Node,
  { path, bundle = BUNDLE, animation, timeScale = 1, x = 0, prepare }: Played,
): Promise<void> {
  const node = assign(new Node('effect'), { x });
  at.addChild(node);
  const data = await loadFrom(bundle, path, 'skeleton').catch(() => null);
  if (!node.isValid) return new Promise(() => {});
  if (data?.animations.includes(animation)) {
    const skeleton = node.addComponent(Skeleton);
    assign(skeleton, { data, timeScale });
    prepare?.(skeleton);
    await new Promise<void>((resolve) => {
      skeleton.onComplete = () => resolve();
      skeleton.setAnimation(0, animation);
    });
  }
  node.destroy();
}
