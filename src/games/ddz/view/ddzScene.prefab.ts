/*
 * Hands a scene name, a view name and a background picture to pokerScene and exports the result.
 */
import { pokerScene } from '../../../table/flow/pokerScene';

export default pokerScene('ddzScene', 'DdzJdPlayView', 'bg_zyz_1.jpg');
