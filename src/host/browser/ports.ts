import type { Ports, Renderer } from '../../engine/ports';
import { BrowserAudio } from './audio';
import { loadFile } from './files';
import { measureText } from './text';
import { browserTextField } from './textField';
import { listenToPointers, listenToWindow } from './touches';
import { ownTurn } from './turns';

export function browserPorts(canvas: HTMLCanvasElement, draw: Renderer): Ports {
  return {
    now: () => performance.now(),
    // The browser itself calls no frames while the page is hidden.
    onFrame: (tick) => {
      const next = () => {
        requestAnimationFrame(next); // first, as nothing that goes wrong in a frame may end them all
        tick();
      };
      requestAnimationFrame(next);
    },
    onTouches: (sink) => listenToPointers(canvas, sink),
    onWindow: listenToWindow,
    measureText,
    textField: browserTextField(),
    load: loadFile,
    ownTurn,
    audio: new BrowserAudio(),
    console,
    draw,
  };
}
