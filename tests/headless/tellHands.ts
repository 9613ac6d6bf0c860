import '../screens/pictureNames';
import type { TournamentTable } from '../../server/tables/tournaments/TournamentTable';
import { seededRandom } from '../../src/cards/deck';
import { largeDiscards } from '../../src/core/mahjongOptions';
import { canvas } from '../../src/engine/scene';
import { userMatch } from '../../src/net/records/UserMatch';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { sceneManager } from '../../src/ui/SceneManager';
import { CuriousPlayer } from './CuriousPlayer';
import { openClient } from './client';
import { type Friend, Friends, type RoomGame } from './friends';
import { games } from './games';
import { NEARLY_READY } from './mahjongPlayer';
import { matchesIn } from './matches';
import { sightOf, TableStory } from './TableStory';
import { signUpForTournament } from './tournamentSignUp';

/** What is left of one hand shows in the next. */
const HANDS = 2;

const isInLobby = () => sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab';

async function begin(name: string, { isCurious = false } = {}) {
  const game = games[name]!;
  // Other hands than for the plain player; in the first of Dou Di Zhu the curious one can double.
  const client = await openClient({ seed: isCurious && name !== 'ddz' ? 4 : 3 });
  await client.scene('hallScene', 30_000);
  const plain = new game.Player(client.h);
  largeDiscards.forget(); // as it is for everybody at first
  const story = new TableStory(client.h, isCurious);
  const player = isCurious ? new CuriousPlayer(plain, client.h, story) : plain;
  const chances = seededRandom(5);

  /** From one decision to the next. */
  async function play(title: string, isOver: () => boolean): Promise<void> {
    for (;;) {
      do await story.watch(200);
      while (!player.asked && !isOver());
      await story.watch(800); // what moves comes to rest
      if (isOver()) return;
      if (!player.asked) continue;
      story.chapter(`${title}: ${player.asked.replace(/ \d+/, '')}`);
      // The player's own chances, so that the program's can change.
      const { random } = Math;
      Math.random = chances;
      await player.decide();
      Math.random = random;
    }
  }
  return { ...client, game, story, play };
}

/**
 * Plays at a coin table, and tells what the player saw and heard from one decision to the next. One who is curious also
 * touches whatever he finds.
 */
export async function tellHands(name: string, who: { isCurious?: boolean } = {}): Promise<string> {
  const { h, server, game, story, play } = await begin(name, who);
  server.next('mjhaeb', { banker: 0, hands: [NEARLY_READY] });
  const matches = () => matchesIn(h);
  h.tap(game.button);
  await h.until(() => h.find('matchview') && matches().length > 0);
  await h.advance(500);
  const lobby = sightOf(canvas);
  h.tap(matches()[0]!);
  const isOver = () => h.find('landResult') !== null && h.find('btn_continue') !== null;
  for (let hand = 1; hand <= HANDS; hand++) {
    await play(`hand ${hand}`, isOver);
    await story.watch(4000);
    story.chapter(`hand ${hand}, the result`);
    if (hand < HANDS) h.tap('btn_continue');
  }
  h.tap('btn_exit');
  await h.until(isInLobby, 20_000);
  await story.watch(3000);
  story.chapter('back in the lobby', lobby);
  return String(story);
}

/** The same in a friend's room. */
export async function tellRoom(name: RoomGame, guests: number): Promise<string> {
  const { h, server, story, play } = await begin(name);
  const friends = new Friends(h, server);
  const all: Friend[] = [await friends.signIn()];
  const room = await friends.open(all[0]!, name, HANDS, { upgrademode: 1 });
  matchSystem.reqQueryTableinfo(room);
  await story.watch(4000);
  for (let i = 1; i < guests; i++) {
    all.push(await friends.signIn());
    await friends.join(all[i]!, room, name);
  }
  const isOver = () => /FdRoomResult|fdTotalResult/.test(h.tree());
  const ready = () => {
    for (const friend of all) {
      friend.atTable('GameReadyReq', { ready: true });
      friend.play('pbbase.TrustReq', { trust: true });
    }
    if (!isOver()) server.later(3000, ready);
  };
  ready();
  await play('room', isOver);
  await story.watch(3000);
  story.chapter('the result');
  return String(story);
}

const ends = ['promoteResultWait', 'zuZhuo', 'tournamentResult'];

/** What a player sees between the hands of a tournament, who is given enough points to win it. */
export async function tellTournament(): Promise<string> {
  const { h, server, game, story } = await begin('ddz');
  const account = server.accounts.get('10001');
  const end = () => ends.find((name) => h.find(name));
  /** The ladder also tells when the others have finished, and who goes on. */
  const news = () => `${end()} ${userMatch.stageResult?.stage_info.result}`;
  await signUpForTournament(h);
  for (let last = ''; last !== 'tournamentResult'; ) {
    await h.until(() => game.system.gameData?.phase && !end(), 900_000);
    const table = account.table as TournamentTable;
    table.hand!.trust(game.system.gameData!.selfSeat, true);
    table.entrants.find((entrant) => entrant.account)!.score += 1000;
    await h.until(() => end(), 600_000);
    while (end()) {
      last = end()!;
      const known = news();
      await story.watch(4000);
      story.chapter(last);
      if (last === 'tournamentResult') break;
      await h.until(() => news() !== known, 600_000);
    }
  }
  return String(story);
}
