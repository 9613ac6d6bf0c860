// npm run visits -- --game ddz --count 300 --seed 1
// A player without a screen taps whatever answers, while any message comes late, twice, broken or never and the line is
// cut at any moment. Then all is well again, and by buttons alone he has to get to the lobby and into a match list,
// with nothing held, open or running. A visit that fails prints its last steps; the same seed gives the same visits.
import { parseArgs } from 'node:util';
import { seededRandom } from '../src/cards/deck';
import { clock } from '../src/engine/headless/clock';
import { pathOf } from '../src/engine/headless/lookup';
import type { Node } from '../src/engine/node';
import { gameSystemMgr } from '../src/net/systems/GameSystemManager';
import { sceneManager } from '../src/ui/SceneManager';
import { uiManager } from '../src/ui/UIManagerEx';
import { openClient } from './headless/client';
import { games } from './headless/games';
import { Storm } from './headless/Storm';
import { touchable } from './headless/touchable';
import { census, isNeverKept } from './screens/census';

const { values } = parseArgs({
  options: {
    game: { type: 'string', default: 'ddz' },
    count: { type: 'string', default: '20' },
    seed: { type: 'string', default: '1' },
    /** So many of its last steps a visit that fails prints. */
    steps: { type: 'string', default: '60' },
  },
});
const game = games[values.game];
if (!game) throw new Error(`${values.game} can't be played yet, but ${Object.keys(games)} can`);
const seed = Number(values.seed);
/** In minutes: the longest hand with a player who dawdles, and no table lets him go before its end. */
const PATIENCE = 12;

const record = {
  game: values.game,
  seed,
  visits: 0,
  failed: 0,
  /** Seconds for the longest way home. */
  slowest: 0,
};
const steps: string[] = [];
let began = clock.now;
const note = (what: string) => steps.push(`${((clock.now - began) / 1000).toFixed(1)} s  ${what}`);

// The player's own chances, so that the program's leave them as they are.
const random = seededRandom(seed);
const int = (below: number) => Math.floor(random() * below);
const pick = <T>(list: readonly T[]): T | undefined => list[int(list.length)];

const { h, server } = await openClient({ seed, hasPopups: true });
const storm = new Storm(server, random, note);
const errors = new Set<string>();

// Taps at random lead to the tables of other games too.
const players = Object.values(games).map(({ system, Player }) => ({ system, player: new Player(h) }));
const playerHere = () => players.find(({ system }) => system === gameSystemMgr.curGameSystem)?.player;

/** What the program throws is a fault of its own, whatever comes of it. */
async function attempt(act: () => unknown): Promise<void> {
  try {
    await act();
  } catch (error) {
    const { message, stack } = error as Error;
    // The player was too late: what he meant has gone, or something lies over it.
    if (/is (hidden|nowhere|outside)|^a touch on/.test(message)) return;
    // He makes nothing of cards that came broken.
    if (/Player\.|Play /.test(stack!) && !stack!.includes('Harness.')) return;
    errors.add(stack!.split('\n').slice(0, 6).join('\n'));
    note(`ERROR ${message}`);
  }
}

const wait = (ms: number) => attempt(() => h.advance(ms));
const isInLobby = () => sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab';

async function tap(node: Node): Promise<void> {
  note(`tap ${pathOf(node).split('/').slice(-3).join('/')}`);
  await attempt(() => h.tap(node));
}

async function decide(): Promise<void> {
  const player = playerHere();
  if (!player?.asked) return;
  note(`answer ${player.asked}`);
  await attempt(() => player.decide());
}

/** Whether there is such a button to press. */
async function press(name: string): Promise<boolean> {
  const button = touchable().find((node) => node.name === name);
  if (button) await tap(button);
  return button !== undefined;
}

async function goToTable(): Promise<void> {
  if (!(await press(game!.button))) return;
  await wait(int(2500));
  const match = pick(matches());
  if (match) await tap(match);
}

/** Bots take the empty seats of a room in the end. */
async function goToRoom(): Promise<void> {
  if (!(await press('BtnFD'))) return;
  await wait(int(2500));
  await press(pick(['btn_jdd', 'btn_pdk', 'btn_gd', 'btn_mj'])!);
  await wait(int(2500));
  if (await press('btn_create')) await wait(int(60_000));
}

const matches = () => h.find('listbg/list/view/content')?.children.filter(({ active }) => active) ?? [];

async function lookElsewhere(): Promise<void> {
  note('look at something else');
  h.hide();
  await wait(int(90_000));
  h.show();
}

async function tapAnything(): Promise<void> {
  const node = pick(touchable());
  if (node) await tap(node);
}

/** What may happen next, and in how many of a hundred steps. */
const whims: [percent: number, act: () => unknown][] = [
  [8, () => storm.cutLine()],
  [5, () => server.later(int(20_000), () => storm.isOn && storm.cutLine())],
  [4, lookElsewhere],
  [25, decide],
  [12, () => isInLobby() && goToTable()],
  [6, () => isInLobby() && goToRoom()],
  [40, tapAnything],
];
const bagOfWhims = whims.flatMap(([percent, act]) => Array.from({ length: percent }, () => act));

async function wander(): Promise<void> {
  for (let left = 3 + int(30); left > 0; left--) {
    await pick(bagOfWhims)!();
    if (random() < 0.7) await wait(int(random() < 0.2 ? 15_000 : 1500));
  }
}

/** The names of buttons that lead out of something. */
const wayOut = /ok|close|back|exit|cancel|return|login/i;
/** Out of a friend room, where a hand may be one of 99: the vote on its end, step by step. */
const wayOutOfRoom = /^(menuBtn|btn_menu|okBtn)$|dissolution|dismiss|tuisai|commit|agree/i;

/** Presses what leads out, or whatever there is, until the lobby lies open. */
async function goHome(): Promise<boolean> {
  for (const end = clock.now + PATIENCE * 60_000; clock.now < end; ) {
    await wait(1000 + int(2000));
    const all = touchable();
    if (isInLobby() && all.some(({ name }) => name === game!.button)) return true;
    const ways = all.filter(({ name }) => wayOut.test(name));
    const vote = isInLobby() ? undefined : all.findLast(({ name }) => wayOutOfRoom.test(name));
    const node = (random() < 0.9 ? (vote ?? ways.at(-1)) : null) ?? pick(all);
    if (playerHere()?.asked && random() < 0.5) await decide();
    else if (node) await tap(node);
  }
  return false;
}

/** Opens the match list from the lobby, and closes it. */
async function seeMatches(): Promise<boolean> {
  await attempt(() => h.tap(game!.button));
  for (let seconds = 0; seconds < 15 && matches().length === 0; seconds++) await wait(1000);
  const areThere = matches().length > 0;
  await attempt(() => h.tap('layout/close'));
  await wait(3000);
  return areThere && !h.find('matchview');
}

/** Else a tournament might call him while we look, or a table that he lost tell how the hand went. */
function forgetHim(): void {
  for (const account of server.accounts.all) {
    account.signups.clear();
    server.tables.get(account.table?.id ?? 0)?.leave(account);
  }
}

/** What is wrong once all is well again; null when nothing is. */
async function findFault(): Promise<string | null> {
  const start = clock.now;
  if (!(await goHome())) return `no way to the lobby: ${views()}`;
  record.slowest = Math.max(record.slowest, Math.round((clock.now - start) / 1000));
  forgetHim();
  if (!(await seeMatches())) return `no match list: ${views()}`;
  await wait(8000);
  const left = census().filter(isNeverKept);
  if (left.length > 0) return `left behind: ${left.join(', ')}`;
  if (views() !== 'hallScene.prefab') return `still open: ${views()}`;
  return errors.size > 0 ? [...errors].join('\n') : null;
}

const views = () =>
  uiManager
    .getViewStack()
    .map(({ prefabName }) => prefabName)
    .join(' ');

async function visit(number: number): Promise<void> {
  steps.length = 0;
  began = clock.now;
  errors.clear();
  storm.isOn = true;
  if (random() < 0.5) storm.cutLine();
  await wander();
  storm.end();
  note('all is well again');
  await wait(15_000); // what is late still comes
  for (const { uid } of server.accounts.all) server.setItems(uid, { 1000: 10_000 });
  const fault = await findFault();
  if (!fault) return;
  record.failed++;
  const last = steps.slice(-Number(values.steps));
  console.error(`visit ${number} of seed ${seed}: ${fault}\n  ${last.join('\n  ')}`);
}

// Who is stranded once stays so.
while (record.visits < Number(values.count) && (record.failed === 0 || isInLobby()))
  await visit(++record.visits);
console.log(JSON.stringify(record));
process.exit(record.failed === 0 && record.visits === Number(values.count) ? 0 : 1);
