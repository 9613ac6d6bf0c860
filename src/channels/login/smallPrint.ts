import { settings } from '../../core/settings';
import { label } from '../../engine/label';
import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { insideNotch } from '../../ui/adapt/AdaptArea';

export const PAPER = 0xffe9c7;

const line = (name: string, y: number, text: string, fontSize = 16): NodeSpec =>
  node(name, { y, color: PAPER }, [label({ text, fontSize })]);

/**
 * What the launch scene and the login scene both show, at the same places, so that nothing jumps between them: the
 * repair button, the age badge and the legal lines.
 */
export const smallPrint: readonly NodeSpec[] = [
  node('btn_repair', { width: 120, height: 48 }, [
    sprite('resources_btn_repair.png'),
    button(),
    ...insideNotch({ right: 20, top: 36 }),
  ]),
  node('age_approprite', { width: 80, height: 104 }, [
    sprite('resources_age_approprite.png'),
    ...insideNotch({ left: 25, top: 23 }),
  ]),
  line(
    'health',
    -289,
    '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
    20,
  ),
  line('rights', -316, settings.rightsLine),
  line('publication', -338, settings.registrationLine),
];
