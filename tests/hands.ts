// npm run hands -- --game ddz --count 200 --seed 1
// A headless client plays whole hands with a finger on the table, while its line breaks. The last line is a record.
import { parseArgs } from 'node:util';
import { round } from 'es-toolkit';
import { msgCenter } from '../src/core/bus/MsgCenter';
import { engine } from '../src/engine/engine';
import { clock } from '../src/engine/headless/clock';
import { ddzSystem } from '../src/games/ddz/flow/DdzSystem';
import { ApiMsgEnum } from '../src/net/Api';
import { holds } from '../src/table/holds';
import { openClient } from './headless/client';
import { DdzPlayer } from './headless/ddzPlayer';
import { DdzWitness } from './headless/ddzWitness';

const games = { ddz: { button: 'BtnJdlord', Player: DdzPlayer, Witness: DdzWitness } };

const { values } = parseArgs({
  options: {
    game: { type: 'string', default: 'ddz' },
    count: { type: 'string', default: '40' },
    seed: { type: 'string', default: '1' },
  },
});
const { button, Player, Witness } = games[values.game as keyof typeof games];
const record = {
  asked: Number(values.count),
  finished: 0,
  /** Hands in which the client's record differed from the server's. */
  differing: 0,
  /** Requests that the server refused. */
  refused: 0,
  /** Holds of the message queue; those left behind, or ended by their limit only. */
  taken: 0,
  held: 0,
  /** Broken lines. */
  losses: 0,
  msPerHand: 0,
  /** The client's own work for a frame in milliseconds: half of all frames, and 99 of 100, take no longer. */
  frame: { median: 0, slow: 0 },
};

const wallTime = performance.now.bind(performance);
const { h, server, scene } = await openClient({ seed: Number(values.seed) });
server.pauses = false;
await scene('hallScene', 30_000);
const account = server.accounts.get('10001');
const player = new Player(h);
const witness = new Witness();
msgCenter.on(ApiMsgEnum.ErrorAck, null, () => record.refused++);

/** Holds whose limit is their length. */
const pauses = ['rocket', 'turn'];
const limits = new Map<string, number>();
const { take, free } = holds;
holds.take = (name, limit) => {
  record.taken++;
  limits.set(name, clock.now + limit);
  take.call(holds, name, limit);
};
holds.free = (name) => {
  if (!pauses.includes(name) && holds.has(name) && clock.now >= limits.get(name)!) record.held++;
  free.call(holds, name);
};

const frames: number[] = [];
const { frame } = engine;
engine.frame = (dt) => {
  const start = wallTime();
  frame.call(engine, dt);
  frames.push(wallTime() - start);
};

/** In every other hand, at any moment of it. */
function breakLineSoon(): void {
  if (Math.random() < 0.5) return;
  server.later(Math.random() * 40_000, () => {
    record.losses++;
    server.fault({ drop: 'now' });
  });
}

async function playHand(): Promise<void> {
  let isDiffering = false;
  const compare = () => {
    const known = ddzSystem.ddzData!;
    const { lastRequest, isResting } = account.table!;
    // With a broken line the client is behind until it is back.
    if (known.currentRequestId !== lastRequest || known.isResultStage() !== isResting) return;
    const difference = witness.compare(known);
    if (difference) console.error(`hand ${record.finished + 1}: ${difference}`);
    isDiffering ||= difference !== null;
  };
  for (;;) {
    await h.until(() => player.asked || player.canContinue, 120_000);
    compare();
    if (!player.asked) break;
    player.decide();
  }
  record.differing += Number(isDiffering);
  record.held += [...limits.keys()].filter((name) => holds.has(name)).length;
  record.finished++;
}

const start = wallTime();
try {
  const matches = () => h.get('listbg/list/view/content').children.filter(({ active }) => active);
  h.tap(button);
  await h.until(() => h.find('matchview') && matches().length > 0);
  await h.advance(500);
  h.tap(matches()[0]!);
  while (record.finished < record.asked) {
    breakLineSoon();
    await playHand();
    server.setItems(account.uid, { 1000: 10_000 });
    await h.advance(1000);
    h.tap('btn_continue');
    await h.until(() => !h.find('btn_continue'));
  }
} catch (error) {
  console.error(error);
}
record.msPerHand = Math.round((wallTime() - start) / Math.max(1, record.finished));
frames.sort((a, b) => a - b);
const share = (part: number) => round(frames[Math.floor(frames.length * part)]!, 3);
record.frame = { median: share(0.5), slow: share(0.99) };
console.log(JSON.stringify(record));
process.exit(record.finished === record.asked ? 0 : 1);
