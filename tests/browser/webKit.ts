import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';

/** Debian's `webkit2gtk-driver`; other systems have none like it. */
export const hasWebKit = existsSync('/usr/bin/WebKitWebDriver');

/** The program lets one port be its own for as long as it runs. */
const PORT = 9515;

async function call<T>(method: string, path: string, body?: object): Promise<T> {
  const address = `http://127.0.0.1:${PORT}/session${path}`;
  const reply = await fetch(address, { method, body: JSON.stringify(body) });
  const { value } = (await reply.json()) as { value: T };
  if (!reply.ok) throw new Error(JSON.stringify(value));
  return value;
}

/** What a page answers in the engine of Safari, on a screen that nobody sees. */
export async function askWebKit<T>(address: string, expression: string): Promise<T> {
  const env = { ...process.env, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1', LIBGL_ALWAYS_SOFTWARE: '1' };
  const args = ['-a', 'WebKitWebDriver', `--port=${PORT}`];
  const driver = spawn('xvfb-run', args, { env, detached: true, stdio: 'ignore' });
  const open = () => call<{ sessionId: string }>('POST', '', { capabilities: {} });
  try {
    let session = await open().catch(() => null);
    for (let i = 0; !session && i < 50; i++) {
      await new Promise((again) => setTimeout(again, 200)); // the driver isn't up yet
      session = await open().catch(() => null);
    }
    const path = `/${session!.sessionId}`;
    await call('POST', `${path}/timeouts`, { script: 60_000 });
    await call('POST', `${path}/url`, { url: address });
    const script = `const end = arguments[0]; (${expression}).then(end, (error) => end(String(error)))`;
    const answer = await call<T>('POST', `${path}/execute/async`, { script, args: [] });
    await call('DELETE', path);
    return answer;
  } finally {
    process.kill(-driver.pid!);
  }
}
