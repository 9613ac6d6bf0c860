import { isPlainObject, without } from 'es-toolkit';

// The form in which the rules of a mahjong room are described, and in which the player's choice is kept: groups of
// options, each with what is chosen in it.

/** Values of other groups, by the key of each. */
type Elsewhere = Readonly<Record<string, { value: number | readonly number[] }>>;
/** By the value of an option, others of its group. */
type Among = Readonly<Record<string, number | readonly number[]>>;

export interface RuleItem {
  /** What follows a "#" explains it. */
  title: string;
  /** A plain option, a number with steps, or one of a list. */
  type: 'unit' | 'range' | 'list' | 'listNew' | 'listNew1' | (string & {});
  /** Names it within its group; "listNew" keeps its list here. */
  value: number | number[];
  /** Of the property that it becomes. */
  name?: string;
  addName?: string;
  minimum?: number;
  maximum?: number;
  step?: number;
  /** Of a list: what is chosen, what it may be, and what each is called. */
  curvalue?: number;
  values?: readonly number[];
  descs?: readonly string[];
  symbol?: string;
  /** The chosen one of a list stands beside it. */
  radioList?: boolean;
  fixed?: boolean;
  disable?: boolean | number;
  visible?: boolean;
  /** Hidden while one of these is chosen. */
  dependencies?: Elsewhere;
  /** Only while one of these is chosen. */
  interactable?: Elsewhere;
  /** These need it. */
  lock?: Elsewhere;
  /** A touch on it changes what else can be chosen. */
  notfiy?: boolean;
  dependent?: boolean;
}

export interface RuleGroup {
  /** The order on the screen and in the texts. */
  index: number;
  /** Without one it goes on with the group before it. */
  title?: string;
  /** One of its options, or any number of them. */
  type: 'radio' | 'checkbox' | 'special' | 'listChoose' | (string & {});
  /** What is chosen. */
  value: number | number[];
  items: RuleItem[];
  /** Of the property that it becomes. "player_count" says how many seats the room has. */
  name?: string;
  addName?: string;
  tips?: string;
  /** Options that exclude each other, and options that need others. */
  mutex?: Among;
  dependencies?: Among;
  /** Its own key. */
  typeName?: string;
}

/** Beside the groups it has a version and a type. */
export type RuleRecord = Record<string, unknown>;

/** What every game's own form has: a number that grows with each change of it, and how many hands are played. */
export type RuleForm = RuleRecord & { version: number; jushu: RuleGroup };

/** In their own order. */
export function groupsOf(record: RuleRecord): [key: string, group: RuleGroup][] {
  return Object.entries(record).filter(
    (entry): entry is [string, RuleGroup] => entry[0] !== 'RoundCount' && isPlainObject(entry[1]),
  );
}

export const listOf = (values: number | readonly number[] = []): readonly number[] =>
  Array.isArray(values) ? values : [values as number];

/** What the group keeps when the item is chosen. */
export const numberOf = ({ value, curvalue = 0 }: RuleItem): number =>
  Array.isArray(value) ? curvalue : Number(value);

export const isChosen = ({ value }: RuleGroup, option: number): boolean => listOf(value).includes(option);

/** One of several can't be given up, only another one chosen. */
export function choose(group: RuleGroup, option: number, isOn = true): void {
  if (Array.isArray(group.value)) group.value = [...without(group.value, option), ...(isOn ? [option] : [])];
  else if (isOn) group.value = option;
}

/** The name of an option and its explanation. */
export function readTitle({ title }: RuleItem): { name: string; help: string } {
  const at = title.lastIndexOf('#');
  return at < 0 ? { name: title, help: '' } : { name: title.slice(0, at), help: title.slice(at + 1) };
}
