import { engine } from '../../engine/engine';
import { StringToUint8Array, textOfUnits, Uint8ArrayToString, utf8Read } from './utf8';

export { StringToUint8Array, Uint8ArrayToString };

const encoder = new TextEncoder();
const decoder = new TextDecoder('utf-8', { fatal: true });
const beyondAscii = /[\x80-\xff]/;

/** The bytes themselves, not their text. */
export const base64OfBytes = (bytes: Uint8Array): string => btoa(textOfUnits(bytes));

export const bytesOfBase64 = (text: string): Uint8Array<ArrayBuffer> => bytesOfUnits(atob(text));

function bytesOfUnits(chars: string): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(chars.length);
  for (let i = 0; i < chars.length; i++) bytes[i] = chars.charCodeAt(i);
  return bytes;
}

export const Base64Encode = (text: string): string => base64OfBytes(encoder.encode(text));

export function Base64Decode(text: string): string {
  const chars = atob(text);
  // What is plain ASCII, as nearly every message of a table, is its own text.
  if (!beyondAscii.test(chars)) return chars;
  const bytes = bytesOfUnits(chars);
  try {
    return decoder.decode(bytes);
  } catch {
    // An emoji written as two surrogates is no valid UTF-8, but must not cost the whole message.
    return utf8Read(bytes, 0, bytes.length);
  }
}

// @others
export const Base642Bytes = (text: string): Uint8Array<ArrayBuffer> => StringToUint8Array(Base64Decode(text));
export const Bytes2Base64 = (bytes: Uint8Array): string => Base64Encode(Uint8ArrayToString(bytes));

/** Null when the value has no JSON text. */
export function Json2Base64(value: unknown): string | null {
  try {
    const text: string | undefined = JSON.stringify(value);
    if (text === undefined) throw new TypeError(`no JSON for ${typeof value}`);
    return Base64Encode(text);
  } catch (error) {
    engine.console.error('序列化失败：', error);
    return null;
  }
}

/** Null when the text is no JSON in Base64. */
export function Base642Json(text: string): unknown {
  try {
    return JSON.parse(Base64Decode(text));
  } catch (error) {
    engine.console.error('解析失败：', error);
    return null;
  }
}
