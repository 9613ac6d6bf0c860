import { pickBy } from 'es-toolkit';
import { drawHabits, onlyHabits } from '../../server/habits';
import type { Table } from '../../server/tables/Table';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import type { RecvMessage } from '../../src/net/connection/envelope';
import { sceneManager } from '../../src/ui/SceneManager';
import { chooseGame } from '../headless/chooseGame';
import { openClient } from '../headless/client';
import { options } from './options';
import { record } from './record';

// The client and its server, which all files here share.

export const game = chooseGame(options.game);
export const { h, server, scene } = await openClient({ seed: Number(options.seed), isForeign: true });
server.pauses = false;
changeHabits();
await scene('hallScene', 30_000);

/** As the server knows the player, and the table where he sits. */
export const account = server.accounts.all[0]!;
export const tableOfServer = (): Table => account.table as Table;
export const player = new game.Player(h);
export const witness = new game.Witness();
server.onlookers.push(witness, {
  onVainAnswer() {
    record.vain++;
    tell('the table has answered what nobody asks any more');
  },
  onSilence() {
    if (options.away) return;
    record.silent++;
    tell('the room waits for the player, and has to go on without his word');
  },
});
msgCenter.on('cproto.ErrorAck', null, ({ data }: RecvMessage<'cproto.ErrorAck'>) => {
  // Between two rounds, and once he is out, a tournament may have no table for him. A coin table may lack opponents yet,
  // or have dealt already when he leaves. A room may end as he comes back to it.
  const usual = options.tournament || options.room ? /^牌桌/ : /^(牌桌不存在|牌局进行中)$/;
  if (usual.test(data.ack.message)) return;
  record.refused++;
  tell(`the server has refused something: ${JSON.stringify(data.ack)}`);
});

export const isInLobby = () => sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab';

/** The server's; those that were asked for always stay. */
export function changeHabits(): void {
  server.habits = options.habit ? onlyHabits(options.habit) : drawHabits(Math.random);
}

/** In every other hand or room the others take their time, and the table is watched meanwhile. */
export function changeConditions(): void {
  server.pauses = record.finished % 2 === 1;
  changeHabits();
  if (Math.random() < 0.5) h.resize(1280, 720);
  else h.resize(800, 360); // a phone, where a finger covers more
}

/** What is wrong, and in which hand. */
export function tell(what: string): void {
  const habits = Object.keys(pickBy(server.habits, Boolean)).join(' ');
  console.error(`hand ${record.finished + 1}: ${what}\n  (habits: ${habits})`);
}
