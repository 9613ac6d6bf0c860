// npm run hands -- --game ddz --count 200 --seed 1
// A headless client plays whole hands with a finger on the table, while its line breaks. The last line is a record.
// It ends with an error when the record shows a fault. With --room it plays friend rooms, with --tournament those.
// With --away the line stays, and the player looks at something else for a while.
// The server's habits change from hand to hand. --habit repeatsItself --habit dealsBeforeStart: it has these alone.
import { parseArgs } from 'node:util';
import { pickBy, round } from 'es-toolkit';
import { drawHabits, onlyHabits } from '../server/habits';
import type { Table } from '../server/tables/Table';
import { shortId } from '../server/wire/dialect';
import { msgCenter } from '../src/core/bus/MsgCenter';
import { GameUtil, MatchTypeString } from '../src/core/defs/GameDef';
import { MahjongEventDef } from '../src/core/defs/MahjongEventDef';
import { engine } from '../src/engine/engine';
import { clock } from '../src/engine/headless/clock';
import { nodesAt } from '../src/engine/touch';
import { view as screen } from '../src/engine/view';
import { Button } from '../src/engine/widgets/Button';
import { friendRoomSystem } from '../src/hall/rooms/FriendRoomSystem';
import { PokerFdRule } from '../src/hall/rooms/rules/PokerFdRule';
import { lastRule } from '../src/hall/rooms/savedRule';
import { matchSystem } from '../src/net/systems/MatchSystem';
import { holds } from '../src/table/holds';
import { TableView } from '../src/table/TableView';
import { sceneManager } from '../src/ui/SceneManager';
import type { ScreenName } from '../src/ui/screens';
import { uiManager } from '../src/ui/UIManagerEx';
import { chooseGame } from './headless/chooseGame';
import { openClient } from './headless/client';
import { bareTable, drawnAfresh } from './headless/drawnAfresh';
import { matchesIn } from './headless/matches';
import { seenIn } from './headless/seen';
import { Truths } from './headless/Truths';
import { touchable } from './headless/touchable';
import { endTrust, trustPlate } from './headless/trustPlate';

const { values } = parseArgs({
  options: {
    game: { type: 'string', default: 'ddz' },
    count: { type: 'string', default: '40' },
    seed: { type: 'string', default: '1' },
    tournament: { type: 'boolean', default: false },
    room: { type: 'boolean', default: false },
    away: { type: 'boolean', default: false },
    habit: { type: 'string', multiple: true },
  },
});
const game = chooseGame(values.game);

const { view = TableView } = game;

const record = {
  asked: Number(values.count),
  finished: 0,
  /** Hands in which the client's record differed from the server's. */
  differing: 0,
  /** Looks at a table at rest, and those that differed from the table drawn afresh. */
  looks: 0,
  unlike: 0,
  /** What the table has told a player that the server would deny. */
  untrue: 0,
  /** Requests that the server refused; answers for which it didn't wait. */
  refused: 0,
  vain: 0,
  /** Own turns in which the table left the player without a way to answer. */
  silent: 0,
  /** Answers that the rules allow, and the table didn't take. */
  stubborn: 0,
  /** Holds of the message queue; those left behind, or ended by their limit only. */
  taken: 0,
  held: 0,
  /** Broken lines, or absences. */
  losses: 0,
  msPerHand: 0,
  /** The client's own work for a frame in milliseconds: half of all frames, and 99 of 100, take no longer. */
  frame: { median: 0, slow: 0 },
};

const wallTime = performance.now.bind(performance);
const { h, server, scene } = await openClient({ seed: Number(values.seed), isForeign: true });
server.pauses = false;
const newHabits = () => (values.habit ? onlyHabits(values.habit) : drawHabits(Math.random));
server.habits = newHabits();
await scene('hallScene', 30_000);
const account = server.accounts.all[0]!;
const player = new game.Player(h);
const witness = new game.Witness();
let isAway = false;
const asked = () => (isAway ? null : player.asked);
msgCenter.on('cproto.ErrorAck', null, () => record.refused++);

server.onlookers.push(witness, { onVainAnswer: () => record.vain++ });

/** Holds whose limit is their length. */
const pauses = ['rocket', 'turn', 'calls', 'play', 'records', 'resist'];
const limits = new Map<string, number>();
const { take, free } = holds;
holds.take = (name, limit) => {
  record.taken++;
  limits.set(name, clock.now + limit);
  take.call(holds, name, limit);
};
holds.free = (name) => {
  if (!pauses.includes(name) && holds.has(name) && clock.now >= limits.get(name)!) noteHeld(name);
  free.call(holds, name);
};

function noteHeld(name: string): void {
  record.held++;
  tell(`the messages were held by "${name}" until its limit, or longer`);
}

/** Nothing moves any more. */
function noteForgotten(): void {
  for (const name of limits.keys()) if (holds.has(name)) noteHeld(name);
}

const frames: number[] = [];
const { frame } = engine;
engine.frame = (dt) => {
  const start = wallTime();
  frame.call(engine, dt);
  frames.push(wallTime() - start);
};

/** The line breaks when the player has answered: nobody may ask him the same again. */
let breaksOnAnswer = false;

/** In every other hand, at any moment of it. */
function breakLineSoon(span = 40_000): void {
  if (Math.random() < 0.5) return;
  breaksOnAnswer = Math.random() < 0.5;
  if (!breaksOnAnswer) server.later(Math.random() * span, breakLine);
}

function breakLine(): void {
  breaksOnAnswer = false;
  record.losses++;
  if (values.away) lookAway();
  else server.fault({ drop: 'now' });
}

/** For a glance, or for minutes. */
function lookAway(): void {
  if (isAway) return;
  const ms = 300 * 10 ** (3 * Math.random());
  isAway = true;
  h.hide();
  server.later(ms, () => {
    for (const [name, limit] of limits) limits.set(name, limit + ms);
    isAway = false;
    h.show();
    if (!h.music) tell('the music is gone');
    record.untrue += Number(!h.music);
  });
}

const tell = (what: string) => {
  const habits = Object.keys(pickBy(server.habits, Boolean)).join(' ');
  console.error(`hand ${record.finished + 1}: ${what}\n  (habits: ${habits})`);
};

/** In every other hand or room the others take their time, and the table is watched meanwhile. */
const takeTurns = () => {
  server.pauses = record.finished % 2 === 1;
  server.habits = newHabits();
  if (Math.random() < 0.5) h.resize(1280, 720);
  else h.resize(800, 360); // a phone, where a finger covers more
};
const canWatch = () => server.pauses && account.table !== null && isUpToDate();
const truths = new Truths(h, game, witness, account, canWatch, (difference) => {
  record.untrue++;
  tell(difference);
});
server.onlookers.push(truths);

/** The longest for which one message holds up the next. */
const ANIMATION_MS = 3000;

/** False while the client is behind, as with a broken line. */
function isUpToDate(): boolean {
  if (isAway) return false;
  const known = game.system.gameData;
  const { lastRequest, isResting } = account.table!;
  if (known?.isResultStage() !== isResting) return false;
  return isResting || shortId(known.currentRequestId) === lastRequest;
}

/** Whether the client's record says what the server has said. A message may still wait behind an animation. */
async function isRight(): Promise<boolean> {
  const compare = () => witness.compare(game.system.gameData!);
  if (!compare()) return true;
  await h.advance(ANIMATION_MS);
  const difference = isUpToDate() ? compare() : null;
  if (difference) tell(difference);
  return difference === null;
}

async function lookAgain(isWaiting: () => boolean): Promise<void> {
  if (server.pauses) {
    await h.advance(THINKING_MS); // drawn afresh, the table would start its clock again
    return;
  }
  const measured = frames.length;
  const differences = await drawnAfresh(h, view, () => !isAway && isWaiting());
  frames.length = measured; // nobody draws a whole table while he plays
  if (!differences) return;
  noteLook('drawn afresh, the table looks different:\n', differences.join('\n'));
}

/** `wrong`: what differs, or is missing; mostly nothing. */
function noteLook(complaint: string, wrong: string): void {
  record.looks++;
  if (!wrong) return;
  record.unlike++;
  tell(complaint + wrong);
}

/** After a hand, everybody's new total stands at his seat. */
function lookAtTotals(): void {
  const seen = seenIn(h.get(view)).join('\n');
  const missing = game.system.gameData!.playerInfoMap.filter(
    ({ curScores }) => !seen.includes(`: ${curScores} at`),
  );
  noteLook("the table doesn't show the totals of seats ", missing.map(({ seat }) => seat).join());
}

const canContinue = () =>
  !isAway && uiManager.getNodeByName('landResult.prefab') !== null && h.find('btn_continue') !== null;

/** Of all decisions, those before which the player looks who the others are. */
const LOOKS = 0.1;
/** Of all decisions, those before which he falls asleep. */
const SLEEPS = 0.05;
/** And those during which his other thumb lies somewhere on the glass. */
const RESTS = 0.2;
/** Until a table has said so. */
const TOLD_MS = 1000;

/** For one decision, in the hands in which the others think too. */
const THINKING_MS = 2500;
/** Longer than all that a table shows before it lets the player decide, and the way back from a broken line. */
const SILENCE_MS = 8000;

/** The server waits for the player's own answer, and his client knows the question. */
function isAwaited(): boolean {
  const { hand, seats } = (account.table ?? {}) as Partial<Table>;
  const { selfSeat = -1 } = game.system.gameData ?? {};
  return Boolean(hand?.isAwaited(selfSeat)) && isUpToDate() && !seats![selfSeat]!.isTrusted;
}

/** Until the player can decide something. While the server waits for him, that has to be soon. */
async function untilAsked(isOver: () => boolean, limit = 600_000): Promise<void> {
  let since = clock.now;
  await h.until(() => {
    if (!isAwaited()) since = clock.now;
    if (clock.now - since > SILENCE_MS) {
      record.silent++;
      tell('the server waits for the player, and the table asks him nothing');
      since = Number.POSITIVE_INFINITY;
    }
    return asked() || isOver();
  }, limit);
}

/** Who has answered isn't asked again, also when he comes back. */
function noteStaleQuestion(question: string): void {
  if ((account.table as Table).hand!.isAwaited(game.system.gameData!.selfSeat)) return;
  record.untrue++;
  tell(`the table asks for an answer to ${question}, and nobody waits for it`);
}

/** Decides all that is asked; false when the client's record has differed from the server's. */
async function playUntil(isOver: () => boolean, limit?: number): Promise<boolean> {
  let isRightSoFar = true;
  let unheard = 0;
  for (;;) {
    await untilAsked(isOver, limit);
    await h.advance(50); // others may have been asked too, and answer at once
    const question = asked();
    if (isOver()) return isRightSoFar;
    if (!question) continue;
    const request = game.system.gameData?.currentRequestId;
    // Between the hands of a room nothing more than his word is wanted.
    if (request) {
      if (isUpToDate()) {
        noteStaleQuestion(question);
        isRightSoFar = (await isRight()) && isRightSoFar;
      }
      await lookAgain(() => player.asked === question && game.system.gameData?.currentRequestId === request);
    }
    if (canWatch() && Math.random() < LOOKS) await lookAtPlayers();
    if (canWatch() && request && !values.room && Math.random() < SLEEPS) {
      await fallAsleep();
      continue;
    }
    const thumb = Math.random() < RESTS ? await restThumb() : null;
    if (asked()) await player.decide();
    thumb?.end();
    // It may have raised a tile, which stays up until the next draw.
    if (thumb && !asked()) msgCenter.notify(MahjongEventDef.GAME_DOWN_HAND_TILES);
    if (breaksOnAnswer && Math.random() < 0.5) server.later(100, breakLine);
    await h.advance(300);
    const isAskedAgain = asked() === question && game.system.gameData?.currentRequestId === request;
    unheard = request && isAskedAgain ? unheard + 1 : 0;
    // An answer may have gone with the line, or the player thought again.
    if (unheard === 3) {
      record.stubborn++;
      tell(`the table doesn't take what the player answers to ${question}`);
    }
  }
}

async function restThumb() {
  const place = { x: Math.random() * screen.width, y: Math.random() * screen.height };
  if (nodesAt(place)[0]?.getComponent(Button)) return null; // it would be pressed in the end
  const thumb = h.touch(2);
  thumb.start(place);
  await h.advance(600);
  return thumb;
}

/** A tap on a head tells whose it is. */
async function lookAtPlayers(): Promise<void> {
  const { seats } = account.table as Table;
  const { losses } = record;
  const own = game.system.gameData!.selfSeat;
  h.tapAt(bareTable()); // a thumb may have opened one
  await h.advance(300);
  for (const [place, name] of game.sights.seats.entries()) {
    const [head] = touchable(h.get(name));
    if (!head) continue;
    const { currentRequestId } = game.system.gameData!;
    h.tap(head);
    await h.advance(600);
    const { nickname } = seats[(own + place) % seats.length]!.player;
    const card = h.find('playerCardHost');
    const seen = card ? seenIn(card).join(' ') : '';
    h.tapAt(bareTable());
    await h.advance(200);
    if (record.losses > losses || !canWatch() || game.system.gameData!.isResultStage()) return;
    const isAskedAgain = currentRequestId !== game.system.gameData!.currentRequestId; // it may close the card
    if (isAskedAgain || seen.includes(nickname.slice(0, 4))) continue;
    record.untrue++;
    tell(`a tap on the head at ${name} doesn't show ${nickname}`);
  }
}

/** The server plays for who has slept. The table says so, and a tap ends it. */
async function fallAsleep(): Promise<void> {
  const { hand, seats } = account.table as Table;
  const seat = game.system.gameData!.selfSeat;
  const { losses } = record;
  /** Animations hold up the news. */
  const untilTold = async () => {
    await h.advance(TOLD_MS);
    for (let ms = 0; ms < SILENCE_MS && Boolean(trustPlate(h)) !== seats[seat]!.isTrusted; ms += 500)
      await h.advance(500);
  };
  hand!.trust(seat, true);
  await untilTold();
  if (trustPlate(h) && seats[seat]!.isTrusted) {
    endTrust(h);
    await untilTold();
  }
  // Who has no cards left needs nobody.
  const isNoMatter = hand!.isOver || record.losses > losses || witness.hands[seat]?.length === 0;
  if (isNoMatter || (!trustPlate(h) && !seats[seat]!.isTrusted)) return;
  record.untrue++;
  tell(
    `the server plays for the player: ${seats[seat]!.isTrusted}; the table says so: ${Boolean(trustPlate(h))}`,
  );
}

async function playHand(): Promise<void> {
  const { losses } = record;
  let isRightSoFar = await playUntil(canContinue);
  if (!account.table!.isResting) throw new Error('the last result lies over the next hand');
  // Who lost the line as the hand ended comes back to the result window alone, with an empty record.
  const hadNoLine = () => record.losses > losses && game.system.gameData?.phase === 0;
  await h.until(() => canContinue() && witness.isOver && (isUpToDate() || hadNoLine()), 400_000);
  if (!hadNoLine()) {
    isRightSoFar = (await isRight()) && isRightSoFar;
    lookAtTotals();
  }
  record.differing += Number(!isRightSoFar);
  await h.advance(1000);
  noteForgotten();
  record.finished++;
}

/** From the sign-up to the certificate, which leads back to the match list. */
async function playTournament(): Promise<void> {
  if (values.away) for (let times = 0; times < 8; times++) breakLineSoon(900_000);
  const isOver = () => uiManager.hasInView('tournamentResult.prefab');
  await h.until(() => h.find('btn_signup'));
  h.tap('btn_signup');
  while (!isOver()) {
    await h.until(() => asked() || (!isAway && isOver()), 3_600_000);
    await h.advance(50);
    if (asked()) await player.decide();
  }
  await h.advance(3000);
  await h.until(() => !isAway, 400_000);
  h.tap('btn_back');
  await scene('hallScene');
  await h.until(() => uiManager.hasInView('matchview.prefab'));
  uiManager.hideByName('signupView.prefab'); // a match may have run without the player, from there
  await h.advance(1000);
  noteForgotten();
  record.finished++;
}

const ends: ScreenName[] = ['FdRoomResultNew.prefab', 'FdRoomResultGuanDan.prefab', 'fdTotalResult.prefab'];
const endOfRoom = () => ends.map((name) => uiManager.getNodeByName(name)).find(Boolean);
const isInLobby = () => sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab';

/** Of three hands, in Guandan of four. Poker rooms go on with the rules that were chosen last. */
function createRoom(): void {
  const type = GameUtil.GameTypeString2Type(values.game);
  if (!PokerFdRule.isPokerFdGame(type)) {
    matchSystem.CreateRoomReq(values.game, MatchTypeString.fdtable, 3);
    return;
  }
  const rule = PokerFdRule.mergeRule(type, { RoundCount: 3, levelCardOptions: 3, roundOptions: 1 });
  lastRule(type).value = rule;
  friendRoomSystem.createRoom(type, rule);
}

/** Everybody's points stand in the final result. */
function lookAtResult(): void {
  const end = endOfRoom();
  if (!end) return;
  const seen = seenIn(end).join('\n');
  const missing = witness.scores.filter((score) => !seen.includes(`: ${score > 0 ? '+' : ''}${score} at`));
  noteLook("the result doesn't show ", missing.join());
}

/** While the first hand is awaited, each player is seen at a place of his own. */
async function lookAtCompany(): Promise<void> {
  const seats = () => (account.table as Table | null)?.seats ?? [];
  const { losses } = record;
  await h.until(() => seats().length > 0 && seats().every(Boolean), 60_000);
  await h.advance(1000);
  if (isAway || record.losses > losses) return;
  const seen = seenIn(h.get('Canvas')).join('\n');
  const missing = seats().filter((seat) => !seen.includes(seat!.player.nickname.slice(0, 4)));
  noteLook("the room doesn't show ", missing.map((seat) => seat!.player.nickname).join());
}

/** From an empty table to the final result, or to the lobby where the room has ended without the player. */
async function playRoom(): Promise<void> {
  await lookAtCompany();
  for (let times = 0; times < 3; times++) breakLineSoon(200_000);
  const isOver = () => isInLobby() || endOfRoom() !== undefined;
  if (!(await playUntil(isOver, 600_000))) record.differing++;
  await h.advance(1000);
  lookAtResult();
  noteForgotten();
  record.finished++;
}

async function playRooms(): Promise<void> {
  createRoom();
  while (record.finished < record.asked) {
    await h.until(() => !endOfRoom() && !isInLobby());
    takeTurns();
    await playRoom();
    if (h.find('againBtn')) h.tap('againBtn');
    else {
      if (endOfRoom()) h.tap('btnBack');
      await h.until(isInLobby);
      createRoom();
    }
  }
}

async function playTournaments(): Promise<void> {
  while (record.finished < record.asked) {
    server.habits = newHabits();
    h.tap('toggle_bsc');
    await h.advance(500);
    h.tap(matches()[0]!);
    await playTournament();
  }
}

async function playHands(): Promise<void> {
  h.tap(matches()[0]!);
  while (record.finished < record.asked) {
    takeTurns();
    breakLineSoon();
    await playHand();
    server.setItems(account.uid, { 1000: 10_000 });
    h.tap('btn_continue');
    await h.until(() => !h.find('btn_continue'), 400_000);
  }
}

const matches = () => matchesIn(h);

async function openMatches(): Promise<void> {
  h.tap(game.button);
  await h.until(() => h.find('matchview') && matches().length > 0);
  await h.advance(500);
}

const start = wallTime();
try {
  if (values.room) await playRooms();
  else {
    await openMatches();
    await (values.tournament ? playTournaments() : playHands());
  }
} catch (error) {
  tell(String((error as Error).stack));
}
record.msPerHand = Math.round((wallTime() - start) / Math.max(1, record.finished));
frames.sort((a, b) => a - b);
const share = (part: number) => round(frames[Math.floor(frames.length * part)]!, 3);
record.frame = { median: share(0.5), slow: share(0.99) };
console.log(JSON.stringify(record));
const { finished, differing, unlike, untrue, refused, vain, silent, stubborn, held } = record;
const faults =
  record.asked - finished + differing + unlike + untrue + refused + vain + silent + stubborn + held;
process.exit(faults === 0 ? 0 : 1);
