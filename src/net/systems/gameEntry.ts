import { assetManager } from '../../assets/AssetManager';
import { insist, PATIENCE, SCENE_PATIENCE } from '../../assets/retry';
import { GameUtil, Route } from '../../core/defs/GameDef';
import { Statistic } from '../../core/Statistic';
import type { Done } from '../../engine/bundle';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import type { Prefab } from '../../engine/prefab';
import { showToast } from '../notices';
import { game } from '../records/Game';
import { userMatch } from '../records/UserMatch';
import { gameSystemMgr } from './GameSystemManager';
import { ask } from './requests';
import { ownSeat } from './way/ownSeat';
import { signUps } from './way/signUps';
import { Phase, way } from './way/way';

const FILES_MISSING = '加载玩法资源出错，请清理缓存后再试';

type Load = <T>(begin: (done: Done<T>) => void, failure: string, next: (result: T) => void) => void;

/** The player is on his way as long as it loads, and is told of what can't be had. */
function loadOnWay(phase: Phase, patience: number, onFailure = () => {}): Load {
  const isWanted = way.enter(phase);
  return <T>(begin: (done: Done<T>) => void, failure: string, next: (result: T) => void) => {
    const end: Done<T> = (error, result) => {
      if (!isWanted()) return;
      if (!error) {
        next(result!);
        return;
      }
      onFailure();
      fail(failure);
    };
    insist(begin, patience, end, isWanted);
  };
}

/** What all tables share, then the game's start node, which registers the game's system. */
function loadGame(load: Load, word: string, next: () => void): void {
  const gameType = GameUtil.GameTypeString2Type(word);
  const loadStartNode = () => {
    if (gameSystemMgr.hasGameSystem(gameType)) {
      next();
      return;
    }
    Statistic.record('mahjong_start_load_game_code', userMatch.current?.productId);
    load<Prefab>(
      (done) => assetManager.load(`startGameCodeNode_${word}.prefab`, 'prefab', null, done),
      FILES_MISSING,
      (prefab) => {
        if (!gameSystemMgr.hasGameSystem(gameType)) engine.scene.addChild(instantiate(prefab));
        next();
      },
    );
  };
  load((done) => assetManager.loadBundle('_code', done), '加载资源出错，请清理缓存后再试', loadStartNode);
}

/** All without which a table can't open. */
function loadTable(load: Load, word: string, next: () => void): void {
  loadGame(load, word, () => {
    const gameType = GameUtil.GameTypeString2Type(word);
    const files = gameSystemMgr.getGameSystem(gameType)?.tableFiles(gameType) ?? [];
    if (assetManager.hasAllAsset(files)) next();
    else load((done) => assetManager.load(files, null, null, done), FILES_MISSING, next);
  });
}

/** Calls back when a table of that game could open: whoever signs up sooner may pay for one that never does. */
export function fetchTable(word: string, next: () => void): void {
  if (way.isOnWay) return;
  signUps.leaveSilent();
  loadTable(loadOnWay(Phase.Fetching, PATIENCE), word, () => {
    way.end();
    next();
  });
}

/** The same while he chooses one: what fails then is asked for again by his tap. */
export function prepareTable(word: string): void {
  const load: Load = (begin, _, next) =>
    begin((error, result) => {
      if (!error) next(result!);
    });
  loadTable(load, word, () => {});
}

/** Leads to the table of the last table start, where the game's system lets him enter. */
export function enterStartedMatch(): void {
  const match = userMatch.current;
  if (!match) {
    engine.console.warn('gameEntry', 'no match');
    return;
  }
  const { gameType, gameTypeString } = match;
  /** Friends would wait for a player who can't get in. One who was led back to a running table keeps his seat. */
  const holdsUpFriends = match.isFdTableMatch() && way.isOnWay && !way.doubts(Phase.Loading);
  const load = loadOnWay(Phase.Loading, SCENE_PATIENCE, () => {
    if (holdsUpFriends) ask(Route.fdtable, 'cproto.ExitMatchReq', {}, match.ids);
  });
  game.GameType = gameType;
  gameSystemMgr.setCurGameSystem(gameType);
  loadGame(load, gameTypeString, enterGame);
}

function enterGame(): void {
  const { matchId, gameType, tounrneyId, productId } = userMatch.current!;
  gameSystemMgr.setCurGameSystem(gameType);
  const system = gameSystemMgr.curGameSystem;
  if (!system) {
    fail('初始化system失败，请清理缓存后再试');
    return;
  }
  try {
    system.enterGame({ matchId, gameType, tourneyId: tounrneyId, productId });
  } catch (error) {
    engine.console.error('gameEntry', error);
    fail('初始化玩法失败，请重试');
  }
}

function fail(reason: string): void {
  way.end();
  showToast(reason);
}

/**
 * The table lacks what it can't be played without: back to the lobby, where the player reads why. A tournament keeps
 * his place, and leads him to its next round.
 */
export function leaveBrokenTable(error: unknown): void {
  engine.console.error('the table lacks a part', error);
  const { current: match } = userMatch;
  const givesUpSeat = !match?.hasStages();
  gameSystemMgr.curGameSystem?.exitToHallFromGame(false, () => showToast(FILES_MISSING), givesUpSeat);
  ownSeat.forget(); // a server that refuses would have him back there
}
