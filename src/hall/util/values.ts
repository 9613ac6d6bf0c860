/*
 * Tells what kind of value it is given, and converts between maps, records, JSON text and message
 * bytes. The two readers, `jsonToStrkeyMap` and `decodeMsg`, catch bad input, log it and return an
 * empty map or null; the writers let errors from `JSON.stringify` through.
 */
import { isPlainObject } from 'es-toolkit';
import { StringToUint8Array, Uint8ArrayToString } from '../../core/utils/StringUtil';
import { engine } from '../../engine/engine';

/** "number", "null", "array", "date" ... @others */
export function getType(value: unknown): string {
  if (value === null) return 'null';
  if (typeof value !== 'object') return typeof value;
  // "[object Date]" without its first eight characters and its last is "Date".
  return Object.prototype.toString.call(value).slice(8, -1).toLowerCase();
}

/** @others */
export function isEmptyObject(value: unknown): boolean {
  // Arrays, null and class instances are not plain objects, so [] gives false here.
  return isPlainObject(value) && Object.keys(value).length === 0;
}

/** "-12.5" and "+7", with blanks around them, but not ".5", "1." or "1e3". @others */
export function isNumericString(value: unknown): boolean {
  return typeof value === 'string' && /^[+-]?\d+(\.\d+)?$/.test(value.trim());
}

export const strkeyMapToObj = <T>(map: ReadonlyMap<string, T>): Record<string, T> => Object.fromEntries(map);
/** @others */
export const strkeyMapToJson = (map: ReadonlyMap<string, unknown>): string =>
  JSON.stringify(strkeyMapToObj(map));
export const objToStrkeyMap = <T>(record: Record<string, T>): Map<string, T> =>
  new Map(Object.entries(record));

export function jsonToStrkeyMap(text: string): Map<string, unknown> {
  try {
    // The text "null" parses, but `Object.entries` throws on it, so it too ends in the empty map.
    return objToStrkeyMap(JSON.parse(text));
  } catch (error) {
    engine.console.warn('jsonToStrkeyMap', error);
    return new Map();
  }
}

// @others

export function decodeMsg(bytes: Uint8Array): unknown {
  try {
    return JSON.parse(Uint8ArrayToString(bytes));
  } catch (error) {
    engine.console.error('msg 解码失败：', error);
    // The message "null" decodes to the same value, so null alone doesn't prove a failure.
    return null;
  }
}

export const encodeMsg = (value: unknown): Uint8Array => StringToUint8Array(JSON.stringify(value));

export function printObjRec(record: object): void {
  for (const [key, value] of Object.entries(record)) engine.console.log(key, value);
}
