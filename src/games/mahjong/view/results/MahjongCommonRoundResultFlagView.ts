// @others

import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { BaseComponent } from '../../../../ui/BaseComponent';

/** The text's colour on each ground. */
export const tagInks = {
  blue: 0xe8feff,
  dred: 0xffffff,
  gray: 0x4e4e4e,
  green: 0xffffff,
  lightblue: 0x305568,
  orange: 0x994f00,
  purple: 0xffffff,
  pyellow: 0xa05803,
  red: 0xffe09d,
  yellow: 0xb55b12,
};
/**
 * Follows the keys of `tagInks`. A new colour there, say teal, also needs the picture
 * result_common_bg_teal.png.
 */
export type TagType = keyof typeof tagInks;

/**
 * Added once to the text's width, not once for each end.
 */
const MARGIN = 15;

/** A coloured tag as wide as its text. */
@component('MahjongCommonRoundResultFlagView')
export class MahjongCommonRoundResultFlagView extends BaseComponent {
  /**
   * These values must be keys of `tagInks`, because `updateItem` uses them both to look up the ink
   * and to build the picture's name.
   */
  static readonly TYPE_BLUE = 'blue';
  static readonly TYPE_DRED = 'dred';
  static readonly TYPE_GRAY = 'gray';
  static readonly TYPE_GREEN = 'green';
  static readonly TYPE_LIGHT_BLUE = 'lightblue';
  static readonly TYPE_ORANGE = 'orange';
  static readonly TYPE_PURPLE = 'purple';
  static readonly TYPE_PYELLOW = 'pyellow';
  static readonly TYPE_RED = 'red';
  static readonly TYPE_YELLOW = 'yellow';

  updateItem(text: string, type: TagType = MahjongCommonRoundResultFlagView.TYPE_BLUE): void {
    const [ground, name] = ['bg', 'tagName'].map((part) => this.node.child(part));
    ground!.requireComponent(Sprite).setSFAsyncEx(`result_common_bg_${type}.png`);
    const label = name!.requireComponent(Label);
    label.text = text;
    name!.color = tagInks[type];
    // Measured only after the new text is set, or the tag would keep the old text's width. A text
    // 60 wide gives a tag of 75.
    const width = label.layout.width + MARGIN;
    ground!.width = width;
    // The root gets the same width, so whatever measures the tag sees its real size.
    this.node.width = width;
  }
}
