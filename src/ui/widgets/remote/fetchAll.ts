/*
 * Loads several remote files at once and yields them in the order of their addresses, whichever
 * arrives first.
 */
import { assetManager } from '../../../assets/AssetManager';

/** Rejects with the first error. */
export function fetchAll<T extends object[]>(...urls: { [K in keyof T]: string }): Promise<T> {
  const fetchOne = (url: string) =>
    new Promise<object>((resolve, reject) => {
      // Success depends on the asset alone, not on the error.
      assetManager.loadRemote(url, null, (error, asset) => (asset ? resolve(asset) : reject(error)));
    });
  return Promise.all(urls.map(fetchOne)) as Promise<object[]> as Promise<T>;
}
