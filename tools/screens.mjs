// npm run screens: pictures of every screen in three windows, in dist/shots/, and what doesn't fit on them.
//   npm run screens -- MallView     of those with that in their name
import { installPackages } from './ready.mjs';
import { runNode } from './runNode.mjs';

installPackages();
process.env.SCREENS = process.argv[2] ?? '';
const { code } = await runNode(['tools/testInBrowsers.mjs', 'tests/browser/screens.test.ts']);
process.exit(code);
