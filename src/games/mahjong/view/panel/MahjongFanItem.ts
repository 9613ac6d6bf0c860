// @others

import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { getStringWidth } from '../../../../hall/util/names';
import { BaseComponent } from '../../../../ui/BaseComponent';
import {
  MahjongCommonRoundResultFlagView,
  type TagType,
  tagInks,
} from '../results/MahjongCommonRoundResultFlagView';

/** The styles are the same, and so are their names. */
export { MahjongCommonRoundResultFlagView as RESULTCOLOR };

/** The name of a hand on a coloured tag, as wide as the name. */
@component('MahjongFanItem')
export class MahjongFanItem extends BaseComponent {
  updateItem({ style = 'blue', text }: { style?: TagType; text: string }): void {
    this.node.width = 9 * getStringWidth(text) + 6;
    this.node.requireComponent(Sprite).setSFAsyncEx(`common_tag_bg_${style}.png`);
    const name = this.node.child('name');
    name.requireComponent(Label).text = text;
    name.color = tagInks[style];
  }
}
