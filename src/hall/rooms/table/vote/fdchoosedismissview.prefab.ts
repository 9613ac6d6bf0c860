/*
 * Gives the shared vote window the name fdchoosedismissview.
 */
import { voteWindow } from './voteWindow';

export default voteWindow('fdchoosedismissview');
