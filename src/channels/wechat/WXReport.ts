import { clientInfo, reportAddress, withoutLogin } from '../../assets/log/errorReport';
import { settings } from '../../core/settings';
import { YuxFrameUtil } from '../../core/utils/YuxFrameUtil';
import { host } from '../../host/host';
import { weChat } from './platform';

/** Posts every script error of the platform once to the chat that watches over the program. */
export class WXReport {
  private readonly seen = new Set<string>();

  constructor() {
    weChat().onError?.(({ message }) => this.report(withoutLogin(String(message ?? ''))));
  }

  private report(text: string): void {
    const digest = YuxFrameUtil.md5(text);
    if (this.seen.has(digest) || !settings.errorWebhook) return;
    this.seen.add(digest);
    const lines = [text, clientInfo()].map((line) => [{ tag: 'text', text: line }]);
    const content = { title: '客户端异常', content: lines };
    const { reply } = host.request({
      method: 'POST',
      url: reportAddress(text),
      headers: { 'Content-Type': 'application/json;charset=utf-8' },
      body: JSON.stringify({ msg_type: 'post', content: { post: { zh_cn: content } } }),
      timeoutMs: 5000,
      as: 'text',
    });
    // Logged, a failure would be the next error to report.
    reply.catch(() => {});
  }
}
