/*
 * Loads a page in WebKit through the WebDriver protocol and returns what one expression yields
 * there. askWebKit takes a free port, starts the driver under a virtual screen, then sends its
 * requests in order: session, script timeout, page, script, end of session. They all go through
 * call, which turns a refusal into an exception, and the driver is killed whether or not they
 * succeed.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { retry } from 'es-toolkit';

/** Debian's `webkit2gtk-driver`; other systems have none like it. */
export const hasWebKit = existsSync('/usr/bin/WebKitWebDriver');

/** Others on this machine may run the same. */
async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  // The port must be free again before its number is handed to the driver.
  server.close();
  await once(server, 'close');
  return port;
}

async function call<T>(method: string, address: string, body?: object): Promise<T> {
  const reply = await fetch(address, { method, body: JSON.stringify(body) });
  const { value } = (await reply.json()) as { value: T };
  if (!reply.ok) throw new Error(JSON.stringify(value));
  return value;
}

/** What a page answers in the engine of Safari, on a screen that nobody sees. */
export async function askWebKit<T>(address: string, expression: string): Promise<T> {
  const env = { ...process.env, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1', LIBGL_ALWAYS_SOFTWARE: '1' };
  const port = await freePort();
  const sessions = `http://127.0.0.1:${port}/session`;
  const args = ['-a', 'WebKitWebDriver', `--port=${port}`];
  const driver = spawn('xvfb-run', args, { env, detached: true, stdio: 'ignore' });
  const open = () => call<{ sessionId: string }>('POST', sessions, { capabilities: {} });
  try {
    // 600 retries, 200 ms apart, give the driver at least two minutes.
    const { sessionId } = await retry(open, { retries: 600, delay: 200 }); // the driver isn't up yet
    const session = `${sessions}/${sessionId}`;
    await call('POST', `${session}/timeouts`, { script: 300_000 });
    await call('POST', `${session}/url`, { url: address });
    // No arguments are passed, so arguments[0] is WebDriver's own callback. The expression must
    // yield a promise; a rejection comes back as a string and isn't thrown.
    const script = `const end = arguments[0]; (${expression}).then(end, (error) => end(String(error)))`;
    const answer = await call<T>('POST', `${session}/execute/async`, { script, args: [] });
    await call('DELETE', session);
    return answer;
  } finally {
    // The driver was spawned detached and so leads a process group; the negative id kills xvfb-run
    // together with its children.
    process.kill(-driver.pid!);
  }
}
