// Shows the pictures as players will see them: run with "npm run art [folder]".
import { resolve } from 'node:path';
import { artIndex } from '.';
import { photograph } from './contact/camera';
import { bundleSheet } from './contact/families';
import { lobbyScreen, matchScreen, windowScreen } from './contact/hall';
import { tableScreen } from './contact/table';

const folder = resolve(process.argv[2] ?? 'dist/art');

await photograph({
  ...Object.fromEntries(
    Object.keys(artIndex).map((bundle) => [`${folder}/${bundle}.png`, { stage: bundleSheet(bundle) }]),
  ),
  [`${folder}/screen_table.png`]: { stage: tableScreen(1280) },
  [`${folder}/screen_table_wide.png`]: { stage: tableScreen(1600), scale: 1.5 },
  [`${folder}/screen_lobby.png`]: { stage: lobbyScreen(1280) },
  [`${folder}/screen_lobby_wide.png`]: { stage: lobbyScreen(1600), scale: 1.5 },
  [`${folder}/screen_match.png`]: { stage: matchScreen(1280) },
  [`${folder}/screen_window.png`]: { stage: windowScreen(1280) },
});
console.log(`Contact sheets written to ${folder}`);
