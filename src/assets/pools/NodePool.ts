import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';

/** Free nodes of all pools. */
const recycled = new WeakSet<Node>();

/**
 * Copies of a template, kept for the next use; the one recycled last is handed out first.
 *
 *   const cells = new NodePool(assetManager.getAsset('awardCell.prefab', 'prefab'));
 *   cells.init(5, 3, (node) => node.requireComponent(AwardCell).onRecycled());
 */
export class NodePool {
  private free: Node[] = [];
  private maxCount = 0;
  private onRecycleCb: ((node: Node) => void) | undefined;

  constructor(private readonly templateNode: Prefab | Node | null) {}

  /** Keeps at most `max` free nodes, and makes `initial` of them now. */
  init(max: number, initial: number, onRecycleCb?: (node: Node) => void): void {
    if (!this.template) {
      engine.console.error('NodePool', 'init skipped: invalid templateNode');
      return;
    }
    this.dispose();
    this.maxCount = max;
    this.onRecycleCb = onRecycleCb;
    for (let i = 0; i < Math.min(initial, max); i++) this.recycle(instantiate(this.template));
  }

  /** An active node without a parent; null when the template is gone. */
  allocate(): Node | null {
    return this.take('allocate');
  }

  allocateCheckVisable(): Node | null {
    return this.take('allocateCheckVisable');
  }

  /** False: it was here already, or there is no room for it and it was destroyed. */
  recycle(node: Node | null | undefined): boolean {
    if (!this.template || !node || recycled.has(node)) return false;
    recycled.add(node);
    if (this.free.length >= this.maxCount) {
      engine.console.log('NodePool', '超过缓存上限 丢弃 ');
      this.onRecycleCb?.(node);
      node.destroy();
      return false;
    }
    node.active = false;
    node.removeFromParent();
    this.onRecycleCb?.(node);
    this.free.push(node);
    return true;
  }

  /** @others */
  getCurCount(): number {
    return this.free.length;
  }

  /** Nodes in use are not touched. */
  dispose(): void {
    for (const node of this.free.splice(0)) node.destroy();
  }

  private get template(): Prefab | Node | null {
    const { templateNode } = this;
    return templateNode instanceof Node && !templateNode.isValid ? null : templateNode;
  }

  private take(asked: string): Node | null {
    if (!this.template) {
      engine.console.error('NodePool', `${asked} fail: invalid templateNode`);
      return null;
    }
    let node = this.free.pop() ?? instantiate(this.template);
    if (!node.isValid) {
      engine.console.error('NodePool', 'node cache contines invalid node');
      node = instantiate(this.template);
    }
    recycled.delete(node);
    node.active = true;
    return node;
  }
}

export interface NodePoolConfig {
  name: string;
  node: Prefab | Node | null;
  maxCount: number;
  initCount: number;
  onRecycleCb?: (node: Node) => void;
}

/** Node pools by name, for those that several views share. @others */
class NodePoolMgr {
  private readonly pools = new Map<string, NodePool>();

  initPool({ name, node, maxCount, initCount, onRecycleCb }: NodePoolConfig): void {
    if (this.pools.has(name)) throw new Error(`there is a node pool "${name}" already`);
    engine.console.log('NodePoolMgr', 'init pool', name);
    const pool = new NodePool(node);
    pool.init(maxCount, initCount, onRecycleCb);
    this.pools.set(name, pool);
  }

  getPool(name: string): NodePool | undefined {
    return this.pools.get(name);
  }

  disposePool(name: string): void {
    engine.console.log('NodePoolMgr', 'dispose pool', name);
    this.pools.get(name)?.dispose();
    this.pools.delete(name);
  }

  disposeAll(): void {
    for (const pool of this.pools.values()) pool.dispose();
    this.pools.clear();
  }
}

export const nodePoolMgr = new NodePoolMgr();
