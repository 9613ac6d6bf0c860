// What has to be there before the project's commands can run. Plain JavaScript without packages: it runs on a
// fresh clone, before anything is installed.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { findChromium } from './chromium.mjs';

const run = (command, args) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' });

/** Installs the packages when some are missing or other than the lock file says. */
export function installPackages() {
  const packagesOf = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});
  const installed = packagesOf('node_modules/.package-lock.json');
  const isMissing = ([path, wanted]) =>
    path && !wanted.optional && installed[path]?.version !== wanted.version;
  if (!Object.entries(packagesOf('package-lock.json')).some(isMissing)) return;
  console.log('Installing packages ...');
  if (run('npm', ['ci', '--no-audit', '--no-fund']).status === 0) return;
  console.error('The packages could not be installed: see the lines above.');
  process.exit(1);
}

const found = (command, args) => spawnSync(command, args, { encoding: 'utf8' });

/**
 * The browser tests need Chromium and a font with Chinese characters, and on Debian the engine of Safari. Gives what is
 * missing, and ends where this user may not install it.
 */
export function missingForBrowsers() {
  const has = (program) => found('sh', ['-c', `command -v ${program}`]).status === 0;
  const missing = [];
  if (has('apt-get') && !has('WebKitWebDriver')) missing.push('webkit2gtk-driver', 'xvfb', 'xauth');
  if (!findChromium()) missing.push('chromium-headless-shell');
  if (!found('fc-list', [':lang=zh-cn', 'family']).stdout?.trim()) missing.push('fonts-noto-cjk');
  const isDebianRoot = process.getuid?.() === 0 && has('apt-get');
  if (missing.length > 0 && !isDebianRoot) askFor(missing);
  return missing;
}

/** Installs that. */
export function installBrowser() {
  const missing = missingForBrowsers();
  if (missing.length > 0 && run('sh', ['-c', installing(missing)]).status !== 0) askFor(missing);
}

const installing = (missing) =>
  `apt-get update && apt-get install -y --no-install-recommends ${missing.join(' ')}`;

function askFor(missing) {
  console.error(
    `The browser tests need ${missing.join(' and ')}. Install with:\n  sudo sh -c '${installing(missing)}'`,
  );
  console.error('or set CHROMIUM to the path of a Chromium browser.');
  process.exit(1);
}
