/*
 * Wraps the button's refreshLook on load, so that each refresh also copies the material of the
 * button's sprite to its node's direct children.
 */
import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { Button } from '../../engine/widgets/Button';

/** Grays the pictures on a button, such as a caption, together with the button itself. */
@component('GrayBtnWithTxt', { order: -99 })
export class GrayBtnWithTxt extends Component {
  override onLoad(): void {
    const button = this.node.getComponent(Button);
    if (!button) return;
    const { refreshLook } = button;
    button.refreshLook = () => {
      // Runs first, so that the material read below is the one after the refresh.
      refreshLook.call(button);
      const material = (button.target ?? button.node).getComponent(Sprite)?.material;
      if (material === undefined) return;
      for (const child of this.node.children) {
        const sprite = child.getComponent(Sprite);
        if (sprite) sprite.material = material;
      }
    };
  }
}
