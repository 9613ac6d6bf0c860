/** `Object.assign` that knows the fields of what it writes to: a name that isn't there doesn't compile. */
export const assign = <T extends object, K extends keyof T>(target: T, fields: Pick<T, K>): T =>
  Object.assign(target, fields);
