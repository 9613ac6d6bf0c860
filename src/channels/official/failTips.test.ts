/*
 * Checks the exact text for each row of stage, detail and code. Several rows fit more than one
 * rule and so pin down the order of the checks: code 3 outweighs the stage 'cancel', but not the
 * stage 'server'.
 */
import { expect, test } from 'vitest';
import { formatAppleLoginFailTip, formatLoginFailTip } from './failTips';

test.each([
  ['cancel', '', 3, '未安装微信，请先安装微信后重试'],
  ['cancel', '', -2, '已取消微信授权'],
  ['init', 'bad AppId', -1, '微信 AppId 未配置或无效'],
  ['auth', ' denied ', 7, '微信授权失败：denied（errCode=7）'],
  ['auth', '', -1, '微信授权失败'],
  ['server', 'WxAppLoginAck failed', 3, '微信登录失败：服务器校验未通过'],
  ['server', '账号已停用', 3, '微信登录失败：账号已停用（code=3）'],
  ['nativeCall', 'no SDK', -1, '微信登录不可用：no SDK'],
  ['', '', -1, '微信登录失败'],
])('WeChat: %s "%s" %i', (stage, detail, code, tip) => {
  expect(formatLoginFailTip(stage, detail, code)).toBe(tip);
});

// Code 1001 means a cancelled login, except when the server sent it.
test.each([
  ['other', 'x', 5, 'Apple 登录失败 [other] x (code=5)'],
  ['server', '', 1001, 'Apple 登录失败：服务器校验未通过'],
  ['', '', 1001, '已取消 Apple 登录'],
])('Apple: %s "%s" %i', (stage, detail, code, tip) => {
  expect(formatAppleLoginFailTip(stage, detail, code)).toBe(tip);
});
