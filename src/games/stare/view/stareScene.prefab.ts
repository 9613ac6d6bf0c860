/*
 * Builds the outer scene through the shared builder, over the same ground picture as the table.
 */
import { pokerScene } from '../../../table/flow/pokerScene';

export default pokerScene('stareScene', 'StarePlayView', 'starepoker_bg.jpg');
