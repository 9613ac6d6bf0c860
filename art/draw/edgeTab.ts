import { picture, type Recipe } from '../recipe';
import { color, skin } from '../theme';
import { paint } from './paints';
import { caption } from './surface';

/** A tab that grows out of the left edge of the screen, as two pictures. Its sign has a square of 40 at (10, 20). */
export const edgeTab = (name: string, width: number, sign: () => string, text: string): Recipe[] =>
  [true, false].map((isOn) => {
    const end = width - 3;
    const size = text.length > 4 ? 23 : text.length > 2 ? 27 : 30;
    return picture(
      `${name}_${isOn ? 'on' : 'off'}.png`,
      width,
      84,
      () => `
      <path d="M0 4H${end - 17}Q${end + 1} 4 ${end + 1} 22V64Q${end + 1} 82 ${end - 17} 82H0Z" fill="${color.night}" opacity=".45"/>
      <path d="M0 2H${end - 17}Q${end} 2 ${end} 19V61Q${end} 78 ${end - 17} 78H0Z" fill="${isOn ? paint.skin_yellow : paint.woodDark}"/><path d="M0 3.5H${end - 17}Q${end - 1.5} 3.5 ${end - 1.5} 19V61Q${end - 1.5} 76.5 ${end - 17} 76.5H0" fill="none" stroke="${isOn ? '#fff1c4' : color.teak}" stroke-width="2"/>
      ${sign()}${caption(text, (width + 44) / 2, 40, { size, fill: isOn ? skin.yellow.text : '#f1d7b0' })}`,
    );
  });

/** What leads from the edge of a long screen to a tab that keeps clear of its notch. */
export const edgeTabRoots: Recipe[] = [true, false].map((isOn) =>
  picture(
    `ui_tab_root_${isOn ? 'on' : 'off'}.png`,
    8,
    84,
    () =>
      `<path d="M0 4H8V82H0Z" fill="${color.night}" opacity=".45"/><path d="M0 2H8V78H0Z" fill="${isOn ? paint.skin_yellow : paint.woodDark}"/><path d="M0 3.5H8M0 76.5H8" stroke="${isOn ? '#fff1c4' : color.teak}" stroke-width="2"/>`,
    [3, 0, 3, 0],
  ),
);
