import { mkdtempSync, rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { createServer, runnerImport } from 'vite';

/**
 * Serves the client, and on the same port the stand-in game server under "/ws". It vouches for nobody, so it's for
 * this machine only, unless it's told to be open to others.
 */
export async function startClient({ port = 0, log = false, isOpen = false, realFiles } = {}) {
  if (log) process.env.VITE_OPEN_LOG ??= 'true';
  // Prepared packages can't be shared by servers that run at the same time.
  const cacheDir = mkdtempSync(resolve('node_modules/.vite-'));
  const removeCache = () => rmSync(cacheDir, { recursive: true, force: true });
  process.once('exit', removeCache);
  process.once('SIGINT', () => process.exit(130)); // without it, Ctrl+C ends the process before it can tidy up
  const vite = await createServer({
    cacheDir,
    configFile: resolve('vite.config.ts'),
    realFiles,
    logLevel: log ? 'warn' : 'error',
    server: { port, hmr: log, host: isOpen || 'localhost' },
  });
  const { module } = await runnerImport(resolve('server/main.ts'), { configFile: resolve('vite.config.ts') });
  const server = module.serveGames(vite.httpServer);
  await vite.listen();
  const { port: taken } = vite.httpServer.address();
  return {
    // With one in the network, if it's open to others.
    address: vite.resolvedUrls?.network[0] ?? `http://localhost:${taken}/`,
    /** The game server, for tests that order hands and faults. */
    server,
    async close() {
      await server.close();
      await vite.close();
      removeCache(); // a test's process may end without a word
    },
  };
}
