/*
 * A speech bubble anchored at its right edge, growing leftwards with its phrase.
 */
import { chatCell } from './chatCell';

export default chatCell('chatCell2', 'right');
