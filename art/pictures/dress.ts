/*
 * Shows table cloths and tile backs as small previews, and draws the mahjong tables themselves
 * from the same cloths. The number of a cloth or back ends up in the file names, so changing a key
 * renames its pictures.
 */
import type { Cloth } from '../draw/table';
import { clothSize, drawCloth } from '../draw/tiles/cloth';
import { bodies } from '../draw/tiles/frames';
import { picture, type Recipe } from '../recipe';
import { tileBacks } from './mahjongTiles';

/** The mahjong tables by the number in their resource names. */
const cloths: Record<number, Cloth> = {
  1: { light: '#2f947a', main: '#1a6a5a', deep: '#0b2f2b', line: '#e8c98a' },
  3: { light: '#6fc3d6', main: '#2f86a8', deep: '#123f5c', line: '#ffe9b0' },
  5: { light: '#d4604a', main: '#9a2b28', deep: '#481315', line: '#ffd98a' },
  4: { light: '#5d74c4', main: '#33438f', deep: '#161c48', line: '#ffe2a0' },
};

/** What fits into the narrowest and lowest windows. */
const preview = (width: number, cloth: Cloth) =>
  `<g transform="scale(${width / 1280}) translate(${(1280 - clothSize.width) / 2} ${(720 - clothSize.height) / 2})">${drawCloth(cloth)}</g>`;

/**
 * Number-like keys come out in rising order, 1, 3, 4, 5, however `cloths` lists them. A width of
 * 200 scales 720 down to 112.5, hence the height of 113; 480 gives exactly 270.
 */
const tables = Object.entries(cloths).flatMap(([face, cloth]) => [
  picture(`face_${face}_play_bg_table_s.png`, 200, 113, () => preview(200, cloth)),
  picture(`face_${face}_play_bg_table_m.png`, 480, 270, () => preview(480, cloth)),
]);

/**
 * The body must exist under this name, or drawing a tile preview throws.
 */
const cover = bodies.find(({ name }) => name === 'bottom_cover_9.png')!;

/**
 * One body serves for all previews, and just the back passed to it changes.
 */
const tileCovers = Object.entries(tileBacks).map(([face, back]) =>
  picture(
    `zb_face_${face}_bottom_cover_9.png`,
    110,
    150,
    () => `<g transform="translate(2.5 0) scale(1.5)">${cover.draw(back)}</g>`,
  ),
);

export const dressPreviews: Recipe[] = [...tables, ...tileCovers];

/** The tables themselves, half their size on screen, as all of them is soft. */
export const mahjongTables = Object.entries(cloths).map(([face, cloth]) => ({
  face: Number(face),
  recipe: picture(
    `face_${face}_play_bg_table.jpg`,
    clothSize.width / 2,
    clothSize.height / 2,
    () => `<g transform="scale(.5)">${drawCloth(cloth)}</g>`,
  ),
}));
