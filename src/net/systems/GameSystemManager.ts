import type { GameType } from '../../core/defs/GameDef';
import type { BaseGameSystem } from './BaseGameSystem';

/** The systems of the games, each registered by its start node, and the one whose table the player sits at. */
export class GameSystemManager {
  private readonly systems = new Map<GameType, BaseGameSystem>();
  private readonly onDemand = new Set<GameType>();
  private current: BaseGameSystem | null = null;

  get curGameSystem(): BaseGameSystem | null {
    return this.current;
  }

  /** One system may serve several types. */
  addGameSystemMap(type: GameType, system: BaseGameSystem): void {
    this.systems.set(type, system);
  }

  /** Marks a game whose code is loaded when it is first played. */
  addGameFlagMap(type: GameType): void {
    this.onDemand.add(type);
  }

  getGameSystem(type: GameType): BaseGameSystem | null {
    return this.systems.get(type) ?? null;
  }

  hasGameSystem(type: GameType): boolean {
    return this.systems.has(type);
  }

  hasGameFlag(type: GameType): boolean {
    return this.onDemand.has(type);
  }

  /** Another game than before ends the former one; a game without a system leaves none. */
  setCurGameSystem(type: GameType): void {
    const next = this.getGameSystem(type);
    if (this.current !== next) this.current?.clear();
    this.current = next;
  }
}

export const gameSystemMgr = new GameSystemManager();
