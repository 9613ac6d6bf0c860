/** What the player reads when WeChat didn't sign him in. */
export function formatLoginFailTip(stage: string, detail: string, code = -1): string {
  const told = detail.trim();
  // Lower case serves for matching only; the player reads the detail as it was given, trimmed.
  const said = told.toLowerCase();
  // Has to come first: the server's codes are numbered on their own, and its 3 would otherwise
  // read as "not installed".
  if (stage === 'server') return refusal('微信登录', told, code);
  if (stage === 'install' || code === 3 || said.includes('not installed'))
    return '未安装微信，请先安装微信后重试';
  if (stage === 'cancel' || code === -2) return '已取消微信授权';
  if (stage === 'sendReq' || code === 4 || code === -3)
    return '无法拉起微信，请检查开放平台包名/签名是否与当前包一致';
  if (stage === 'init' || code === 2)
    return /appid|placeholder/.test(said)
      ? '微信 AppId 未配置或无效'
      : '微信 SDK 初始化失败，请检查 AppId 配置';
  // Stands before the 'auth' branch, so that this code gets its own text at that stage too.
  if (code === -4) return '微信授权失败（可能是签名/包名与开放平台不一致，errCode=-4）';
  if (stage === 'auth') {
    if (code === -5) return '当前微信版本不支持授权登录';
    // ' denied ' with code 7 gives '微信授权失败：denied（errCode=7）'. An empty detail takes its colon
    // with it, and -1 its brackets.
    return `微信授权失败${told && `：${told}`}${code === -1 ? '' : `（errCode=${code}）`}`;
  }
  return otherFailure('微信登录', stage, told, code);
}

export function formatAppleLoginFailTip(stage: string, detail: string, code = -1): string {
  const told = detail.trim();
  if (stage === 'server') return refusal('Apple 登录', told, code);
  if (stage === 'cancel' || code === 1001) return '已取消 Apple 登录';
  return otherFailure('Apple 登录', stage, told, code);
}

function refusal(login: string, told: string, code: number): string {
  // Texts like 'WxAppLoginAck failed' are the stores' fallback for a refusal without a reason.
  // They would tell the player nothing, so he gets the general sentence.
  if (!told || /^\w+Ack failed$/.test(told)) return `${login}失败：服务器校验未通过`;
  return `${login}失败：${told}${code === -1 ? '' : `（code=${code}）`}`;
}

function otherFailure(login: string, stage: string, told: string, code: number): string {
  if (stage === 'parseResult') return `${login}结果异常，请重试`;
  if (stage === 'nativeCall' || stage === 'channel') return `${login}不可用${told && `：${told}`}`;
  // Empty parts are dropped before joining, so no stray spaces remain: 'other', 'x' and 5 give
  // '[other] x (code=5)' after the title.
  const details = [stage && `[${stage}]`, told, code === -1 ? '' : `(code=${code})`];
  return [`${login}失败`, ...details.filter(Boolean)].join(' ');
}
