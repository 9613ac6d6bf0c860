import type { Answers, NativeBridge, Shell } from '../shell';

/** The shell of an app, of the classes that are given. */
export const fakeShell = (classes: Partial<Shell>): NativeBridge => ({
  call(className, method, ...args) {
    const found = classes[className] as Record<PropertyKey, (...args: unknown[]) => never> | undefined;
    if (!found?.[method]) throw new Error(`no ${className}.${String(method)} in this app`);
    return found[method](...args);
  },
});

/** What the client has given a class to answer through. */
export function answersOf<Name extends keyof Answers>(name: Name): Answers[Name] {
  const answers = (globalThis as Partial<Answers>)[name];
  if (!answers) throw new Error(`nobody listens to ${name}`);
  return answers;
}

/** An app may tell the same more than once. */
export function twice(tell: () => void): void {
  tell();
  tell();
}
