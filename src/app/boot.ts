import '../host/browser/oldEngines';
import '../host/browser/ahead';
import { host } from 'virtual:host';
import { engine } from '../engine/engine';
import { createRenderer } from '../engine/render';
import { browserPorts } from '../host/browser/ports';
import { installHost } from '../host/host';
import { launch } from './launch/launch';

installHost(host);
const canvas = (host.miniGame?.canvas as HTMLCanvasElement | undefined) ?? document.createElement('canvas');
document.body.prepend(canvas);
// Browser tests have no GPU, where drawing on a plain canvas is several times faster.
const preference = new URLSearchParams(location.search).get('draw') === 'canvas' ? 'canvas' : 'webgl';

/** Never awaited at the top level: the renderer's scripts import this one, and would wait for it in turn. */
async function boot(): Promise<void> {
  engine.boot(browserPorts(canvas, await createRenderer({ canvas, preference })));
  // The page's own text stands until then.
  launch(() => document.getElementById('waiting')?.remove());
}

function tryBoot(): void {
  boot().catch((error) => {
    console.error('the start', error);
    setTimeout(tryBoot, 500);
  });
}
tryBoot();
