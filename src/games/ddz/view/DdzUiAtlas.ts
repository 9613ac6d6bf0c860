import { UiAtlas } from '../../../table/UiAtlas';

/** Bubbles and marks at the seats. */
export const DdzUiAtlas = new UiAtlas('module_ddz', 'img/lordplayview_ui');
