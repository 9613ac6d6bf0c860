import type { Random } from '../../src/cards/deck';
import { NoAnswer } from '../../src/engine/errors';
import { clock } from '../../src/engine/headless/clock';
import type { HeadlessPorts } from '../../src/engine/headless/ports';
import { loadSettings } from '../../src/engine/loads';

/** What the web server says: that it is busy, that there is no such file any more, or nothing. */
const kinds = ['503', '404', 'hangs'] as const;
const never = new Promise<never>(() => {});

/** A web server in trouble: for a while, some files can't be had, or none. */
export class FileStorm {
  private kind: (typeof kinds)[number] = '503';
  private until = 0;
  /** Of all files, those that it concerns. */
  private share = 1;

  constructor(
    ports: HeadlessPorts,
    private readonly random: Random,
    private readonly note: (what: string) => void,
  ) {
    const { load } = ports;
    ports.load = (address, kind, onData) => {
      if (clock.now > this.until || placeOf(address) > this.share) return load(address, kind, onData);
      return { file: this.fail(address), abort: () => {} };
    };
    const { hold } = loadSettings;
    loadSettings.hold = (file) => (file === never ? file : hold(file)); // or the clock would wait for it
  }

  /** Nothing comes for so long. */
  cut(ms: number): void {
    this.kind = '503';
    this.share = 1;
    this.until = clock.now + ms;
  }

  begin(): void {
    this.kind = kinds[Math.floor(this.random() * kinds.length)]!;
    this.share = this.random() < 0.5 ? 1 : this.random();
    const seconds = Math.ceil(this.random() ** 2 * 180);
    this.until = clock.now + seconds * 1000;
    this.note(`${Math.round(this.share * 100)} % of the files for ${seconds} s: ${this.kind}`);
  }

  end(): void {
    this.until = 0;
  }

  private fail(address: string): Promise<never> {
    if (this.kind === 'hangs') return never;
    const error = `${address}: ${this.kind}`;
    return Promise.reject(this.kind === '503' ? new NoAnswer(error) : new Error(error));
  }
}

/** From 0 to 1, always the same for a file. */
function placeOf(address: string): number {
  let sum = 7;
  for (const character of address) sum = (sum * 31 + character.charCodeAt(0)) % 1009;
  return sum / 1009;
}
