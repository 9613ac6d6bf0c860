// Runs one of the project's TypeScript files with the settings that the client is built with:
//   node tools/run.mjs tests/bench/run.ts [arguments]
import { resolve } from 'node:path';
import { installPackages } from './ready.mjs';

installPackages();
const { loadConfigFromFile, runnerImport } = await import('vite');
const [file, ...args] = process.argv.slice(2);
process.argv = [process.argv[0], resolve(file), ...args];
const { config } = await loadConfigFromFile({ command: 'serve', mode: 'development' });
await runnerImport(resolve(file), { ...config, logLevel: 'warn' });
