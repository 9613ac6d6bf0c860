import { assetManager } from '../AssetManager';

/** Failures, over all files, with which a unit gives up. */
const MAX_FAILURES = 5;

/** A list of files that loads in the background, one at a time, the last first. */
export class LazyLoadUnit {
  private left: string[] = [];
  private isLoading = false;
  private canLoad = false;
  private failures = 0;

  constructor(
    readonly unitKey: string,
    /** The larger loads first. */
    public priority: number,
    private readonly mode: 'preload' | 'load' | 'remote',
    /** All is loaded, or too much has failed. */
    private readonly onEnd: (unit: LazyLoadUnit) => void,
  ) {}

  set resList(names: readonly string[]) {
    this.left = [...names];
  }

  startLoad(): void {
    this.canLoad = true;
    if (!this.isLoading) this.next();
  }

  /** What is on its way still arrives. */
  stopLoad(): void {
    this.canLoad = false;
  }

  private next(): void {
    const name = this.left.at(-1);
    if (name === undefined) this.onEnd(this);
    else if (this.canLoad) this.load(name);
  }

  private load(name: string): void {
    this.isLoading = true;
    const done = (error: Error | null) => this.onAnswer(name, error);
    if (this.mode === 'remote') assetManager.loadRemote(name, null, done);
    else assetManager[this.mode](name, null, null, done);
  }

  private onAnswer(name: string, error: Error | null): void {
    this.isLoading = false;
    if (error && ++this.failures >= MAX_FAILURES) {
      this.onEnd(this);
      return;
    }
    // The unit may have got another list meanwhile.
    const at = error ? -1 : this.left.lastIndexOf(name);
    if (at >= 0) this.left.splice(at, 1);
    this.next();
  }
}
