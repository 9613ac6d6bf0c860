export { strdecode, strencode } from '../utils/utf8';

/** Cut, not rounded, towards minus infinity. */
export function toFixed(value: number, digits = 3): number {
  const scale = 10 ** digits;
  return Math.floor(value * scale) / scale;
}
