/*
 * Sends GET and POST requests through the host and hands the reply back as text. task works with
 * callbacks and returns the host's call; request wraps it in a promise for callers that would
 * rather wait. For a GET the data goes into the address, for other methods into the body, written
 * the same way in both cases.
 */
import { type HttpCall, host } from '../../host/host';

export enum HTTPS_REQUEST_METHOD {
  POST = 'POST',
  GET = 'GET',
}

type Data = Record<string, unknown> | string;

export interface HttpsRequest {
  url: string;
  method: HTTPS_REQUEST_METHOD;
  data?: Data;
  header?: Record<string, string>;
  /** Milliseconds. */
  timeout?: number;
  success?: (text: string) => void;
  fail?: (status: string) => void;
  complete?: () => void;
}

/** Plain requests for texts. */
export class HttpsController {
  /** As the peers want it: nothing is escaped. */
  static convertData2Params(data: Data): string {
    if (typeof data === 'string') return data;
    return Object.entries(data)
      .map(([key, value]) => `${key}=${value}`)
      .join('&');
  }

  static addParams2Url(url: string, data: Data): string {
    const params = HttpsController.convertData2Params(data);
    // Empty data adds no question mark, which is what a GET without data relies on.
    return params ? `${url}?${params}` : url;
  }

  static task({ url, method, data = '', header, timeout, success, fail, complete }: HttpsRequest): HttpCall {
    const isGet = method === HTTPS_REQUEST_METHOD.GET;
    // A timeout of 0 counts as none given and becomes 5000.
    const call = host.request({
      method,
      url: isGet ? HttpsController.addParams2Url(url, data) : url,
      headers: header,
      body: isGet ? undefined : HttpsController.convertData2Params(data),
      timeoutMs: timeout || 5000,
      as: 'text',
    });
    // A status outside 200 to 299 reaches fail as text such as "404", a broken call as the error's
    // text. An exception thrown inside success does not lead to fail, since both handlers belong
    // to the same then.
    call.reply
      .then(
        ({ status, body }) =>
          status >= 200 && status < 300 ? success?.(String(body)) : fail?.(String(status)),
        (error) => fail?.(String(error)),
      )
      .finally(complete);
    return call;
  }

  static request(request: HttpsRequest): Promise<string> {
    // The promise's own functions replace a success or fail in the request, while complete still
    // runs. It rejects with a plain string, not an Error.
    return new Promise((success, fail) => {
      HttpsController.task({ ...request, success, fail });
    });
  }
}
