/*
 * Drops the connection of a seated player and checks what he comes back to: his own hand, or the
 * lobby if the server no longer knows the table. The tests share one client and run in order: the
 * second needs the hand that the first has dealt, and the third moves the client to a new server.
 */
import { expect, test } from 'vitest';
import { createServer } from '../../server/Server';
import { clock } from '../../src/engine/headless/clock';
import { userinfo } from '../../src/net/records/UserInfo';
import { uiManager } from '../../src/ui/UIManagerEx';
import { enterHall, game, h, host, scene, server, signUp } from './bareClient';

await enterHall();

async function sitDown(): Promise<unknown> {
  await signUp();
  // `until` resolves with the hand itself, which the first test compares with the one found later.
  return h.until(() => game.gameData?.hand, 10_000);
}

test('a player sits down, loses the connection and finds the same hand again', async () => {
  const hand = await sitDown();
  const { selfSeat } = game.gameData!;
  expect(game.gameData?.playerInfoMap.map(({ seat }) => seat)).toEqual([0, 1, 2]);
  expect(game.gameData?.getSelfPlayerInfo()?.nickName).toBe(userinfo.nickName);

  game.gameData!.told.clear();
  // With the known state wiped, hand and seat can only match if they are told anew.
  game.gameData!.selfSeat = -1;
  server.fault({ drop: 'now' });
  await h.until(() => game.gameData!.hand);
  expect(game.gameData).toMatchObject({ hand, selfSeat, isInHistory: false, gameStart: true });
  await h.advance(6000);
  expect(scene()).toBe('tableScene.prefab');
});

test.each(['cproto.StartClientAck', 'cproto.EnterGameAck'] as const)(
  'a way back that ends unseen before the %s is no end of the hand',
  async (name) => {
    const { hand } = game.gameData!;
    // The stall of 60 seconds outlasts the 20 allowed below, so merely waiting for the held
    // message isn't enough.
    server.fault({ stall: name, ms: 60_000 });
    server.fault({ drop: 'now' });
    game.gameData!.told.clear();
    await h.until(() => game.gameData!.hand, 20_000);
    expect([scene(), game.gameData!.hand]).toEqual(['tableScene.prefab', hand]);
  },
);

test('a server that has started anew knows no table: the player is told so in the lobby, and can play on', async () => {
  const restarted = createServer({ clock, seed: 8 });
  // Replaced before the drop, so that the client's next socket leads to the new server.
  host.openSocket = () => restarted.connect();
  server.fault({ drop: 'now' });
  await h.until(() => scene() === 'hallScene.prefab', 10_000);
  const { tips } = uiManager.getUIDataByName('toastView.prefab')!.data as { tips: string };
  expect([tips, game.gameData]).toEqual(['牌局已结束，返回大厅', null]);
  await sitDown();
  expect(scene()).toBe('tableScene.prefab');
});
