/*
 * Builds the rules window that `InviteGiftView` opens from its tips button.
 */
import { rulesWindow } from '../rulesWindow';

export default rulesWindow('inviteGiftTipsView', {
  title: 'invite_tips_title.png',
  page: 'invite_tips_text.png',
});
