/*
 * Follows the memory readout from an empty start through a bundle load, a remote load and a
 * release.
 */
import { expect, test } from 'vitest';
import { timer } from '../core/Timer';
import { assetManager } from './AssetManager';
import { DebugUtil } from './DebugUtil';
import { addBundle, h } from './testBundles';

test('the readout shows the megabytes of the loaded textures, and follows loads and releases', async () => {
  expect(DebugUtil.getMemory()).toBe(0);
  addBundle('first', { pictures: ['img/a.png'] }); // on a sheet of 1024 x 1024
  assetManager.load('a.png', 'frame');
  await h.advance(100);
  // 1024 × 1024 pixels at 4 bytes make 4 MB; no label exists before openDebug.
  expect([DebugUtil.getMemory(), h.find('memory')]).toEqual([4, null]);
  DebugUtil.openDebug();
  expect(h.text('memory')).toBe('4.00 MB');
  assetManager.loadRemote('https://example.com/b.jpg', null, () => {});
  await h.advance(100);
  assetManager.releaseBundleAssets('first');
  timer._update();
  timer._update();
  // The remote load refreshes nothing itself; the release does, but not within two updates.
  expect(h.text('memory')).toBe('4.00 MB');
  timer._update();
  // The JPG adds 3 MB, and the first 4 remain because releaseBundleAssets frees nothing.
  expect(h.text('memory')).toBe('7.00 MB');
  DebugUtil.closeDebug();
  expect(h.find('memory')).toBeNull();
});
