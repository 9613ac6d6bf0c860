import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/** Dims what lies below it, without an edge that would cut the table in two. */
export const dusk = (name: string): Recipe =>
  picture(
    name,
    16,
    80,
    () =>
      `<defs><linearGradient id="dusk" x2="0" y2="1"><stop stop-color="${color.night}" stop-opacity="0"/><stop offset=".75" stop-color="${color.night}" stop-opacity=".6"/></linearGradient></defs><rect width="16" height="80" fill="url(#dusk)"/>`,
    [4, 62, 4, 4],
  );
