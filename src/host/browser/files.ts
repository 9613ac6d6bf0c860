import { NoAnswer } from '../../engine/errors';
import type { FileKind, Load, LoadedFile, OnData } from '../../engine/ports';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from '../../engine/view';
import { decodeSound } from './audio';
import { pixelRatio } from './touches';
import { ownTurn } from './turns';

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
  return decodePicture(new Blob([bytes], { type }), address);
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
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  const reader = reply.body.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    chunks.push(part.value);
    onData(false);
  }
  return new Blob(chunks).arrayBuffer();
}

async function decodePicture(blob: Blob, address: string): Promise<LoadedFile> {
  if (blob.type !== 'image/svg+xml') {
    const source = await createImageBitmap(blob, { premultiplyAlpha: 'premultiply' });
    return { width: source.width, height: source.height, source };
  }
  const url = URL.createObjectURL(blob);
  try {
    const image = new Image();
    image.src = url;
    await image.decode().catch(() => {
      throw new Error(`${address}: not a picture`);
    });
    const { naturalWidth: width, naturalHeight: height } = image;
    const canvas = document.createElement('canvas');
    canvas.width = Math.ceil(width * sharpness());
    const scale = canvas.width / width;
    canvas.height = Math.ceil(height * scale);
    await drawInStrips(canvas, image, scale);
    return { width, height, source: canvas };
  } finally {
    URL.revokeObjectURL(url);
  }
}

/** A whole sheet takes a slow phone as long as ten frames. */
async function drawInStrips(
  canvas: HTMLCanvasElement,
  image: HTMLImageElement,
  scale: number,
): Promise<void> {
  const context = canvas.getContext('2d')!;
  const rows = Math.ceil(STRIP / canvas.width);
  for (let top = 0; top < canvas.height; top += rows) {
    await ownTurn();
    context.save();
    context.beginPath();
    context.rect(0, top, canvas.width, rows);
    context.clip();
    context.drawImage(image, 0, 0, canvas.width, image.naturalHeight * scale);
    context.restore();
  }
}

/** Pixels that are drawn in one go. */
const STRIP = 250_000;

/** Pixels for each unit of a vector picture: as many as the client shows when it fills this screen. */
function sharpness(): number {
  const long = Math.max(screen.width, screen.height);
  const short = Math.min(screen.width, screen.height);
  const wanted = Math.min(long / DESIGN_WIDTH, short / DESIGN_HEIGHT) * pixelRatio();
  return Math.min(2, Math.max(1, wanted));
}
