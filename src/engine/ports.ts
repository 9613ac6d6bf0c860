import type { Texture } from './texture';

/** What the engine needs from outside. `src/host/` supplies it in a browser, `headless/` in tests. */
export interface Ports {
  /** Milliseconds since any moment, by a clock that nobody sets back. */
  now(): number;
  /** Calls once a frame, never while the app is hidden. */
  onFrame(tick: () => void): void;
  onTouches(sink: TouchSink): void;
  /** The window's size and its changes, the app going to the background and back, and the line that returns. */
  onWindow(sink: WindowSink): void;
  measureText(text: string, style: TextStyle): { width: number; height: number };
  textField: TextField;
  /** May never end, when the program is about to begin anew: whoever waits for it needs a limit of his own. */
  load(address: string, kind: FileKind, onData?: OnData): Load;
  /** Ends when the screen has had its turn: to be awaited between pieces of long work. */
  ownTurn(): Promise<void>;
  audio: AudioOut;
  /** Never the global one where tests run, or the runner goes mute. */
  console: Pick<Console, 'log' | 'info' | 'warn' | 'error' | 'debug'>;
  /** Absent in tests. */
  draw?: Renderer;
}

export type TouchStep = 'start' | 'move' | 'end' | 'cancel';

export interface TouchSink {
  /**
   * Places in pixels of the page, from the upper left corner of the frame. `at` is when it happened, by `now()`: a busy
   * program hears of it later. A mouse stands still while it clicks; a finger doesn't.
   */
  touch(phase: TouchStep, id: number, x: number, y: number, at?: number, isMouse?: boolean): void;
  /** The mouse's wheel was turned so many pixels towards the user. */
  wheel(x: number, y: number, way: number): void;
  /** The ids that are down now: a touch whose end was lost is cancelled. */
  stillDown(ids: readonly number[]): void;
}

export interface WindowSink {
  resize(size: WindowSize): void;
  hide(): void;
  show(options?: unknown): void;
  /** The device has a line again. */
  online(): void;
}

export interface WindowSize {
  /** Pixels of the page. */
  width: number;
  height: number;
  /** Drawn pixels for each of them. */
  pixelRatio: number;
  /** Covered by notches and corners, in pixels of the page. */
  insets?: { left: number; right: number; top: number; bottom: number };
}

export interface TextStyle {
  fontSize: number;
  lineHeight: number;
  bold?: boolean;
  /** Wraps at this width; absent: one line for each line feed. */
  wrapWidth?: number;
}

/** Which keys a phone shows. Only a number is selected at first: it's typed anew, what is longer is corrected. */
export type FieldKeys = 'text' | 'tel' | 'numeric';

/** The platform's text entry, laid over the edit box while it is used. */
export interface TextField {
  open(options: {
    text: string;
    masked: boolean;
    keys: FieldKeys;
    color: number;
    box: FieldBox;
    onChange(text: string): void;
    /** Confirmed, or the focus went elsewhere. */
    onEnd(): void;
  }): void;
  /** The window has changed while the field is open, as a phone's does for its keyboard. */
  move(box: FieldBox): void;
  close(): void;
}

/** In pixels of the page, from the upper left corner of the frame. */
export interface FieldBox {
  x: number;
  y: number;
  width: number;
  height: number;
  fontSize: number;
}

export type FileKind = 'picture' | 'text' | 'sound';

/** Hears of each piece of a file, and whether it was the last: decoding takes as long as the machine needs. */
export type OnData = (isAll: boolean) => void;

export interface Load {
  /** A picture: what the renderer draws from; a text; a decoded sound. */
  file: Promise<LoadedFile>;
  abort(): void;
}

export type LoadedFile = PictureFile | string | SoundFile;

export interface PictureFile {
  width: number;
  height: number;
  /** Only the renderer looks inside. */
  source: unknown;
}

export interface SoundFile {
  seconds: number;
  /** Only the audio output looks inside. */
  data: unknown;
}

export interface AudioOut {
  /** Plays at once; `ended` is called at the natural end. */
  play(sound: SoundFile, options: { loop: boolean; from?: number }, ended: () => void): Voice;
  /** False until the first touch where the platform forbids sound before it, and while something else has the sound, as a call. */
  readonly isUnlocked: boolean;
  /** Runs it once, as soon as that is over. */
  onUnlock(run: () => void): void;
}

export interface Voice {
  /** Seconds played, within the loop. */
  readonly position: number;
  stop(): void;
}

/** Draws the tree. It follows the nodes and decides nothing: no hit tests, no clocks, no sizes. */
export interface Renderer {
  draw(): void;
  /** Brings a picture to the graphics card, in pieces on turns of their own. */
  prepare(texture: Texture): Promise<void>;
  /** A part of the screen as a picture, in world space. */
  capture(rect: { x: number; y: number; width: number; height: number }): Promise<PictureFile>;
}

/** Set once by `engine.boot`. Read it when you need it: never keep parts of it at module load. */
export let ports: Ports;

export function installPorts(installed: Ports): void {
  ports = installed;
}
