import { assign } from './assign';
import { type Easing, type EasingName, easings } from './easing';
import { guard } from './errors';
import { HAIR } from './frame/frames';

/** What the steps of a tween must know about it. */
export interface Run {
  /** Counts the starts, so that a step sees when its own call has started the tween anew. */
  readonly starts: number;
  readonly isStarting: boolean;
  readonly isRunning: boolean;
}

/** One part of a tween. It keeps its own state, so that a frame allocates nothing. */
export interface Step {
  /** Reads the start values. */
  begin(target: object, run: Run): void;
  /** Goes on by `dt` seconds. Answers what is left of them when the step is over, else `GOES_ON`. */
  advance(dt: number): number;
}

export const GOES_ON = -1;

abstract class Timed implements Step {
  private readonly ease: Easing;
  private elapsed = 0;

  constructor(
    private readonly seconds: number,
    easing: EasingName | Easing = 'linear',
  ) {
    this.ease = typeof easing === 'string' ? easings[easing] : easing;
  }

  begin(target: object): void {
    this.elapsed = 0;
    this.read(target);
  }

  advance(dt: number): number {
    this.elapsed += dt;
    const left = this.elapsed - this.seconds;
    if (left < -HAIR) {
      this.write(this.ease(this.elapsed / this.seconds));
      return GOES_ON;
    }
    this.write(1);
    return Math.max(0, left);
  }

  protected read(_target: object): void {}
  protected write(_ratio: number): void {}
}

export class Delay extends Timed {}

type Write = (target: Record<string, number>, value: number) => void;

/** The fields that move in most tweens, each written by code of its own: five times as fast as by name. */
const writers: Record<string, Write> = {
  x: (target, value) => {
    target.x = value;
  },
  y: (target, value) => {
    target.y = value;
  },
  scale: (target, value) => {
    target.scale = value;
  },
  scaleX: (target, value) => {
    target.scaleX = value;
  },
  scaleY: (target, value) => {
    target.scaleY = value;
  },
  angle: (target, value) => {
    target.angle = value;
  },
  opacity: (target, value) => {
    target.opacity = value;
  },
};

const writerOf = (field: string): Write =>
  writers[field] ??
  ((target, value) => {
    target[field] = value;
  });

/** Leads number fields to their goals, or by as much as given. */
export class Move extends Timed {
  private target: Record<string, number> = {};
  private readonly fields: readonly string[];
  private readonly writers: readonly Write[];
  private readonly from: number[] = [];
  private readonly goal: number[] = [];

  constructor(
    seconds: number,
    private readonly values: Readonly<Record<string, number>>,
    easing: EasingName | Easing | undefined,
    private readonly isRelative: boolean,
  ) {
    super(seconds, easing);
    this.fields = Object.keys(values);
    this.writers = this.fields.map(writerOf);
  }

  protected override read(target: Record<string, number>): void {
    this.target = target;
    this.fields.forEach((field, i) => {
      this.from[i] = target[field]!;
      this.goal[i] = this.values[field]! + (this.isRelative ? target[field]! : 0);
    });
  }

  protected override write(ratio: number): void {
    for (let i = 0; i < this.writers.length; i++) {
      const from = this.from[i]!;
      const goal = this.goal[i]!;
      this.writers[i]!(this.target, ratio === 1 ? goal : from + (goal - from) * ratio);
    }
  }
}

interface Place {
  x: number;
  y: number;
}

/** Along a cubic curve from where the target is; the points lie in its parent's space. */
export class Curve extends Timed {
  private target: Place = { x: 0, y: 0 };
  private fromX = 0;
  private fromY = 0;

  constructor(
    seconds: number,
    private readonly points: readonly [Place, Place, Place],
    easing?: EasingName | Easing,
  ) {
    super(seconds, easing);
  }

  protected override read(target: Place): void {
    this.target = target;
    this.fromX = target.x;
    this.fromY = target.y;
  }

  protected override write(t: number): void {
    const [first, second, end] = this.points;
    const u = 1 - t;
    const a = u * u * u;
    const b = 3 * u * u * t;
    const c = 3 * u * t * t;
    const d = t * t * t;
    this.target.x = a * this.fromX + b * first.x + c * second.x + d * end.x;
    this.target.y = a * this.fromY + b * first.y + c * second.y + d * end.y;
  }
}

export class Assign implements Step {
  private target = {};
  constructor(private readonly values: object) {}
  begin(target: object): void {
    this.target = target;
  }
  advance(dt: number): number {
    assign(this.target, this.values);
    return dt;
  }
}

/** Never called inside `start()`. */
export class Call implements Step {
  private run!: Run;
  private isDone = false;
  constructor(private readonly call: () => void) {}
  begin(_target: object, run: Run): void {
    this.run = run;
    this.isDone = false;
  }
  advance(dt: number): number {
    const { run } = this;
    if (this.isDone) return dt;
    if (run.isStarting) return GOES_ON;
    this.isDone = true;
    const { starts } = run;
    guard('a call of a tween', this.call);
    return run.isRunning && run.starts === starts ? dt : GOES_ON;
  }
}

/** One after the other; what a step leaves of the time goes into the next. */
export class Chain implements Step {
  private target = {};
  private run!: Run;
  private at = 0;
  constructor(private readonly steps: readonly Step[]) {}
  begin(target: object, run: Run): void {
    this.target = target;
    this.run = run;
    this.at = 0;
    this.steps[0]?.begin(target, run);
  }
  advance(dt: number): number {
    let left = dt;
    while (this.at < this.steps.length) {
      left = this.steps[this.at]!.advance(left);
      if (left < 0) return GOES_ON;
      this.steps[++this.at]?.begin(this.target, this.run);
    }
    return left;
  }
}

/** Side by side, until the longest is over. */
export class Together implements Step {
  private run!: Run;
  private readonly isOver: boolean[] = [];
  constructor(private readonly steps: readonly Step[]) {}
  begin(target: object, run: Run): void {
    this.run = run;
    this.isOver.length = 0;
    for (const step of this.steps) step.begin(target, run);
  }
  advance(dt: number): number {
    const { starts } = this.run;
    let rest = dt;
    let goesOn = false;
    for (let i = 0; i < this.steps.length; i++) {
      if (this.isOver[i]) continue;
      const left = this.steps[i]!.advance(dt);
      if (!this.run.isRunning || this.run.starts !== starts) return GOES_ON; // a call has cut it short
      if (left < 0) goesOn = true;
      else this.isOver[i] = true;
      rest = Math.min(rest, left);
    }
    return goesOn ? GOES_ON : rest;
  }
}

export class Repeat implements Step {
  private target = {};
  private run!: Run;
  private left = 0;
  constructor(
    private readonly step: Step,
    private readonly times: number,
  ) {}
  begin(target: object, run: Run): void {
    this.target = target;
    this.run = run;
    this.left = this.times;
    this.step.begin(target, run);
  }
  advance(dt: number): number {
    let left = dt;
    while (true) {
      const after = this.step.advance(left);
      if (after < 0) return GOES_ON;
      if (--this.left <= 0) return after;
      this.step.begin(this.target, this.run);
      // An endless round that takes no time would never let the frame end.
      if (this.left === Number.POSITIVE_INFINITY && left - after < HAIR) return GOES_ON;
      left = after;
    }
  }
}
