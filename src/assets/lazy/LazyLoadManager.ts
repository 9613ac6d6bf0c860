import { msgCenter } from '../../core/bus/MsgCenter';
import { IS_BUSSY, IS_NOT_BUSSY } from './busyEvents';
import { LazyLoadUnit } from './LazyLoadUnit';

/** Loads what the player will soon need, while no view is being opened. */
class LazyLoadManager {
  private canLoad = false;
  private isSorted = true;
  /** The last is the next to load. */
  private waiting: LazyLoadUnit[] = [];

  init(): void {
    msgCenter.on(IS_NOT_BUSSY, this, this.onLazyLoadStart);
    msgCenter.on(IS_BUSSY, this, this.onLazyLoadStop);
  }

  /**
   * A key that waits already gets the new priority and list. Files are only fetched, unless `usePreload` is off;
   * with `useRemote` the names are addresses.
   */
  addLazyLoad(
    key: string,
    priority: number,
    names: readonly string[],
    usePreload = true,
    useRemote = false,
  ): void {
    const former = this.waiting.find((unit) => unit.unitKey === key);
    if (former) {
      if (former.priority !== priority) this.isSorted = false;
      former.priority = priority;
      former.resList = names;
      return;
    }
    const mode = useRemote ? 'remote' : usePreload ? 'preload' : 'load';
    const unit = new LazyLoadUnit(key, priority, mode, (ended) => {
      this.waiting = this.waiting.filter((other) => other !== ended);
      this.startLazyLoad();
    });
    unit.resList = names;
    this.waiting.push(unit);
    this.isSorted = false;
    this.startLazyLoad();
  }

  private onLazyLoadStart(): void {
    if (this.canLoad) return;
    this.canLoad = true;
    this.startLazyLoad();
  }

  private onLazyLoadStop(): void {
    if (!this.canLoad) return;
    this.canLoad = false;
    this.waiting.at(-1)?.stopLoad();
  }

  private startLazyLoad(): void {
    if (!this.isSorted) this.waiting.sort((a, b) => a.priority - b.priority);
    this.isSorted = true;
    if (this.canLoad) this.waiting.at(-1)?.startLoad();
  }
}

export const lazyLoadManager = new LazyLoadManager();
