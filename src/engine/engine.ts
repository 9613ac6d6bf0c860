import { errors, guard } from './errors';
import { events } from './events';
import { frames } from './frame/frames';
import { buryDead } from './frame/life';
import { runLateUpdates, runUpdates } from './frame/loop';
import { runPlayers } from './frame/players';
import { runSchedules } from './frame/schedule';
import { settleNow } from './frame/settle';
import { runCompletions } from './loads';
import { installPorts, type PictureFile, type Ports, ports } from './ports';
import { scene } from './scene';
import { cancelTouches, takeTurns, touchSettings, touchSink } from './touch';
import type { Rect } from './transform';
import { runTweens } from './tween';
import { view } from './view';
import { alignAll } from './widgets/Widget';

/**
 * The engine as the program sees it. There is one in a process; nothing inside the engine imports it.
 *
 *   engine.boot(browserPorts(canvas, await createRenderer({ canvas })));
 *   const card = new Node('card');
 *   card.addComponent(Sprite).frame = frame;
 *   engine.scene.addChild(card);
 *   tween(card).to(0.3, { x: 640, y: 360 }, 'backOut').start();
 */
class Engine {
  readonly scene = scene;
  readonly view = view;
  readonly events = events;
  private isBooted = false;
  /** When the last frame began. */
  private last = 0;

  boot(installed: Ports): void {
    if (this.isBooted) throw new Error('the engine runs already');
    this.isBooted = true;
    installPorts(installed);
    this.last = ports.now();
    ports.onTouches(touchSink);
    ports.onWindow({
      resize: (size) => {
        view.resize(size);
        guard('the resize callback', () => view.onResize?.());
        events.emit('resizing');
        alignAll();
        events.emit('resize');
      },
      hide: () => {
        cancelTouches();
        events.emit('hide');
      },
      show: (options) => {
        this.last = ports.now(); // nothing has moved while the app was hidden
        events.emit('show', options);
      },
      online: () => events.emit('online'),
    });
    ports.onFrame(() => {
      const now = ports.now();
      const dt = (now - this.last) / 1000;
      this.last = now;
      this.frame(dt);
    });
  }

  /** One frame, `dt` seconds after the last one. */
  frame(dt: number): void {
    frames.count++;
    frames.began = ports.now();
    if (frames.count === 1) events.emit('ready');
    takeTurns();
    runCompletions(dt);
    runUpdates(dt);
    runSchedules(dt);
    runTweens(dt);
    runPlayers(dt);
    runLateUpdates(dt);
    buryDead();
    settleNow();
    guard('the drawing', () => ports.draw?.draw());
  }

  /** False: one touch at a time, the others wait. */
  get multiTouch(): boolean {
    return touchSettings.multiTouch;
  }
  set multiTouch(value: boolean) {
    touchSettings.multiTouch = value;
  }

  /** Takes what hooks, listeners, timers, tween calls and load completions throw. */
  set onError(report: (error: unknown, where: string) => void) {
    errors.report = report;
  }

  /** The program's log, which the log switch shapes or mutes. Before the start there is only the platform's. */
  get console(): Ports['console'] {
    return (ports ?? globalThis).console;
  }

  readonly draw = {
    /** A part of the screen as a picture; a blank one where nothing is drawn. */
    capture: async (rect: Rect): Promise<PictureFile> =>
      ports.draw?.capture(rect) ?? { width: rect.width, height: rect.height, source: null },
  };
}

export const engine = new Engine();
