/*
 * Fetches textures and atlases by name or address, and can put a texture in a skeleton's slot.
 * Named assets go through `load`, which turns the asset manager's callback into a promise and
 * skips loading when the asset is there already. Remote textures are kept in a map by their
 * address, and nothing here removes them.
 */
import { assetManager } from '../../assets/AssetManager';
import { loadRemote } from '../../assets/loadRemote';
import { res_map } from '../../assets/res_map';
import type { AssetTypes } from '../../engine/assetTypes';
import type { SpriteAtlas } from '../../engine/atlas';
import { engine } from '../../engine/engine';
import type { Skeleton } from '../../engine/skeleton';
import { SpriteFrame } from '../../engine/spriteFrame';
import { Texture } from '../../engine/texture';

/** By address. */
const remoteTextures = new Map<string, Texture>();

/** Shows a whole texture in a skeleton's slot, moved by `yShift`. */
export function changeSlot(skeleton: Skeleton, slotName: string, texture: Texture, yShift = -15): void {
  const slot = skeleton.findSlot(slotName);
  if (!slot?.attachment) return;
  const { ownPlace } = slot;
  if (!ownPlace) {
    engine.console.warn(`changeSlot: the slot "${slotName}" shows no picture`);
    return;
  }
  const { width, height } = texture;
  // With `ownPlace.y` at 40 and the default shift the picture lands at y 25. Its size is the
  // texture's.
  slot.exchange(new SpriteFrame(texture), { y: ownPlace.y + yShift, width, height });
}

/** @others */
export async function getTexture(name: string): Promise<Texture> {
  return (await load(name, 'frame')).texture;
}

/** @others */
export function getSpriteAtlas(name: string): Promise<SpriteAtlas> {
  return load(name, 'atlas');
}

/** Always over https, whatever the address says. @others */
export async function getRemoteImgTexture(address: string): Promise<Texture> {
  const url = `https:${address.replace(/^https?:/, '')}`;
  const known = remoteTextures.get(url);
  if (known) return known;
  const texture = await loadRemote(url);
  if (!(texture instanceof Texture)) throw new Error(`${url} is no picture`);
  // Reached only after a successful load, so an address that failed is tried anew at the next
  // call.
  remoteTextures.set(url, texture);
  return texture;
}

function load<K extends 'frame' | 'atlas'>(name: string, type: K): Promise<AssetTypes[K]> {
  return new Promise((resolve, reject) => {
    // A throw in here rejects the promise, so callers meet an unknown name just as they meet a
    // failed load.
    if (!res_map.data.has(name)) throw new Error(`there is no "${name}"`);
    const loaded = assetManager.getAsset(name, type);
    if (loaded) resolve(loaded);
    else assetManager.load(name, type, null, (error, asset) => (asset ? resolve(asset) : reject(error)));
  });
}
