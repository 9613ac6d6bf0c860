/*
 * Checks the wording of the time limit in the vote window, on a headless host with a mocked table.
 */
import { expect, test, vi } from 'vitest';
import { installSpriteSetters } from '../../../../assets/sprites/install';
import { headless } from '../../../../engine/headless/headless';
import { instantiate } from '../../../../engine/instantiate';
import { scene } from '../../../../engine/scene';
import { headlessHost } from '../../../../host/headless/host';
import { installHost } from '../../../../host/host';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import prefab from './FdRoomDissmissView.prefab';

installHost(headlessHost());
const h = await headless();
installSpriteSetters();

test('a vote of less than a minute names its seconds', () => {
  // The limit is the difference, 45 seconds. That makes zero whole minutes, so the text falls back
  // to seconds.
  const gameData = { dissolveInfo: { starttime: 1000, endtime: 1045 } };
  // Has to be in place before the window joins the scene, as the view reads the table when it is
  // enabled.
  vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({ gameData } as never);
  scene.addChild(instantiate(prefab));
  expect(h.text('labTime')).toContain('超过45秒未做选择');
});
