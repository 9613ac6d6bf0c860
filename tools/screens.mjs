// npm run screens: pictures of every screen in three windows, in dist/shots/, and what doesn't fit on them.
//   npm run screens -- MallView Gift     of those with one of that in their names
import { installPackages } from './ready.mjs';
import { runNode } from './runNode.mjs';

installPackages();
process.env.SCREENS = process.argv.slice(2).join(' ');
const { code } = await runNode(['tools/testInBrowsers.mjs', 'tests/browser/screens.test.ts']);
process.exit(code);
