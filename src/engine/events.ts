import { Emitter } from './emitter';

/** What the platform tells: "ready" once, "hide", "show" with the platform's options if any, "resize". */
export const events = new Emitter();
