/*
 * Fills the map with two bundles and looks names up in it, both directly and through
 * `resources.locate`, which importing the map sets. The bundles are added once, before the tests,
 * and their order matters: `module_hall` comes second and takes over the names that both have.
 */
import { expect, test } from 'vitest';
import { resources } from '../engine/resources';
import { res_map } from './res_map';
import { addBundle, readLog } from './testBundles';

addBundle('module_ddz', {
  prefabs: ['prefab/playView.prefab'],
  pictures: ['img/table.jpg', 'img/shared.png'],
  atlases: { 'img/play_ui.plist': ['btn_play', 'shared_frame'], 'deps/common_ui.plist': ['btn_coin'] },
});
addBundle('module_hall', {
  priority: 6,
  depends: ['module_ddz'],
  pictures: ['img/head/shared.png'],
  atlases: { 'img/hall/common_ui.plist': ['shared_frame'] },
});

// `play_ui.png` is known as a companion of `play_ui.plist`, not as a picture in the atlas, hence
// false. `btn_play.png` is such a picture and gets the path of its atlas.
test.each([
  ['playView.prefab', 'module_ddz', 'prefab/playView', false],
  ['table.jpg', 'module_ddz', 'img/table', false],
  ['btn_play.png', 'module_ddz', 'img/play_ui', true],
  ['play_ui.plist', 'module_ddz', 'img/play_ui', false],
  ['play_ui.png', 'module_ddz', 'img/play_ui', false],
  ['module_ddz.fnt', 'module_ddz', 'fnt/module_ddz', false],
  // Of one name the later bundle's file counts; the other's own names stay.
  ['shared.png', 'module_hall', 'img/head/shared', false],
  ['common_ui.plist', 'module_hall', 'img/hall/common_ui', false],
  ['shared_frame.png', 'module_hall', 'img/hall/common_ui', true],
  ['btn_coin.png', 'module_ddz', 'deps/common_ui', true],
])('%s lies in %s at %s', (name, bundle, path, isPlist) => {
  expect(res_map.getResUnit(name)).toEqual({ name: bundle, path, isPlist });
  expect(resources.locate(name)).toEqual({ bundle, path, isInAtlas: isPlist });
});

test('an unknown name is logged at every look-up', () => {
  readLog();
  expect([res_map.getResUnit('lost.png'), res_map.getResUnit('lost.png')]).toEqual([null, null]);
  expect(readLog()).toEqual(Array(2).fill('lost.png is not exist in res_map!'));
});

test('what a bundle holds and needs', () => {
  expect(res_map.getDependBundle('module_hall')).toEqual({ priority: 6, bundleList: ['module_ddz'] });
  const names = res_map.getBundleResList('module_hall');
  // A name taken over from `module_ddz` keeps its old place in the map, so the list is sorted
  // before comparing. `shared_frame.png` is absent because it lies in an atlas.
  expect(names.sort()).toEqual([
    'common_ui.plist',
    'common_ui.png',
    'module_hall.fnt',
    'module_hall.png',
    'shared.png',
  ]);
  expect(res_map.getBundleResList('nobody')).toEqual([]);
});
