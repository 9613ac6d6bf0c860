/*
 * Goes through the options on the panels for making a room and records which rule each one
 * changes. The server's handler is replaced: a CreateRoomReq is kept in `plan` and refused, so no
 * room comes about and the panel stays. For each page the test taps one untried option at a time,
 * asks for a room and compares the new plan with the last; the differences make up the snapshot.
 * Looks, properties that stayed as they were and the choices kept after reopening are checked at
 * the end.
 */
import { difference, isEqual, pickBy, sortBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { Code, errorReply, Refusal } from '../../server/wire/Refusal';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Option } from '../../src/ui/option';
import { openClient } from './client';

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);

/** What a new room is to be: the words on its board, and the rules that the server plays by. */
interface Plan {
  desn: string;
  game_count: number;
  properties: Record<string, unknown>;
}

/** Whoever makes a room is refused, and can go on choosing. */
let plan!: Plan;
/**
 * Taken off its object the former handler would lose `this`, hence the `call` for the requests
 * that are passed on.
 */
const { handle } = server;
server.handle = (line, route, body, id) => {
  const { sent } = body.record('req');
  if (!String(sent['@type']).endsWith('CreateRoomReq')) return handle.call(server, line, route, body, id);
  plan = sent as unknown as Plan;
  line.send(errorReply(new Refusal(Code.NotAllowed, '')), id);
};

/**
 * An inactive node is left out with all that lies below it, so options under a hidden parent
 * aren't found.
 */
const below = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(below)] : []);
const optionsIn = (page: string) => below(h.get(page)).filter((node) => node.getComponent(Option));
const wordsOn = (option: Node) => below(option).map(textOf).filter(Boolean).join('');
const keyOf = ({ name, parent }: Node) => `${parent!.name} ${name}`;
const isOn = (option: Node) => option.requireComponent(Option).isChecked;

async function makeRoom(page: string): Promise<Plan> {
  h.tap(`${page}/content/btn_create`);
  await h.until(() => h.find('tipWindow'));
  await h.advance(300);
  h.tap('tipWindow/okBtn');
  await h.advance(300);
  return plan;
}

/** "炸弹0分 → 炸弹5分 {bombbase:5}" */
function changes(before: Plan, { desn, game_count, properties }: Plan): string {
  const [old, now] = [before.desn.split(','), desn.split(',')];
  // Strict comparison over the new plan's keys: a property that is gone from the new plan isn't
  // told.
  const news = pickBy(properties, (value, key) => value !== before.properties[key]);
  const [gone, come] = [difference(old, now).join(), difference(now, old).join()];
  return [
    gone || come ? `${gone || 'nothing'} → ${come || 'nothing'}` : 'says the same',
    game_count === before.game_count ? '' : `${game_count} games`,
    JSON.stringify(news).replaceAll('"', ''),
  ]
    .filter((text) => text && text !== '{}')
    .join(' ');
}

/** In colour and strength, each part by its name. */
const looksOf = (option: Node) =>
  below(option).map(({ name, color, opacity }) => `${name === option.name ? '' : name} ${color} ${opacity}`);

/** What is chosen looks like all that is chosen, and the rest like the rest. */
function oddOnes(options: readonly Node[]): string[] {
  const known = new Map<string, string>();
  return options.flatMap((option) =>
    looksOf(option).flatMap((look) => {
      // An option's own node has no name in its look, so all options share the part "true " or
      // "false " for it. The first look met for a part is the measure for the rest.
      const part = `${isOn(option)} ${look.split(' ')[0]}`;
      if (!known.has(part)) known.set(part, look);
      return known.get(part) === look ? [] : [`${wordsOn(option)} looks otherwise`];
    }),
  );
}

test.each([
  ['btn_jdd', 'FdCreatePanel'],
  ['btn_pdk', 'FdCreatePanel'],
  ['btn_gd', 'FdCreatePanel'],
  ['btn_mj', 'createroomview'],
])('%s: each option that can be chosen is a rule of the room, by its own words', async (tab, page) => {
  const open = async () => {
    h.tap('BtnFD');
    await h.until(() => h.find('FdCreatePanel'));
    await h.advance(100);
    h.tap(tab);
    await h.until(() => h.find(page) && optionsIn(page).length > 0);
    await h.advance(100);
  };
  await open();
  const first = await makeRoom(page);
  const lines = [`at first: ${first.desn}`];
  /** When each came to be offered. */
  const born = new Map<string, number>();
  const tried = new Set<string>();
  const odds = new Set<string>();
  const unchosen = new Set(Object.keys(first.properties));
  for (let last = first; ; ) {
    const options = optionsIn(page).filter((option) => !tried.has(keyOf(option)));
    // An option's birth is the number of taps before it was first seen: 0 for those there from the
    // start, 3 for one that came with the third tap. Negated, -3 sorts before 0, so the newest go
    // first, and among equals those not chosen yet.
    for (const key of options.map(keyOf)) if (!born.has(key)) born.set(key, tried.size);
    // What a choice has brought along may be gone with the next one.
    const [option] = sortBy(options, [(each) => -born.get(keyOf(each))!, isOn]);
    if (!option) break;
    tried.add(keyOf(option));
    const words = wordsOn(option);
    h.tap(option);
    await h.advance(50);
    const next = await makeRoom(page);
    // Measured against the first plan, not the last one: a property counts as reachable once any
    // tap has moved it from its first value.
    for (const key of [...unchosen]) if (next.properties[key] !== first.properties[key]) unchosen.delete(key);
    if (!isEqual(next, last)) lines.push(`${words}: ${changes(last, next)}`);
    for (const odd of oddOnes(optionsIn(page))) odds.add(odd);
    last = next;
  }
  lines.push(`at last: ${plan.desn}`);

  const last = plan;
  // createroomview has a back button of its own, so there are two steps back to the lobby.
  if (page === 'createroomview') h.tap('createroomview/back');
  h.tap('FdCreatePanel/back');
  await open();
  const kept = await makeRoom(page);
  if (page === 'createroomview') h.tap('createroomview/back');
  h.tap('FdCreatePanel/back');

  expect(lines.join('\n')).toMatchSnapshot();
  expect([...odds]).toEqual([]);
  expect([...unchosen]).toEqual([]);
  expect(kept).toEqual(last);
});
