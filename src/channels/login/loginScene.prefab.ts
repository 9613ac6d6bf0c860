import { settings } from '../../core/settings';
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { editBox } from '../../engine/widgets/EditBox';
import { progressBar } from '../../engine/widgets/ProgressBar';
import { align } from '../../engine/widgets/Widget';
import { AdaptBgComp } from '../../ui/adapt/AdaptBgComp';
import { LoginScene } from './LoginScene';

const PAPER = 0xffe9c7;
const field = { width: 420, height: 60 };
const input = (placeholder: string, masked = false) => [
  sprite('ui_input.png', { type: 'sliced' }),
  editBox({ placeholder, masked, maxLength: 32, textColor: 0x5e3a22, placeholderColor: 0xb09a82 }),
];
const caption = (text: string, color: number) =>
  node('label', { y: 3, color }, [label({ text, fontSize: 32, bold: true })]);
const legal = (text: string, fontSize = 16) => [label({ text, fontSize })];

export default prefab(
  'loginScene',
  { width: 1280, height: 720 },
  [comp(LoginScene), align({ left: 0, right: 0, top: 0, bottom: 0 })],
  [
    node('bg', { width: 1280, height: 720 }, [sprite('resources_bg.jpg'), comp(AdaptBgComp)]),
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
    node(
      'btnLogin',
      { x: 108, y: -70, width: 204, height: 76 },
      [sprite('ui_btn_yellow.png', { type: 'sliced' }), button()],
      [caption('登录', 0x5e2a08)],
    ),
    node(
      'btnRegister',
      { x: -108, y: -70, width: 204, height: 76 },
      [sprite('ui_btn_blue.png', { type: 'sliced' }), button()],
      [caption('注册', 0xf6f9ff)],
    ),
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
    node('lb_info', { y: -254, color: PAPER }, [label({ text: '正在登录中，请稍后...', fontSize: 24 })]),
    node('btn_repair', { width: 120, height: 48 }, [
      sprite('resources_btn_repair.png'),
      button(),
      align({ right: 20, top: 36 }),
    ]),
    node('age_approprite', { width: 80, height: 104 }, [
      sprite('resources_age_approprite.png'),
      align({ left: 25, top: 23 }),
    ]),
    node(
      'health',
      { y: -289, color: PAPER },
      legal(
        '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
        20,
      ),
    ),
    node('credits', { y: -316, color: PAPER }, legal(settings.rightsLine)),
    node('registration', { y: -338, color: PAPER }, legal(settings.registrationLine)),
  ],
);
