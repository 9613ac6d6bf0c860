/*
 * Checks what an open and a closed console write, and what goes out as an error report. Each test
 * opens a fresh console, while host.request is replaced by one that collects the posts and leaves
 * each hanging until endPost rejects it. The reporter's memory of sent texts lasts for the whole
 * file, so tests need texts of their own and share its limit of 20.
 */
import { beforeEach, expect, test } from 'vitest';
import { appDelegate } from '../../core/appDelegate';
import { settings } from '../../core/settings';
import type { HttpRequest } from '../../host/host';
import { host } from '../../host/host';
import { h } from '../testBundles';
import { closeLog, openLog } from './logSwitch';

type Console = typeof h.ports.console;

/** Lines without the time that each begins with. */
let lines: unknown[][] = [];
const write = (time: unknown, ...items: unknown[]) => {
  expect(time).toMatch(/^\d\d:\d\d:\d\d$/);
  lines.push(items);
};
let log: Console;

/** Error reports, and the means to end the one on its way. */
let posts: HttpRequest[] = [];
let endPost: () => void;
host.request = (request) => {
  posts.push(request);
  const reply = new Promise<never>((_, reject) => {
    // A rejection ends a report as well as a reply would: the reporter swallows it and is free for
    // the next.
    endPost = () => reject(new Error('no network'));
  });
  return { reply, abort: () => {} };
};
// Without an address the reporter returns before it posts.
settings.errorWebhook = 'https://chat.example.com/hook';
appDelegate.player = { userId: '10001' };

beforeEach(() => {
  lines = [];
  posts = [];
  // Opening wraps the functions in place, so a console used twice would pass its lines through two
  // wrappers.
  log = { log: write, info: write, warn: write, error: write, debug: write };
  openLog(log);
});

test.each([
  ['log', ['tag', 'text'], ['tag', 'text']],
  ['log', ['rcvmsg', { lobby_ack_msg: { nettest_ack_msg: { at: 1 } } }], null],
  ['log', ['rcvmsg', { lobby_ack_msg: { other: 1 } }], ['rcvmsg', { lobby_ack_msg: { other: 1 } }]],
  ['log', ['any', ['[login success!]', 7]], null],
  ['info', ['net', 'got', { a_msg: { id: 5 } }], ['【net】', 'got', 'a_msg', { id: 5 }]],
  ['info', ['net', 'got', null], ['【net】', 'got', null]],
  ['warn', ['net', 'slow'], ['【net】', 'slow']],
  ['warn', ['net', { token: 'abc', id: 5 }], ['【net】', { token: '***', id: 5 }]],
] as const)('console.%s(%j) writes %j', (level, items, expected) => {
  log[level](...items);
  expect(lines).toEqual(expected ? [expected] : []);
});

test('an error line is written whole, and reported cut and without secrets', async () => {
  log.error('pay', new TypeError('broken'), { purchase_token: 'abc' }, 'x'.repeat(4000));
  expect(lines[0]!.at(-1)).toHaveLength(4000);
  expect(posts).toHaveLength(1);
  const { msg_type, content } = JSON.parse(String(posts[0]!.body));
  // The message comes last and brings the line breaks of the stack with it, so the rest is
  // gathered and joined again.
  const [title, time, env, client, ...message] = content.text.split('\n');
  expect([msg_type, title]).toEqual(['text', '[OrvelMahjong][console.error]']);
  expect(time).toMatch(/^Time: \d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
  expect([env, client]).toEqual(['Env: browser / unknown / unknown', 'Client: 1.0.21.9 / 10001']);
  const text = message.join('\n');
  expect(text).toMatch(
    /^Message: pay \| TypeError: broken\n[\s\S]* \| \{"purchase_token":"\*\*\*"\} \| x+\.\.\.\(truncated\)$/,
  );
  // The cut counts the characters of the message alone, without its label and the note at the end.
  expect(text).toHaveLength('Message: '.length + 3500 + '...(truncated)'.length);
  endPost();
  // The reporter becomes free only once the rejection has been handled; without this wait the next
  // test's first error would be dropped.
  await h.advance(0);
});

test('one report at a time, and each error once', async () => {
  log.error('first');
  // Dropped while the first is on its way, and not remembered as reported.
  log.error('second');
  expect(posts).toHaveLength(1);
  endPost();
  await h.advance(0);
  log.error('first');
  expect(posts).toHaveLength(1);
  log.error('third');
  expect(posts).toHaveLength(2);
  endPost();
  await h.advance(0);
});

test('a closed log writes nothing, and errors are reported all the same, without a login', async () => {
  closeLog(log);
  log.warn('lost');
  const record = { account: 'anna', id: 5 };
  // The first and third items are strings, so they are masked by pattern in the joined text: of
  // "auth_token":"abc" only abc is replaced.
  log.error(
    'https://cards.example.com/?account=anna&password=abc',
    record,
    `no answer to {"auth_token":"abc","accessToken":"def"}`,
  );
  expect([lines, posts.length]).toEqual([[], 1]);
  expect(JSON.parse(String(posts[0]!.body)).content.text).toContain(
    'https://cards.example.com/?account=***&password=*** | {"account":"***","id":5} | no answer to {"auth_token":"***","accessToken":"***"}',
  );
  endPost();
  await h.advance(0);
});

test('the web server sees whether two players report the same', async () => {
  const kinds: string[] = [];
  // The first two differ in full, so both are posted, but their addresses match: digits and the
  // lone emoji half are removed, which leaves two spaces before the bar, and the stack below the
  // first line is ignored.
  for (const where of ['发牌 7\ud83d', '发牌 12', '结算']) {
    log.error(where, new RangeError('no such seat'));
    const { url, headers } = posts.at(-1)!;
    kinds.push(new URL(url).searchParams.get('error')!);
    expect(Object.keys(headers!)).toEqual(['Content-Type']); // a chat on another host may refuse any other
    endPost();
    await h.advance(0);
  }
  expect(kinds).toEqual([
    '发牌  | RangeError: no such seat',
    '发牌  | RangeError: no such seat',
    '结算 | RangeError: no such seat',
  ]);
});

test('an error that reads otherwise each time floods nobody', async () => {
  for (let time = 0; time < 50; time++) {
    log.error(`too far by ${time}`);
    // Once the limit is reached there is no new post, and rejecting the settled one again does
    // nothing.
    endPost();
    await h.advance(0);
  }
  // The tests above have sent seven reports, so 13 of these 50 go out before the memory holds 20.
  expect(posts.length).toBeLessThan(20);
});
