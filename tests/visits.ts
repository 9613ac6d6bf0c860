// npm run visits -- --game ddz --count 300 --seed 1
// A player without a screen taps whatever answers, while any message comes late, twice, broken or never, the line is
// slow, is cut at any moment or dies unheard, services are slow, closed or out of order, the web server doesn't give its
// files, the page is put to sleep, he is kicked, and a friend comes and goes. Then all is well again, but that the network
// may go once more as a match ends: he has to see what the server has come to, and by buttons alone he has to get to the
// lobby and into a match list, with nothing held, open or running. A visit that fails prints its last steps, 60 or as
// --steps says; the same seed gives the same visits.
// The server's habits change from visit to visit. --habit repeatsItself --habit dealsBeforeStart: it has these alone.
import { parseArgs } from 'node:util';
import { mapValues } from 'es-toolkit';
import { drawHabits, onlyHabits } from '../server/habits';
import { tourneys } from '../server/lobby/tourneys';
import { CoinTable } from '../server/tables/CoinTable';
import { tableOf } from '../server/tables/Table';
import { assetManager } from '../src/assets/AssetManager';
import { res_map } from '../src/assets/res_map';
import { seededRandom } from '../src/cards/deck';
import { audioMgr } from '../src/core/AudioManager';
import { GameUtil } from '../src/core/defs/GameDef';
import { bundles } from '../src/engine/assetBundles';
import { clock } from '../src/engine/headless/clock';
import { pathOf } from '../src/engine/headless/lookup';
import type { Node } from '../src/engine/node';
import { canvas } from '../src/engine/scene';
import { view } from '../src/engine/view';
import { networkMgr } from '../src/net/connection/NetworkManager';
import { userinfo } from '../src/net/records/UserInfo';
import { userMatch } from '../src/net/records/UserMatch';
import { gameSystemMgr } from '../src/net/systems/GameSystemManager';
import { sceneManager } from '../src/ui/SceneManager';
import type { ScreenName } from '../src/ui/screens';
import { uiManager } from '../src/ui/UIManagerEx';
import { Companion } from './headless/Companion';
import { chooseGame } from './headless/chooseGame';
import { openClient } from './headless/client';
import { FileStorm } from './headless/FileStorm';
import { games } from './headless/games';
import { matchesIn } from './headless/matches';
import { SleepyPage } from './headless/SleepyPage';
import { Storm } from './headless/Storm';
import { nonsenseIn } from './headless/seen';
import { touchable } from './headless/touchable';
import { census, isNeverKept } from './screens/census';

const { values } = parseArgs({
  options: {
    game: { type: 'string', default: 'ddz' },
    count: { type: 'string', default: '20' },
    seed: { type: 'string', default: '1' },
    /** So many of its last steps a visit that fails prints. */
    steps: { type: 'string', default: '60' },
    /** The server has these habits alone. */
    habit: { type: 'string', multiple: true },
  },
});
const game = chooseGame(values.game);
const seed = Number(values.seed);

/**
 * In minutes: two of the longest hands with a player who dawdles, as a table may deal again when he leaves, and six of
 * them. No match lets him go before its end.
 */
const patience = { hand: 24, tournament: 40 };

/** Tells when he should long be where he wants to go. */
function lateness(): () => boolean {
  const start = clock.now;
  let minutes = patience.hand;
  return () => {
    if (userMatch.current?.hasStages()) minutes = patience.tournament;
    return clock.now - start > minutes * 60_000;
  };
}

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

/** Each prefab's code is a file too, and another one for each visit. */
const scripts = new Proxy({}, { get: (_, name) => [`${String(name)}?${record.visits}`] });
const { h, server, host } = await openClient({ seed, hasPopups: true, isForeign: true, on: { scripts } });
const page = new SleepyPage(host);
h.resize(800, 360); // a phone, where a finger covers most
const friend = new Companion(server, random, note);
const files = new FileStorm(h.ports, random, note);
const storm = new Storm(server, files, random, note);
const errors = new Set<string>();

// Taps at random lead to the tables of other games too.
const players = mapValues(games, ({ Player }) => new Player(h));
const playerHere = () => {
  const table = gameSystemMgr.curGameSystem?.gameData;
  return table && players[GameUtil.GameTypeType2String(table.gameType)!];
};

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

/** Now and then another finger rests on the glass, or is lifted a moment later than this one comes. */
async function tap(node: Node): Promise<void> {
  const thumb = random() < 0.2 ? h.touch(2) : null;
  if (thumb) {
    const place = { x: int(view.width), y: int(view.height) };
    note(`rest a thumb at ${place.x}, ${place.y}`);
    await attempt(() => thumb.start(place));
    await wait(int(1000));
  }
  note(`tap ${pathOf(node).split('/').slice(-3).join('/')}`);
  await attempt(() => h.tap(node));
  await attempt(() => thumb?.end());
  for (const text of nonsenseIn(canvas)) errors.add(text);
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
  if (!(await press(game.button))) return;
  await wait(int(2500));
  const isSignedUpFor = random() < 0.3 && (await press('toggle_bsc'));
  await wait(500);
  const match = pick(matches());
  if (!match) return;
  const isForTwo = random() < 0.3;
  if (isForTwo) server.next(values.game as 'ddz', { players: 2 });
  await tap(match);
  if (isSignedUpFor) {
    await wait(int(2500));
    await press('btn_signup');
  }
  if (isForTwo) await meetFriend();
}

/** Bots take the empty seats of a room in the end. */
async function goToRoom(): Promise<void> {
  if (!(await press('BtnFD'))) return;
  await wait(int(2500));
  await press(pick(['btn_jdd', 'btn_pdk', 'btn_gd', 'btn_mj'])!);
  await wait(int(2500));
  if (!(await press('btn_create'))) return;
  await wait(int(15_000));
  if (random() < 0.5) await meetFriend();
  await wait(int(45_000));
}

const matches = () => matchesIn(h);

async function lookElsewhere(): Promise<void> {
  const sleeps = random() < 0.5;
  note(`look at something else${sleeps ? ', and the page sleeps' : ''}`);
  h.hide();
  if (sleeps) page.sleep();
  await wait(int(90_000));
  if (random() < 0.5) page.wake(); // some browsers say first that it's seen again, some last
  await attempt(() => h.show());
  page.wake();
}

/** Of several accounts, the one that the client has signed in to. */
const ownAccount = () => server.accounts.all.find(({ uid }) => uid === String(userinfo.userId));

async function meetFriend(): Promise<void> {
  const account = ownAccount();
  if (account) await attempt(() => friend.act(account));
}

/** He has to know, and to say that he goes on. */
function kick(): void {
  note('kicked');
  server.fault({ kick: 'now' });
}

/** Another match calls him. Perhaps he has begun it on another device, and has no seat at this table any more. */
function callAway(): void {
  const account = ownAccount();
  const match = pick(
    tourneys.filter(({ kind, id }) => kind === 'island' && id !== account?.table?.tourney.id),
  );
  if (!account || !match) return;
  const next = CoinTable.sitDown(server, account, match);
  const hasMoved = random() < 0.5;
  note(`${match.id} calls${hasMoved ? ', and the seat here is gone' : ''}`);
  if (hasMoved) {
    tableOf(server, account)?.leave(account);
    account.table = next;
  }
  if (next.isNamed) next.welcome(account); // else it calls once opponents are found
}

async function tapAnything(): Promise<void> {
  const node = pick(touchable());
  if (node) await tap(node);
}

/** What may happen next, and in how many of a hundred steps. */
const whims: [percent: number, act: () => unknown][] = [
  [8, () => storm.cutLine()],
  [8, () => files.begin()],
  [5, () => server.later(int(20_000), () => storm.isOn && storm.cutLine())],
  [4, lookElsewhere],
  [5, () => storm.changeMood()],
  [2, kick],
  [25, decide],
  [12, () => isInLobby() && goToTable()],
  [6, () => isInLobby() && goToRoom()],
  [10, meetFriend],
  [4, callAway],
  [18, tapAnything],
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

/** Presses what leads out, or whatever there is, until the lobby lies open, and stays so: a new line may name his table. */
async function goHome(): Promise<boolean> {
  let wasHome = false;
  for (const isLate = lateness(); !isLate(); ) {
    await wait(1000 + int(2000));
    const all = touchable();
    const isHome = isInLobby() && all.some(({ name }) => name === game.button);
    if (isHome && wasHome) return true;
    wasHome = isHome;
    if (isHome) continue;
    const ways = all.filter(({ name }) => wayOut.test(name));
    const vote = isInLobby() ? undefined : all.findLast(({ name }) => wayOutOfRoom.test(name));
    const node = (random() < 0.9 ? (vote ?? ways.at(-1)) : null) ?? pick(all);
    if (playerHere()?.asked && random() < 0.5) await decide();
    else if (node) await tap(node);
  }
  return false;
}

/** They end a hand, a room or a tournament, or tell how it stands meanwhile. */
const results: ScreenName[] = [
  'landResult.prefab',
  'wheelResultView.prefab',
  'halfLandResult.prefab',
  'FdRoomResultNew.prefab',
  'FdRoomResultGuanDan.prefab',
  'fdTotalResult.prefab',
  'fdTotalResultView.prefab',
  'tournamentResult.prefab',
  'promoteResultWait.prefab',
];

/** Whether he sits at a table where no hand runs any more. */
function isOver(): boolean {
  const account = ownAccount();
  const table = account && tableOf(server, account);
  return playerHere() !== undefined && !isInLobby() && (!table || table.isResting);
}

/** Plays on, where a hand runs, and then has to see how it went. What he has missed is told again on a new line. */
async function seeResult(): Promise<boolean> {
  server.fault({ drop: 'now' });
  storm.isEndInDanger = random() < 0.5;
  await wait(5000);
  for (const isLate = lateness(); !isLate() && !isOver() && !isInLobby(); ) {
    await decide();
    await wait(1000);
  }
  const isShown = () => !isOver() || results.some((name) => uiManager.hasInView(name));
  while (storm.isNetworkAway) await wait(1000);
  // Whom a tournament has forgotten between two rounds finds home by himself.
  const patience = userMatch.current?.hasStages() ? 400 : 60;
  for (let seconds = 0; seconds < patience && !isShown(); seconds++) {
    if (h.find('tipWindow/okBtn')) h.tap('tipWindow/okBtn'); // a kick that he has yet to read of
    await wait(1000);
  }
  storm.isEndInDanger = false;
  return isShown();
}

/** Opens the match list from the lobby, and closes it. */
async function seeMatches(): Promise<boolean> {
  await attempt(() => h.tap(game.button));
  for (let seconds = 0; seconds < 15 && matches().length === 0; seconds++) await wait(1000);
  const areThere = matches().length > 0;
  await attempt(() => h.tap('layout/close'));
  await wait(3000);
  return areThere && !h.find('matchview');
}

/** Else a match might call him while we look, or a table that he lost tell how the hand went. */
function forgetHim(): void {
  for (const account of server.accounts.all) {
    account.signups.clear();
    for (const table of server.tables.values())
      if (table === account.table || table.seatOf(account) >= 0) table.leave(account);
  }
  while (server.orders.nextHand(values.game)) server.orders.takeHand(values.game);
}

/** What is wrong once all is well again; null when nothing is. */
async function findFault(): Promise<string | null> {
  const [shown, known] = [gameSystemMgr.curGameSystem?.gameData?.matchId, userMatch.startMatchinfo?.matchId];
  if (!isInLobby() && shown && shown !== known)
    return `at a table of ${shown}, which is taken for one of ${known}`;
  if (random() < 0.5 && !(await seeResult())) return `no result: ${views()}`;
  const start = clock.now;
  if (!(await goHome())) return `no way to the lobby: ${views()}`;
  record.slowest = Math.max(record.slowest, Math.round((clock.now - start) / 1000));
  forgetHim();
  if (!(await seeMatches())) return `no match list: ${views()}`;
  await wait(8000);
  const left = census().filter(isNeverKept);
  if (left.length > 0) return `left behind: ${left.join(', ')}`;
  if (!h.music && !audioMgr.isMusicPause) return 'no music';
  if (views() !== 'hallScene.prefab') return `still open: ${views()}`;
  return errors.size > 0 ? [...errors].join('\n') : null;
}

const views = () =>
  uiManager
    .getViewStack()
    .map(({ prefabName }) => prefabName)
    .join(' ');

/** Else only the first visit would need any. What many screens share stays in memory, as it does for a player. */
function forgetFiles(): void {
  for (const name of new Set([...res_map.data.values()].map((unit) => unit.name))) {
    if (assetManager.getBundlePriority(name) === 1) bundles.load(name, { reload: true }, () => {});
  }
}

async function visit(number: number): Promise<void> {
  steps.length = 0;
  began = clock.now;
  errors.clear();
  server.habits = values.habit ? onlyHabits(values.habit) : drawHabits(random);
  forgetFiles();
  storm.isOn = true;
  if (random() < 0.5) storm.cutLine();
  if (random() < 0.5) files.begin();
  await wander();
  storm.end();
  files.end();
  note('all is well again');
  await wait(15_000); // what is late still comes
  if (networkMgr._beKick) await press('okBtn');
  for (const { uid } of server.accounts.all) server.setItems(uid, { 1000: 10_000 });
  const fault = await findFault();
  if (!fault) return;
  record.failed++;
  const last = steps.slice(-Number(values.steps));
  console.error(`visit ${number} of seed ${seed}: ${fault}\n  ${last.join('\n  ')}`);
}

await h.until(() => h.music); // a sound that can't be had is silence, and the lobby asks for its music once
// Who is stranded once stays so.
while (record.visits < Number(values.count) && (record.failed === 0 || isInLobby()))
  await visit(++record.visits);
console.log(JSON.stringify(record));
process.exit(record.failed === 0 && record.visits === Number(values.count) ? 0 : 1);
