import { engine } from '../../engine/engine';
import { host } from '../../host/host';

/** Logs each call of a method with its arguments: `@printCall('warn')`. */
export function printCall(level: 'log' | 'info' | 'warn' | 'error') {
  return (
    _prototype: object,
    name: string,
    method: TypedPropertyDescriptor<(...args: never[]) => unknown>,
  ) => {
    const run = method.value!;
    method.value = function (...args) {
      engine.console[level](`${name} at ${host.now()}`, ...args);
      return run.apply(this, args);
    };
  };
}
