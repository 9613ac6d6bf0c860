/*
 * Builds a yes-or-no window and wires its buttons. `questionNodes` lays out a mask and, over it, a
 * holder with the text, two answers and a close button. `hearAnswer` later finds those nodes under
 * the view by path, so their names here and the paths there have to change together.
 */
import { type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { onTap } from '../../hall/util/onTap';
import { MahjongSoundDef } from '../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import type { BaseView } from '../../ui/BaseView';
import { touchedShade } from '../../ui/fullScreen';
import { messageText } from '../../ui/messageText';
import { textButton } from '../../ui/textButton';

interface Question {
  text?: string;
  /** The button that does it, and the one that leaves all as it is. */
  confirm: string;
  cancel: string;
  /** What most players want: it's yellow, on the right. */
  wanted: 'confirm' | 'cancel';
}

/** A question over the table. */
export function questionNodes({ text, confirm, cancel, wanted }: Question): NodeSpec[] {
  const answer = (name: 'confirm' | 'cancel', words: string) => {
    // The place goes with the wish, not with the role: with `wanted` 'cancel' the cancel button is
    // the yellow one at 134 and confirm stands blue at -134.
    const [x, color] = name === wanted ? ([134, 'yellow'] as const) : ([-134, 'blue'] as const);
    return textButton(`${name}Btn`, { x, y: -104, width: 236, height: 76 }, color, words);
  };
  return [
    touchedShade('mask'),
    node(
      'holder',
      { width: 640, height: 364 },
      [sprite('ui_panel.png', { type: 'sliced' }), inputBlocker()],
      [
        node('title', { y: 122 }, [sprite('login_common_tishiTitle.png')]),
        messageText('infoHolder', { y: 22, width: 540, height: 120 }, text),
        answer('cancel', cancel),
        answer('confirm', confirm),
        node('closeBtn', { x: 300, y: 162 }, [sprite('ui_close.png'), button()]),
      ],
    ),
  ];
}

const cancelers = ['holder/cancelBtn', 'holder/closeBtn'];

/** Lets the buttons of such a question answer, with `isMaskCancel` also a tap beside it. */
export function hearAnswer(
  view: BaseView,
  confirm: () => void,
  cancel: () => void,
  isMaskCancel = false,
): void {
  const { BUTTON_RETURN } = MahjongSoundDef.SOUND_BUTTON_CONFIG;
  const at = (path: string) => view.node.child(path);
  onTap(view, at('holder/confirmBtn'), confirm);
  // The mask is a sibling of the holder, so its path has no `holder/` in front.
  for (const path of isMaskCancel ? [...cancelers, 'mask'] : cancelers) {
    const tapped = () => {
      MahjongSoundProxy.Instance.playEffectByName(BUTTON_RETURN);
      // Called on the view, so a method may be handed over unbound and still find its `this`.
      cancel.call(view);
    };
    at(path).on('click', tapped, view);
  }
}
