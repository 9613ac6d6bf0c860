/** Any function: what it is called with is settled between who registers it and who calls it. */
export type Method = (...args: never[]) => unknown;

type Callable = (...args: unknown[]) => unknown;

/** A listener of the bus. Records are reused: views add and drop many whenever they open and close. */
export class Handler {
  private static readonly pool: Handler[] = [];
  private static gid = 1;

  caller: object | null = null;
  method: Method | null = null;
  /** Passed before the payload. */
  args: readonly unknown[] | null = null;
  once = false;
  /** New at every use of the record; 0 while it lies in the pool. */
  id = 0;

  static create(
    caller: object | null,
    method: Method,
    args: readonly unknown[] | null = null,
    once = true,
  ): Handler {
    return (Handler.pool.pop() ?? new Handler()).setTo(caller, method, args, once);
  }

  setTo(caller: object | null, method: Method, args: readonly unknown[] | null, once: boolean): this {
    this.id = Handler.gid++;
    this.caller = caller;
    this.method = method;
    this.args = args;
    this.once = once;
    return this;
  }

  run(): unknown {
    return this.runWith();
  }

  /** A list is spread into the arguments; null and undefined are no payload, 0, false and "" are. */
  runWith(payload?: unknown): unknown {
    const { caller, args, id } = this;
    const method = this.method as Callable | null;
    if (!method) return undefined;
    let result: unknown;
    if (payload === undefined || payload === null) result = method.apply(caller, (args ?? []) as unknown[]);
    else if (args) result = method.apply(caller, args.concat(payload));
    else if (Array.isArray(payload)) result = method.apply(caller, payload);
    else result = method.call(caller, payload);
    // The method may have removed its own listener, and the record may serve another one by now.
    if (this.once && this.id === id) this.recover();
    return result;
  }

  recover(): void {
    if (this.id === 0) return;
    this.id = 0;
    this.clear();
    Handler.pool.push(this);
  }

  clear(): void {
    this.caller = null;
    this.method = null;
    this.args = null;
  }
}
