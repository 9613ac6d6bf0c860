import { EnumLoadingType } from '../../../core/defs/EnumLoadingType';
import { YUX_COMMON_UI } from '../../../core/defs/UIEnum';
import { uiSystem } from '../../../ui/BaseUISystem';
import { type RecvMessage, TYPE_URL } from '../../connection/envelope';
import { networkNewMgr } from '../../connection/NetworkNewManager';
import { showToast } from '../../notices';
import { msgQueue } from '../../queue/MsgQueue';
import { type GameData, TableState } from '../../records/GameData';
import { userMatch } from '../../records/UserMatch';
import { enterStartedMatch } from '../gameEntry';
import { leaveClosedTable, leaveTable, TABLE_SILENT, tableOnScreen } from './leaveTable';
import { leaveUnlessOver, ownSeat } from './ownSeat';
import { roundLimit, SILENCE } from './patience';
import { type Clock, Phase, type Waits } from './phase';
import { signUps } from './signUps';
import { LOAD_LIMIT, RETURN_LIMIT, way } from './way';

/** An answer that hasn't come by then never will: he may ask again. */
export const ANSWER_LIMIT = 8000;
/** Then he is asked whether he waits on. */
const OPPONENTS_LIMIT = 30_000;
/** The same in the lobby, which he can't use meanwhile. */
const QUESTION_LIMIT = 10_000;
/** The word comes with the end of the hand, or never. */
const REST_LIMIT = 3000;

const there = () => way.enter(Phase.There);
/** Some servers deal the next hand at the same table, and name none. It may have begun without him. */
const deal = { 'cproto.GameBeginAck': there, 'cproto.HisBeginAck': there };
const search = () => way.enter(Phase.Searching);
const stay = { ...deal, 'cproto.ContinueAck': search, 'cproto.SignupAck': search };
/** They lead nowhere, but show that the server hasn't forgotten him. */
const news = { 'cproto.StageProgressAck': () => {}, 'cproto.StageResultAck': () => {} };

const { LOADING, ZUZHUO } = EnumLoadingType;
/** What the server answers, or names a table instead. */
const answer = { card: LOADING, onRefused: giveUp, outlastsLine: true, limit: ANSWER_LIMIT };

/** What covers the lobby meanwhile, what comes of each word, how long none may come, and what is done then. */
export const waits: Waits = {
  // On a new line some tables let him in before the server has named them.
  [Phase.There]: {
    on: {
      'cproto.EnterGameAck': () => way.isInDoubt && there(),
      ...news,
      'cproto.SignoutAck': onCalledOff,
    },
  },
  [Phase.Fetching]: { card: LOADING, limit: LOAD_LIMIT, onLate: turnBack },
  [Phase.SigningUp]: {
    ...answer,
    on: { 'cproto.SignupAck': () => signUps.agree(), 'cproto.MySignupAck': (list) => signUps.hearList(list) },
    onRefused(reason) {
      signUps.refuse();
      giveUp(reason);
    },
    onLate: () => turnBack('报名没有回应，请重试'),
  },
  [Phase.AskingRoom]: { ...answer, onLate: onRoomSilent },
  [Phase.Promised]: {
    ...answer,
    card: ZUZHUO,
    // Perhaps it's a tournament that is called off: the table is still paid for, and he is led there.
    on: { 'cproto.SignoutAck': ({ id }) => id === 0 && way.end() },
    limit: QUESTION_LIMIT,
    onLate: askInLobby,
    onReturn: () => way.enter(Phase.Promised), // he has paid for it: it may take as long again
  },
  [Phase.SigningOut]: {
    ...answer,
    on: { 'cproto.SignoutAck': () => signUps.release() },
    onLate: () => turnBack('取消报名没有回应，若已开局将自动进入'),
    onReturn: () => signUps.giveUp(), // the line may have taken his request, or the answer
  },
  [Phase.Loading]: { ...answer, limit: LOAD_LIMIT, onLate: () => turnBack(TABLE_SILENT) },
  [Phase.Entering]: {
    // Whoever comes in the middle of a hand hears the players first.
    on: {
      'cproto.EnterGameAck': there,
      'cproto.TablePlayerAck': there,
      ...deal,
      'cproto.TableMsgAck': (word) => ownSeat.hear(word),
    },
    limit: 10_000,
    onLate: () => ownSeat.giveUp(),
    isHand: true,
  },
  [Phase.ShutOut]: { on: { 'cproto.EnterGameAck': leadBack } },
  [Phase.Staying]: { on: stay, onRefused: endHand, outlastsLine: true, onLate: leaveClosedTable },
  [Phase.Searching]: {
    on: stay,
    onRefused: decide,
    outlastsLine: true,
    limit: OPPONENTS_LIMIT,
    onLate: askForPatience,
    // They may have come meanwhile, and have played without him.
    onReturn: () => way.setLimit(Math.max(RETURN_LIMIT, OPPONENTS_LIMIT - way.waited)),
  },
  [Phase.Leaving]: { limit: ANSWER_LIMIT, onLate: there },
};

/** The line was lost at his table, which the server names on the next one. */
const returning: Clock = { onLate: leaveUnlessOver, isHand: true };

const opponents: Clock = { limit: OPPONENTS_LIMIT, onLate: askForPatience };
const silence: Clock = { limit: SILENCE, onLate: () => ownSeat.ask(), heardBy: /./ };
/** How other matches go says nothing about his table. */
const hand: Clock = { ...silence, heardBy: /Game|His|Table/ };
const result: Clock = { limit: REST_LIMIT, onLate: rest };
/** Others may still play. */
const nextRound: Clock = {
  get limit() {
    return roundLimit();
  },
  onLate: () => networkNewMgr.handleClose(),
  heardBy: /./,
};
const button: Clock = {};

/** What leads on from his own table, by how far that is. In a friend room there are buttons. */
const tableClocks: Readonly<Record<TableState, readonly [handByHand: Clock, tournament: Clock]>> = {
  [TableState.Unknown]: [opponents, silence],
  [TableState.Waiting]: [opponents, silence],
  [TableState.Playing]: [hand, hand],
  [TableState.Result]: [result, nextRound],
  [TableState.Final]: [result, nextRound],
  [TableState.Over]: [button, button],
};

export function clockAt({ state }: GameData): Clock {
  if (way.isInDoubt) return returning;
  const [handByHand, tournament] = tableClocks[state];
  if (userMatch.isFdTable) return button;
  return userMatch.isHandByHand ? handByHand : tournament;
}

/** True when he is led away, and reads why: a table that was cleared for another one is nothing to stay at. */
function giveUp(reason: string): boolean {
  const isLeaving = way.doubts(Phase.Searching) || tableOnScreen()?.state === TableState.Unknown;
  way.enter(Phase.There);
  if (isLeaving) leaveTable(reason);
  return isLeaving;
}

function turnBack(reason = ''): void {
  if (!giveUp(reason)) showToast(reason);
}

/** Who has asked to leave may be out already: a new connection names his room, or leads to the lobby. */
function onRoomSilent(): void {
  turnBack('房间没有回应，请重试');
  if (userMatch.isFdTable && tableOnScreen()?.gameStart === false) networkNewMgr.handleClose();
}

/** The match is still his: a server that seeks already may refuse to hear it twice. He reads why, and decides. */
function decide(reason: string): void {
  if (userMatch.current?.isBetweenHands || !userMatch.isCoinTable) {
    way.enter(Phase.Searching);
    openQuestion();
  } else {
    endHand(reason);
  }
}

function endHand(reason: string): void {
  signUps.endHand();
  giveUp(reason);
}

/** He was led away, or wanted to leave, and his hand goes on. */
function leadBack(): void {
  showToast(way.refusal);
  signUps.keepOnly(userMatch.current?.matchId);
  enterStartedMatch();
}

/** Whether it's the match of the table where he waits for opponents, the table knows. */
function onCalledOff({ id }: RecvMessage): void {
  const isWaiting = userMatch.isHandByHand && tableOnScreen()?.state === TableState.Waiting;
  if (id === 0 && isWaiting) ownSeat.ask();
}

/** Nothing else leads on from the table. Whether it has shown its result, only the window tells. */
function rest(): void {
  if (!uiSystem.isOpen(YUX_COMMON_UI.UI_LandResult))
    msgQueue.pushMsg({ data: { ack: { '@type': `${TYPE_URL}cproto.RestAck` } } });
}

/** He is free after as long as at a table. */
function askInLobby(): void {
  const left = OPPONENTS_LIMIT - way.waited;
  if (left <= 0) {
    // He has paid for it, and is led there also when it comes later.
    turnBack('还在组桌，开局后自动进入');
    return;
  }
  way.setLimit(left);
  openQuestion();
}

function askForPatience(): void {
  way.waitOn();
  openQuestion();
}

/** Where it can't be loaded he just waits on. */
function openQuestion(): void {
  uiSystem.openUI(YUX_COMMON_UI.UI_KeepSearching, { notUseLoading: true, finishCb: () => {} });
}
