/*
 * Lays out one prize: its picture and amount on a square ground, its name above. The nodes
 * `img_item`, `label_num` and `label_name` bear the names of the fields `TournamentRewardItem`
 * binds, and stay empty until its `show` fills them.
 */
import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { ink } from '../../../ui/ink';
import { TournamentRewardItem } from './TournamentRewardItem';

export default prefab(
  'tournamentRewardItem',
  { width: 130, height: 130 },
  [comp(TournamentRewardItem)],
  [
    node('bg', { width: 130, height: 130 }, [sprite('landResult_img_bg.png')]),
    node('img_item', { y: 16, width: 80, height: 80 }, [sprite()]),
    node('label_num', { y: -42, width: 112, height: 32, color: ink.glow }, [
      label({ fontSize: 24, bold: true, overflow: 'shrink', wrap: false }),
    ]),
    node('label_name', { y: 75, color: ink.glow }, [
      label({ fontSize: 20, bold: true, outline: { color: ink.umber, width: 3 } }),
    ]),
  ],
);
