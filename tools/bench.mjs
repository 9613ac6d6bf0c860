// npm run bench [part of a name]: every figure that the project watches, with its limit.
import { spawnSync } from 'node:child_process';
import { installBrowser, installPackages } from './ready.mjs';

installPackages();
installBrowser();
const args = ['--expose-gc', 'tools/run.mjs', 'tests/bench/run.ts', ...process.argv.slice(2)];
process.exit(spawnSync(process.execPath, args, { stdio: 'inherit' }).status ?? 1);
