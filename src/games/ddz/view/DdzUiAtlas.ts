import { ButtonSkins } from '../../../table/skins/ButtonSkins';
import { UiAtlas } from '../../../table/UiAtlas';

/** Bubbles and marks at the seats. */
export const DdzUiAtlas = new UiAtlas('module_ddz', 'img/lordplayview_ui');

/** The buttons that double. */
export const DdzPartnerAtlas = new UiAtlas('module_ddz', 'img/module_lord_partner');

export const DdzBtnSkins = new ButtonSkins('module_ddz', {
  yellow: 'img/button_yellow',
  green: 'img/button_green',
  gray: 'img/button_gray',
  red: 'img/btn_red',
});
