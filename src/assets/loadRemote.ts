import { assetManager } from './AssetManager';

/** What lies at an address, read by the extension that is given or else that of the address. */
export function loadRemote(url: string, ext?: string): Promise<object> {
  return new Promise((resolve, reject) => {
    assetManager.loadRemote(url, { ext }, (error, asset) => (asset ? resolve(asset) : reject(error)));
  });
}
