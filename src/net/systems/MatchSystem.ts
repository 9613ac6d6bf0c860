import { uniq } from 'es-toolkit';
import { msgCenter } from '../../core/bus/MsgCenter';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId } from '../../core/defs/EventDef';
import { MatchTypeString, Route } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import type { Id } from '../../core/utils/sameId';
import type { RecvMessage } from '../connection/envelope';
import { networkMgr } from '../connection/NetworkManager';
import { NetworkEvent, networkNewMgr } from '../connection/NetworkNewManager';
import { showToast } from '../notices';
import { msgQueue } from '../queue/MsgQueue';
import { TableState } from '../records/GameData';
import { signDataManager } from '../records/SignDataManager';
import { type TourneyInfo, tourneyManager } from '../records/TourneyManager';
import { userMatch } from '../records/UserMatch';
import { showKickTip } from './kickTip';
import { listen, type ReplyTable, unheard, whole } from './replyTable';
import { ask } from './requests';
import { onTableStart } from './tableStart';
import { answerLookups, withTourney } from './tourneyLookup';
import { tableOnScreen } from './way/leaveTable';
import { signUps } from './way/signUps';
import { Phase, way } from './way/way';

type RoomRequest = [gameType: string, matchType: string, name: string, fields: Record<string, unknown>];

/** Units over the middle, where the loading card stands on the way to the table. */
const ABOVE_LOADING = 180;

export const matchReplies = {
  'cproto.TouneyListAck': ({ tounreys }) => {
    storeTourneys(tounreys);
    const gameType = tounreys[0]?.game_type;
    if (gameType) matchSystem.SignListReq(gameType);
    else msgCenter.notify(EventId.SIGNUP_COND_ACK_MSG, [[]]); // no list of conditions will come
    answerLookups(tounreys);
  },
  'cproto.SignListAck': (list) => {
    signDataManager.setSignLists(list);
    const gameTypes = uniq(list.match_signs.map(({ game_type }) => game_type)).filter(Boolean);
    msgCenter.notify(EventId.SIGNUP_COND_ACK_MSG, [gameTypes]);
    return unheard;
  },
  'cproto.MatchSignAck': (entry) => {
    signDataManager.upsertMatchSign(entry);
    return entry;
  },
  'cproto.SignupAck': (ack) => {
    showToast('报名比赛成功', 0, ABOVE_LOADING);
    return ack;
  },
  'cproto.SignoutAck': (ack, { id }) => {
    showToast(signUps.claim(id) ? '已取消之前的组桌' : '取消报名比赛成功');
    return ack;
  },
  'cproto.CancelRoomAck': (ack) => {
    showToast('解散房间成功');
    return ack;
  },
  'cproto.FDTableMatchAck': ({ game_type, tableid }, { id }) => {
    if (way.awaits(id)) matchSystem.reqJoinRoom(game_type, MatchTypeString.fdtable, tableid);
    return unheard;
  },
  'cproto.MatchBonusAck': whole,
  'cproto.MatchMetaAck': whole,
  'cproto.MySignupAck': whole,
} satisfies ReplyTable;

/** Whoever rests after a hand asks the service of his match for the next one, also when a release has given it a new id. */
function storeTourneys(tourneys: readonly TourneyInfo[]): void {
  const match = tableOnScreen()?.state === TableState.Result ? userMatch.current : null;
  const service = () =>
    match && tourneyManager.findAnyTourneyByMatchId(match.gameTypeString, match.matchId)?.serverid;
  const isListed = service() === match?.server_id;
  tourneyManager.setTourneys(tourneys);
  if (match && isListed) match.server_id = service() ?? match.server_id;
}

/** The lobby's side of matches: their lists, the conditions for signing up, and friend rooms. */
export class MatchSystem {
  subscribe(): void {
    // Waits its turn: after a fresh start until the lobby is open.
    msgCenter.on('cproto.StartClientAck', this, (message: RecvMessage) => msgQueue.pushMsg(message));
    msgQueue.addMsgHandle('cproto.StartClientAck', onTableStart);
    listen(this, matchReplies);
    msgCenter.on('cproto.ErrorAck', this, this.onRefused); // before `way`, which then waits no more
    msgCenter.on(NetworkEvent.kick, this, this.kick);
  }

  TouneyListReq(game_type: string): void {
    ask(Route.tourney, 'cproto.TouneyListReq', { game_type });
  }
  SignListReq(game_type: string): void {
    ask(Route.sign, 'cproto.SignListReq', { game_type });
  }
  matchSignReq(matchid: Id): void {
    ask(Route.sign, 'cproto.MatchSignReq', { matchid });
  }
  MatchBonusReq(matchid: Id): void {
    ask(Route.bonus, 'cproto.MatchBonusReq', { matchid });
  }
  MatchMetaReq(matchid: Id): void {
    ask(Route.tourney, 'cproto.MatchMetaReq', { matchid });
  }
  MySignupReq(): void {
    ask(Route.tourney, 'cproto.MySignupReq');
  }
  /** Which match a friend room's number belongs to; the answer leads into the room. Gives the request's id. */
  reqQueryTableinfo(tableid: number): number {
    signUps.leaveSilent();
    const request = ask(Route.tourney, 'cproto.FDTableMatchReq', { tableid });
    way.enter(Phase.AskingRoom, request);
    return request;
  }

  CreateRoomReq(
    gameType: string,
    matchType: string,
    game_count = 4,
    desn = '',
    properties: object = {},
    match_config: { player_count?: number } = {},
  ): void {
    const fields = { game_count, desn, pay_type: 0, properties, match_config };
    this.askRoom(gameType, matchType, 'cproto.CreateRoomReq', fields);
  }
  reqJoinRoom(gameType: string, matchType: string, tableid: Id): void {
    this.askRoom(gameType, matchType, 'cproto.JoinRoomReq', { tableid });
  }
  /** The loading card stays here too, until the server has agreed or refused. */
  reqExitRoom(gameType: string, matchType: string, tableid: Id): void {
    this.askRoom(gameType, matchType, 'cproto.CancelRoomReq', { tableid });
  }

  /** False when the match type isn't offered; see `withTourney`. */
  getMatchConfigAndEnterRoom(
    gameType: string,
    matchType: string,
    action: (tourney: TourneyInfo) => void,
  ): Promise<boolean> {
    return withTourney(gameType, matchType, action, () => this.TouneyListReq(gameType));
  }

  /** The wait begins before the request: the list that names the room's match may still have to come. */
  private askRoom(...[gameType, matchType, name, fields]: RoomRequest): void {
    signUps.leaveSilent();
    const isAwaited = way.enter(Phase.AskingRoom);
    this.getMatchConfigAndEnterRoom(gameType, matchType, ({ id, serverid }) => {
      // A list may come when the player has long been told that nobody answers, and has turned to something else.
      if (isAwaited())
        way.enter(Phase.AskingRoom, ask(Route.fdtable, name, fields, { matchid: id, serverid }));
    });
  }

  /** A later release gives the services new ids: his next try needs a list that names them. */
  private onRefused({ id }: RecvMessage): void {
    if (!way.awaits(id) && networkNewMgr.nameOf(id) !== 'cproto.SignoutReq') return;
    for (const gameType of tourneyManager.gameTypes) this.TouneyListReq(gameType);
  }

  /** After a jump to another program the login there is the player's own. */
  private kick(): void {
    if (sdkMgr.channel?.isJumpGame) return;
    networkMgr.setBeKick(true);
    timer.frameOnce(2, this, showKickTip);
  }
}

export const matchSystem = new MatchSystem();
