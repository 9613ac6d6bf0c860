/*
 * Starts a client and its server in one process as soon as it is imported: the headless engine and
 * host come first, then the table of views and a stub channel, then the net and UI systems. The
 * exported functions carry on from there, enterHall before signUp. At the table sits a game
 * without rules, whose controller stores incoming messages in a map by name, for tests to read.
 * Client and server are given the same clock, and a ticker on the canvas drives the client's
 * timers.
 */
import { createServer } from '../../server/Server';
import { registerTable } from '../../src/assets/bundleTable';
import { ChannelID } from '../../src/core/channel/ChannelID';
import { SDKManager, sdkMgr } from '../../src/core/channel/SDKManager';
import { GameType } from '../../src/core/defs/GameDef';
import { timer } from '../../src/core/Timer';
import { Component } from '../../src/engine/component';
import { clock } from '../../src/engine/headless/clock';
import { headless } from '../../src/engine/headless/headless';
import { comp, type Prefab, prefab } from '../../src/engine/prefab';
import { component } from '../../src/engine/registry';
import { canvas } from '../../src/engine/scene';
import { headlessHost } from '../../src/host/headless/host';
import { installHost } from '../../src/host/host';
import type { Body } from '../../src/net/connection/envelope';
import { networkMgr } from '../../src/net/connection/NetworkManager';
import { networkNewMgr } from '../../src/net/connection/NetworkNewManager';
import { msgQueue } from '../../src/net/queue/MsgQueue';
import { GameData } from '../../src/net/records/GameData';
import { GamePlayer } from '../../src/net/records/GamePlayer';
import { signDataManager } from '../../src/net/records/SignDataManager';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userinfo } from '../../src/net/records/UserInfo';
import { ackApiMsgToSchemaMap } from '../../src/net/replies/Schema';
import { accountSystem } from '../../src/net/systems/AccountSystem';
import { BaseGameSystem, type MatchEntry } from '../../src/net/systems/BaseGameSystem';
import { BaseMsgController } from '../../src/net/systems/BaseMsgController';
import { errorSystem } from '../../src/net/systems/ErrorSystem';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { BaseScene } from '../../src/ui/BaseScene';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { standardViews } from '../../src/ui/commonViews';
import { sceneManager } from '../../src/ui/SceneManager';
import { uiManager } from '../../src/ui/UIManagerEx';

export const server = createServer({ clock, seed: 7 });
export const h = await headless();
/**
 * Sockets that the client opens end in the server above, so no real network is used.
 */
export const host = headlessHost({ openSocket: () => server.connect() });
installHost(host);

/** A game that only writes down what it is told. */
class BareTable extends GameData {
  /** The last message of each name. */
  told = new Map<string, Body>();
  /**
   * Undefined until a deal has been handled, since nothing else fills that entry.
   */
  get hand(): unknown {
    return this.told.get('pb.DdzDealAck')?.hand_cards;
  }
  isResultDataStage(): boolean {
    return false;
  }
}

class BareController extends BaseMsgController {
  registerMsgHandle(): void {
    // The names come from the schema map, so a new message with this prefix is recorded without a
    // change here. A later message replaces an earlier one of the same name.
    for (const name of Object.keys(ackApiMsgToSchemaMap).filter((each) => each.startsWith('pb.Ddz'))) {
      this.addMsgHandle(name, (table: BareTable, ack: Body) => table.told.set(name, ack));
    }
  }
  unRegisterMsgHandle(): void {}
  addEvent(): void {}
  removeEvent(): void {}
}

class BareGame extends BaseGameSystem<BareTable> {
  createGameData(matchId: number, gameType: GameType): void {
    this.gameData = new BareTable(matchId, gameType);
  }
  createPlayerInfo(): GamePlayer {
    return new GamePlayer();
  }
  /**
   * An entry brings a new controller, and the scene is asked for after it has been initialised, so
   * handlers are in place before the scene requests the match.
   */
  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    this.msgController = new BareController();
    this.msgController.init('bare_ack_msg', this);
    uiManager.showInRootAsync({ name: 'tableScene.prefab' as never });
  }
  /**
   * The first argument is ignored: the base class is told true in any case. The data is cleared
   * and the current game unset before the hall opens, and inHall waits until the hall has finished
   * opening.
   */
  override exitToHallFromGame(_onlyHall?: boolean, inHall?: () => void, isSending = true): void {
    super.exitToHallFromGame(true, inHall, isSending);
    this.clear();
    gameSystemMgr.setCurGameSystem(GameType.UNKNOWN);
    uiManager.showInRootAsync({ name: 'hallScene.prefab', finishCb: () => inHall?.() });
  }
}
export const game = new BareGame();

@component('BareScene')
class BareScene extends BaseScene {
  override isGameScene(): boolean {
    return true;
  }
  override onEnable(): void {
    super.onEnable();
    gameSystem.reqEnterMatch();
  }
  /** Entered again while it's open, as after a connection that was lost on the way in. */
  override _updateUIData(): void {
    gameSystem.reqEnterMatch();
  }
}

@component('BareStartNode')
class BareStartNode extends Component {
  /**
   * Runs when the start node of module_ddz_code is loaded. From then on the manager finds this
   * game under DDZ.
   */
  override onLoad(): void {
    gameSystemMgr.addGameSystemMap(GameType.DDZ, game);
  }
}

@component('Ticker')
class Ticker extends Component {
  /**
   * Without this the client's timers would stand still, as nothing else here moves them on.
   */
  override update(): void {
    timer._update();
  }
}

/**
 * Gives a screen the shape of a lazily imported module, a function that resolves to an object with
 * a default export.
 */
const opens = (screen: Prefab) => async () => ({ default: screen });
/**
 * Standard views become empty prefabs: a view 'x.prefab' keeps that key and opens a prefab named
 * 'x'.
 */
const views = Object.values(standardViews).map((name) => [name, opens(prefab(name.replace('.prefab', '')))]);
registerTable(
  {
    views: Object.fromEntries(views),
    _code: {},
    module_ddz_code: {
      'startGameCodeNode_ddz.prefab': opens(prefab('startGameCodeNode_ddz', {}, [comp(BareStartNode)])),
    },
    module_ddz: { 'tableScene.prefab': opens(prefab('tableScene', {}, [comp(BareScene)])) },
  },
  {},
);
const login = () => accountSystem.LoginReq('anna', 'secret');
// Has to be replaced before sdkMgr.init is called with this channel below. Its login goes straight
// to the account system, with fixed credentials.
SDKManager.ChannelClassMap[ChannelID.Web] = class {
  init() {}
  callGC() {}
  getChannelID = () => ChannelID.Web;
  getLogin = () => ({ login });
} as never;
canvas.addComponent(Ticker);

// The systems subscribe before enterHall connects, so that the first replies find their listeners.
accountSystem.subscribe();
matchSystem.subscribe();
gameSystem.subscribe();
errorSystem.subscribe();
msgQueue.init();
sdkMgr.init(ChannelID.Web);
uiSystem.init();
networkMgr.init();
gameSystemMgr.addGameFlagMap(GameType.DDZ);

/** Opens the lobby, and signs in. */
export async function enterHall(): Promise<void> {
  uiManager.showInRootAsync({ name: 'hallScene.prefab' });
  networkNewMgr.connect();
  // Both are awaited because signing in and opening the scene run independently. The list is
  // requested after that, and a match id other than zero shows that it has arrived.
  await h.until(() => userinfo.isSignedIn && sceneManager.hasScene());
  matchSystem.TouneyListReq('ddz');
  await h.until(() => signDataManager.getSignableMatchId(GameType.DDZ));
}

/** For a coin table of Dou Di Zhu. */
export async function signUp(): Promise<void> {
  // Needs enterHall to have finished: without the list no tourney is found, and taking serverid
  // from it throws.
  const matchId = signDataManager.getSignableMatchId(GameType.DDZ);
  const { serverid } = tourneyManager.findTourneyByMatchId('ddz', 'island', matchId)!;
  gameSystem.SignupReq('island', matchId, serverid);
}

/** The current one. */
export const scene = () => sceneManager.getCurSceneData()?.prefabName;
