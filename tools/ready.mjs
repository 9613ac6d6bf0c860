// What has to be there before the project's commands can run. Plain JavaScript without packages: it runs on a
// fresh clone, before anything is installed.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { findChromium } from './chromium.mjs';

const run = (command, args) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' });

const ownLibc = () => (process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl');

/** Of packages with programs in machine code, each system needs its own. */
const isForHere = ({ os, cpu, libc }) =>
  os?.includes(process.platform) && cpu?.includes(process.arch) && (!libc || libc.includes(ownLibc()));

function arePackagesMissing() {
  const packagesOf = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});
  const installed = packagesOf('node_modules/.package-lock.json');
  return Object.entries(packagesOf('package-lock.json')).some(
    ([path, wanted]) =>
      path && installed[path]?.version !== wanted.version && (!wanted.optional || isForHere(wanted)),
  );
}

/** Installs the packages when some are missing or other than the lock file says. */
export function installPackages() {
  let isInstalled = true;
  // What is for some systems only, npm leaves out without a word when it doesn't come.
  for (let tries = 3; tries > 0 && arePackagesMissing(); tries--) {
    console.log('Installing packages ...');
    isInstalled = run('npm', ['ci', '--no-audit', '--no-fund']).status === 0;
  }
  if (isInstalled) return;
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
  if (has('apt-get') && !['WebKitWebDriver', 'xvfb-run', 'xauth'].every(has))
    missing.push('webkit2gtk-driver', 'xvfb', 'xauth');
  if (!findChromium()) missing.push('chromium-headless-shell');
  if (!found('fc-list', [':lang=zh-cn', 'family']).stdout?.trim())
    missing.push('fontconfig', 'fonts-noto-cjk');
  const isDebianRoot = process.getuid?.() === 0 && has('apt-get');
  if (missing.length > 0 && !isDebianRoot) askFor(missing);
  return missing;
}

/** Installs that. */
export function installBrowser() {
  const missing = missingForBrowsers();
  if (missing.length === 0) return;
  // An interrupted one has to come to its end first.
  const command = `export DEBIAN_FRONTEND=noninteractive; dpkg --configure -a; ${installing(missing)}`;
  for (let tries = 8; run('sh', ['-c', command]).status !== 0; tries--) {
    if (tries === 0) askFor(missing);
    console.log(
      'Another program may be installing something, or the server is away: once more in 15 seconds ...',
    );
    run('sleep', ['15']);
  }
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
