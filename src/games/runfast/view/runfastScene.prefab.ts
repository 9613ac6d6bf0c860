import { pokerScene } from '../../../table/flow/pokerScene';
import './RunfastPlayView';

export default pokerScene('runfastScene', 'RunfastPlayView', 'runfast_bg_zyz_1.jpg');
