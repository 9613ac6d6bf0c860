/*
 * Builds the wheel's rules window from a title and a page picture.
 */
import { rulesWindow } from '../rulesWindow';
import { LuckyWheelTipsView } from './LuckyWheelTipsView';

export default rulesWindow('luckyWheelTipsView', {
  title: 'lucky_wheel_tips_title.png',
  page: 'lucky_wheel_tips_text.png',
  view: LuckyWheelTipsView,
});
