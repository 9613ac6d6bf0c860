import { Art } from './Art';

/** What is drawn here, whatever real files somebody has: for tests and contact sheets. */
const drawn = new Art();

export const artIndex = drawn.index;

export const readArtFile = (file: string) => drawn.read(file);

export const sheetFiles = () => [...drawn.files].filter((file) => file.endsWith('.svg'));

/** Draws one sheet of the index. */
export const drawSheet = (file: string) => drawn.read(file)!.data as string;
