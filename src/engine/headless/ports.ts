import type {
  AudioOut,
  FileKind,
  LoadedFile,
  Ports,
  TextField,
  TouchSink,
  TouchStep,
  WindowSink,
} from '../ports';
import { wrapText } from '../text/wrapText';
import { clock } from './clock';

/** Whole milliseconds, so that sixty frames last exactly a second. */
const frameAt = (count: number) => Math.round((count * 1000) / 60);

/** A platform without a screen. */
export class HeadlessPorts implements Ports {
  window!: WindowSink;
  /** Addresses of what was played, in order. */
  readonly played: string[] = [];
  /** Of what is heard over and over: the music. */
  readonly looped = new Set<string>();
  /** What the program logged. */
  readonly logged: { level: keyof Ports['console']; items: unknown[] }[] = [];
  isHidden = false;
  /** The edit box in use. */
  field: Parameters<TextField['open']>[0] | null = null;
  /** The ids of the touches that the platform knows. */
  readonly down = new Set<number>();
  private touches!: TouchSink;

  constructor(
    private readonly readFile: (address: string, kind: FileKind) => Promise<LoadedFile> | LoadedFile,
    /** Let go of what a frame brings before it begins. */
    private readonly beforeFrame: () => Promise<void>,
  ) {}

  now = () => clock.now;

  onFrame(tick: () => void): void {
    let began = clock.now;
    const arm = (count: number) => {
      clock.setTimeout(
        async () => {
          began = clock.now - frameAt(count); // later than it was when the clock has skipped some time
          arm(count + 1);
          if (this.isHidden) return;
          await this.beforeFrame();
          tick();
        },
        began + frameAt(count) - clock.now,
      );
    };
    arm(1);
  }

  onTouches(sink: TouchSink): void {
    this.touches = sink;
  }

  onWindow(sink: WindowSink): void {
    this.window = sink;
    sink.resize({ width: 1280, height: 720, pixelRatio: 1 });
  }

  /** In pixels of the page, as a browser reports it. */
  touch(phase: TouchStep, id: number, x: number, y: number): void {
    if (phase === 'start') this.down.add(id);
    this.touches.stillDown([...this.down]);
    if (phase === 'end' || phase === 'cancel') this.down.delete(id);
    this.touches.touch(phase, id, x, y);
  }

  measureText: Ports['measureText'] = (text, { fontSize, lineHeight, wrapWidth }) => {
    const measure = (part: string) => {
      let ems = 0;
      for (const character of part) ems += character > '\u2e7f' ? 1 : 0.55;
      return ems * fontSize;
    };
    const lines = wrapText(text, wrapWidth, measure);
    return { width: Math.max(0, ...lines.map(measure)), height: lines.length * lineHeight };
  };

  textField: TextField = {
    open: (options) => {
      this.field = options;
    },
    move: (box) => {
      this.field!.box = box;
    },
    close: () => {
      this.field = null;
    },
  };

  load: Ports['load'] = (address, kind) => ({
    file: (async () => this.readFile(address, kind))(),
    abort: () => {},
  });

  ownTurn = async () => {};

  audio: AudioOut = {
    isUnlocked: true,
    onUnlock: () => {},
    play: (sound, { loop, from = 0 }, ended) => {
      this.played.push(String(sound.data));
      const began = clock.now - from * 1000;
      const address = String(sound.data);
      if (loop) this.looped.add(address);
      const timer = loop ? 0 : clock.setTimeout(ended, (sound.seconds - from) * 1000);
      return {
        get position() {
          return ((clock.now - began) / 1000) % sound.seconds;
        },
        stop: () => {
          clock.clearTimeout(timer);
          this.looped.delete(address);
        },
      };
    },
  };

  console = Object.fromEntries(
    (['log', 'info', 'warn', 'error', 'debug'] as const).map((level) => [
      level,
      (...items: unknown[]) => void this.logged.push({ level, items }),
    ]),
  ) as unknown as Ports['console'];
}

/** Stands for every file whose content doesn't matter. */
export function blankFile(address: string, kind: FileKind): LoadedFile {
  if (kind === 'text') return '{}';
  if (kind === 'sound') return { seconds: 1, data: address };
  return { width: 1024, height: 1024, source: null };
}
