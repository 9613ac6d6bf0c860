/*
 * Plays tournaments from the sign-up to the certificate with one client, and checks which view the
 * player gets at each turn. The tests share the client, the server and the account, so each has to
 * end with 'tournamentResult' open or on its way: the hook after each test waits for it, goes back
 * through the match list and checks that no view, hold or seat is left. Scores are changed on the
 * server to decide who wins, and messages are sent by hand or held up to reach the rarer turns.
 */
import { afterEach, expect, test } from 'vitest';
import { onlyHabits } from '../../server/habits';
import { TournamentTable } from '../../server/tables/tournaments/TournamentTable';
import { message } from '../../server/wire/messages';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { TourneyManager, tourneyManager } from '../../src/net/records/TourneyManager';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { holds } from '../../src/table/holds';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { signUpForTournament } from './tournamentSignUp';

const { h, server, scene } = await openClient({ isForeign: true });
await scene('hallScene', 30_000);
server.habits = onlyHabits(['countsTables', 'seatsNobodyBetween', 'repeatsOutcome']);
const account = server.accounts.get('10001');
const isOpen = (name: string) => uiManager.hasInView(`${name}.prefab` as ScreenName);

/** What a player can see after a round. */
const ends = ['promoteResultWait', 'zuZhuo', 'tournamentResult'];

function ownTable(): TournamentTable {
  const table = server.tables.get(account.table?.id ?? 0);
  if (table instanceof TournamentTable) return table;
  throw new Error('The player sits at no table of a tournament');
}

/** From the match list to the first table. */
async function signUp(place?: number): Promise<void> {
  await signUpForTournament(h, place);
  await h.until(() => isOpen('ddzScene'), 700_000);
}

/** The server plays for the player, who gets some points as a present. Gives what he sees in the end. */
async function playRound(points: number): Promise<string> {
  // ownTable throws when the player has no table, so account.table is asked first.
  await h.until(() => account.table && ownTable().hand && !ownTable().isResting, 600_000);
  // The client lags behind the server. A phase above 0 shows that it has the game, and a 'zuZhuo'
  // still open from the round before would be taken for the end of this one.
  await h.until(() => (ddzSystem.gameData?.phase ?? 0) > 0 && !isOpen('zuZhuo'), 30_000);
  ddzSystem.sendTrust(true);
  ownTable().entrants.find((entrant) => entrant.account)!.score += points;
  await h.until(() => ends.some(isOpen), 600_000);
  // The order of the list decides when two are open at once: 'promoteResultWait' goes before
  // 'tournamentResult'.
  return ends.find(isOpen)!;
}

/** Back to the match list; nothing stays behind. */
afterEach(async () => {
  // Some tests end while the player is still on the ladder; that his certificate follows is
  // checked by this wait.
  await h.until(() => isOpen('tournamentResult'), 600_000);
  await h.advance(3000);
  h.tap('btn_back');
  await scene('hallScene');
  await h.until(() => isOpen('matchview'));
  await h.advance(2000);
  expect([...ends, 'ddzScene'].filter(isOpen)).toEqual([]);
  expect(['mount', 'settle', 'deal'].filter((name) => holds.has(name))).toEqual([]);
  expect(account.table).toBeNull();
});

/** Whose program has begun anew since he signed up has yet to load it. */
test('who is out before his table has opened reads in the lobby how he stood', async () => {
  h.tap('BtnRunfast');
  await h.until(() => isOpen('matchview'));
  gameSystem.SignupReq('schedule', 705, 'ddz-1');
  await h.until(() => account.table, 700_000);
  ownTable().leave(account);
  account.connection!.send(message('cproto.StageOverAck', { rank: 9, score: 0, bonus: {}, name: '' }));
  await h.until(() => isOpen('tournamentResult'));
  await h.advance(5000);
  // The certificate lies over the lobby, which must still be in view five seconds on.
  expect(isOpen('hallScene')).toBe(true);
});

test('who wins sees after each round what comes next, and the first place certified', async () => {
  await signUp();
  expect(await playRound(1000)).toBe('promoteResultWait');
  expect(h.text('node_tv/lb_rank')).toBe('1');
  expect(await playRound(1000)).toBe('zuZhuo');
  await h.until(() => h.find('zuZhuo/others'), 1000); // they still play
  await h.until(() => h.find('zuZhuo/tip'), 600_000);
  // Taken before the last round, as ownTable would throw once he has no table. It is sent after
  // the result, and the hook must then still find 'tournamentResult' open and its way back.
  const stage_info = { ...ownTable().stageOf(account), round: 0, result: 3 };
  expect(await playRound(1000)).toBe('tournamentResult');
  expect(h.get('node_rewards').children).toHaveLength(2);
  // Late news of a round mustn't cover the way out.
  account.connection!.send(message('cproto.StageResultAck', { stage_info }));
});

test('who goes out is told on the ladder, and then has his certificate', async () => {
  await signUp();
  expect(await playRound(-1000)).toBe('promoteResultWait');
});

test('when the line breaks on the ladder, the player finds it again, and his next table', async () => {
  await signUp();
  await playRound(1000);
  const { connection } = account;
  server.fault({ drop: 'now' });
  // Compared by identity, so this holds for a new connection as well as for none; the seven
  // seconds after it give the client time to get back to the ladder.
  await h.until(() => account.connection !== connection);
  await h.advance(7000);
  expect(isOpen('promoteResultWait')).toBe(true);
  await playRound(-5000);
});

test('who is away as he goes out has his certificate when he comes back', async () => {
  await signUp();
  server.fault({ drop: 'cproto.StageOverAck' });
  expect(await playRound(-1000)).toBe('promoteResultWait');
});

test('whose certificate keeps him waiting leaves the ladder, and has it in the lobby', async () => {
  await signUp();
  server.fault({ lose: 'cproto.StageOverAck' });
  expect(await playRound(-1000)).toBe('promoteResultWait');
  await h.until(() => h.find('promoteResultWait/btn_back'), 60_000);
  h.tap('promoteResultWait/btn_back');
  await scene('hallScene');
  // The hook needs 'tournamentResult' to open, and this message brings it, now that the player has
  // left the ladder.
  account.connection!.send(message('cproto.StageOverAck', { rank: 9, score: 0, bonus: {}, name: '' }));
});

test('a bye is told, and the player waits on the ladder for his next table', async () => {
  await signUp();
  await playRound(1000);
  // The player's real stage with only the result replaced, so that the rest of the message fits
  // the table he sits at.
  const stage_info = { ...ownTable().stageOf(account), result: 4 };
  account.connection!.send(message('cproto.StageResultAck', { stage_info }));
  await h.until(() => h.find('toastView') && h.text('toastView/tipsLabel') === '你本轮轮空');
  expect(ends.filter(isOpen)).toEqual(['promoteResultWait']);
  // Puts him out of the tournament, so that the hook gets its certificate.
  await playRound(-5000);
});

test('a match that begins again and again can be had once more from its certificate, after a reload too', async () => {
  await signUp(2);
  // Copies the fields of a fresh manager over the shared one, which other modules have imported
  // and which therefore can't be exchanged. What it had noted since the sign-up is overwritten, as
  // by a reload.
  Object.assign(tourneyManager, new TourneyManager());
  await playRound(-1000);
  await h.until(() => h.find('btn_continue'), 60_000);
  h.tap('btn_continue');
  await h.until(() => account.signups.size > 0 && !h.find('btn_continue'));
  // The new sign-up could seat the player again, while the hook expects him to have no table.
  account.signups.clear();
});
