// npm run build: the client into dist/.
import { installPackages } from './ready.mjs';

installPackages();
const { build, loadEnv } = await import('vite');
// Without it, the files lie beside the page.
const { VITE_FILES_URL: url } = loadEnv('production', process.cwd());
await build({ realFiles: 'assets-src', ...(url && { base: url.replace(/\/?$/, '/') }) });
