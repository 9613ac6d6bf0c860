import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import type { SpriteFrame } from '../../engine/spriteFrame';
import { Button } from '../../engine/widgets/Button';
import { loadFrom } from '../loads';

/** Pictures that dress a table's buttons, by the name of the skin. */
export class ButtonSkins<Skin extends string> {
  private readonly frames = new Map<Skin, SpriteFrame>();

  constructor(
    private readonly bundle: string,
    private readonly paths: Readonly<Record<Skin, string>>,
  ) {}

  /** Ends when all were tried. What fails is tried again the next time. */
  async load(): Promise<void> {
    const missing = (Object.keys(this.paths) as Skin[]).filter((skin) => !this.frames.has(skin));
    await Promise.all(
      missing.map(async (skin) => {
        const frame = await loadFrom(this.bundle, this.paths[skin], 'frame').catch(() => null);
        if (frame) this.frames.set(skin, frame);
      }),
    );
  }

  getSF(skin: Skin): SpriteFrame | null {
    return this.frames.get(skin) ?? null;
  }

  /** At once when the skin is loaded. Without a picture for the disabled state the skin serves for it too. */
  async apply(node: Node, skin: Skin, disabled: Skin): Promise<void> {
    if (!this.frames.has(skin)) await this.load();
    const frame = this.getSF(skin);
    if (!frame || !node.isValid) return;
    const button = node.getComponent(Button);
    const face = button?.target ?? node.getChildByName('Background') ?? node;
    const sprite = face.getComponent(Sprite);
    if (sprite) sprite.frame = frame;
    if (!button) return;
    const disabledFrame = this.getSF(disabled) ?? frame;
    Object.assign(button, { target: face, normalFrame: frame, pressedFrame: frame, disabledFrame });
  }
}
