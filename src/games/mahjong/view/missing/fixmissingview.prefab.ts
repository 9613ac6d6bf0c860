/*
 * Builds the choice of a missing suit: a prompt, three suit buttons, a ring and a mark at the
 * suggested place, and a hidden warning. `FixmissingView` moves the buttons between the three
 * places and the warning to the button clicked, while ring and mark stay at the right-hand place.
 */
import { label } from '../../../../engine/label';
import { comp, holder, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { ink } from '../../../../ui/ink';
import { Spine } from '../../../../ui/skeletons/Spine';
import { FixmissingView } from './FixmissingView';

/**
 * The x given here is a start value; the view sets it again from the hand's suit order.
 */
const suit = (name: string, x: number) =>
  node(name, { x, y: -126, width: 116, height: 116 }, [sprite(`missing_${name}.png`), button()]);

export default prefab(
  'fixmissingview',
  { y: -12 },
  [comp(FixmissingView)],
  [
    holder('bg', { y: -34 }, [node('img_tip', {}, [sprite('tip_fixmissing_text.png')])]),
    node('quan', { x: 216, y: -126 }, [skeleton(), comp(Spine)]),
    suit('btn_wan', -222),
    suit('btn_tiao', -3),
    suit('btn_tong', 216),
    node('tuijian', { x: 266, y: -78 }, [sprite('missing_advised.png')]),
    node(
      'bg_tips',
      { active: false, y: -36 },
      [sprite('missing_warning.png')],
      [
        node('lab_tips', { color: ink.brown, y: 8, width: 262 }, [
          label({ text: '当前选择可能并非最佳， 请确认您的选择！', fontSize: 22, overflow: 'grow' }),
        ]),
      ],
    ),
  ],
);
