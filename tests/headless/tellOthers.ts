import '../screens/pictureNames';
import { GameUtil, MatchTypeString } from '../../src/core/defs/GameDef';
import { CharacterEmotionDef as Emotion } from '../../src/hall/defs/CharacterEmotionDef';
import { friendRoomSystem } from '../../src/hall/rooms/FriendRoomSystem';
import { PokerFdRule } from '../../src/hall/rooms/rules/PokerFdRule';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { Company } from './Company';
import { openClient } from './client';
import type { Friend, RoomGame } from './friends';
import { games } from './games';
import { NEARLY_READY } from './mahjongPlayer';
import { matchesIn } from './matches';
import { TableStory } from './TableStory';
import { touchable } from './touchable';

/** In milliseconds. */
const LOOK = 1500;
/** Until what was shown or thrown is gone. */
const MOOD = 4500;
/** Until a table that comes back has come to rest. */
const RETURN = 6000;
/** How long everybody thinks. */
const PACE = 700;
/** Until something lies on each table. */
const FIRST_ANSWERS = 3;
/** Into the deal. */
const DEALING = 1000;
/** Clocks that run down, and lights that pulse. */
const TICKS = /[cC]lock|countDown|btn_glow|eff_btn/;
/** Rows of cards and tiles. Chance decides in which order they fly. */
const ROWS = /[cC]ardLayer|dealtCards|Container|handView|tileGroup|raised/;
const MENU = /^(menuBtn|btn_menu)$/;
const LEAVES = /^(exitBtn|btnBack)$/;

async function begin(name: string) {
  const client = await openClient({ seed: 3 });
  await client.scene('hallScene', 30_000);
  const { h, server } = client;
  const story = new TableStory(h);
  const company = new Company(h, server);
  const player = new games[name]!.Player(h);
  const known = new Map<string, string[]>();
  /** What was told of the second hand: it needn't be said at each of its moments. */
  const told = new Set<string>();

  const write = (title: string, lines: string[]) =>
    story.tell([`- ${title}${lines.length > 0 ? '' : ': nothing'}`, ...lines.map((line) => `  ${line}`)]);

  /** What is otherwise than the last time. */
  function changes(title: string, news: string[]): string[] {
    const former = known.get(title) ?? [];
    known.set(title, news);
    return difference(former, news);
  }

  /** All that is there. */
  const sight = () => steady(new TableStory(h).news());

  /** What a deed made visible. */
  async function tell(title: string, deed: () => unknown, ms = LOOK): Promise<void> {
    story.news();
    await deed();
    await story.watch(ms);
    const isNew = !known.has(title);
    const lines = changes(title, steady(story.news()));
    if (isNew || lines.length > 0) write(title, lines);
  }

  /** The player's line breaks for a moment. Tells what is otherwise then, as nothing should be. */
  async function breakLine(moment: string): Promise<void> {
    await h.advance(1000);
    const before = sight();
    company.player.connection!.close();
    await h.advance(RETURN);
    const news = difference(before, sight());
    if (news.length > 0) write(`the line breaks ${moment}`, news);
  }

  /** All that is seen at a moment of a hand. It's told only where the next hand, with the same cards, looks otherwise. */
  function lookAround(moment: string, isDealing = false): void {
    const passed = steady(story.news()).filter((line) => line.startsWith('for a while') && !ROWS.test(line));
    const stands = sight().filter((line) => !isDealing || !ROWS.test(line));
    const isFirst = !known.has(moment);
    const lines = changes(moment, [...stands, ...passed]).filter((line) => !told.has(line));
    if (isFirst || lines.length === 0) return;
    for (const line of lines) told.add(line);
    write(moment, lines);
  }

  const tap = (button: RegExp) => h.tap(touchable().find((node) => button.test(node.name))!);

  async function lookIntoMenu(): Promise<void> {
    await tell('looks into the menu', () => tap(MENU), 800);
    uiManager.hideByName('FdRoomPlayerList.prefab', 'MahjongButtonTools.prefab');
    await story.watch(500);
  }

  /** An open window shows news at once: as it does when it's opened again. */
  async function followWithMenu(deed: () => unknown): Promise<void> {
    const close = () => uiManager.hideByName('FdRoomPlayerList.prefab', 'MahjongButtonTools.prefab');
    tap(MENU);
    await h.advance(500);
    await deed();
    await h.advance(500);
    const open = sight();
    close();
    await h.advance(300);
    tap(MENU);
    await h.advance(500);
    const news = difference(open, sight());
    close();
    if (news.length > 0) write('the open menu has missed', news);
  }

  /** What friends do while they play. */
  async function interact(anna: Friend, ben: Friend): Promise<void> {
    const own = company.seatOf(anna);
    const send = (emote_id: number, to_seat: number) => () =>
      anna.atTable('EmoteSendReq', { emote_id, to_seat });
    await tell('somebody speaks', send(Emotion.EMOTION_ID_GOODPLAY, own), MOOD);
    await tell('shows a mood', send(Emotion.EMOTION_ID_ANGRY, own), MOOD);
    await tell('throws a kiss at the player', send(Emotion.MAGIC_EMOTION_ID_KISS, company.ownSeat), MOOD);
    await tell('shoots at another', send(Emotion.MAGIC_EMOTION_ID_SLING, company.seatOf(ben)), MOOD);
    await tell('falls asleep', () => company.sleep(anna, true));
    await tell('wakes up', () => company.sleep(anna, false));
  }

  /** From the deal to the result. What others do in it happens in the middle. */
  async function playHand(inTheMiddle = async () => {}): Promise<void> {
    const isSecond = known.has('with the result');
    await h.until(() => company.table.hand?.isOver === false, 20_000);
    await story.watch(DEALING);
    lookAround('while cards are dealt', true);
    await story.watch(5000);
    lookAround('after the deal');
    const answer = async () => {
      await company.answer();
      await story.watch(PACE);
    };
    for (let i = 0; i < FIRST_ANSWERS || company.isOwnTurn; i++) await answer();
    await story.watch(4000);
    lookAround('while others think');
    if (isSecond) await breakLine('while others think');
    await inTheMiddle();
    const { hand } = company.table;
    while (!company.isOwnTurn && !hand!.isOver) await answer();
    await story.watch(2000);
    lookAround('in the own turn');
    if (isSecond) await breakLine('in the own turn');
    while (!hand!.isOver) await answer();
    story.news();
    await story.watch(6000);
    lookAround('with the result');
  }

  return {
    ...client,
    story,
    company,
    player,
    tell,
    tap,
    breakLine,
    lookIntoMenu,
    followWithMenu,
    interact,
    playHand,
    lookAround,
  };
}

const nameOf = (line: string) => line.replace(/:.*/s, '');

/** What has come, or looks otherwise, and what is gone. */
function difference(former: readonly string[], now: readonly string[]): string[] {
  const others = now.filter((line) => !former.includes(line));
  const names = others.map(nameOf);
  const missing = former.filter((line) => !now.includes(line) && !names.includes(nameOf(line)));
  return [...others, ...missing.map((line) => `not ${line}`)];
}

/** Without what moves by itself, and the order in which cards came to lie. */
const steady = (news: string[]) =>
  news.flatMap((line) => {
    const name = nameOf(line);
    if (ROWS.test(name))
      return `${name}: ${line
        .slice(name.length + 2)
        .split(' ')
        .sort()
        .join(' ')}`;
    if (!line.startsWith('gone: ')) return TICKS.test(line) ? [] : line;
    const gone = line.slice(6).split(', ');
    const names = gone.filter((name) => !TICKS.test(name));
    return names.length > 0 ? `gone: ${names.join(', ')}` : [];
  });

/** What a player sees of his friends in their room, and what is otherwise in his own. */
export async function tellRoom(name: RoomGame, guests: number): Promise<string> {
  const all = await begin(name);
  const { h, server, scene, story, company, player, tell, tap } = all;
  const { breakLine, lookIntoMenu, followWithMenu, interact, playHand, lookAround } = all;
  const leave = (friend: Friend) =>
    friend.ask('fdtable', 'ExitMatchReq', {}, { matchid: company.table.tourney.id });
  const vote = (friend: Friend, agree: boolean) => friend.atTable('GameDissolveReq', { agree });
  const changeLooks = (friend: Friend, avatar: string) => {
    Object.assign(company.accountOf(friend), { avatar, nickname: `新名${avatar}`, equipped: { 1: 3 } });
    friend.atTable('EnterGameReq');
  };
  const tapSeat = (seat: number) =>
    h.tap(touchable().find(({ parent }) => parent!.name === `player${seat}`)!);
  const getReady = async () => {
    company.stackCards();
    for (const friend of company.all) friend.atTable('GameReadyReq', { ready: true });
    if (player.asked === 'ready') await player.decide();
  };

  /** Friends come and go until the room is full. */
  async function gather(): Promise<void> {
    const room = company.table.id;
    await lookIntoMenu();
    await breakLine('before the first hand');
    let ben!: Friend;
    await tell('another comes', async () => {
      ben = await company.comeInto(room, name);
    });
    await tell('changes his head and name', () => changeLooks(ben, '9'));
    if (name === 'guandan') {
      await tell('moves to another seat', () => ben.atTable('GameSeatReq', { seat: 3 }));
      await tell('stands up', () => ben.atTable('GameSeatReq', { seat: -1 }));
      await tell('sits down', () => ben.atTable('GameSeatReq', { seat: 2 }));
      const own = company.ownSeat;
      await tell('the player stands up', () => tapSeat(own));
      await tell('he takes another seat', () => tapSeat(3));
      await tell('he goes back to his own', () => tapSeat(own));
    }
    await tell('goes', () => leave(ben));
    company.all.pop();
    await followWithMenu(() => company.comeInto(room, name));
    while (company.all.length < guests) await company.comeInto(room, name);
    await story.watch(1000);
    await getReady();
  }

  async function end(): Promise<void> {
    await tell(
      'all agree to end the room',
      () => {
        for (const friend of company.all) vote(friend, true);
        friendRoomSystem.sendDissolve(true);
      },
      4000,
    );
  }

  const anna = await company.friends.signIn();
  company.all.push(anna);
  // She calls her hand ready with the first tile.
  for (let hand = 0; hand < 2; hand++) server.next('mjhaeb', { banker: 0, hands: [NEARLY_READY] });
  const byLevels = name === 'guandan' ? { upgrademode: 1 } : {};
  matchSystem.reqQueryTableinfo(await company.friends.open(anna, name, 3, byLevels));
  await story.watch(4000);
  story.chapter("in a friend's room");
  await gather();
  const ben = company.all[1]!;
  await playHand(async () => {
    await interact(anna, ben);
    await tell('changes his head and name', () => changeLooks(anna, '8'));
    await lookIntoMenu();
    await tell('wants to end the room', () => vote(ben, true));
    await tell('the player agrees', () => h.tap('btnAgree'));
    await tell('another refuses', () => vote(anna, false));
  });
  story.tell(['', '== between two hands']);
  await lookIntoMenu();
  await tell('somebody is ready', () => anna.atTable('GameReadyReq', { ready: true }));
  story.tell(['', '== where the second hand is otherwise than the first']);
  await getReady();
  await playHand();
  await breakLine('between two hands');
  await lookIntoMenu();
  await end();

  tap(LEAVES);
  await scene('hallScene');
  company.all.length = 0;
  createRoom(name);
  await h.until(() => company.player.table, 20_000);
  await story.watch(4000);
  story.tell(['', '== where the own room is otherwise']);
  await gather();
  await h.until(() => company.table.hand, 20_000);
  await story.watch(6000);
  story.news();
  if (name !== 'mjhaeb') lookAround('after the deal');
  await lookIntoMenu();
  return String(story);
}

/** Whatever a player sees of the rules during a hand is otherwise than in the room of his friend. */
const otherRules = {
  ...{ allowdouble: 1, maxMulti: 12, isShowCardHolder: false, isUseEmoji: false },
  ...{ canpass: true, isHideLeftCardCout: false },
  ...{ cardNumOptions: 2, emoteChatOptions: 2, jpqOptions: 2, shuangMingOptions: 1 },
};

/** Poker rooms go on with the rules that were chosen last. */
function createRoom(name: RoomGame): void {
  const type = GameUtil.GameTypeString2Type(name);
  const rule = { RoundCount: 3, roundOptions: 1, ...otherRules };
  if (PokerFdRule.isPokerFdGame(type)) friendRoomSystem.createRoom(type, PokerFdRule.mergeRule(type, rule));
  else matchSystem.CreateRoomReq(name, MatchTypeString.fdtable, 3);
}

/** Whoever begins there calls ready with his first tile. */
const readyAt = (seat: number) => [...Array.from({ length: seat }, () => []), NEARLY_READY];

/** What a player sees of others at a coin table, and of those who come to the next one. */
export async function tellTable(name: string, others: number): Promise<string> {
  const { h, server, story, company, tell, playHand } = await begin(name);
  const matches = () => matchesIn(h);
  const order = { players: others + 1, seat: 0 };
  const sitDown = async (friend: Friend) => {
    const hasPlayed = company.accountOf(friend).table !== null;
    friend.ask('island', hasPlayed ? 'ContinueReq' : 'SignupReq', {}, { matchid: company.table.tourney.id });
    await h.advance(50);
    friend.atTable('EnterGameReq');
  };
  const gather = async () => {
    await h.until(() => company.player.table?.isResting === false, 20_000);
    for (const friend of company.all) await sitDown(friend);
    company.stackCards();
  };

  for (const winner of [1, 2]) {
    if (name === 'mjhaeb') server.next(name, { ...order, banker: winner, hands: readyAt(winner) });
    else server.next(name as 'ddz', order);
  }
  h.tap(games[name]!.button);
  await h.until(() => h.find('matchview') && matches().length > 0);
  await h.advance(500);
  h.tap(matches()[0]!);
  for (let i = 0; i < others; i++) company.all.push(await company.friends.signIn());
  await gather();
  const [anna] = company.all as [Friend];
  story.tell(['== at a coin table']);
  await playHand(async () => {
    if (name === 'stare') await tell('somebody falls asleep', () => company.sleep(anna, true));
  });
  story.tell(['', '== where the second hand is otherwise than the first, with another player']);
  // Partners stay together.
  if (name !== 'guandan') company.all[0] = await company.friends.signIn();
  h.tap('btn_continue');
  await gather();
  await playHand();
  return String(story);
}
