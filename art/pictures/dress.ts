import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { type Cloth, drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/** The mahjong tables by the number in their resource names. */
const cloths: Record<number, Cloth> = {
  1: { light: '#2f947a', main: '#1a6a5a', deep: '#0b2f2b', line: '#e8c98a' },
  3: { light: '#6fc3d6', main: '#2f86a8', deep: '#123f5c', line: '#ffe9b0' },
  5: { light: '#d4604a', main: '#9a2b28', deep: '#481315', line: '#ffd98a' },
  4: { light: '#5d74c4', main: '#33438f', deep: '#161c48', line: '#ffe2a0' },
};

const drawMahjongTable = (width: number, height: number, cloth: Cloth) => `${drawTable(width, height, cloth)}
  <g transform="translate(${width / 2} ${height / 2}) scale(${height / 360})"><rect x="-52" y="-52" width="104" height="104" rx="22" fill="${color.night}" opacity=".55"/><rect x="-47" y="-47" width="94" height="94" rx="18" fill="none" stroke="${cloth.line}" stroke-width="3"/>
  ${around(4, 32, (x, y) => `<circle cx="${x}" cy="${y}" r="5" fill="${cloth.line}"/>`)}<circle r="15" fill="${paint.brass}"/></g>`;

const tables = Object.entries(cloths).flatMap(([face, cloth]) => [
  picture(`face_${face}_play_bg_table_s.png`, 200, 113, () => drawMahjongTable(200, 113, cloth)),
  picture(`face_${face}_play_bg_table_m.png`, 480, 270, () => drawMahjongTable(480, 270, cloth)),
]);

const tileBacks = Object.entries({
  1: ['#2f947a', '#115044'],
  4: ['#5cbcd4', '#226b8c'],
  6: ['#e0603f', '#8c2320'],
  7: ['#6a7fd0', '#2a3680'],
} as const).map(([face, [top, base]]) =>
  picture(
    `zb_face_${face}_bottom_cover_9.png`,
    110,
    150,
    () => `
      <defs><linearGradient id="cover" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${base}"/></linearGradient></defs>
      <rect x="2" y="5" width="106" height="145" rx="18" fill="${color.night}" opacity=".4"/><rect x="2" y="14" width="106" height="132" rx="18" fill="#efe2c6"/><rect x="2" y="2" width="106" height="130" rx="18" fill="url(#cover)"/>
      <rect x="9" y="9" width="92" height="116" rx="12" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="2.5"/><path d="M55 44L74 67L55 90L36 67Z" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="4"/>`,
  ),
);

export const dressPreviews: Recipe[] = [...tables, ...tileBacks];

/** The mahjong table that also lies behind results; half its size on screen, as all of it is soft. */
export const mahjongTable: Recipe[] = [
  picture('face_1_play_bg_table.jpg', 640, 360, () => drawMahjongTable(640, 360, cloths[1]!)),
];
