// Loaded on demand elsewhere, which takes real time; the tests' clock doesn't wait for it.
import '../../engine/skeletonData';
import type { BundleIndex } from '../../engine/bundleIndex';

/** For tests: a bundle that has blank skeletons of these names and nothing else. */
export const blankSkeletons = (...names: string[]): BundleIndex => ({
  sheets: [],
  pictures: {},
  atlases: {},
  fonts: {},
  skeletons: Object.fromEntries(names.map((name) => [name, { data: name, regions: {} }])),
  sounds: {},
  texts: {},
});
