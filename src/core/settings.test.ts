import { resolveConfig } from 'vite';
import { expect, test, vi } from 'vitest';
import { settingsPlugin } from '../../tools/settingsPlugin';

test.each([
  ['VITE_SERVER_ULR', 'wss://cards.example.com/ws', 'there is no such setting'],
  ['VITE_SERVER_URL', 'ws://cards.example.com/ws', 'it has to look like wss://'],
  ['VITE_SERVER_URL', 'wss://cards.example.com/ws', null],
])('a build with %s=%s is told: %s', async (name, value, reason) => {
  vi.stubEnv(name, value);
  const built = resolveConfig({ configFile: false, plugins: [settingsPlugin()] }, 'build');
  if (reason) await expect(built).rejects.toThrow(reason);
  else await built;
  vi.unstubAllEnvs();
});

test('a released build has nothing of a developer’s, and what is set to "false" is off', async () => {
  vi.stubEnv('PROD', true);
  vi.stubEnv('VITE_OPEN_LOG', 'false');
  vi.resetModules();
  const { settings } = await import('./settings');
  vi.unstubAllEnvs();
  expect(settings.openLog).toBe(false);
  expect(JSON.stringify(settings)).not.toMatch(/123456|devcards|本地|example|trial/);
});
