import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { Node } from '../../engine/node';
import { Skeleton } from '../../engine/skeleton';
import type { SkeletonData } from '../../engine/skeletonData';
import type { Point } from '../../engine/transform';
import { stopTweens, tween } from '../../engine/tween';
import { loadFrom } from '../loads';
import { playLayers } from '../plays/PlayedCards';
import type { Slot } from '../seats/slots';

/** A skeleton that plays through once. */
export interface Effect {
  /** The file in "deps/json/", without extension. */
  json: string;
  anim: string;
  /** Played after the first. */
  followAnims?: readonly string[];
  timeScale?: number;
}

const effects = {
  bomb: { json: 'blast', anim: 'blast_landmine', timeScale: 1.45 },
  rocket: { json: 'blast', anim: 'rocket', followAnims: ['blast'], timeScale: 1.58 },
  plane: { json: 'plan', anim: 'Plan', timeScale: 1.6 },
  straight: { json: 'shunzi', anim: 'animation', timeScale: 1.3 },
  pairs: { json: 'liandui', anim: 'liandui', timeScale: 1.625 },
} satisfies Record<string, Effect>;

/** The bundle of the effects that all tables have. */
const SHARED = 'module_poker_common';

/** The flames belong to a raised bomb; the table asks for them itself. */
const files = [...new Set(Object.values(effects).map(({ json }) => json)), 'shoupaihuoyan'];

/** Towards the middle of the table. */
const inwards: Record<Slot, number> = { self: 0, left: 1, right: -1 };

/** The layer's z-order on the table. */
const AT_REST = 50;
const PLAYING = 55;

/** Seconds from the start of an explosion to its blow. */
const BLOW = 0.5;
const JOLTS = 6;
const JOLT_SECONDS = 0.05;
/** Units that a jolt moves the table at most, each way. */
const JOLT = 20;

const jolt = () => (Math.random() * 2 - 1) * JOLT;

/**
 * Plays the effects of bombs, rockets, planes and runs over a table, next to the cards that were played. Each
 * effect goes when it is over, and one whose file can't be loaded is left out.
 */
export class PokerAnimLayer {
  readonly root = new Node('animLayer');

  /** `table` holds the players' layers of played cards, and shakes when something explodes. */
  constructor(private readonly table: Node) {
    this.root.zIndex = AT_REST;
    table.addChild(this.root);
    for (const file of files) PokerAnimLayer.loadSpineData(file); // the first bomb needn't wait
  }

  playBomb(onEnd: () => void = () => {}): void {
    this.play(effects.bomb, { x: 0, y: 0 }, 1, () => {
      this.rest();
      onEnd();
    });
    this.shake();
  }

  /** It takes off where the jokers lie, and comes down in the middle of the table. */
  playRocket(side: Slot): void {
    const node = this.play(effects.rocket, this.beside(side, 20, side === 'self' ? 0 : -30), 1, (anim) => {
      if (anim !== effects.rocket.anim) return;
      assign(node, { x: 0, y: 0 });
      this.rest();
      this.shake();
    });
  }

  playPlane(side: Slot): void {
    this.play(effects.plane, { x: 0, y: 0 }, side === 'right' ? -1 : 1);
  }

  playShunZi(side: Slot): void {
    this.play(effects.straight, this.beside(side, 120, -30));
  }

  /** `count`: the cards of the play. */
  playLianDui(side: Slot, count: number): void {
    this.play(effects.pairs, this.beside(side, 55 + 15 * Math.max(0, count - 1), -5));
  }

  /** Plays an effect of any bundle. `onComplete` hears the name of each animation that ends. */
  spawnExternalSpine(
    bundle: string,
    effect: Effect,
    { x, y }: Point,
    scaleX = 1,
    onComplete?: (animation: string) => void,
  ): Node {
    const node = new Node(`fx_${effect.json}`);
    assign(node, { x, y, scaleX });
    this.root.addChild(node);
    loadSkeleton(bundle, effect.json).then((data) => {
      if (data && node.isValid) playThrough(node, data, effect, onComplete);
      else node.destroy();
    });
    return node;
  }

  /** Ends all effects. */
  clear(): void {
    this.stopShaking();
    this.root.destroyAllChildren();
  }

  /** Null when it can't be had. */
  static loadSpineData(file: string): Promise<SkeletonData | null> {
    return loadSkeleton(SHARED, file);
  }

  private play(effect: Effect, at: Point, scaleX = 1, onComplete?: (animation: string) => void): Node {
    this.root.zIndex = PLAYING;
    return this.spawnExternalSpine(SHARED, effect, at, scaleX, onComplete);
  }

  /** A place by the cards that a player has played. */
  private beside(side: Slot, dx: number, dy: number): Point {
    const layer = this.table.child(playLayers[side]);
    return { x: layer.x + inwards[side] * dx * layer.scaleX, y: layer.y + dy * layer.scaleY };
  }

  private rest(): void {
    this.root.zIndex = AT_REST;
  }

  private shake(): void {
    const { root, table } = this;
    this.stopShaking();
    const jolts = tween<Node>()
      .call(() => assign(table, { x: jolt(), y: jolt() }))
      .delay(JOLT_SECONDS)
      .repeat(JOLTS);
    tween(root)
      .delay(BLOW)
      .append(jolts)
      .call(() => this.stopShaking())
      .start();
  }

  private stopShaking(): void {
    stopTweens(this.root);
    assign(this.table, { x: 0, y: 0 });
  }
}

const loadSkeleton = (bundle: string, file: string) =>
  loadFrom(bundle, `deps/json/${file}`, 'skeleton').catch(() => null);

/** The node goes with the last animation, or at once when the file lacks one. */
function playThrough(
  node: Node,
  data: SkeletonData,
  { anim, followAnims = [], timeScale = 1 }: Effect,
  onComplete?: (animation: string) => void,
): void {
  const skeleton = node.addComponent(Skeleton);
  assign(skeleton, { data, timeScale });
  const last = followAnims.at(-1) ?? anim;
  skeleton.onComplete = ({ animation }) => {
    const { name } = animation!;
    if (name === last) node.destroy();
    onComplete?.(name);
  };
  try {
    skeleton.setAnimation(0, anim);
    for (const name of followAnims) skeleton.addAnimation(0, name);
  } catch (error) {
    engine.console.warn(`${node.name} can't be played`, error);
    node.destroy();
  }
}
