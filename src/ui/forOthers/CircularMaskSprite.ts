import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';

/** A picture cut to a circle, without the cost of a mask over further nodes. */
@component('CircularMaskSprite')
export class CircularMaskSprite extends Sprite {
  override material = 'round';
}
