// npm run build: the client into dist/.
import { installPackages } from './ready.mjs';

installPackages();
const { build } = await import('vite');
await build({ realFiles: 'assets-src' });
