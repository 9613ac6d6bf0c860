/*
 * Plays one hand on DdzPlayView in place of the usual ddz scene, with taps on buttons found by
 * name. The client is opened once and the opening of ddzScene.prefab is diverted to a bare node
 * with that component; the test then signs up, calls and plays until the result is there.
 */
import { expect, test, vi } from 'vitest';
import { MAX_Z, Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { DdzPlayView } from '../../src/games/ddz/view/plain/DdzPlayView';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { HandCards } from '../../src/table/hand/HandCards';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';

const { h, server, scene } = await openClient();
server.pauses = false;
await scene('hallScene', 30_000);
/**
 * Fetched before the spy replaces it, so that the other windows still open in the usual way.
 */
const { showInRootAsync } = uiManager;
vi.spyOn(uiManager, 'showInRootAsync').mockImplementation((request) => {
  if (request.name !== 'ddzScene.prefab') return showInRootAsync.call(uiManager, request);
  const table = new Node('plainTable');
  table.zIndex = MAX_Z;
  canvas.addChild(table);
  table.addComponent(DdzPlayView);
  return undefined;
});

function touch(card: Node): void {
  h.tapAt(card.toWorld({ x: 0, y: 0 }));
}

test('a hand on the plain table, from the call to the result', async () => {
  server.next('ddz', { firstCall: 0 });
  gameSystem.SignupReq('island', 701, 'ddz-1');
  await h.until(() => h.find('btn_3分'), 10_000);
  h.tap('btn_3分');
  for (;;) {
    await h.until(() => h.find('btn_出牌') || h.find('Result'), 30_000);
    if (h.find('Result')) break;
    // Without a pass button he has the lead and must play: one tapped card is enough. Otherwise he
    // passes.
    const isLead = !h.find('btn_不出');
    if (isLead) touch(h.get(HandCards).requireComponent(HandCards).nodes.at(-1)!);
    h.tap(isLead ? 'btn_出牌' : 'btn_不出');
  }
  // Seat 0 has to be the landlord, because it was asked first and called three.
  expect(h.text('Result/lab')).toMatch(/^(地主|农民)胜\n倍数 ×\d+\n座0 .* 地主 [+-]\d+\n座1/);
});
