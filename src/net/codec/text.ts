import { utf8Read } from '../../core/utils/utf8';

const encoder = new TextEncoder();
const strict = new TextDecoder('utf-8', { fatal: true });

export const encodeText = (text: string): Uint8Array => encoder.encode(text);

/** Some peers write an emoji as two surrogates of three bytes each, which the platform's decoder refuses. */
export function decodeText(bytes: Uint8Array): string {
  try {
    return strict.decode(bytes);
  } catch {
    return utf8Read(bytes, 0, bytes.length);
  }
}

/** Surrogates leave as escapes: not every peer reads characters of four bytes. */
export function encodeJson(value: unknown): Uint8Array {
  const escapeUnit = (unit: string) => `\\u${unit.charCodeAt(0).toString(16)}`;
  return encodeText(JSON.stringify(value).replace(/[\ud800-\udfff]/g, escapeUnit));
}

/** The parser's own error would quote the text, and with it a token or password, in the log. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new Error(`not readable as JSON: ${text.length} characters`);
  }
}
