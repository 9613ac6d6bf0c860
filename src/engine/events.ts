import { Emitter } from './emitter';

/**
 * What the platform tells: "ready" once, "hide", "show" with the platform's options if any, "online" when the device
 * has a line again, and of a changed window "resizing", for what others are aligned to, then "resize", once all is
 * aligned.
 */
export const events = new Emitter();
