import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

// Finds functions, classes and their members that nobody names. It reads words and not types: a name that something
// else has too counts as used.

interface Name {
  place: string;
  name: string;
  isUsed(): boolean;
  /** Not by rule sets alone: these count as built apart. */
  isUsedByClient(): boolean;
  /** The comment with "@others" that stands over it. */
  tag: string | undefined;
}

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name.replaceAll('\\', '/')}`)
    .filter((file) => /\.m?[jt]s$/.test(file));
const isTest = (file: string) => /^tests\/|\.test\.ts$|\/test\w+\.ts$/.test(file);
const servesTests = (file: string) =>
  !file.startsWith('src/') || /\/(headless|fakes)\//.test(file) || isTest(file);

const comment = /^( {0,2})(\/\/|\/\*\*| \*)(?:.*(@others\b))?/;
/** A number or a text is a row of a table, which stays whole. */
const topLevel =
  /^(export )?(?:abstract |async )*(function\*?|class|interface|const|let) (\w+)\b(?! = [-\d'])/;
const member = /^ {2}(?:@.+\) )?((?:[a-z]+ )*)(\w+)(?:[?!]?[(<:;]| =)/;
/** Of an exported object. */
const operation = /^ {2}(async )?(\w+)(?:\(.*\{$|: (?:async )?\()/;
/** The compiler finds the private ones, and an override is called by the name of its base. */
const isSafe = /private|override|abstract|declare/;

const saidInProgram = new Set<string>();
const saidInTests = new Set<string>();
const saidInRuleSets = new Set<string>();

function namesIn(file: string): Name[] {
  const found: Name[] = [];
  const lines = readFileSync(file, 'utf8').split('\n');
  const isApart = file.includes('/forOthers/') || lines[0]!.startsWith('// @others');
  const ofProgram = file.startsWith('src/rulesets/') ? saidInRuleSets : saidInProgram;
  const said = isTest(file) ? saidInTests : ofProgram;
  let block = '';
  let ofBlock: string | undefined;
  /** A comment holds to the next one or an empty line; with an empty line below, it's a heading. */
  let above: string | undefined;
  const headings: Record<string, string | undefined> = {};

  for (const [i, line] of lines.entries()) {
    const place = `${file}:${i + 1}`;
    const [, indent, sign, isTag] = comment.exec(line) ?? [];
    if (sign) {
      const tag = isTag && place;
      if (!lines[i + 1]) headings[indent!] = tag;
      else above = sign === ' *' ? (above ?? tag) : tag;
      continue;
    }
    if (!line) above = undefined;
    if (line.startsWith('}')) block = '';
    const [, isExported, kind, topName] = topLevel.exec(line) ?? [];
    if (kind) {
      block = /^export const .* = \{$/.test(line) ? 'object' : kind;
      ofBlock = above ?? headings[''];
      headings['  '] = undefined;
    }
    const inside = block === 'object' ? operation : member;
    const [, words = '', memberName] = (/class|interface|object/.test(block) && inside.exec(line)) || [];
    const name = topName ?? memberName ?? '';
    const isOpen = topName
      ? isExported
      : name && block !== 'interface' && !isSafe.test(words) && name !== 'constructor';
    if (isOpen && !isApart) {
      const isUsedByClient = () => saidInProgram.has(name) || (servesTests(file) && saidInTests.has(name));
      const isUsed = () => isUsedByClient() || saidInRuleSets.has(name);
      found.push({ place, name, isUsed, isUsedByClient, tag: above ?? headings['  '] ?? ofBlock });
    }
    const code = line.replace(name, '').replace(/(?<!:)\/\/.*/, '');
    for (const word of code.match(/\w+/g) ?? []) said.add(word);
  }
  return found;
}

const files = [...['src', 'server', 'art', 'tools', 'tests'].flatMap(filesIn), 'vite.config.ts'];
const names = files.flatMap(namesIn);
const unused = names.filter((name) => !name.isUsed());

test('what nobody here uses goes, unless a comment above it says "@others"', () => {
  const left = unused.filter(({ tag }) => !tag).map(({ place, name }) => `${place} ${name}`);
  const advice =
    'Delete what nothing here names. Is it for code that is built apart? Write "@others" into a comment above it';
  expect(left, advice).toEqual([]);
});

test('the tag "@others" goes once all that it stands over is used here', () => {
  const right = new Set(names.filter((name) => !name.isUsedByClient()).map(({ tag }) => tag));
  const wrong = names.filter(({ tag }) => tag && !right.has(tag));
  const advice = 'Take "@others" out of the comments in these lines: they stand over what is used here';
  expect(new Set(wrong.map(({ tag }) => tag)), advice).toEqual(new Set());
});
