// Shows the pictures as players will see them, and each skeleton as a strip of film: run with "npm run art [folder]".
import { resolve } from 'node:path';
import { artIndex } from '.';
import { Art } from './Art';
import { photograph } from './contact/camera';
import { bundleSheet } from './contact/families';
import { filmSheet } from './contact/films';
import { lobbyScreen, matchScreen, windowScreen } from './contact/hall';
import { mahjongScreen } from './contact/mahjong';
import { tableScreen } from './contact/table';

/**
 * The first argument after the script, taken from the working directory if it is relative.
 */
const folder = resolve(process.argv[2] ?? 'dist/art');

/**
 * Gives pairs of path and stage, one for the sheet of each bundle and a second, film_ and the
 * bundle's name, where its skeletons have animations.
 */
const bundles = Object.keys(artIndex).flatMap((bundle) => {
  const film = filmSheet(bundle);
  const sheets = { [`${folder}/${bundle}.png`]: { stage: bundleSheet(bundle) } };
  return Object.entries(film ? { ...sheets, [`${folder}/film_${bundle}.png`]: { stage: film } } : sheets);
});

// Paths are the keys, so a screen would replace a bundle sheet of the same path. The message below
// waits until the pictures are done.
await photograph({
  ...Object.fromEntries(bundles),
  [`${folder}/screen_table.png`]: { stage: tableScreen(1280) },
  [`${folder}/screen_table_wide.png`]: { stage: tableScreen(1600), scale: 1.5 },
  [`${folder}/screen_mahjong.png`]: { stage: mahjongScreen(1280) },
  [`${folder}/screen_mahjong_wide.png`]: { stage: mahjongScreen(1600, true), scale: 1.5 },
  [`${folder}/screen_lobby.png`]: { stage: lobbyScreen(1280) },
  [`${folder}/screen_lobby_wide.png`]: { stage: lobbyScreen(1600), scale: 1.5 },
  [`${folder}/screen_match.png`]: { stage: matchScreen(1280) },
  [`${folder}/screen_window.png`]: { stage: windowScreen(1280) },
});
console.log(`Contact sheets written to ${folder}`);

/**
 * Reports on the folder of real files after the sheets are written. Both lists are only printed; a
 * file named here doesn't make the run fail.
 */
const {
  unasked,
  real: { refused },
} = new Art('assets-src');
if (refused.length > 0) console.log(`These real files can't be used:\n${refused.join('\n')}`);
if (unasked.length > 0) console.log(`Nobody here asks for these names in assets-src:\n${unasked.join('\n')}`);
