/*
 * Mounts the real recorder node in a small prefab and checks what can be read on it. One refresh
 * covers numbers, order and the place of the hearts; the rest covers the two ways in which the
 * recorder stays hidden though it was switched on.
 */
import art from 'virtual:art';
import { expect, test } from 'vitest';
import { assetManager } from '../../../../assets/AssetManager';
import { registerTable } from '../../../../assets/bundleTable';
import { instantiate } from '../../../../engine/instantiate';
import { prefab } from '../../../../engine/prefab';
import { canvas } from '../../../../engine/scene';
import { h } from '../../../../table/testTable';
import { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { surplusNode } from './barNodes';
import { GuandanSurplusView } from './GuandanSurplusView';

test('the recorder counts from the big joker down and marks the level with its hearts', async () => {
  const screen = prefab('recorder', { width: 1280, height: 720 }, [], [surplusNode]);
  registerTable({ module_guandan: {}, test: { 'recorder.prefab': async () => ({ default: screen }) } }, art);
  assetManager.load('recorder.prefab', 'prefab');
  const loaded = await h.until(() => assetManager.getAsset('recorder.prefab', 'prefab'));
  const node = instantiate(loaded);
  canvas.addChild(node);
  const recorder = node.getChildByName('surplusView')!.requireComponent(GuandanSurplusView);
  // Counts begin with the two, while item0 is the big joker. So item0 shows counts[14], which is
  // 1, item13 shows counts[1] for the three, and item14 shows counts[0].
  const counts = [0, 1, 2, 3, 4, 5, 6, 7, 8, 8, 8, 8, 8, 2, 1];
  recorder.setVisible(true);
  recorder.refresh(Rank.THREE, 1, counts, false);
  const item = (i: number) => [h.text(`item${i}/rank`), h.text(`item${i}/num`)].join(':');
  expect([0, 1, 2, 13, 14].map(item)).toEqual(['大:1', '小:2', 'A:8', '3:1', '2:0']);
  expect(h.get('box').x).toBe(h.get('item13').x);

  // Open hands hide the recorder even though it was set visible before.
  recorder.refresh(Rank.THREE, 1, counts, true);
  expect(h.find('item0')).toBeNull();
  // Here the second argument forbids it, and a refresh without open hands must not bring it back.
  recorder.setVisible(true, false);
  recorder.refresh(Rank.THREE, 1, counts, false);
  expect(h.find('item0')).toBeNull();
});
