import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the client as it is released, but for the help that tests need in the page. */
    built: string;
  }
}

/** What whoever releases the client has to say. */
const settings = {
  NODE_ENV: 'production',
  VITE_CHANNEL: 'web',
  VITE_OPEN_LOG: 'true',
  VITE_GUEST_PASSWORD: '123456',
  VITE_CIPHER_KEY_PREFIX: 'devcards',
  VITE_RIGHTS_LINE: '著作权人：浏览器测试',
  VITE_REGISTRATION_LINE: '出版物号：浏览器测试',
};

/** Once for all files of tests. */
export default async function provideClient(project: TestProject): Promise<() => Promise<void>> {
  const folder = await buildClient();
  project.provide('built', folder);
  return () => rm(folder, { recursive: true });
}

/** Gives the new folder in which it lies. */
export async function buildClient(
  others: Partial<typeof settings> = {},
  realFiles?: string,
): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), 'client-'));
  const own = { ...process.env };
  Object.assign(process.env, settings, others);
  await build({
    configFile: 'vite.config.ts',
    envDir: false, // there may be the settings of a live build
    realFiles,
    logLevel: 'error',
    build: { outDir: folder, emptyOutDir: true },
    plugins: [
      {
        name: 'in-page',
        transform: (code, id) =>
          id.endsWith('/src/app/boot.ts') ? `${code}import '/tests/browser/inBuiltPage.ts';` : undefined,
      },
    ],
  });
  process.env = own;
  return folder;
}
