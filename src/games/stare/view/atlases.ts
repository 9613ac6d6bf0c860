import { UiAtlas } from '../../../table/UiAtlas';

/** Whole faces and backs. */
export const StareCardAtlas = new UiAtlas('module_stare', 'img/starepoker_card');

/** Sentences over the table, and what players say. */
export const StareGameAtlas = new UiAtlas('module_stare', 'img/starepoker_game');
