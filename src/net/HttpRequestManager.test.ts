/*
 * Drives `sendRequest` against a host that consists of a fake `request` alone, so that nothing
 * goes out. The first table compares what the host is handed, the other tests what the callback
 * receives. The callback runs after the reply promise has settled, which is why those tests poll
 * for it.
 */
import { expect, test, vi } from 'vitest';
import { type HttpReply, installHost } from '../host/host';
import { httpRequestMgr, RequestContentType, RequestMethod } from './HttpRequestManager';

/**
 * Has to run before `sendRequest`, which asks the installed host at once. The mock is returned so
 * that a test can look at its arguments.
 */
const answer = (reply: Promise<HttpReply>) => {
  const request = vi.fn(() => ({ reply, abort: () => {} }));
  installHost({ request } as never);
  return request;
};
const ok = Promise.resolve({ status: 200, body: 'yes' });

test.each([
  [
    { data: { a: 1, b: 2 }, reqMethod: RequestMethod.GET },
    { method: 'GET', url: 'u?a=1&b=2' },
  ],
  [{ body: { a: 'x y', b: 2 } }, { method: 'POST', body: 'a=x y&b=2' }],
  [
    { body: { a: 1 }, contentType: RequestContentType.application_json },
    { body: '{"a":1}', headers: { 'Content-Type': 'application/json;charset=utf-8' } },
  ],
  [
    { body: 'ready', contentType: RequestContentType.application_json_origin_tb, cookie: 'c' },
    { body: 'ready', headers: { 'Content-Type': 'application/json', Cookie: 'c' } },
  ],
  [{ responseType: 'arraybuffer' }, { as: 'bytes', timeoutMs: 5000 }],
])('%j', (record, sent) => {
  const request = answer(ok);
  httpRequestMgr.sendRequest({ url: 'u', ...record });
  // Just the fields that a row names are compared, so a row without `reqMethod` can prove that
  // POST is the default.
  expect(request).toHaveBeenCalledWith(expect.objectContaining(sent));
});

// D6 D0 is 中 in GBK, E4 B8 AD the same character in UTF-8. For the unknown name `TextDecoder`
// throws, and `decodeText` takes over.
test.each([
  ['gbk', [0xd6, 0xd0]],
  ['unheard-of', [0xe4, 0xb8, 0xad]], // then it's read like any other
])('a text is read in the charset that the request names: %s', async (charset, bytes) => {
  const request = answer(Promise.resolve({ status: 200, body: new Uint8Array(bytes) }));
  const callback = vi.fn();
  httpRequestMgr.sendRequest({ url: 'u', overrideMimeType: `text/plain; charset=${charset}`, callback });
  await vi.waitFor(() => expect(callback).toHaveBeenCalledWith(null, '中'));
  expect(request).toHaveBeenCalledWith(expect.objectContaining({ as: 'bytes' }));
});

// The rejections are wrapped in functions: made together with the table, they would lie unhandled
// until their test begins.
test.each([
  ['an answer', ok, [null, 'yes']],
  ['another status', Promise.resolve({ status: 404, body: '' }), ['xhr.status 404 ', null]],
  ['no answer in time', () => Promise.reject(new DOMException('', 'TimeoutError')), ['网络请求超时', null]],
  ['no network', () => Promise.reject(new TypeError()), ['网络连接异常，请检查您的网络', null]],
])('%s', async (_, reply, outcome) => {
  answer(typeof reply === 'function' ? reply() : reply);
  const callback = vi.fn();
  httpRequestMgr.sendRequest({ url: 'u', callback });
  await vi.waitFor(() => expect(callback).toHaveBeenCalledWith(...outcome));
});
