import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { expect, test } from 'vitest';

/** From the ground up: a file imports from its own floor and from those before it. `bundles.ts` itself knows all. */
const houses: Record<string, readonly string[]> = {
  src: 'engine host core assets ui net sound channels cards hall table games bundles app rulesets'.split(' '),
  server: 'wire accounts games lobby tables Server'.split(' '),
};

/** Code that is built apart uses it: it lies in a folder "forOthers", or its first line says so. */
const isForOthers = (file: string) =>
  file.includes('/forOthers/') || (existsSync(file) && readFileSync(file, 'utf8').startsWith('// @others'));
/** Lists of all that there is, and tests. */
const knowsAll = (file: string) =>
  /^src\/(app|rulesets|bundles)|\/index\.ts$|\/test\w+\.ts$|\.test\.ts$/.test(file);

/** Tables of screens for all the program: who asks there needn't know where a screen lives. */
const isCatalogue = (file: string) => /\/defs\/|\/(commonViews|UIUtil)\.ts$/.test(file);

/** Why a file must not import another one, or a package. */
function faultOf(file: string, target: string): string | undefined {
  const [house = '', floor = '', room = ''] = file.split('/');
  const [toHouse = '', toFloor = '', toRoom = ''] = target.split('/');
  const floors = houses[house]!;
  if (!floors.includes(floor)) return undefined;
  if (house === toHouse && floors.indexOf(toFloor) > floors.indexOf(floor))
    return `${floor} may not know ${toFloor}: post news for it, or move what both need to ${floor}`;

  const isNeighbour = house === toHouse && floor === toFloor && room !== toRoom;
  const path = `${house}/${floor}`;
  if (path === 'src/games' && isNeighbour) return 'no game knows another';
  if (/^src\/games\/\w+\/rules\//.test(file) && /^src\/(?!cards\/|games\/\w+\/rules\/)/.test(target))
    return 'rules are cards in, answers out: they know only src/cards';
  const isOwn = ['', 'index', 'start', room].includes(toRoom) && toFloor === floor;
  if (/^src\/rulesets\/\w+\//.test(file) && !isOwn)
    return 'a rule set knows only ../index and ../start: what it lacks is a line there';
  if (path === 'server/games' && toFloor === 'accounts') return 'a game knows no account';
  if (house === 'src' && ['server', 'art', 'tests'].includes(toHouse)) return 'the client runs without it';
  if (house === 'src' && floor !== 'engine' && target.includes('pixi')) return 'only the engine draws';
  if (house === 'src' && isForOthers(`${target}.ts`) && !isForOthers(file) && !knowsAll(file))
    return 'its folder or its first line says that it is for others: change that first';
  return undefined;
}

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => name.endsWith('.ts'))
    .map((name) => posix.join(folder, name.replaceAll('\\', '/')));

/** Also what is imported for its types, or on demand. */
const importsOf = (file: string) =>
  [...readFileSync(file, 'utf8').matchAll(/^(?:import|export|\}).* from '(.+)';$|\bimport\(?\s*'(.+?)'/gm)]
    .map(([, always, onDemand]) => always ?? onDemand!)
    .map((name) => (name.startsWith('.') ? posix.join(posix.dirname(file), name) : name));

/** Where each screen lives. Those of rule sets have names that the mahjong table gives. */
const screens = new Map(
  [...readFileSync('src/bundles.ts', 'utf8').matchAll(/(\w+\.prefab)': \(\) =>\s+import\('\.(.+)'/g)].map(
    ([, name, file]) => [name, `src${file}`],
  ),
);

/** A screen's name is as good as an import: it opens the file. In comments it's an example. */
function screensOf(file: string): string[] {
  if (knowsAll(file) || isCatalogue(file)) return [];
  const code = readFileSync(file, 'utf8').replaceAll(/^\s*(?:\*|\/).*/gm, '');
  return [...code.matchAll(/\w+\.prefab(?=')/g)].flatMap(([name]) => screens.get(name) ?? []);
}

test.each(Object.keys(houses))('imports in %s point up the house only', (house) => {
  const faults = filesIn(house).flatMap((file) =>
    [...importsOf(file), ...screensOf(file)].map((target) => {
      const fault = faultOf(file, target);
      return fault ? [`${file} uses ${target}: ${fault}`] : [];
    }),
  );
  expect(faults.flat(), 'See "Four rules" in docs/handbook.md').toEqual([]);
});
