import { afterEach, expect, test, vi } from 'vitest';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { networkMgr } from '../../src/net/connection/NetworkManager';
import { NetworkState, networkNewMgr } from '../../src/net/connection/NetworkNewManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { enterHall, game, h, scene, server, signUp } from './bareClient';

// Each fault leaves its line in the log.
afterEach(() => void h.ports.logged.splice(0));
for (const level of ['error', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});

const ROUNDS = 10;

/** What can go wrong with any message ... */
const anyKind = [
  'drop',
  'lose',
  'stall',
  'delay',
  'repeat',
  'empty',
  'brokenJson',
  'errorFrame',
  'badPacket',
];
/** ... and with those of a table: on a connection that lasts, none of them is lost or cut. */
const lineKind = ['drop', 'stall', 'repeat', 'errorFrame', 'badPacket'];

await enterHall();

interface Phase {
  /** Where the fault strikes. */
  moments: string[];
  kinds?: string[];
  /** Before the fault is ordered. */
  prepare?: () => Promise<void>;
  /** Makes the client come by there. */
  provoke: () => Promise<void>;
}

const phases: Record<string, Phase> = {
  handshake: { moments: ['connect', 'handshake'], provoke: reconnect },
  login: { moments: ['cproto.LoginAck'], provoke: reconnect },
  lobby: {
    moments: ['heartbeat', 'cproto.TouneyListAck', 'cproto.SignListAck'],
    provoke: async () => {
      matchSystem.TouneyListReq('ddz');
      await h.advance(7000);
    },
  },
  'sign-up': { moments: ['cproto.SignupAck', 'cproto.StartClientAck'], provoke: signUp },
  'entering a table': {
    moments: ['cproto.EnterGameAck', 'cproto.TablePlayerAck', 'cproto.GameBeginAck'],
    kinds: lineKind,
    provoke: signUp,
  },
  'a running hand': {
    moments: ['pb.DdzDealAck', 'pb.DdzCallRequestAck', 'pb.DdzPlayAck'],
    kinds: lineKind,
    provoke: signUp,
  },
  'a history block': {
    moments: ['cproto.HisBeginAck', 'pb.DdzGameStartAck', 'cproto.HisEndAck'],
    kinds: lineKind,
    prepare: async () => {
      await signUp();
      await h.until(() => game.gameData?.hand, 20_000);
    },
    provoke: reconnect,
  },
};

async function reconnect(): Promise<void> {
  server.fault({ drop: 'now' });
}

const seated = () => server.accounts.all[0]!.table;

/** Reads an open window and presses its button, as a player would. False when there is none. */
function pressOpenWindow(): boolean {
  for (const id of [YUX_COMMON_UI.UI_ConnectFail, YUX_COMMON_UI.UI_Tips]) {
    const name = uiSystem.getCommonUIName(id)!;
    const data = uiManager.getUIDataByName(name)?.data as { okBtnCallback?: () => void } | undefined;
    if (!data) continue;
    uiManager.hideByName(name);
    data.okBtnCallback?.();
    return true;
  }
  return false;
}

/** Lets time pass until the client has settled, and says where it is. */
async function settle(): Promise<string> {
  for (let second = 0, back = 0; second < 150 && back < 12; second++) {
    await h.advance(1000);
    const isBack = networkNewMgr.getState() === NetworkState.Connected && networkMgr.isSignedIn;
    back = !pressOpenWindow() && isBack ? back + 1 : 0;
  }
  if (networkNewMgr.getState() !== NetworkState.Connected) return 'offline';
  if (uiManager.isBusy()) return 'a view that never opens';
  if (uiManager.hasInView('connectWaitWindow.prefab')) return 'waiting for ever';
  if (scene() === 'hallScene.prefab') return 'the lobby';
  const table = userMatch.startMatchinfo?.tableid;
  const isWhole = game.gameData?.hand && !game.gameData.isInHistory;
  return Number(table) === seated()?.id && isWhole
    ? 'the own table'
    : `table ${table} in place of ${seated()?.id}`;
}

/** Leaves the table. Who lost his table start sits there without knowing it: a new connection shows it to him. */
async function goHome(): Promise<void> {
  server.faults.clear();
  server.setItems(server.accounts.all[0]!.uid, { 1000: 10_000 }); // hands cost coins
  if (seated() && scene() === 'hallScene.prefab') {
    await reconnect();
    await h.until(() => (scene() as string) === 'tableScene.prefab', 20_000);
  }
  if (scene() !== 'hallScene.prefab') game.exitToHallFromGame();
  await h.until(() => scene() === 'hallScene.prefab' && !uiManager.isBusy() && !seated());
}

let sum = 0;

test.each(Object.entries(phases))('%s', async (_, phase) => {
  const { moments, kinds = anyKind, prepare, provoke } = phase;
  for (const moment of moments) {
    for (const kind of kinds) {
      for (let round = 0; round < ROUNDS; round++) {
        await goHome();
        await prepare?.();
        const fault = { [kind]: moment, times: 1 + (round % 3), ms: round * 500 };
        server.fault(fault as never);
        // Up to seven refusals before the line is back: the fifth brings the failure window.
        if (kind === 'drop' && moment !== 'connect' && round > 0)
          server.fault({ drop: 'connect', times: Math.min(round, 7) });
        await provoke();
        expect(await settle(), JSON.stringify(fault)).toMatch(/^the (lobby|own table)$/);
        sum++;
      }
    }
  }
});

test('they were a thousand', () => expect(sum).toBeGreaterThanOrEqual(1000));
