/*
 * Hands the renderer to the classes that need it, then registers a painter maker for each further
 * kind of component. Nodes already on the stage get these painters when NodeView.renew runs, which
 * the caller does right after.
 */
import type { Renderer } from 'pixi.js';
import { Graphics } from '../graphics';
import { Particles } from '../particles';
import { RenderTexture } from '../renderTexture';
import { RichText } from '../richText';
import { Skeleton } from '../skeleton';
import { Sprite } from '../sprite';
import { Mask } from '../widgets/Mask';
import { createDarkroom } from './darkroom';
import { FullSpritePainter } from './fullSpritePainter';
import { GraphicsPainter } from './graphicsPainter';
import { MaskPainter } from './maskPainter';
import { registerPainter } from './painters';
import { ParticlesPainter } from './particlesPainter';
import { RichTextPainter } from './richTextPainter';
import { SkeletonPainter } from './skeletonPainter';

/** Everything that the launch scene does without. */
export function registerFurtherPainters(renderer: Renderer): void {
  // Set before any SkeletonPainter can be made, as its update reads this static field.
  SkeletonPainter.renderer = renderer;
  RenderTexture.darkroom = createDarkroom(renderer);
  // Takes the place of the SpritePainter maker that createRenderer registered for the same class.
  registerPainter(Sprite, (sprite) => new FullSpritePainter(sprite));
  registerPainter(Graphics, (graphics) => new GraphicsPainter(graphics));
  registerPainter(RichText, (text) => new RichTextPainter(text));
  registerPainter(Particles, (particles) => new ParticlesPainter(particles));
  registerPainter(Skeleton, (skeleton) => new SkeletonPainter(skeleton));
  // A mask cuts the node's whole box, children included, so its painter needs the box too.
  registerPainter(Mask, (mask, box) => new MaskPainter(mask, box));
}
