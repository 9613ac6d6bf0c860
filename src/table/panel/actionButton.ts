import { label } from '../../engine/label';
import { asset, type NodeSpec, node, ref } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { ink } from '../../ui/ink';

const skins = {
  yellow: { picture: 'button_yellow.png', color: ink.onYellow },
  green: { picture: 'button_green.png', color: ink.onGreen },
  red: { picture: 'btn_red.png', color: ink.onRed },
};

/** A button of an `ActionPanel`, which turns gray while it can't be pressed. */
export const actionButton = (name: string, x: number, text: string, skin: keyof typeof skins): NodeSpec => {
  const { picture, color } = skins[skin];
  const size = { width: 164, height: 64 };
  const caption = node('text', { y: 3, color }, [label({ text, fontSize: 32, bold: true })]);
  return node(
    name,
    { x, ...size, height: 74 }, // for a finger
    [
      button({
        target: ref('Background'),
        caption: ref('Background/text'),
        disabledFrame: asset('frame', 'button_gray.png'),
      }),
    ],
    [node('Background', size, [sprite(picture, { type: 'sliced' })], [caption])],
  );
};

/** What the button says that plays the raised cards: until there are any, what to do. */
export const playCaption = (raised: number): string => (raised > 0 ? '出牌' : '请选牌');
