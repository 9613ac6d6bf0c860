import { settings } from '../../core/settings';
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { align } from '../../engine/widgets/Widget';
import { AdaptBgCompPre } from './AdaptBgCompPre';
import { Splash } from './Splash';

const PAPER = 0xffe9c7;
const legal = (text: string, fontSize = 16) => [label({ text, fontSize })];

/**
 * The login scene destroys "splash": what stands beside it would stay on screen for good. What both show lies at the
 * same places, so that nothing jumps.
 */
export default prefab(
  'splash',
  { width: 1280, height: 720 },
  [comp(Splash), align({ left: 0, right: 0, top: 0, bottom: 0 })],
  [
    node('bg', { width: 1280, height: 720 }, [sprite('resources_bg.jpg'), comp(AdaptBgCompPre)]),
    node('lb_info', { y: -235, color: PAPER }, [label({ text: '正在加载资源...', fontSize: 26 })]),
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
    node('rights', { y: -316, color: PAPER }, legal(settings.rightsLine)),
    node('publication', { y: -338, color: PAPER }, legal(settings.registrationLine)),
  ],
);
