/** What a pool keeps for the next use. */
export interface Poolable {
  setIsRecycled(isRecycled: boolean): void;
  getIsRecycled(): boolean;
  /** Back to the state of a new one. */
  onRecycled(): void;
}

/** Keeps used objects for the next use; the one recycled last is handed out first. */
export class SafePool<T extends Poolable> {
  private free: T[] = [];
  /** 0 or less: no limit. */
  private maxCount = 16;

  constructor(private readonly make: new () => T) {}

  /** Sets the limit, and makes `initial` objects up front where fewer are free. */
  init(max: number, initial: number): void {
    this.maxCount = max;
    const count = max > 0 ? Math.min(initial, max) : initial;
    if (this.free.length >= count) return;
    for (let i = 0; i < count; i++) this.recycle(new this.make());
  }

  /** @others */
  getCurCount(): number {
    return this.free.length;
  }

  allocate(): T {
    const element = this.free.pop() ?? new this.make();
    element.setIsRecycled(false);
    return element;
  }

  /** False: it was here already, or there is no room for it. */
  recycle(element: T | null | undefined): boolean {
    if (!element || element.getIsRecycled()) return false;
    const hasRoom = this.maxCount <= 0 || this.free.length < this.maxCount;
    if (hasRoom) element.setIsRecycled(true);
    element.onRecycled();
    if (hasRoom) this.free.push(element);
    return hasRoom;
  }

  dispose(): void {
    this.free = [];
  }
}

/** One pool a name, made when it is first asked for. @others */
class SafePoolMgr {
  private readonly pools = new Map<string, SafePool<Poolable>>();

  getPool<T extends Poolable>(type: new () => T, name: string): SafePool<T> {
    const former = this.pools.get(name);
    if (former) return former as unknown as SafePool<T>;
    const pool = new SafePool(type);
    this.pools.set(name, pool as unknown as SafePool<Poolable>);
    return pool;
  }

  disposePool<T extends Poolable>(type: new () => T, name: string): void {
    this.getPool(type, name).dispose();
  }

  disposeAll(): void {
    for (const pool of this.pools.values()) pool.dispose();
    this.pools.clear();
  }
}

export const safePoolMgr = new SafePoolMgr();
