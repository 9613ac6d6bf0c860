import { assign } from '../assign';
import { Component } from '../component';
import { players } from '../frame/players';
import type { Node } from '../node';
import { ports } from '../ports';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import { Sprite } from '../sprite';
import type { SpriteFrame } from '../spriteFrame';
import type { TouchEvent } from '../touchEvent';
import { watched } from '../watched';
import { callHandlers, type Handler } from './handler';

/** Seconds from one scale to the other. */
const ZOOM_SECONDS = 0.1;
/** Of every caption on gray, whatever colour the button has otherwise. */
const GRAY_INK = { color: 0xf2e9e2, opacity: 230 };

/** Sends `click` on its node when a touch that began on it ends there. */
@component('Button', {
  copied: [
    'interactable',
    'autoGray',
    'transition',
    'zoomScale',
    'normalFrame',
    'pressedFrame',
    'disabledFrame',
    'captionInk',
  ],
})
export class Button extends Component {
  /** False: no clicks, though the touch is still kept from the nodes below. */
  @watched interactable = true;
  /** Turns the picture gray while it isn't interactable. */
  @watched autoGray = false;
  /** What a press changes: nothing, the target's scale, or its picture. */
  @watched transition: 'none' | 'scale' | 'sprite' = 'none';
  zoomScale = 0.92;
  @watched normalFrame: SpriteFrame | null = null;
  @watched pressedFrame: SpriteFrame | null = null;
  /** Shown with every transition. */
  @watched disabledFrame: SpriteFrame | null = null;
  /** What shows the press; null: the button's own node. */
  target: Node | null = null;
  /** Pale while the button isn't interactable, so that the eye goes to the others. */
  caption: Node | null = null;
  /** Called before the listeners of `click`, with the touch and the handler's text. */
  clickEvents: readonly Handler[] = [];

  private captionInk: number | null = null;
  private isPressed = false;
  /** By `ports.now()`. */
  private sleepsUntil = 0;
  private isGray = false;
  private zoom = { share: 0, restX: 1, restY: 1, lastX: 1, lastY: 1 };

  /** Whether a touch counts now. */
  get isAwake(): boolean {
    return this.interactable && ports.now() >= this.sleepsUntil;
  }

  override onLoad(): void {
    this.refreshLook();
  }

  override onDisable(): void {
    this.isPressed = false;
    if (this.zoom.share > 0) this.zoomTo(0);
    this.refreshLook();
  }

  override onTouch(event: TouchEvent): void {
    if (!this.isAwake) return;
    event.stop();
    if (event.type === 'touch-move') return;
    const wasPressed = this.isPressed;
    this.press(event.type === 'touch-start');
    if (event.type === 'touch-end' && wasPressed) this.click(event);
  }

  /** Hears nothing for so many milliseconds, and looks as before. */
  sleep(ms: number): void {
    this.sleepsUntil = ports.now() + ms;
  }

  protected click(event: TouchEvent): void {
    callHandlers(this.clickEvents, event);
    this.node.emit('click', event);
  }

  changed(): void {
    if (!this.interactable) this.press(false);
    if (this.life.loaded) this.refreshLook();
  }

  /** Shows the state on the target's picture. */
  refreshLook(): void {
    if (this.caption) {
      this.captionInk ??= this.caption.color;
      assign(this.caption, this.interactable ? { color: this.captionInk, opacity: 255 } : GRAY_INK);
    }
    const sprite = this.shownOn.getComponent(Sprite);
    if (!sprite) return;
    if (this.transition === 'sprite' || this.disabledFrame) {
      this.normalFrame ??= sprite.frame;
      const pressed = this.isPressed && this.transition === 'sprite' ? this.pressedFrame : null;
      const frame = (this.interactable ? pressed : this.disabledFrame) ?? this.normalFrame;
      if (frame && frame !== sprite.frame) sprite.frame = frame;
    }
    const isGray = this.autoGray && !this.interactable && !this.disabledFrame;
    if (isGray !== this.isGray) sprite.material = isGray ? 'gray' : '';
    this.isGray = isGray;
  }

  /** Kept by the engine: moves the target towards its scale. */
  advance(dt: number): void {
    const step = dt / ZOOM_SECONDS;
    const { share } = this.zoom;
    this.zoomTo(this.isPressed ? Math.min(1, share + step) : Math.max(0, share - step));
    if (this.zoom.share === (this.isPressed ? 1 : 0)) players.remove(this);
  }

  private get shownOn(): Node {
    return this.target ?? this.node;
  }

  private press(isPressed: boolean): void {
    if (isPressed === this.isPressed) return;
    this.isPressed = isPressed;
    this.refreshLook();
    if (this.transition !== 'scale') return;
    const { scaleX, scaleY } = this.shownOn;
    if (this.zoom.share === 0) {
      this.zoom = { share: 0, restX: scaleX, restY: scaleY, lastX: scaleX, lastY: scaleY };
    }
    players.add(this);
  }

  /** Whoever sets the scale meanwhile, a click's own handler for one, has the last word. */
  private zoomTo(share: number): void {
    const { zoom, shownOn } = this;
    if (shownOn.scaleX !== zoom.lastX || shownOn.scaleY !== zoom.lastY) {
      zoom.share = this.isPressed ? 1 : 0;
      return;
    }
    zoom.share = share;
    const factor = 1 + (this.zoomScale - 1) * share;
    shownOn.scaleX = zoom.lastX = zoom.restX * factor;
    shownOn.scaleY = zoom.lastY = zoom.restY * factor;
  }
}

/** A button that answers a press by its scale, unless another transition is given. */
export function button(props: Props<Button> = {}): ComponentSpec {
  return comp(Button, { transition: 'scale', ...props });
}
