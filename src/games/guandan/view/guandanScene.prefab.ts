/*
 * Makes the scene around the play view, which is named by a string; the bare import is there to
 * run that view's module.
 */
import { pokerScene } from '../../../table/flow/pokerScene';
import './GuandanPlayView';

export default pokerScene('guandanScene', 'GuandanPlayView', 'guandan_jbc_bg.png');
