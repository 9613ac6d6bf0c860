import { describe, expect, it } from 'vitest';
import { GameType } from '../../../../core/defs/GameDef';
import { RoomData } from '../../../../net/records/RoomData';
import type { Reply } from '../../../../net/replies/Schema';
import { rate } from '../../rules/outcomes';
import type { RoomTable } from '../roomTable';
import { readFdResult } from './FdResultData';
import { levelText, readTeams } from './teams';
import { rankPlayers } from './totals';

/**
 * A full reply of a room without scores. The fields are spread last, so a test names only what it
 * changes.
 */
const ack = (fields: Partial<Reply<'cproto.FDResultAck'>>): Reply<'cproto.FDResultAck'> => ({
  '@type': '',
  tableid: 204861,
  game_count: 3,
  owner_id: '1002',
  desn: '',
  scores: {},
  player_data: {},
  rounds: [],
  ...fields,
});

/** A table that has forgotten its players; the room still knows one. */
function tableOf(gameType: GameType): RoomTable {
  const roomData = new RoomData();
  // Only 305 is added, so 1002 has no name anywhere and must get one made from his uid.
  roomData.addPlayerInfo({ uid: 305, seat: 1, nickname: '听雨', figureid: 7 });
  const seats = [1002, 305];
  return {
    gameType,
    roomData,
    // Finding nobody by id forces the names to come from the room data. Looking up by seat still
    // works, since the hands of Stare name seats and not uids.
    getPlayerInfoById: () => undefined,
    getPlayerInfo: (seat: number) => ({ userId: seats[seat] }),
  } as unknown as RoomTable;
}

describe('the final result', () => {
  it('lists the players by their ids, with what is known of them', () => {
    // Three kinds of text: good JSON, broken JSON and an empty string. The last two can't be
    // parsed and must give empty counts instead of an error. 1003 has no score at all, which must
    // read as 0.
    const player_data = { 305: '{"landlord":3,"landlordwin":1}', 1002: 'no JSON', 1003: '' };
    const result = readFdResult(ack({ scores: { 1002: -12, 305: 12 }, player_data }), tableOf(GameType.DDZ));
    // 305 comes first because shorter ids are smaller; sorted as plain text, "1002" would stand
    // before it.
    expect(result.PlayerInfo).toMatchObject([
      { UserId: 305, NickName: '听雨', figureId: 7, FinalChip: 12, counts: { landlord: 3, landlordwin: 1 } },
      { UserId: 1002, NickName: '玩家1002', figureId: 0, FinalChip: -12, counts: {} },
      { UserId: 1003, FinalChip: 0 },
    ]);
  });

  // In the third case players 1 and 3 name no team and count as team 0. Partners share their
  // victories, so the highest of each team is taken: 6 + 2 = 8, not 16. In the last case there are
  // no victories to add up, and game_count stands as it is.
  it.each<[why: string, fields: object, hands: number]>([
    ['as many as were agreed on', { game_count: 8 }, 8],
    ['those that are listed', { game_count: 8, rounds: ['', ''] }, 2],
    [
      'without an end, those that were won',
      {
        game_count: 99,
        scores: { 1: 0, 2: 0, 3: 0, 4: 0 },
        player_data: { 1: '{"win":6}', 2: '{"team":1,"win":2}', 3: '{"win":6}', 4: '{"team":1,"win":2}' },
      },
      8,
    ],
    ['without an end or a winner, all', { game_count: 99 }, 99],
  ])('counts the hands: %s', (_, fields, hands) => {
    // Without a table the reply alone must be enough.
    expect(readFdResult(ack(fields), null).GameInfo.FinishedGameCount).toBe(hands);
  });

  it('counts the hands of Stare itself, but for those that were broken off', () => {
    // Seat 0 is 1002 and wins each hand; seat 1 is 305, and whether he is closed varies.
    const hand = (over_type: number, roundMultiplier: number, closed: boolean) =>
      JSON.stringify({
        over_type,
        roundMultiplier,
        results: [
          { seat: 0, winScores: 9 },
          { seat: 1, closed },
        ],
      });
    // The third hand, with over_type 2, and the text that is no JSON must both be left out. Two
    // hands remain, with multipliers 2 and 8, so a 64 in the result would mean that the third had
    // slipped in.
    const rounds = [hand(1, 2, true), hand(1, 8, false), hand(2, 64, true), 'no JSON'];
    const result = readFdResult(ack({ scores: { 305: -9, 1002: 9 }, rounds }), tableOf(GameType.STARE));
    expect(result.GameInfo.FinishedGameCount).toBe(2);
    // 305 is listed first, by his shorter id, though he sits in seat 1. He was closed in one of
    // the two hands that count.
    expect(result.PlayerInfo.map(({ counts }) => counts)).toEqual([
      { wins: 0, closed: 1, multiplier: 8 },
      { wins: 2, closed: 0, multiplier: 8 },
    ]);
  });
});

describe('the teams', () => {
  type Seat = [score: number, team: number, rank: number, passa?: number];
  // The seats get the uids 1, 2, 3 and so on. What comes back is the uids and the level text of
  // each team, winners first, or null where there are no teams.
  const teamsOf = (seats: Seat[], byLevel: boolean) => {
    const scores = Object.fromEntries(seats.map(([score], i) => [i + 1, score]));
    const player_data = Object.fromEntries(
      seats.map(([, team, rank, passa = 0], i) => [i + 1, JSON.stringify({ team, rank, passa })]),
    );
    const teams = readTeams(readFdResult(ack({ scores, player_data }), null), byLevel);
    return (
      teams?.map(({ players, level }) => [players.map(({ UserId }) => UserId), levelText(level)]) ?? null
    );
  };

  // The texts run two ahead of the rank: 0 is "打2" and 8 is "打10". A rank of 20 is held at the ace
  // and -3 at 2. In the third case the team with -30 wins over the one with 30, since by level the
  // score doesn't decide.
  it.each<[why: string, byLevel: boolean, seats: Seat[], teams: unknown]>([
    [
      'the higher score wins',
      false,
      [
        [-30, 0, 0],
        [30, 1, 0],
        [-30, 0, 0],
        [30, 1, 0],
      ],
      [
        [[2, 4], '打2'],
        [[1, 3], '打2'],
      ],
    ],
    [
      'a draw goes to the first',
      false,
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
      [
        [[1], '打2'],
        [[2], '打2'],
      ],
    ],
    [
      'past the ace beats any score',
      true,
      [
        [30, 0, 8],
        [-30, 1, 12, 1],
      ],
      [
        [[2], '过A'],
        [[1], '打10'],
      ],
    ],
    [
      'a level beyond the ace is the ace',
      true,
      [
        [1, 0, 20],
        [0, 1, -3],
      ],
      [
        [[1], '打A'],
        [[2], '打2'],
      ],
    ],
    [
      'there are none where all stand together',
      false,
      [
        [1, 0, 0],
        [0, 0, 0],
      ],
      null,
    ],
  ])('%s', (_, byLevel, seats, teams) => {
    expect(teamsOf(seats, byLevel)).toEqual(teams);
  });
});

// The two with 10 share rank 2, and the next is 4, not 3. The totals go in unsorted, so the order
// is checked too.
it('gives players with the same total the same rank', () => {
  const players = [-50, 10, 30, 10].map((FinalChip) => ({ FinalChip }));
  const ranked = rankPlayers(players);
  expect(ranked.map(({ rank, FinalChip }) => [rank, FinalChip])).toEqual([
    [1, 30],
    [2, 10],
    [2, 10],
    [4, -50],
  ]);
});

// Tenths are cut off, not rounded: two of three is 66.6%, not 66.7%. A whole percentage has no
// decimals, and 0 of 0 must not become NaN.
it.each([
  [1, 3, '33.3%'],
  [2, 3, '66.6%'],
  [1, 2, '50%'],
  [0, 0, '0%'],
])('%i of %i is %s', (part, whole, text) => {
  expect(rate(part, whole)).toBe(text);
});
