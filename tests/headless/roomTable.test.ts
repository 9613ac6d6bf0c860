/*
 * Plays friends' rooms from their making to the final result, with client and server both within
 * reach of the test. The player is account 10001, moved by taps and by the client's own systems;
 * friends sign in beside him and send their requests to the same server. Most of the cases bend
 * what the server says, by `server.fault` or by messages sent by hand, and then compare the screen
 * and `table()` with what the server holds. One client and one server serve all tests, so each has
 * to end in a state from which afterEach can lead back to the lobby.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { onlyHabits, plainHabits } from '../../server/habits';
import { Room } from '../../server/tables/rooms/Room';
import { tableOf } from '../../server/tables/Table';
import { Connection } from '../../server/wire/Connection';
import { message } from '../../server/wire/messages';
import { CardCodec, CardPoint, CardSuit } from '../../src/cards/CardCodec';
import { GameType } from '../../src/core/defs/GameDef';
import { Label } from '../../src/engine/label';
import type { Node } from '../../src/engine/node';
import { Sprite } from '../../src/engine/sprite';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { wire } from '../../src/games/guandan/rules/testCards';
import { GuandanUiAtlas } from '../../src/games/guandan/view/cards/GuandanUiAtlas';
import { runfastSystem } from '../../src/games/runfast/flow/RunfastSystem';
import { friendRoomSystem } from '../../src/hall/rooms/FriendRoomSystem';
import { LevelCards } from '../../src/hall/rooms/rules/guandanRule';
import { PokerFdRule } from '../../src/hall/rooms/rules/PokerFdRule';
import { lastRule } from '../../src/hall/rooms/savedRule';
import { otherRules } from '../../src/hall/rooms/table/roomTexts';
import { shareMgr } from '../../src/hall/share/ShareMgr';
import { formatNickname } from '../../src/hall/util/names';
import { msgQueue } from '../../src/net/queue/MsgQueue';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { HandCards } from '../../src/table/hand/HandCards';
import { holds } from '../../src/table/holds';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { sceneManager } from '../../src/ui/SceneManager';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { type Friend, Friends, type RoomGame } from './friends';
import { games } from './games';
import { GuandanPlayer } from './guandanPlayer';

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);
const friends = new Friends(h, server);
const types = {
  ddz: GameType.DDZ,
  runfast: GameType.RUNFAST,
  guandan: GameType.GUANDAN,
  mjhaeb: GameType.MJHAEB,
};

const isOpen = (name: string) => uiManager.hasInView(`${name}.prefab` as ScreenName);
const isInLobby = () => sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab';
/**
 * Without a toast this is an empty string, so a wait for `toast()` alone ends with the first one
 * that says something.
 */
const toast = () => (h.find('toastView') ? h.text('toastView/tipsLabel') : '');
/**
 * Asked for anew at each call, as the current game system changes from room to room. Where there
 * is none, this throws.
 */
const table = () => gameSystemMgr.curGameSystem!.gameData!;
/**
 * A free place can have an entry in the list too, with uid 0, so the length of the list says
 * nothing about how many sit there.
 */
const seated = () => table().roomData!.sitPlayerList.filter(({ uid }) => uid !== 0);

/** Until the player has a seat in a room; gives its number. */
async function sitDown(): Promise<number> {
  // Seat 0 is a real seat and -1 means none, so the number is compared and not just taken as true
  // or false. Missing room data counts as -1.
  await h.until(() => h.find('btnInvite') && (table().roomData?.selfSeat ?? -1) >= 0, 20_000);
  return table().roomData!.roomId;
}

/** The player makes a room, and so many friends come into it. */
async function makeRoom(
  game: RoomGame,
  guests: number,
  hands = 1,
  levelCardOptions: number = LevelCards.two,
): Promise<Friend[]> {
  const rule = PokerFdRule.mergeRule(types[game], {
    RoundCount: hands,
    levelCardOptions,
    roundOptions: 1,
  });
  // The same rule is stored as the last one used. The test about one more room calls `forget()` on
  // it to see what happens without.
  lastRule(types[game]).value = rule;
  friendRoomSystem.createRoom(types[game], rule);
  const number = await sitDown();
  const all: Friend[] = [];
  // One after the other, so that the friends sit in the order of the result: with the player on
  // seat 0, the first friend has seat 1 and the second seat 2. Several tests count on that.
  for (let i = 0; i < guests; i++) {
    all.push(await friends.signIn());
    await friends.join(all[i]!, number, game);
  }
  await h.advance(500);
  return all;
}

/**
 * The type of the current game system doesn't offer `sendTrust` here, hence the cast.
 */
const letServerPlay = () =>
  (gameSystemMgr.curGameSystem as unknown as { sendTrust(on: boolean): void }).sendTrust(true);

/**
 * The friends are ready, and the server plays for everybody: faster than the player sees it, so that the next hand has
 * to wait for him.
 */
async function playHand(all: readonly Friend[]): Promise<void> {
  // Stays in force after the hand, until afterEach sets it back to 1.
  server.patience = 10;
  for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
  // The player sends no ready of his own here; the countdown that starts in a full room does it
  // for him, well within these 20 seconds. A phase of 0 or none still counts as not begun, so
  // trust is asked for only when the hand is under way.
  await h.until(() => table().gameStart && (table() as { phase?: number }).phase, 20_000);
  for (const friend of all) friend.play('pbbase.TrustReq', { trust: true });
  letServerPlay();
}

/**
 * Ends with the tap. What that opens is for the caller to wait for, as `answer` does with the
 * dialog.
 */
async function openPanel(button: string): Promise<void> {
  h.tap('menuBtn');
  await h.until(() => isOpen('FdRoomPlayerList'));
  await h.advance(700);
  h.tap(button);
}

async function answer(button: 'commitBtn' | 'cancelBtn'): Promise<void> {
  await h.until(() => isOpen('FdRoomDialog'));
  await h.advance(700);
  h.tap(button);
}

/** As a server does that has one also of a hand that was broken off, or for who comes back late. */
function tellResult(scores: Record<string, number> = { 10001: 6, 10002: -6 }): void {
  // `player_data` and `rounds` stay empty, so the client learns the scores and nothing else. The
  // test about numbers that nobody told rests on this.
  const room = { tableid: 1, game_count: 1, owner_id: '10001', desn: '' };
  const result = message('cproto.FDResultAck', { ...room, scores, player_data: {}, rounds: [] });
  server.accounts.get('10001').connection!.send(result);
}

/** Whatever is open is left, and nothing of it stays. */
afterEach(async () => {
  // Mocks go first, so that leaving the room already runs through the real methods.
  vi.restoreAllMocks();
  server.patience = 1;
  server.habits = plainHabits;
  if (!isInLobby()) gameSystemMgr.curGameSystem?.exitToHallFromGame(true);
  await h.until(isInLobby);
  expect(['FdRoomResultNew', 'FdRoomDissmissView'].filter(isOpen)).toEqual([]);
  // `holds` is shared by all tests: one that is still taken three seconds after the return would
  // reach into the next test, so it fails the one that left it.
  await h.advance(3000);
  expect(['mount', 'settle', 'deal'].filter((name) => holds.has(name))).toEqual([]);
});

test('five seconds after the last has come everybody is ready; each change gives them anew', async () => {
  const [, ben] = await makeRoom('guandan', 3);
  await h.advance(3000);
  // Seat -1 is to stand up. The room is no longer full, and the countdown has to go.
  ben!.atTable('GameSeatReq', { seat: -1 });
  await h.until(() => !h.find('downBg/time'));
  ben!.atTable('GameSeatReq', { seat: 2 });
  await h.until(() => h.find('downBg/time'));
  // Of five seconds four are gone, so the clock shows 1 and nobody is ready; 1.5 more make 5.5,
  // past the end. Three seconds had already run before the change: had the old countdown gone on,
  // it would have ended by now.
  await h.advance(4000);
  const own = table().roomData!.getPlayerInfo(10001)!;
  expect([h.text('downBg/time'), own.ready]).toEqual(['1', false]);
  await h.advance(1500);
  expect([h.find('downBg'), own.ready]).toEqual([null, true]);
  // With a free seat the invite button is back, which the rest of the test needs.
  ben!.atTable('GameSeatReq', { seat: -1 });
  await h.until(() => h.find('btnInvite'));
  // Its number is asked for again. The lines are broken between two rules.
  expect(h.text('roomrule/rule').replaceAll('\n', '')).toBe(otherRules().join('、'));
  const share = vi.spyOn(shareMgr, 'shareAppMessage');
  h.tap('btnInvite');
  const [, invitation] = await h.until(() => share.mock.lastCall);
  // The title speaks of the number of hands once. A second 局 would mean that it is told twice, and
  // none at all fails too.
  expect(invitation!.shareTitle!.match(/局/g)).toHaveLength(1);
});

test.each([
  ['runfast', 3],
  ['guandan', 4],
] as const)('%s: who has never made a room gets as many hands in the next one', async (game, hands) => {
  await makeRoom(game, 0, hands);
  // With no saved rule left, the number of hands has to come from the room just made: 3 for
  // runfast, 4 for guandan.
  lastRule(types[game]).forget();
  const former = userMatch.current!.tableid;
  friendRoomSystem.sendOneMore();
  // The record of the new room may be there before its count is, so the wait asks for another
  // table and for a count that isn't 0.
  await h.until(() => userMatch.current?.tableid !== former && userMatch.current?.gameCount);
  expect(userMatch.current!.gameCount).toBe(hands);
});

test('Guandan players choose their places; the own one is always below', async () => {
  await makeRoom('guandan', 1);
  const own = () => table().selfSeat;
  expect(own()).toBe(0);
  h.tap('player2/charBtn');
  await h.until(() => own() === 2);
  await h.advance(2000);
  const { x, y } = h.get('PokerFdWaitRoot/player2');
  // The seat nodes are moved, not renamed: after the change to seat 2 it is the node player2 that
  // stands on place0.
  expect([x, y]).toEqual([h.get('place0').x, h.get('place0').y]);
  // A tap on his own head makes him stand up, which gives seat -1; a free seat then shows its
  // tipAni.
  h.tap('player2/headIcon');
  await h.until(() => own() === -1);
  expect(h.find('player3/tipAni')).not.toBeNull();
});

test('Guandan for levels shows those of both teams, and leaves it to the player when to pass', async () => {
  const cards = wire('RJ RJ BJ BJ');
  // The hands go by seat: the player's on seat 0 is left open, and Anna on seat 1 gets the four
  // cards. As banker she is asked first, so she can lead with them.
  server.next('guandan', { banker: 1, ranks: [3, 7], hands: [[], cards] });
  const [anna, ...others] = await makeRoom('guandan', 3, 1, LevelCards.upward);
  for (const friend of [anna!, ...others]) friend.atTable('GameReadyReq', { ready: true });
  await h.until(() => anna!.names.includes('GuandanPlayRequestAck'), 20_000);
  for (const friend of others) friend.play('pbbase.TrustReq', { trust: true });
  const { requestid } = anna!.last('GuandanPlayRequestAck');
  // Only Anna's play is sent by the test; the other two are in the server's hands. The player
  // can't beat her cards, which is what groupNoBig stands for on his screen.
  anna!.play('pb.GuandanPlayReq', { requestid, cards });
  const player = new GuandanPlayer(h);
  await h.until(() => player.asked === 'groupNoBig', 20_000);
  const levels = ['redText', 'blueText'].map((name) => h.get(name).requireComponent(Sprite).frame);
  // The frames are numbered two above the ranks given to the server: rank 3 shows wf_5, rank 7
  // shows df_9.
  expect(levels).toEqual(['wf_5', 'df_9'].map((name) => GuandanUiAtlas.getSF(`guandan_txt_${name}`)));
  // Six seconds on he is still asked the same, so nothing has passed in his name.
  await h.advance(6000);
  expect(player.asked).toBe('groupNoBig');
});

test('whoever comes, moves or goes is seen where he sits, and others play with him there', async () => {
  const [anna, ben] = await makeRoom('guandan', 2);
  // A Map keeps the order in which its entries were added, so the last table is the room just
  // made.
  const room = [...server.tables.values()].at(-1)!;
  let own = 0;
  /** From the own place on, as the turn goes. */
  const inOrder = (nameAt: (seat: number) => string | undefined) =>
    [0, 1, 2, 3].map((i) => nameAt((own + i) % 4));
  // Rounded, so that fractions in the layout don't keep two equal positions apart.
  const at = (node: string) => [h.get(node).x, h.get(node).y].map(Math.round).join();
  // Reads the screen alone: for each place it looks for the seat node that stands there and takes
  // the name on it. A place without a name plate gives undefined, as an empty seat does on the
  // server.
  const seen = () =>
    [0, 1, 2, 3].map((place) => {
      const seat = [0, 1, 2, 3].find((each) => at(`PokerFdWaitRoot/player${each}`) === at(`place${place}`));
      return h.find(`player${seat}/nickbg`) ? h.text(`player${seat}/nickbg/lblname`) : undefined;
    });
  // The order matters, as a seat must be free before somebody takes it. At first the player has
  // seat 0, Anna 1 and Ben 2. Ben moves to 3, which frees 2 for the player, and he leaves 0 for
  // Anna, who has to stand up first. Then Ben goes, and a new friend comes in. The empty step at
  // the head checks the room as it was made.
  const changes: (() => unknown)[] = [
    () => {},
    () => ben!.atTable('GameSeatReq', { seat: 3 }),
    () => h.tap('player2/charBtn'),
    () => anna!.atTable('GameSeatReq', { seat: -1 }),
    () => anna!.atTable('GameSeatReq', { seat: 0 }),
    () => ben!.ask('fdtable', 'ExitMatchReq', {}, { matchid: 1009 }),
    async () => friends.join(await friends.signIn(), table().roomData!.roomId, 'guandan'),
  ];
  for (const change of changes) {
    await change();
    await h.advance(2500);
    own = table().selfSeat;
    // The server's seats are the measure, both for the names on screen, which are cut by
    // `formatNickname`, and for the client's own data.
    const said = inOrder((seat) => room.seats[seat]?.player.nickname);
    expect(seen()).toEqual(said.map((name) => name && formatNickname(name, 6)));
    expect(inOrder((seat) => table().getPlayerInfo(seat)?.nickName)).toEqual(said);
  }
  expect(own).toBe(2);
});

describe('before the first hand', () => {
  test('the owner calls the room off', async () => {
    const [anna] = await makeRoom('runfast', 1);
    await openPanel('btnDissolution');
    await answer('commitBtn');
    await h.until(isInLobby);
    await h.advance(100);
    expect(anna!.last('GameDissolveResultAck').dissovle).toBe(true);
    expect(server.accounts.get('10001').table).toBeNull();
  });

  test('the player stays until the server has agreed', async () => {
    await makeRoom('runfast', 1);
    // The refusal is set up before the request goes out, so the answer to this very tap brings it.
    server.fault({ refuse: 'cproto.CancelRoomAck', code: 9999, message: '对局已经开始' });
    await openPanel('btnDissolution');
    await answer('commitBtn');
    await h.until(() => h.find('tipWindow/okBtn'));
    // Being still in the room isn't enough: a loading window left over would keep him from going
    // on.
    expect([isInLobby(), h.find('loadingWindow')]).toEqual([false, null]);
    await h.advance(500);
    h.tap('tipWindow/okBtn');
  });

  test('the owner goes, and takes the room with him', async () => {
    const owner = await friends.signIn();
    const number = await friends.open(owner, 'ddz');
    await h.advance(100);
    // The friend owns this room, and the player comes into it by its number, as a guest.
    matchSystem.reqQueryTableinfo(number);
    await sitDown();
    owner.ask('fdtable', 'CancelRoomReq', { tableid: number }, { matchid: 709 });
    await h.until(isInLobby);
    await h.until(() => toast() === '房主提前解散了房间!');
  });

  test('a guest whom the server puts out reads it in the lobby', async () => {
    const owner = await friends.signIn();
    const number = await friends.open(owner, 'ddz');
    await h.advance(100);
    matchSystem.reqQueryTableinfo(number);
    await sitDown();
    const account = server.accounts.get('10001');
    // The seat is taken on the server first, then the message names the player's own uid, from
    // which the client has to see that it is he who is out.
    tableOf(server, account)!.leave(account);
    account.connection!.send(message('cproto.GameExitAck', { uid: account.uid }));
    await h.until(isInLobby);
    await h.until(() => toast() === '您已被移出房间');
  });

  test('a guest leaves, and the others hear who', async () => {
    const owner = await friends.signIn();
    const number = await friends.open(owner, 'ddz');
    await h.advance(100);
    matchSystem.reqQueryTableinfo(number);
    await sitDown();
    await h.advance(500);
    await openPanel('btnExit');
    await answer('commitBtn');
    await h.until(isInLobby);
    await h.advance(100);
    expect(owner.last('GameExitAck').uid).toBe('10001');
  });
});

test.each(['ddz', 'runfast'] as const)(
  '%s: who asks for the end of the room can do so though his time runs out meanwhile',
  async (game) => {
    const all = await makeRoom(game, 2);
    for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
    await h.until(() => table().gameStart, 20_000);
    h.tap('menuBtn');
    await h.until(() => isOpen('FdRoomPlayerList'));
    // Handing the play to the server brings up trustView just as a clock that has run out would,
    // but without the wait. The panel is open already at that time, and its button must still
    // work.
    letServerPlay();
    await h.until(() => h.find('trustView'));
    await h.advance(700);
    h.tap('btnReqDissolution');
    await answer('cancelBtn');
  },
);

/**
 * Each entry sees to it that seat 0, the player's, is asked first, and returns a spy on the method
 * through which the client would decide. `server.next` is for the next deal, so the entry is
 * called before the room is made.
 */
const askedFirst = {
  ddz() {
    server.next('ddz', { firstCall: 0 });
    return vi.spyOn(ddzSystem, 'sendCall');
  },
  runfast() {
    server.next('runfast', { hands: [[CardCodec.encode(CardSuit.Heart, CardPoint.P3)]] });
    return vi.spyOn(runfastSystem, 'sendPlay');
  },
};

test.each(['ddz', 'runfast'] as const)(
  '%s: a friend may think longer than his clock runs, and nobody decides for him',
  async (game) => {
    const decide = askedFirst[game]();
    const all = await makeRoom(game, 2);
    for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
    await h.until(() => h.find('groupCallBtns') ?? h.find('groupDiscardBtns'), 20_000);
    // Nobody touches anything for a minute. A spy lets calls through, so a decision made by the
    // client would be both sent and counted.
    await h.advance(60_000);
    expect(decide).not.toHaveBeenCalled();
  },
);

test('a refused vote changes nothing; the next one is repeated to who has lost his line, and ends the room', async () => {
  const [anna, ben] = await makeRoom('runfast', 2, 2);
  // Some servers say so before the first hand, too.
  server.accounts.get('10001').connection!.send(message('cproto.GameDissolveResultAck', { dissovle: false }));
  await playHand([anna!, ben!]);
  // Between the first and the second hand: one is counted as played, and the countdown to the next
  // one is running.
  await h.until(() => table().roomData!.isAtleastPlayOnce() && h.find('downBg/time'), 200_000);
  expect(h.find('notice/bg')).toBeNull(); // one more is to come
  h.tap('menuBtn');
  await h.until(() => isOpen('FdRoomPlayerList'));
  const gains = [0, 1, 2].map((i) => Number(h.text(`FdRoomPlayerList/content/list/row${i}/win`)));
  // After a single hand the gains in the rows are the totals as well, so the server's scores will
  // do for comparison.
  expect(gains).toEqual([...server.tables.values()].at(-1)!.scores());
  uiManager.hideByName('FdRoomPlayerList.prefab');
  anna!.atTable('GameDissolveReq', { agree: true });
  await h.until(() => isOpen('FdRoomDissmissView'));
  await h.advance(1000);
  h.tap('btnRefuse');
  await h.until(() => !isOpen('FdRoomDissmissView'));
  expect(toast()).toMatch('拒绝解散，牌局继续！');

  // Both friends agree, so only the player's own vote is wanting when his line goes.
  for (const friend of [anna!, ben!]) friend.atTable('GameDissolveReq', { agree: true });
  await h.until(() => isOpen('FdRoomDissmissView'));
  await h.advance(1000);
  // Set before the line is cut, so that the first attempt to come back fails as well. That keeps
  // him offline long enough for the tap on btnAgree to go nowhere.
  server.fault({ drop: 'connect' });
  server.fault({ drop: 'now' });
  await h.advance(50);
  h.tap('btnAgree');
  expect(toast()).toBe('网络已断开，请稍后再试');
  // Two waits, as the vote must first vanish with the lost line and then open anew. The second
  // alone would be content with the old window.
  await h.until(() => !isOpen('FdRoomDissmissView'), 20_000);
  await h.until(() => isOpen('FdRoomDissmissView'), 20_000);
  await h.advance(1000);
  h.tap('btnAgree');
  await h.until(() => isOpen('FdRoomResultNew'), 20_000);
  // The room was made for two hands, but only the one that was played counts.
  expect(h.text('handsCount')).toBe('共1局');
});

test.each([
  ['ddz', 'cardLayer'],
  ['mjhaeb', 'handView_3'],
] as const)('%s: after a lost line the hand stays in sight until it is told again', async (game, hand) => {
  if (game === 'ddz') await makeRoom(game, 0);
  else matchSystem.CreateRoomReq(game, 'fdtable');
  const player = new games[game]!.Player(h);
  const isCard = ({ active, name }: Node) => active && name !== 'spr_boom'; // it flashes around a bomb
  // Counts the cards on the table of nodes and not in the data, since the test is about what the
  // player sees. A missing hand counts as 0.
  const cards = () => h.find(hand)?.children.filter(isCard).length ?? 0;
  await h.until(() => player.asked && cards(), 200_000); // the others may think for long
  const dealt = cards();
  server.fault({ drop: 'now' });
  // The way back is held up for three seconds, and the look after two falls into that gap: nothing
  // is asked, yet the cards are there. Afterwards the number must be the same, neither doubled nor
  // short.
  server.fault({ stall: 'cproto.EnterGameAck', ms: 3000 });
  await h.advance(2000);
  expect([player.asked, cards()]).toEqual([null, dealt]);
  await h.until(() => player.asked);
  expect(cards()).toBe(dealt);
});

test('a mahjong player takes his hand back from the server, and reads what was paid in the only one', async () => {
  matchSystem.CreateRoomReq('mjhaeb', 'fdtable');
  const player = new games.mjhaeb!.Player(h);
  // `asked` is null while nothing is wanted from him. The questions within a mahjong hand begin
  // with "request", unlike "ready" before it.
  const isAsked = () => player.asked?.startsWith('request');
  await h.until(() => player.asked === 'ready', 20_000);
  await player.decide();
  await h.until(isAsked, 200_000); // the others may think for long
  letServerPlay();
  await h.until(() => isOpen('trustView'));
  await h.advance(500);
  h.tap('trustView/bg');
  await h.until(() => !isOpen('trustView'));
  // To be asked again is the proof that the server has given the hand back.
  await h.until(isAsked, 60_000);

  friendRoomSystem.sendDissolve(true);
  await h.until(() => toast() === '房间解散成功!', 20_000);
  // Sent by hand after the dissolution. The window has to open for it and still be there three
  // seconds later.
  tellResult();
  await h.until(() => isOpen('fdTotalResult'));
  await h.advance(3000);
  expect(isOpen('fdTotalResult')).toBe(true);
});

test('who has left while the line was lost is seen no more', async () => {
  await makeRoom('ddz', 1);
  const room = [...server.tables.values()].at(-1)!;
  server.fault({ drop: 'now' });
  // Done while the player is offline, so no message about it reaches him. He can learn it only
  // from what he is told on his return.
  room.leave(room.seats[1]!.account!);
  await h.advance(5000);
  // The list of the room and the count of the table are kept apart, and both have to forget him.
  // The next test compares the same two the other way round.
  expect([seated().length, table().getPlayerCount()]).toEqual([1, 1]);
});

test('players are seen also when the server names them before it lets the player in', async () => {
  // Holds back the answer that lets the player in, so that the names of those at the table are
  // there half a second before it.
  server.fault({ delay: 'cproto.EnterGameAck', ms: 500 });
  await makeRoom('ddz', 1);
  expect([seated().length, table().getPlayerCount()]).toEqual([2, 2]);
});

test('who leaves a room in which they play still counts there, and the others can end it', async () => {
  const all = await makeRoom('runfast', 2, 2);
  for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
  await h.until(() => userMatch.isPlaying, 20_000);
  // The second of those seated is the first friend, on seat 1. The vote below is begun by
  // `all[1]`, the other one.
  const [, leaving] = seated();
  const exit = message('cproto.GameExitAck', { uid: String(leaving!.uid) });
  // Only the player is told, and on the server nobody has left. Three must remain seated on his
  // side, as the hand goes on.
  server.accounts.get('10001').connection!.send(exit);
  await h.advance(500);
  expect(seated()).toHaveLength(3);
  all[1]!.atTable('GameDissolveReq', { agree: true });
  await h.until(() => isOpen('FdRoomDissmissView'));
  await h.advance(1000);
  h.tap('btnAgree');
  await h.until(() => !h.find('btnAgree')); // he has said it
  server.fault({ drop: 'now' });
  await h.until(() => !isOpen('FdRoomDissmissView'), 20_000);
  expect(table().dissolveInfo).toBeNull(); // it may have ended meanwhile
});

test('the cards of a hand can be raised after a refused vote, and no more once the room has ended', async () => {
  const all = await makeRoom('runfast', 2, 2);
  for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
  const hand = () => h.get(HandCards).requireComponent(HandCards);
  // Lowers everything first, so that a card raised before can't pass for a result, then taps the
  // last one. `hand()` is looked up anew each time in case the component has been replaced.
  const canRaise = () => {
    hand().raise([]);
    h.tapAt(hand().nodes.at(-1)!.toWorld({ x: 0, y: 0 }));
    return hand().raised.length > 0;
  };
  await h.until(() => userMatch.isPlaying && hand().nodes.length, 20_000);
  await h.advance(4000); // they are dealt
  // The first friend agrees and the second refuses, which is enough to end the vote.
  for (const [i, friend] of all.entries()) friend.atTable('GameDissolveReq', { agree: i === 0 });
  await h.until(() => toast().endsWith('拒绝解散，牌局继续！'));
  await h.advance(500);
  expect(canRaise()).toBe(true);
  for (const friend of all) friend.atTable('GameDissolveReq', { agree: true });
  // The player's own vote is the third and last, so the room ends at once.
  friendRoomSystem.sendDissolve(true);
  await h.until(() => toast() === '房间解散成功!');
  await h.advance(500);
  expect(canRaise()).toBe(false);
});

test('a match that has called a player leads him on when his room is gone', async () => {
  const owner = await friends.signIn();
  const number = await friends.open(owner, 'ddz');
  await h.advance(100);
  matchSystem.reqQueryTableinfo(number);
  await sitDown();
  // The call comes while he sits in the room, and its window is open when the owner ends the room.
  // He must then land in the scene of the match and not stay in the lobby.
  server.callTo('10001', 901);
  await h.until(() => isOpen('switchMatch'));
  owner.ask('fdtable', 'CancelRoomReq', { tableid: number }, { matchid: 709 });
  await scene('runfastScene');
});

test('what the player is asked goes when his cards come', async () => {
  const all = await makeRoom('ddz', 2);
  // Ready before the dialog opens; the friends follow only when it is there, so the hand begins
  // underneath it.
  friendRoomSystem.sendReady();
  await openPanel('btnDissolution');
  await h.until(() => isOpen('FdRoomDialog'));
  for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
  await h.until(() => table().gameStart);
  expect(isOpen('FdRoomDialog')).toBe(false);
});

test('a room that the server no longer knows leads to the lobby', async () => {
  await makeRoom('ddz', 2);
  // Nothing is sent to the client about this: it has to find out by itself that its table is gone.
  server.tables.clear();
  await h.until(isInLobby, 30_000);
});

test.each(['ddz', 'runfast'] as const)(
  '%s: the hand that is played is counted, and between two hands nobody is played for',
  async (game) => {
    // Somebody calls: a hand that is dealt anew is played by nobody but the players.
    if (game === 'ddz') server.next(game, { hands: [CardCodec.sortHand(ddzDeck).slice(-6)] });
    const all = await makeRoom(game, 2, 2);
    const room = tableOf(server, server.accounts.get('10001'))!;
    // Three are lost, as many as there are players. So the start of the hand gets no count until
    // the test sends one late.
    server.fault({ lose: 'cproto.GameBeginAck', times: 3 });
    await playHand(all);
    room.tell(message('cproto.GameBeginAck', { cur_game_count: 1 })); // behind the game's own start
    await h.until(() => table().roomData?.curGameCount === 1);
    expect(h.text('jushudi/txt')).toContain('>1</c>/2');
    await h.until(() => h.find('downBg/time'), 400_000);
    // Told between two hands, when there is nothing to play. The view for it must not open, or it
    // would lie over the waiting room.
    room.tell(message('pbbase.TrustAck', { seat: table().selfSeat, trust: true }));
    await h.advance(100);
    expect(h.find('trustView')).toBeNull();
  },
);

test('who comes back before the last hand gets ready for it, though it counts already', async () => {
  // Set before the room is made, so that the server counts in this way from the first hand on.
  server.habits = onlyHabits(['countsAhead']);
  await playHand(await makeRoom('runfast', 2, 2));
  await h.until(() => h.find('downBg/time'), 200_000);
  server.accounts.get('10001').connection!.close();
  await h.until(() => !h.find('downBg/time'));
  // While the line is gone there may be no room data, so the wait bears its absence and ends only
  // when the player is ready again.
  await h.until(() => table().roomData?.getPlayerInfo(10001)?.ready, 20_000);
});

describe('the end of a hand looks the same, whatever the server tells first', () => {
  // G, the end of the game itself, has another message in each game, so it is added by the case; T
  // and R are the same for all.
  const told = { T: 'cproto.GameOverAck', R: 'cproto.FDRoundResultAck' };
  const orders = ['GTR', 'GRT', 'TGR', 'TRG', 'RGT', 'RTG'];
  const results = ['FdRoomResultNew', 'FdRoomResultGuanDan', 'fdTotalResult'];
  // The order decides: the first sign found is the one that counts, so a result still hidden
  // behind an earlier sign isn't noted. The hold "settle" counts only when none of these is on
  // screen.
  const signs = ['downBg/time', 'notice/bg', 'btn_ready', 'btnRoundContinue', ...results];
  // Two hands: the first is settled, the countdown to the next one runs, and the second is
  // settled. The final result follows as the fourth entry.
  const pokerStory = ['settle', 'downBg/time', 'settle'];

  /** The three ends come together, in that order: of the game, of the table and of the room. */
  function reorder(order: string, names: Record<string, string>): void {
    const connection = server.accounts.get('10001').connection!;
    // The prototype's method, bound before the spy is set, so that passing a message on doesn't
    // end in the spy again.
    const send = Connection.prototype.send.bind(connection);
    const ends = new Map<string, Parameters<typeof send>[0]>();
    vi.spyOn(connection, 'send').mockImplementation((said, request) => {
      if (!Object.values(names).includes(said.name)) return send(said, request);
      // An end is kept back until all three are there. Whatever else the server says goes straight
      // through, and so may overtake them.
      ends.set(said.name, said);
      if (ends.size < order.length) return;
      for (const letter of order) send(ends.get(names[letter]!)!);
      // Emptied, so that the second hand collects its own three.
      ends.clear();
    });
  }

  const endings: [game: string, G: string, expected: string[]][] = [
    ['ddz', 'pb.DdzGameOverAck', [...pokerStory, 'FdRoomResultNew']],
    ['guandan', 'pb.GuandanGameOverAck', [...pokerStory, 'FdRoomResultGuanDan']],
    ['runfast', 'pb.RunfastGameOverAck', [...pokerStory, 'FdRoomResultNew']],
    ['mjhaeb', 'pbmj.MJResultAck', ['btn_ready', 'btnRoundContinue', 'fdTotalResult']],
  ];
  // Four games by six orders give 24 cases.
  const cases = endings.flatMap(([game, ...ending]) =>
    orders.map((order) => [game, order, ...ending] as const),
  );

  test.each(cases)('%s: %s', async (game, order, G, expected) => {
    server.habits = onlyHabits(['countsAhead']);
    matchSystem.CreateRoomReq(game, 'fdtable', 2);
    const player = new games[game]!.Player(h);
    await h.until(() => player.asked && !h.find('loadingWindow'), 60_000);
    reorder(order, { G, ...told });
    const story: string[] = [];
    // More than a question: as long as no hand is played, it notes each new sign in `story`,
    // skipping one that is the same as the last. It therefore has to be asked again and again,
    // which the waits below do. It is over when the story is as long as the expected one, whether
    // or not it says the same.
    const isOver = () => {
      if (userMatch.isPlaying) return false;
      const sign = signs.find((name) => h.find(name)) ?? (holds.has('settle') && 'settle');
      if (sign && sign !== story.at(-1)) story.push(sign);
      return story.length === expected.length;
    };
    while (!isOver()) {
      // To be ready is left to the player; a question about cards is handed to the server.
      if (player.asked === 'ready') await player.decide();
      else if (player.asked) letServerPlay();
      // First until this question is gone, then until the next one comes. With the second wait
      // alone the same question would be answered twice. Both also end with the story, after which
      // nobody asks anything.
      await h.until(() => isOver() || !player.asked);
      await h.until(() => isOver() || player.asked, 400_000);
    }
    expect(story).toEqual(expected);
  });
});

test("the banner of a room's last hand lies free of the landlord's cards", async () => {
  for (const friend of await makeRoom('ddz', 2)) friend.atTable('GameReadyReq', { ready: true });
  await h.until(() => h.find('bottomCards')?.children.length, 20_000);
  const card = h.find('bottomCards')!.children[0]!.worldBox();
  // The card's far edge, its y plus its height, must come before the y at which the banner begins,
  // so the two can't overlap.
  expect(card.y + card.height).toBeLessThan(h.find('notice/bg')!.worldBox().y);
});

describe('the final result', () => {
  test('shows the player and the best, where somebody was replaced, and no numbers that nobody told', async () => {
    await makeRoom('guandan', 3);
    // Five have scores, but the list has four rows: the three best with 5, 2 and 1, and the player
    // with his -9, though he is last. One of the two with 1 has to give way.
    tellResult({ 10001: -9, 77: 1, 78: 5, 79: 1, 80: 2 });
    await h.until(() => isOpen('FdRoomResultGuanDan'));
    const rows = h.get('FdRoomResultGuanDan/content/list').children;
    expect(rows.map((row) => row.child('labScore', Label).text)).toEqual(['+5', '+2', '+1', '-9']);
    expect(rows.map((row) => row.child('result').active)).not.toContain(true);
  });

  test('comes where nobody has won anything', async () => {
    // One 0 for each of the three seats. Scores of nothing but 0 must not be taken for a result
    // that is missing.
    vi.spyOn(Room.prototype, 'settle').mockReturnValue([0, 0, 0]);
    const all = await makeRoom('runfast', 2);
    await playHand(all);
    await h.until(() => isOpen('FdRoomResultNew'), 200_000);
  });

  test('comes where the end of the only hand was missed', async () => {
    const all = await makeRoom('runfast', 2);
    server.fault({ lose: 'cproto.FDRoundResultAck' });
    await playHand(all);
    await h.until(() => isOpen('FdRoomResultNew'), 200_000);
  });

  test('comes to who has no line as the room ends, when he is back', async () => {
    const all = await makeRoom('runfast', 2);
    await playHand(all);
    const room = [...server.tables.values()].at(-1) as Room;
    // A thousand failures keep him offline until the faults are cleared, so the room surely ends
    // without him.
    server.fault({ drop: 'connect', times: 1000 });
    server.accounts.get('10001').connection!.close();
    await h.until(() => room.isOver, 200_000);
    server.faults.clear();
    await h.until(() => isOpen('FdRoomResultNew'), 60_000);
    // By now the server has given up the table, so the result didn't depend on finding it.
    expect(server.tables.has(room.id)).toBe(false);
  });

  test('comes when the room is dissolved after a hand whose end was missed', async () => {
    const all = await makeRoom('runfast', 2, 2);
    server.fault({ lose: 'cproto.FDRoundResultAck' });
    await playHand(all);
    await h.until(() => !userMatch.isPlaying, 200_000);
    // Confirms that the client knows of no finished hand. The final result must open all the same,
    // on the server's word.
    expect(table().roomData!.isAtleastPlayOnce()).toBe(false);
    friendRoomSystem.sendDissolve(true);
    await h.until(() => isOpen('FdRoomDissmissView'));
    for (const friend of all) friend.atTable('GameDissolveReq', { agree: true });
    await h.until(() => isOpen('FdRoomResultNew'), 20_000);
  });

  // The number of hands is 0 or 1, and the last value is about how long the client waits for a
  // result before it gives up.
  test.each([
    ['its first hand', 0, 1500],
    ['a whole one', 1, 10_000],
  ])('is waited for in vain when a room ends in %s, and the lobby opens', async (_, hands, ms) => {
    const all = await makeRoom('runfast', 2, 2);
    await playHand(all);
    await h.until(() => table().roomData!.isAtleastPlayOnce() === hands > 0, 200_000);
    server.fault({ lose: 'cproto.FDResultAck' });
    friendRoomSystem.sendDissolve(true);
    for (const friend of all) friend.atTable('GameDissolveReq', { agree: true });
    await h.until(() => toast() === '房间解散成功!');
    // Half a second short of the toast's advance: after 1 second in the first case and 9.5 in the
    // other he is still at the table. Then the lobby has three seconds to open.
    await h.advance(ms - 500);
    expect(isInLobby()).toBe(false);
    await h.until(isInLobby, 3000);
  });

  test('ends a vote, stays when the line breaks, and leads into another room', async () => {
    const [anna, ben] = await makeRoom('runfast', 2);
    await playHand([anna!, ben!]);
    expect(h.text('notice/bg/tipsLabel')).toBe('当前为最后一局啦！');
    // One vote of three, and the others don't answer, so the vote is still open when the hand
    // ends. The result has to close it.
    anna!.atTable('GameDissolveReq', { agree: true });
    await h.until(() => isOpen('FdRoomDissmissView'));
    await h.until(() => isOpen('FdRoomResultNew'), 200_000);
    await h.advance(1000);
    expect(isOpen('FdRoomDissmissView')).toBe(false);
    server.fault({ drop: 'now' });
    await h.advance(15_000);
    expect(isOpen('FdRoomResultNew')).toBe(true);
    const { roomId } = table().roomData!;
    // For room 123456 this is 23,456.5 / 900,000. Multiplied by 900,000 and added to 100,000 it
    // gives 123,456.5, which rounds down to 123456; the half keeps fractions from tipping it into
    // a neighbouring number.
    vi.spyOn(server, 'random').mockReturnValueOnce((roomId - 99_999.5) / 900_000); // the same number again
    h.tap('againBtn');
    expect(h.find('btnInvite')).toBeNull(); // the new room has no number yet
    // As the number is the same, it can't tell the new room from the old. One player seated and
    // nothing begun show that no data were carried over.
    expect([await sitDown(), seated().length, table().hasBegun]).toEqual([roomId, 1, false]);
  });

  test('stays, whatever else the server says of the end', async () => {
    await makeRoom('ddz', 2);
    tellResult();
    await h.until(() => isOpen('FdRoomResultNew'));
    const { connection } = server.accounts.get('10001');
    // Each of these three would on its own speak for leaving the table. The eleven seconds are
    // longer than the ten after which a room without a result gives way to the lobby.
    connection!.send(message('cproto.GameDissolveResultAck', { dissovle: true }));
    connection!.send(message('cproto.GameExitAck', { uid: '10001' }));
    connection!.send(message('cproto.ExitMatchAck', {}));
    await h.advance(11_000);
    expect([isOpen('FdRoomResultNew'), isInLobby()]).toEqual([true, false]);
  });

  test('stays with who hears it only when his line is back', async () => {
    const all = await makeRoom('runfast', 2);
    server.fault({ lose: 'cproto.FDResultAck' });
    await playHand(all);
    // A score of 0 would not end this wait; it takes a hand that has brought the player a gain or
    // a loss.
    await h.until(() => table().getSelfPlayerInfo()?.getScore(), 200_000);
    server.fault({ drop: 'now' });
    // Time to get the line back, so that the result sent next finds a connection.
    await h.advance(2000);
    tellResult();
    await h.until(() => isOpen('FdRoomResultNew'));
    await h.advance(8000);
    expect(isInLobby()).toBe(false);
  });

  test('comes where it is told to who is back between two hands, and has no seat yet', async () => {
    const all = await makeRoom('runfast', 2, 2);
    await playHand(all);
    await h.until(() => table().roomData!.isAtleastPlayOnce(), 200_000);
    // On his return he is refused at the table, so the client drops its room data. The result then
    // comes to somebody without a room or a seat.
    server.fault({ refuse: 'cproto.EnterGameAck', message: '牌桌不存在' });
    server.fault({ drop: 'now' });
    await h.until(() => !table().roomData, 20_000);
    tellResult({ 10001: 0, 10002: 0 });
    await h.until(() => isOpen('FdRoomResultNew'), 20_000);
  });

  test('comes when the room is dissolved with who was back after its first hand', async () => {
    const all = await makeRoom('runfast', 2, 2);
    await playHand(all);
    await h.until(() => table().roomData!.isAtleastPlayOnce(), 200_000);
    server.fault({ lose: 'cproto.FDRoundResultAck' }); // some tell it once
    server.fault({ drop: 'now' });
    // First the old data must go, then the new must come with his seat. The second wait alone
    // could be met by what was there before the line broke.
    await h.until(() => !table().roomData, 20_000);
    await h.until(() => table().roomData?.selfSeat === 0, 20_000);
    server.accounts
      .get('10001')
      .connection!.send(message('cproto.GameDissolveResultAck', { dissovle: true }));
    await h.advance(3000);
    tellResult();
    await h.until(() => isOpen('FdRoomResultNew'));
  });

  test('comes a moment after a vote, also to who is just back at the table', async () => {
    const all = await makeRoom('runfast', 2, 2);
    for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
    await h.until(() => table().gameStart, 20_000);
    const { connection } = server.accounts.get('10001');
    connection!.send(message('cproto.GameDissolveResultAck', { dissovle: true }));
    await h.until(() => toast() === '房间解散成功!');
    // The result comes a little later than the word about the vote, and must still be taken in.
    await h.advance(700);
    table().isNormalState = false; // as for who is just back, and has missed how his hand ended
    tellResult();
    await h.until(() => isOpen('FdRoomResultNew'), 5000);
  });

  test('follows the last scores, though the line breaks while these are shown', async () => {
    await playHand(await makeRoom('runfast', 2));
    await h.until(() => holds.has('settle'), 200_000);
    // Stretches the showing of the last scores, so that the line breaks while the result is still
    // waiting behind them.
    holds.take('show', 12_000); // some games take as long
    await h.until(() => msgQueue.leadsOn);
    server.fault({ drop: 'now' });
    // Waits for either outcome, so that a wrong turn into the lobby shows at once and not as a
    // wait that ran out.
    await h.until(() => isOpen('FdRoomResultNew') || isInLobby(), 20_000);
    expect(isInLobby()).toBe(false);
  });

  test('is told in short to who has lost his line just before', async () => {
    const [anna, ben] = await makeRoom('runfast', 2);
    await playHand([anna!, ben!]);
    server.fault({ lose: 'cproto.FDResultAck' });
    // Once his score isn't 0 the hand has been counted. The text below must name such a number,
    // with or without a minus, and not a bare 0.
    await h.until(() => table().getSelfPlayerInfo()?.getScore(), 200_000);
    server.fault({ drop: 'now' });
    await h.until(() => toast().startsWith('牌局已结束'), 200_000);
    expect(toast()).toMatch(/断线前您的总积分为-?[1-9]/);
  });

  test.each([
    ['refuse', '稍后再试'],
    ['lose', /^房间没有回应/],
    ['drop', /^房间没有回应/],
  ])('leads to the lobby when the server makes no other room, and tells why: %s', async (fault, told) => {
    const [anna, ben] = await makeRoom('runfast', 2);
    await playHand([anna!, ben!]);
    await h.until(() => isOpen('FdRoomResultNew'), 200_000);
    await h.advance(1000);
    // The name of the fault becomes the key, so this sets either `refuse` or `lose` for the answer
    // to the new room.
    if (fault !== 'drop') server.fault({ [fault as 'refuse']: 'cproto.CreateRoomAck', message: '稍后再试' });
    // StartClientAck is kept back as well, so that no word of the new room gets through and the
    // client has to give up by itself.
    if (fault === 'lose') server.fault({ lose: 'cproto.StartClientAck' });
    if (fault === 'drop') server.fault({ drop: 'now' }); // it never hears of the wish
    h.tap('againBtn');
    await h.until(isInLobby, 20_000);
    await h.until(() => toast());
    expect(toast()).toMatch(told);
  });
});

test('the room panel knows the scores of who comes back in the middle of a hand', async () => {
  const all = await makeRoom('runfast', 2, 2);
  const { roomId } = table().roomData!;
  const column = (name: string) =>
    [0, 1, 2].map((i) => h.text(`FdRoomPlayerList/content/list/row${i}/${name}`));
  h.tap('menuBtn');
  await h.until(() => isOpen('FdRoomPlayerList'));
  expect(column('win')).toEqual(['0', '0', '0']);
  await playHand(all);
  // Opened while the hand runs, so the rows have to follow the scores by themselves when these
  // come.
  uiSystem.openUI('FdRoomPlayerList.prefab');
  await h.until(() => table().isScored, 200_000);
  const scores = () => [...server.tables.values()].at(-1)!.scores();
  expect(column('total').map(Number)).toEqual(scores()); // open all the while
  await h.until(() => h.find('downBg/time'), 200_000);
  for (const friend of all) friend.atTable('GameReadyReq', { ready: true });
  await h.until(() => userMatch.isPlaying, 20_000);
  // He leaves in the middle of the second hand and comes back by the number of the room, so the
  // client has to be told the scores again.
  gameSystemMgr.curGameSystem!.exitToHallFromGame(true);
  await h.until(isInLobby);
  matchSystem.reqQueryTableinfo(roomId);
  await h.until(() => h.find('menuBtn') && userMatch.isPlaying, 20_000);
  h.tap('menuBtn');
  await h.until(() => isOpen('FdRoomPlayerList'));
  expect(column('total').map(Number)).toEqual(scores());
  // Dashes and not zeros: the totals are told again, but what was won in a single hand isn't known
  // to who has come back.
  expect(column('win')).toEqual(['-', '-', '-']);
});

test('a vote at a mahjong table runs on into the next hand', async () => {
  const owner = await friends.signIn();
  matchSystem.reqQueryTableinfo(await friends.open(owner, 'mjhaeb'));
  await h.until(() => h.find('btn_ready'), 60_000);
  const room = [...server.tables.values()].at(-1) as Room;
  const begin = async () => {
    // Done on the server for all seats at once, so the next hand begins without anybody tapping,
    // even while the vote is open.
    for (const seat of room.seats.keys()) room.setReady(seat, true);
    await h.until(() => userMatch.isPlaying);
  };
  await h.until(() => room.isFull, 60_000);
  await begin();
  // Owner and player both leave the play to the server, so the hand runs to its end alone.
  owner.play('pbbase.TrustReq', { trust: true });
  letServerPlay();
  await h.until(() => !userMatch.isPlaying, 400_000);
  friendRoomSystem.sendDissolve(true);
  await h.until(() => h.find('labTime'));
  // The vote is still undecided here, and its clock must be there after the new hand has begun.
  await begin();
  await h.advance(2000);
  expect(h.text('labTime')).toMatch('超过两分钟未做选择');
});

test('who can only pass sees as much time as his friends do: in a room nobody passes for him', async () => {
  // Nine hands, so that there are enough turns on which he can only pass; three of them are looked
  // at.
  await makeRoom('ddz', 0, 9);
  const player = new games.ddz!.Player(h);
  const seen: number[] = [];
  while (seen.length < 3) {
    await h.until(() => player.asked, 400_000);
    // Read before he decides, while the clock still belongs to this question.
    if (player.asked === 'groupCannotBtns') seen.push(Number(h.text('clock/clockTime')));
    await player.decide();
    await h.advance(100);
  }
  expect(Math.min(...seen)).toBeGreaterThan(10); // of 15, less what the plays before it took
});

test.each([
  ['ddz', 'jushudi/txt'],
  ['mjhaeb', null],
] as const)(
  '%s: who comes back to his hand sees nothing of the waiting room meanwhile',
  async (game, hands) => {
    matchSystem.CreateRoomReq(game, 'fdtable', 2);
    await h.until(() => userMatch.isPlaying, 60_000);
    await h.advance(5000);
    server.fault({ drop: 'now' });
    // Widens the gap between the return and the news of the running hand, in which the waiting
    // room could flash up.
    server.fault({ stall: 'cproto.HisBeginAck', ms: 500 });
    const seen = new Set<string>();
    // 200 steps of 17 ms are 3.4 seconds, looked at about frame by frame, so that even a short
    // flash is caught.
    for (let i = 0; i < 200; i++) {
      await h.advance(17);
      if (hands) seen.add(h.text(hands));
      if (h.find('roomrule') || h.find('downBg') || h.find('friend_node')) seen.add('the room waits');
    }
    // A set keeps each text once. One entry therefore means that the count of hands read the same
    // throughout, and for mahjong, where none is read, the set must stay empty.
    expect([...seen]).toEqual(hands ? [expect.stringContaining('>1</c>/2')] : []);
  },
);

test('a guest whom the server lets go without a word is in the lobby all the same', async () => {
  const owner = await friends.signIn();
  const number = await friends.open(owner, 'ddz');
  matchSystem.reqQueryTableinfo(number);
  await sitDown();
  // The server does let him go, but its answer is lost, so the client may not wait for it for
  // ever.
  server.fault({ lose: 'cproto.ExitMatchAck' });
  friendRoomSystem.askToLeave();
  await h.until(isInLobby, 20_000);
});
