// @others

import { engine } from '../engine/engine';
import { type HttpReply, host } from '../host/host';
import { decodeText } from './codec/text';

export enum RequestMethod {
  GET = 0,
  POST = 1,
}

/**
 * The value picks the row of `contentTypes`, and with it both the header and the way in which the
 * body is written.
 */
export enum RequestContentType {
  application_urlencoded = 0,
  application_json = 1,
  application_urlencoded_wx = 2,
  application_json_origin = 3,
  application_json_tb = 4,
  application_json_origin_tb = 5,
  application_json_origin_zfb = 6,
}

type Params = Record<string, unknown>;
type Body = Params | string | Uint8Array;

export interface RequestRecord {
  url: string;
  /** Query parameters. */
  data?: Params;
  /**
   * Left out for a GET. An empty string counts as no body, too.
   */
  body?: Body;
  /**
   * Whatever isn't GET goes out as POST, also when this is missing.
   */
  reqMethod?: RequestMethod;
  contentType?: RequestContentType;
  /** "arraybuffer": the result is bytes, else text. */
  responseType?: string;
  /** Sent in a header of just this name. */
  cukie?: string;
  cookie?: string;
  /**
   * Spread last, so it replaces a header of exactly the same spelling that the request would set
   * itself.
   */
  headerData?: Record<string, string>;
  /** Holds in place of the answer's own: a text is read in the charset that it names. */
  overrideMimeType?: string;
  /**
   * Gets `(null, result)` after status 200, otherwise `(text, null)`.
   */
  callback?: (error: string | null, result: HttpReply['body'] | null) => void;
}

/**
 * Stands for whatever rejection isn't named `TimeoutError`, not just for a missing network.
 */
export const HttpRequest_NoNetwork = '网络连接异常，请检查您的网络';
const timeOutText = '网络请求超时';
const timeoutMs = 5000;

/** Peers rely on the plain form: neither keys nor values are encoded. */
const getParamString = (params: Params) =>
  Object.entries(params)
    .map(([key, value]) => `${key}=${value}`)
    .join('&');

/**
 * Text and bytes pass as they are; `{ a: 1, b: 2 }` becomes `a=1&b=2`.
 */
const asParams = (body: Body) =>
  typeof body === 'string' || body instanceof Uint8Array ? body : getParamString(body);
/**
 * A string would be quoted once more: `ready` would leave as `"ready"`. Who has a finished JSON
 * text takes a kind with `asIs`.
 */
const asJson = (body: Body) => JSON.stringify(body);
/**
 * The cast converts nothing: the caller must hand over text or bytes, since an object would reach
 * the host as it is.
 */
const asIs = (body: Body) => body as string | Uint8Array;

const form = 'application/x-www-form-urlencoded';
const json = 'application/json';
const jsonUtf8 = 'application/json;charset=utf-8';

/**
 * Each kind needs a row here, since `sendRequest` takes header and writer from it unasked. Kinds
 * with the same header may still differ in the writer: `application_json_tb` serialises,
 * `application_json_origin_tb` does not.
 */
const contentTypes = {
  [RequestContentType.application_urlencoded]: { header: form, write: asParams },
  [RequestContentType.application_json]: { header: jsonUtf8, write: asJson },
  [RequestContentType.application_urlencoded_wx]: { header: form, write: asParams },
  [RequestContentType.application_json_origin]: { header: jsonUtf8, write: asIs },
  [RequestContentType.application_json_tb]: { header: json, write: asJson },
  [RequestContentType.application_json_origin_tb]: { header: json, write: asIs },
  [RequestContentType.application_json_origin_zfb]: { header: json, write: asJson },
};

/** A platform needn't know every charset. */
function readText(bytes: Uint8Array, charset: string): string {
  // The constructor throws for a charset that it doesn't know. Malformed bytes don't lead to the
  // fallback: without `fatal` they are decoded to replacement characters.
  try {
    return new TextDecoder(charset).decode(bytes);
  } catch {
    return decodeText(bytes);
  }
}

/** Single HTTP requests beside the game connection. Failures reach the callback as texts, never as errors. */
export class HttpRequestManager {
  sendRequest(request: RequestRecord): void {
    const { url, data, body, reqMethod, callback } = request;
    const contentType = request.contentType ?? RequestContentType.application_urlencoded;
    const { header, write } = contentTypes[contentType];
    const isGet = reqMethod === RequestMethod.GET;
    const wantsBytes = request.responseType === 'arraybuffer';
    // `text/plain; charset=gbk` gives `gbk`. A charset makes the host deliver bytes, because
    // `readText` must decode them itself; who wants bytes anyway gets them undecoded.
    const charset = wantsBytes ? undefined : /charset=([\w-]+)/i.exec(request.overrideMimeType ?? '')?.[1];
    const { reply } = host.request({
      method: isGet ? 'GET' : 'POST',
      url: data ? `${url}?${getParamString(data)}` : url,
      headers: {
        'Content-Type': header,
        ...(contentType === RequestContentType.application_json_origin_zfb && { 'content-type': header }),
        ...(request.cukie && { cukie: request.cukie }),
        ...(request.cookie && { Cookie: request.cookie }),
        ...request.headerData,
      },
      body: body && !isGet ? write(body) : undefined,
      timeoutMs,
      as: wantsBytes || charset ? 'bytes' : 'text',
    });
    // Both handlers stand in one `then`, so that an error thrown by the callback on success
    // doesn't call it a second time as a network failure. It ends in the `catch` below and is
    // logged.
    reply
      .then(
        ({ status, body: result }) => {
          // Other successful statuses such as 204 count as failures, too.
          if (status !== 200) callback?.(`xhr.status ${status} `, null);
          else callback?.(null, charset ? readText(result as Uint8Array, charset) : result);
        },
        (error) => callback?.(error?.name === 'TimeoutError' ? timeOutText : HttpRequest_NoNetwork, null),
      )
      .catch((error) => engine.console.error('HTTP callback:', error));
  }
}

export const httpRequestMgr = new HttpRequestManager();
