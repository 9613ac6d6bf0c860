/*
 * Rebuilds the content of a scroll view from a list of pictures, one new node with a sprite for
 * each, in the order of the list. HelpPanel calls onSetItemList after it has put the page in
 * place.
 */
import { assetManager } from '../../assets/AssetManager';
import { assign } from '../../engine/assign';
import { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import type { HelpPicture } from './HelpRemoteResourceConfig';

/** A scroll view of pictures, which are loaded before. */
@component('LocalHelpItemCom')
@useBind
export class LocalHelpItemCom extends BaseComponent {
  @bindPath(ScrollView, 'ScrollView') private scroll!: ScrollView;

  onSetItemList(pictures: readonly HelpPicture[]): void {
    const content = this.scroll.content!;
    // The old pictures go first, so a second call replaces them instead of adding to them.
    content.destroyAllChildren();
    for (const { asset, width, height } of pictures) {
      // The size comes from the list's entry, not from the loaded image.
      const picture = assign(new Node(asset), { width, height });
      picture.addComponent(Sprite).frame = assetManager.getAsset(asset, 'frame');
      content.addChild(picture);
    }
  }
}
