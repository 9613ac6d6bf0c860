/*
 * Starts all loads together and resolves with their results in the order of the addresses.
 */
import { loadRemote } from '../../../assets/loadRemote';

/** Rejects with the first error. */
export function fetchAll<T extends object[]>(...urls: { [K in keyof T]: string }): Promise<T> {
  return Promise.all(urls.map((url) => loadRemote(url))) as Promise<object[]> as Promise<T>;
}
