import { NoAnswer } from '../../engine/errors';
import type { FileKind, Load, LoadedFile, OnData } from '../../engine/ports';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from '../../engine/view';
import { decodeSound } from './audio';
import { pixelRatio } from './touches';
import { ownTurn } from './turns';
import { drawAside } from './vector';

export function loadFile(address: string, kind: FileKind, onData?: OnData): Load {
  const control = new AbortController();
  return { file: fetchFile(address, kind, control.signal, onData), abort: () => control.abort() };
}

async function fetchFile(
  address: string,
  kind: FileKind,
  signal: AbortSignal,
  onData?: OnData,
): Promise<LoadedFile> {
  const { bytes, type } = await download(address, signal, onData).catch((error) => {
    throw error instanceof MissingFile ? error : new NoAnswer(`${address}: ${error.message}`);
  });
  onData?.(true);
  if (kind === 'text') return new TextDecoder().decode(bytes);
  if (kind === 'sound') return decodeSound(bytes);
  return decodePicture(bytes, type);
}

class MissingFile extends Error {}

async function download(address: string, signal: AbortSignal, onData?: OnData) {
  await ownTurn(); // a screen asks for dozens of files at once
  const reply = await fetch(address, { signal });
  const failure = `${address}: ${reply.status} ${reply.statusText}`;
  if (reply.status >= 500) throw new Error(failure);
  if (!reply.ok) throw new MissingFile(failure);
  const type = reply.headers.get('content-type')?.split(';')[0] ?? '';
  return { type, bytes: await readAll(reply, onData) };
}

async function readAll(reply: Response, onData?: OnData): Promise<ArrayBuffer> {
  if (!onData || !reply.body) return reply.arrayBuffer();
  const chunks: Uint8Array[] = [];
  const reader = reply.body.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    chunks.push(part.value);
    onData(false);
  }
  const whole = new Uint8Array(chunks.reduce((length, chunk) => length + chunk.length, 0));
  let length = 0;
  for (const chunk of chunks) {
    whole.set(chunk, length);
    length += chunk.length;
  }
  return whole.buffer;
}

async function decodePicture(bytes: ArrayBuffer, type: string): Promise<LoadedFile> {
  if (type === 'image/svg+xml') return drawAside(bytes, sharpness());
  const source = await createImageBitmap(new Blob([bytes], { type }), { premultiplyAlpha: 'premultiply' });
  return { width: source.width, height: source.height, source };
}

/** Pixels for each unit of a vector picture: as many as the client shows when it fills this screen. */
function sharpness(): number {
  const long = Math.max(screen.width, screen.height);
  const short = Math.min(screen.width, screen.height);
  const wanted = Math.min(long / DESIGN_WIDTH, short / DESIGN_HEIGHT) * pixelRatio();
  return Math.min(2, Math.max(1, wanted));
}
