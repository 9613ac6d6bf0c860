/*
 * Lays out the window between two rounds: a dimmed screen that blocks input, a panel with its
 * question, and the two buttons.
 */
import { label } from '../../engine/label';
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { RestView } from './RestView';

/**
 * RestView binds the buttons by path, btns/btn_continue and bg_back/btn_exit, so the holders'
 * names matter as much as the buttons' own. Both buttons start inactive; otherwise they could be
 * seen at full size before growIn shrinks them to half and lets them bounce in.
 */
export default prefab(
  'restView',
  wholeScreen,
  [comp(RestView), fillScreen()],
  [
    node('mask', { ...wholeScreen, opacity: 190 }, [
      sprite('ui_mask.png', { type: 'sliced' }),
      inputBlocker(),
      fillScreen(),
    ]),
    node(
      'bg',
      { y: 30, width: 620, height: 380 },
      [sprite('ui_panel.png', { type: 'sliced' })],
      [
        node('guest', { y: 50 }, [sprite('match_view_mascot_tea_host.png')]),
        node('text', { y: -112, color: ink.brown }, [
          label({ text: '这一局结束了，喝口茶再来一局？', fontSize: 30, bold: true }),
        ]),
      ],
    ),
    holder('btns', { x: 50, y: -240 }, [
      node('btn_continue', { active: false }, [sprite('landResult_btn_continue.png'), button()]),
    ]),
    holder('bg_back', { x: -170, y: -240 }, [
      node('btn_exit', { active: false }, [sprite('common_result_btn_back.png'), button()]),
    ]),
  ],
);
