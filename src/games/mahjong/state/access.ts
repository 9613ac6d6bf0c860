// biome-ignore lint/suspicious/noExplicitAny: what TypeScript asks of a mixin's constructor
type Class<T> = abstract new (...args: any[]) => T;

type Operations<Fields, Reads extends Table<Fields>, Writes extends Table<Fields>> = {
  [Name in keyof Reads]: () => Fields[Reads[Name]];
} & { [Name in keyof Writes]: (value: Fields[Writes[Name]]) => void };
type Table<Fields> = Record<string, keyof Fields>;

/**
 * A record with operations that only read or write one of its fields. Rule sets know a record by some two hundred of
 * these.
 *
 *   class Wall extends withAccess(Fields, { getLeftTileCount: 'left' }, { setLeftTileCount: 'left' }) {}
 */
export function withAccess<
  Base extends Class<object>,
  const Reads extends Table<InstanceType<Base>>,
  const Writes extends Table<InstanceType<Base>>,
>(base: Base, reads: Reads, writes: Writes): Base & Class<Operations<InstanceType<Base>, Reads, Writes>> {
  type Row = Record<PropertyKey, unknown>;
  abstract class Accessible extends (base as Class<object>) {}
  const add = (name: string, value: (this: Row, value: unknown) => unknown) =>
    Object.defineProperty(Accessible.prototype, name, { value, writable: true, configurable: true });
  for (const [name, field] of Object.entries(reads)) {
    add(name, function () {
      return this[field];
    });
  }
  for (const [name, field] of Object.entries(writes)) {
    add(name, function (value) {
      this[field] = value;
    });
  }
  return Accessible as never;
}

/** A record that passes some of its operations on to a part of it. */
export function withPart<
  Base extends Class<object>,
  Part extends object,
  const Names extends readonly (keyof Part)[],
>(
  base: Base,
  part: (whole: InstanceType<Base>) => Part,
  names: Names,
): Base & Class<Pick<Part, Names[number]>> {
  abstract class Whole extends (base as Class<object>) {}
  for (const name of names) {
    const value = function (this: InstanceType<Base>, ...args: unknown[]) {
      const owner = part(this);
      return (owner[name] as (...args: unknown[]) => unknown).apply(owner, args);
    };
    Object.defineProperty(Whole.prototype, name, { value, writable: true, configurable: true });
  }
  return Whole as never;
}

type Called<Part> = {
  [Name in keyof Part as Part[Name] extends (...args: never[]) => unknown ? Name : never]: Part[Name];
};

/** The same for all operations of a part but `renew`. */
export function answeringFor<Base extends Class<object>, const Name extends keyof InstanceType<Base>>(
  base: Base,
  part: Name,
  { prototype }: Class<InstanceType<Base>[Name]>,
): Base & Class<Omit<Called<InstanceType<Base>[Name]>, 'renew'>> {
  const names = new Set<string>();
  for (let each = prototype; each !== Object.prototype; each = Object.getPrototypeOf(each))
    for (const name of Object.getOwnPropertyNames(each)) names.add(name);
  for (const name of ['constructor', 'renew']) names.delete(name);
  return withPart(base as Class<Record<Name, object>>, (whole) => whole[part], [
    ...names,
  ] as never[]) as never;
}
