import { Component } from '../component';
import { events } from '../events';
import { Label } from '../label';
import { Node } from '../node';
import { type FieldBox, type FieldKeys, ports } from '../ports';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import { scene } from '../scene';
import { nodesAt } from '../touch';
import type { TouchEvent } from '../touchEvent';
import { view } from '../view';
import { watched } from '../watched';

/** Between the node's edges and the text. */
const PADDING = 14;

/**
 * A line of text that the player can change. Sends `edit-ended` on its node, with itself and the touch elsewhere that
 * ended it, if one did. It takes a text of any length: one that was cut could pass for another. Who reads it says what is
 * wrong.
 */
@component('EditBox', {
  copied: ['text', 'placeholder', 'masked', 'keys', 'fontSize', 'textColor', 'placeholderColor'],
})
export class EditBox extends Component {
  @watched text = '';
  /** Shown while there is no text. */
  @watched placeholder = '';
  /** Shows dots, for passwords. */
  @watched masked = false;
  keys: FieldKeys = 'text';
  @watched fontSize = 28;
  @watched textColor = 0xffffff;
  @watched placeholderColor = 0xa0a0a0;

  private label: Label | null = null;
  /** Of the present editing; a platform that reports the end of an older one is late. */
  private session: object | null = null;

  override onLoad(): void {
    const child = this.node.getChildByName('text') ?? new Node('text');
    if (!child.parent) this.node.addChild(child);
    this.label = child.getComponent(Label) ?? child.addComponent(Label);
    this.label.align = 'left';
    this.label.overflow = 'clamp';
    this.label.wrap = false;
    this.changed();
  }

  /** The platform's field would lie over a window that has opened by itself, and take the keys. */
  override lateUpdate(): void {
    if (!this.session) return;
    const { x, y, width, height } = this.node.worldBox();
    const isOnTop = nodesAt({ x: x + width / 2, y: y + height / 2 }).includes(this.node);
    if (!isOnTop) this.endEditing();
  }

  override onDisable(): void {
    this.endEditing();
  }

  override onTouch(event: TouchEvent): void {
    event.stop();
    if (event.type === 'touch-end') this.edit();
  }

  changed(): void {
    const { label, node } = this;
    if (!label) return;
    const shown = this.masked ? '●'.repeat([...this.text].length) : this.text;
    label.text = shown || this.placeholder;
    label.fontSize = this.fontSize;
    label.node.color = shown ? this.textColor : this.placeholderColor;
    label.node.width = node.width - 2 * PADDING;
    label.node.height = node.height;
  }

  edit(): void {
    if (this.session) return;
    const session = {};
    this.session = session;
    // The platform's field lies over the text.
    if (this.label) this.label.enabled = false;
    scene.on('touch-start', this.onTouchElsewhere, this, { capture: true });
    events.on('resize', this.onResize, this);
    ports.textField.open({
      text: this.text,
      masked: this.masked,
      keys: this.keys,
      color: this.textColor,
      box: this.boxOnPage(),
      onChange: (text) => {
        if (this.session === session) this.text = text;
      },
      onEnd: () => {
        if (this.session === session) this.endEditing();
      },
    });
  }

  endEditing(touch?: TouchEvent): void {
    if (!this.session) return;
    this.session = null;
    scene.off('touch-start', this.onTouchElsewhere, this);
    events.off('resize', this.onResize, this);
    if (this.label) this.label.enabled = true;
    ports.textField.close();
    this.node.emit('edit-ended', this, touch);
  }

  private boxOnPage(): FieldBox {
    const pixels = view.frameWidth / view.width;
    const { x, y, width, height } = this.node.worldBox();
    return {
      x: x * pixels,
      y: (view.height - y - height) * pixels,
      width: width * pixels,
      height: height * pixels,
      fontSize: this.fontSize * pixels,
    };
  }

  private onResize(): void {
    ports.textField.move(this.boxOnPage());
  }

  private onTouchElsewhere(event: TouchEvent): void {
    if (event.target !== this.node) this.endEditing(event);
  }
}

/** `editBox({ placeholder: '请输入账号' })` */
export function editBox(props: Props<EditBox> = {}): ComponentSpec {
  return comp(EditBox, props);
}
