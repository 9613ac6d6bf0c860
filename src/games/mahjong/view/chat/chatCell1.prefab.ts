/*
 * A speech bubble anchored at its left edge, growing rightwards with its phrase.
 */
import { chatCell } from './chatCell';

export default chatCell('chatCell1', 'left');
