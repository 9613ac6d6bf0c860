import { res_map } from '../assets/res_map';
import { audioMgr } from '../core/AudioManager';

/** A click of its own, where there is one. */
const play = (name: string) => () => {
  audioMgr.playEffect(res_map.data.has(name) ? name : 'click_setting.mp3');
};

/** The buttons of the friend rooms. */
export const PokerFdSfx = {
  playTab: play('UI_button_tab.mp3'),
  playDefault: play('UI_button_default.mp3'),
  playBack: play('UI_button_back.mp3'),
  playPopup: play('UI_tip_popup.mp3'),
};
