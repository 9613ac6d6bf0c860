/*
 * Lays out the welcome gift: the host on the left, greeting, prizes and button on the right.
 * NewUserGiftView binds only btnGet; the prizes are plain pictures.
 */
import { comp, holder, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { paperWindow } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';
import { NewUserGiftView } from './NewUserGiftView';

/**
 * Subtracting 1 centres three prizes at -186, 0 and 186; a fourth would need another offset. Each
 * name also picks the picture's file.
 */
const prizes = ['coins', 'table', 'cards'].map((name, i) =>
  node(name, { x: 186 * (i - 1) }, [sprite(`new_user_gift_${name}.png`)]),
);

export default prefab(
  'newUserGiftView',
  wholeScreen,
  [comp(NewUserGiftView), fillScreen()],
  paperWindow(
    {
      width: 880,
      height: 540,
      y: -24,
      title: 'new_user_gift_title.png',
      hasRibbon: true,
      names: { close: null },
    },
    [
      node('host', { x: -296, y: -30, width: 304, height: 333 }, [sprite('match_view_mascot_tea_host.png')]),
      node('welcome', { x: 130, y: 174 }, [sprite('new_user_gift_welcome.png')]),
      holder('awardlayout', { x: 130, y: 36 }, prizes),
      textButton('btnGet', { x: 130, y: -166, width: 360, height: 100 }, 'yellow', '收下礼物'),
    ],
  ),
);
