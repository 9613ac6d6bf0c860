/*
 * Lays out the login scene: background, logo, account form, two buttons, progress bar, info line
 * and the small print shared with the launch. Nothing here acts by itself. LoginScene sits on the
 * root and adds the login component of the channel to the same node, and that component finds its
 * controls by their paths from there.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';
import { editBox } from '../../engine/widgets/EditBox';
import { progressBar } from '../../engine/widgets/ProgressBar';
import { AdaptBgComp } from '../../ui/adapt/AdaptBgComp';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { textButton } from '../../ui/textButton';
import { LoginScene } from './LoginScene';
import { PAPER, smallPrint } from './smallPrint';

/**
 * Common size of both input fields; each adds its own height on the panel.
 */
const field = { width: 420, height: 60 };
/**
 * With masked set, the field hides what is typed, as the password needs.
 */
const input = (placeholder: string, masked = false) => [
  sprite('ui_input.png', { type: 'sliced' }),
  editBox({ placeholder, masked, textColor: ink.brown, placeholderColor: 0xb09a82 }),
];

/**
 * LoginBaseComp binds to these names and to their nesting, for example layout/accountEditBox, so a
 * renamed or moved node needs its bindPath changed too. The progress node starts at its left edge,
 * x -300 with anchorX 0, so the runner's x is simply width times share: at 0.5 it stands at 300,
 * the middle of the bar.
 */
export default prefab(
  'loginScene',
  wholeScreen,
  [comp(LoginScene), fillScreen()],
  [
    node('bg', wholeScreen, [sprite('resources_bg.jpg'), comp(AdaptBgComp)]),
    node('logo', { y: 230 }, [sprite('login_scene_logo.png')]),
    node(
      'layout',
      { y: 2, width: 500, height: 310 },
      [sprite('ui_panel.png', { type: 'sliced' })],
      [
        node('accountEditBox', { ...field, y: 88 }, input('账号')),
        node('passwordEditBox', { ...field, y: 16 }, input('密码', true)),
      ],
    ),
    textButton('btnLogin', { x: 108, y: -70, width: 204, height: 76 }, 'yellow', '登录'),
    textButton('btnRegister', { x: -108, y: -70, width: 204, height: 76 }, 'blue', '注册'),
    node(
      'progress_loading',
      { x: -300, y: -222, width: 600, height: 22, anchorX: 0 },
      [sprite('ui_progress_back.png', { type: 'sliced' }), progressBar()],
      [
        node('bar', { width: 600, height: 22, anchorX: 0 }, [
          sprite('ui_progress_bar.png', { type: 'sliced' }),
        ]),
        node('loading', { y: 34 }, [
          skeleton('login_scene_runner.json', { defaultSkin: 'default', defaultAnimation: 'pao' }),
        ]),
      ],
    ),
    node('lb_progress', { x: 345, y: -222, color: PAPER }, [label({ text: '0%', fontSize: 22 })]),
    node('lb_info', { y: -254, color: PAPER, active: false }, [
      label({ text: '正在登录中，请稍后...', fontSize: 24 }),
    ]),
    ...smallPrint,
  ],
);
