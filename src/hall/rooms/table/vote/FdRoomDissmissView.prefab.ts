/*
 * Gives the shared vote window the name FdRoomDissmissView.
 */
import { voteWindow } from './voteWindow';

export default voteWindow('FdRoomDissmissView');
