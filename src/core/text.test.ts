import { expect, test, vi } from 'vitest';
import { installTestHost } from './testHost';
import { maskSecrets } from './utils/maskSecrets';
import * as StringUtil from './utils/StringUtil';
import { sameId } from './utils/sameId';
import { queryUrlParam } from './utils/UrlUtil';
import * as utf8 from './utils/utf8';

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');

test.each([
  { text: 'e', units: '65', standard: '65' },
  { text: 'é', units: 'c3a9', standard: 'c3a9' },
  { text: '中', units: 'e4b8ad', standard: 'e4b8ad' },
  { text: '😀', units: 'eda0bdedb880', standard: 'f09f9880' },
  { text: '\ud83d', units: 'eda0bd', standard: 'eda0bd' },
])('$text is written as $units by units, as $standard by characters', ({ text, units, standard }) => {
  expect(hex(utf8.StringToUint8Array(text))).toBe(units);
  expect(hex(utf8.toUtf8Array(text))).toBe(standard);
  expect(utf8.Uint8ArrayToString(utf8.StringToUint8Array(text))).toBe(text);
  expect(utf8.strdecode(utf8.toUtf8Array(text))).toBe(text);
  const bytes = Uint8Array.of(33, ...utf8.toUtf8Array(text), 33);
  expect(utf8.utf8Read(bytes, 1, bytes.length - 1)).toBe(text);
});

test('the codec of units skips characters of four bytes and takes a cut one as far as it goes', () => {
  expect(utf8.Uint8ArrayToString(Uint8Array.of(0x61, 0xf0, 0x9f, 0x98, 0x80, 0x62))).toBe('ab');
  expect(utf8.Uint8ArrayToString(Uint8Array.of(0xe4, 0xb8))).toBe('\u4e00');
});

test('JSON survives Base64, in whichever way a peer wrote its emoji', () => {
  const value = { name: '玩家😀', list: Array(20_000).fill(7) };
  expect(StringUtil.Base642Json(StringUtil.Json2Base64(value)!)).toEqual(value);
  const surrogates = StringUtil.base64OfBytes(utf8.StringToUint8Array('{"name":"😀"}'));
  expect(StringUtil.Base642Json(surrogates)).toEqual({ name: '😀' });
});

test('what is no JSON gives null and an error line', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const circle: { self?: object } = {};
  circle.self = circle;
  expect([StringUtil.Json2Base64(circle), StringUtil.Json2Base64(undefined)]).toEqual([null, null]);
  expect([StringUtil.Base642Json('{}'), StringUtil.Base642Json('aGk=')]).toEqual([null, null]);
  expect(error.mock.calls.map(([text]) => text)).toEqual([
    '序列化失败：',
    '序列化失败：',
    '解析失败：',
    '解析失败：',
  ]);
});

test.each([
  { query: '?a=1&id=7', value: '7' },
  { query: '?xid=1&ID=&id=7', value: '' },
  { query: '?id=a=b#id=9', value: 'a=b' },
  { query: '?id=%u4e2d%e4%b8%ad+%E9', value: '中中+é' },
  { query: '?id&grid=1', value: null },
  { query: '#?id=7', value: null },
])('the parameter "Id" of $query is $value', ({ query, value }) => {
  installTestHost({ page: { address: `http://localhost/${query}` } as never });
  expect(queryUrlParam('Id')).toBe(value);
});

test.each([
  { a: 7, b: ' 7 ', same: true },
  { a: '9007199254740993', b: 9007199254740993n, same: true },
  { a: '9007199254740993', b: '9007199254740992', same: false },
  { a: undefined, b: undefined, same: false },
  { a: '', b: null, same: false },
  { a: 0, b: '0', same: true },
])('sameId($a, $b) is $same', ({ a, b, same }) => {
  expect(sameId(a, b)).toBe(same);
});

test('the log shows requests without what signs a player in, or says how to reach him', () => {
  const request = {
    req: { account: 'a', password: 'b', authToken: 'c', union_token: 'd', code: 'e', phone: 'f' },
  };
  const masked = {
    req: { account: 'a', password: '***', authToken: '***', union_token: '***', code: '***', phone: '***' },
  };
  expect(JSON.parse(maskSecrets(request))).toEqual(masked);
  expect(JSON.parse(maskSecrets(JSON.stringify(request)))).toEqual(masked);
  expect(maskSecrets({ ack: { code: 2003 } })).toBe('{"ack":{"code":2003}}');
  expect(maskSecrets('{"password":"b')).toBe('(14 characters)');
});
