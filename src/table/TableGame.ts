import type { Component } from '../engine/component';
import type { Label } from '../engine/label';
import type { Prefab } from '../engine/prefab';
import type { PokerSystem } from './flow/PokerSystem';
import type { PokerData } from './state/PokerData';
import type { PokerPlayer } from './state/PokerPlayer';
import type { Pictures } from './UiAtlas';

/** What a game brings to its table's view. */
export interface TableGame<Data extends PokerData, Parts> {
  system: PokerSystem<Data>;
  bundle: string;
  prefab: string;
  /** Stands in where the prefab can't be loaded. Without it the player is led back to the lobby. */
  plain?: Prefab;
  /** The component on the prefab's root. */
  parts: new () => Parts;
  /** Pictures without which the table can do. */
  loadExtras?(): Promise<unknown>;
  /** Off the middle of the screen, where something lies over it. */
  toastX?: number;
  /** The event of a hand's end, where the player sees it also when it came in a replay. The record has all it tells. */
  afterReplay?: string;
}

/** What a game brings besides when its table is made of `TableParts`. */
export interface TableLook<Player extends PokerPlayer, Data extends PokerData<Player>> {
  /** Of the bubbles. */
  pictures: Pictures;
  /** The bubble of who passes, and that of the right seat, which is mirrored. */
  pass: readonly [string, string];
  /** The signs of the game that a player has now, by the names of their nodes. */
  marks?(player: Player, data: Data): Record<string, boolean>;
  /** Whether the others' cards are counted; always, unless a rule hides them. */
  areCounted?(data: Data): boolean;
  /** What the hand has brought a player, in large figures. */
  resultText(player: Player, hasWon: boolean, data: Data): string;
  /** In which a play lies on the table. */
  sortPlay(cards: readonly number[], type: number): number[];
  /** The cards that are left at the end: how large, and how many in a row. */
  showDown: { scale: number; columns(): number };
}

/** The table as its view has mounted it. */
export interface MountedTable<Data extends PokerData> extends Component {
  /** The player's place in the tournament. */
  rank: Label;
  /** Once the parts themselves have loaded. */
  assemble(system: PokerSystem<Data>): void;
  /** An empty table, on which nothing moves and no message waits any more. */
  clear(): void;
  /** The result lies over the table: nothing is decided any more. */
  cover(): void;
  /** Everything that the record knows, for who comes in the middle of a hand. */
  draw(data: Data): void;
}
