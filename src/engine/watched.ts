interface Watching {
  changed(): void;
}

/** Marks a field that calls `this.changed()` when it gets another value: `@watched text = ''`. */
export function watched(prototype: Watching, field: string): void {
  const own = `$${field}`;
  Object.defineProperty(prototype, field, {
    enumerable: true,
    get(this: Record<string, unknown>) {
      return this[own];
    },
    set(this: Watching & Record<string, unknown>, value: unknown) {
      if (value === this[own]) return;
      this[own] = value;
      this.changed();
    },
  });
}
