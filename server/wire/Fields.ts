import { decodeText, parseJson } from '../../src/net/codec/text';
import { shortId } from './dialect';

/** A record that a client sent. Whatever stands in a field, it is read as the kind that is asked for. */
export class Fields {
  readonly sent: Readonly<Record<string, unknown>>;

  constructor(sent: unknown) {
    this.sent = typeof sent === 'object' && sent !== null ? (sent as Record<string, unknown>) : {};
  }

  static fromJson(bytes: Uint8Array): Fields {
    return new Fields(parseJson(decodeText(bytes)));
  }

  text(name: string): string {
    const value = this.sent[name];
    return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
  }

  /** A whole number; ids may come as text. */
  number(name: string): number {
    const value = shortId(this.text(name));
    return Number.isSafeInteger(value) ? value : 0;
  }

  flag(name: string): boolean {
    return this.sent[name] === true;
  }

  numbers(name: string): number[] {
    const value = this.sent[name];
    return Array.isArray(value) ? value.map((item) => (Number.isSafeInteger(item) ? item : 0)) : [];
  }

  record(name: string): Fields {
    return new Fields(this.sent[name]);
  }

  get names(): string[] {
    return Object.keys(this.sent);
  }

  /** The full name of the message that this record is. */
  get messageName(): string {
    return this.text('@type').split('/').at(-1)!;
  }
}
