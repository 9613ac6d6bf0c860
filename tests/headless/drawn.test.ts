import { expect, test } from 'vitest';
import '../screens/pictureNames';
import type { Prefab } from '../../src/engine/prefab';
import { drawnIn } from './TableStory';

const prefabs = import.meta.glob<Prefab>('../../src/**/*.prefab.ts', { eager: true, import: 'default' });

const told = Object.values(prefabs).map((prefab) => [prefab.name, drawnIn(prefab)] as const);

/** What many stories see, and none of them tells: each part that looks as it was drawn, whether it's shown or not. */
test.each(told.filter(([, parts]) => parts !== ''))('%s', (_, parts) => {
  expect(parts).toMatchSnapshot();
});
