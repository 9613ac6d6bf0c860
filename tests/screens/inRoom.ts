import { mapValues } from 'es-toolkit';
import { GameType, GameUtil, MatchTypeString } from '../../src/core/defs/GameDef';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { DdzData } from '../../src/games/ddz/state/DdzData';
import { game } from '../../src/net/records/Game';
import { TableState } from '../../src/net/records/GameData';
import { MatchInfo } from '../../src/net/records/MatchInfo';
import { RoomData } from '../../src/net/records/RoomData';
import { userinfo } from '../../src/net/records/UserInfo';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { HaebData } from '../../src/rulesets/mjhaeb/HaebData';
import { uiSystem } from '../../src/ui/BaseUISystem';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import type { Opening } from './screens';

/** Where many play, ids have 64 bits. */
const HOST = '9007199254740993002';
const uids = () => [Number(userinfo.userId), HOST, 10_000_003, 10_000_004];
const names = ['爱吃小笼包的大熊猫先生', 'MoonRiver_2024', '听雨', '会飞的茶壶'];

/** A game that nobody plays: the system of each comes with its first table. */
const STAND_IN = GameType.MJTDH;

/** At a table without its scene. */
export function sitDown(table: DdzData): void {
  ddzSystem.gameData = table;
  gameSystemMgr.addGameSystemMap(STAND_IN, ddzSystem);
  gameSystemMgr.setCurGameSystem(STAND_IN);
}

export interface Room {
  type: GameType;
  /** Who has come; 0 is the player himself. */
  players?: number;
  seats?: number;
  desn?: string;
  /** Which of them has made it. */
  host?: number;
  /** The hand that is played or was played last; 0 before the first. */
  hand?: number;
  hands?: number;
  isPlaying?: boolean;
  /** By seat: who wants to end it. The first has asked. */
  votes?: [seat: number, isAgreed: boolean][];
  /** Who is ready for the next hand. */
  ready?: number[];
  properties?: Record<string, number>;
  /** What the view itself is opened with. */
  told?: unknown;
}

const longRules = '2-A升级,过A结束,进贡,翻山,失败3次打J,双上升4级,剩10张报牌,双明,表情,记牌器';

const votesOfTwo: NonNullable<Room['votes']> = [
  [2, true],
  [1, true],
];

/** Makes the room's records, as they are while its player looks at it. */
export function enterRoom(room: Room): void {
  const { type, seats = 3, players = seats, desn = longRules, host = 1, hand = 98, hands = 99 } = room;
  const { votes = votesOfTwo, ready = [], isPlaying = false, properties: fdproperty = {} } = room;
  const table = type === GameType.MJHAEB ? new HaebData(509, type) : new DdzData(709, type);
  const record = new RoomData();
  const hostUid = uids()[host]!;
  if (type !== GameType.MJHAEB) record.ensureSitSlots(seats);
  Object.assign(record, { roomId: 999_999, totalGameCount: hands, curGameCount: hand, hostUid });
  for (const [seat, uid] of uids().slice(0, players).entries()) {
    record.addPlayerInfo({ uid, seat, nickname: names[seat], ready: ready.includes(seat) });
    if (hand > 0)
      Object.assign(record.sitPlayerList[seat]!, {
        winScore: -123_456 - seat,
        totalScore: -1_234_561 - seat,
        score: -2_345_671 - seat,
      });
  }
  table.roomData = record;
  table.selfSeat = 0;
  const now = Math.floor(Date.now() / 1000);
  const agreed = Object.fromEntries(votes);
  table.setDissolveInfo({ seat: votes[0]![0], starttime: now, endtime: now + 120, agreed });
  if (isPlaying) table.enter(TableState.Playing);
  sitDown(table as DdzData);
  game.GameType = type;
  userMatch.matchinfo = userMatch.startMatchinfo = Object.assign(new MatchInfo(), {
    gameTypeString: GameUtil.GameTypeType2String(type),
    matchTypeString: MatchTypeString.fdtable,
    creator: hostUid,
    fdproperty,
    desn,
  });
}

export function leaveRoom(): void {
  userMatch.matchinfo = userMatch.startMatchinfo = null;
  gameSystemMgr.setCurGameSystem(GameType.UNKNOWN);
  ddzSystem.clear();
}

/** A window or view of a friend room, with the longest names and rules and the largest numbers. */
export const inRoom = (name: ScreenName, data: Room, faces?: Record<string, Partial<Room>>): Opening => ({
  data,
  faces,
  open() {
    const room = this.data as Room;
    enterRoom(room);
    uiSystem.openUI(name, { data: room.told, notUseLoading: true });
  },
  close() {
    uiManager.hideByName(name);
    leaveRoom();
  },
});

/** The end of a room in which everybody has won or lost as much as he can; `side`: the others, or nobody. */
export const endOfRoom = (players: number, side = 1, team = 1) => ({
  TableId: 999_999,
  GameInfo: { FinishedGameCount: 99 },
  OwnerId: HOST,
  PlayerInfo: uids()
    .slice(0, players)
    .map((UserId, i) => ({
      UserId,
      NickName: names[i]!,
      FinalChip: side * (i % 2 ? -1 : 1) * (87_654_321 + i),
      avatar: '',
      figureId: i + 1,
      counts: {
        ...{ team: team * (i % 2), rank: 8, passa: Number(side * (i % 2 ? -1 : 1) > 0) },
        ...mapValues(
          { landlord: 33, landlordwin: 11, farmer: 66, farmerwin: 22, double: 12, guan: 34, win: 66 },
          (count) => count - i,
        ),
        ...mapValues({ headwin: 45, hu: 99, dianpao: 88, pon: 123, kon: 55 }, (count) => count - i),
      },
    })),
});
