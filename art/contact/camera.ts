import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from 'playwright-core';
import { readArtFile } from '..';
import type { Mark, Stage } from './stage';

/** Takes pictures of stages through the browser that the players have: it draws the sheets, we only place them. */
export async function photograph(stages: Record<string, { stage: Stage; scale?: number }>): Promise<void> {
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? findChromium(),
    args: ['--no-sandbox'],
  });
  try {
    const page = await browser.newPage();
    for (const [path, { stage, scale = 1 }] of Object.entries(stages)) {
      const files = [...new Set(stage.marks.flatMap((mark) => (mark.kind === 'picture' ? [mark.file] : [])))];
      const sheets: Shot['sheets'] = {};
      for (const file of files) {
        const { type, data } = (await readArtFile(file))!;
        sheets[file] = `data:${type};base64,${Buffer.from(data).toString('base64')}`;
      }
      const { width, height, ground, marks } = stage;
      const data = await page.evaluate(draw, { sheets, width, height, ground, marks, scale });
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, Buffer.from(data.split(',')[1]!, 'base64'));
    }
  } finally {
    await browser.close();
  }
}

function findChromium(): string {
  const paths = (process.env.PATH ?? '')
    .split(':')
    .flatMap((folder) => ['chromium', 'google-chrome'].map((name) => `${folder}/${name}`));
  const found = paths.find((path) => existsSync(path));
  if (!found) throw new Error('No Chromium on the PATH; set CHROMIUM to the path of one.');
  return found;
}

interface Shot {
  /** As addresses that hold the whole file. */
  sheets: Record<string, string>;
  width: number;
  height: number;
  ground: string;
  marks: Mark[];
  scale: number;
}

/** Runs in the page. Drawn sheets are rasterised at twice their size; real ones bring their pixels. */
async function draw({ sheets, width, height, ground, marks, scale }: Shot): Promise<string> {
  const drawn: Record<string, HTMLCanvasElement> = {};
  const real: Record<string, HTMLImageElement> = {};
  for (const [file, address] of Object.entries(sheets)) {
    const image = new Image();
    image.src = address;
    await image.decode();
    real[file] = image;
    const canvas = document.createElement('canvas');
    canvas.width = image.naturalWidth * 2;
    canvas.height = image.naturalHeight * 2;
    canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
    drawn[file] = canvas;
  }
  const canvas = document.createElement('canvas');
  canvas.width = width * scale;
  canvas.height = height * scale;
  const context = canvas.getContext('2d')!;
  context.fillStyle = ground;
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.scale(scale, scale);
  context.imageSmoothingQuality = 'high';
  for (const mark of marks) {
    context.save();
    if (mark.kind === 'text') {
      context.font = `700 ${mark.size}px ${mark.family}`;
      context.textAlign = mark.align;
      context.textBaseline = 'middle';
      if (mark.outline) {
        context.strokeStyle = mark.outline;
        context.lineWidth = mark.size / 5;
        context.lineJoin = 'round';
        context.strokeText(mark.text, mark.x, mark.y);
      }
      context.fillStyle = mark.fill;
      context.fillText(mark.text, mark.x, mark.y);
    } else {
      const { width: w, height: h } = mark;
      let { spot } = mark;
      let sheet: HTMLCanvasElement = drawn[mark.file]!;
      if (spot.packed) {
        // As it is shown: upright, at its size, with its empty border.
        const { width, height, isRotated, part } = spot.packed;
        sheet = document.createElement('canvas');
        sheet.width = spot.width * 2;
        sheet.height = spot.height * 2;
        const own = sheet.getContext('2d')!;
        own.setTransform(2, 0, 0, 2, part.x * 2, part.y * 2);
        if (isRotated) own.transform(0, -1, 1, 0, 0, part.height);
        const [across, down] = isRotated ? [height, width] : [width, height];
        const [wide, high] = isRotated ? [part.height, part.width] : [part.width, part.height];
        own.drawImage(real[mark.file]!, spot.x, spot.y, across, down, 0, 0, wide, high);
        spot = { ...spot, x: 0, y: 0 };
      }
      context.globalAlpha = mark.opacity ?? 1;
      if (mark.matrix) context.transform(...mark.matrix);
      if (mark.isLight) context.globalCompositeOperation = 'lighter';
      context.translate(mark.x + w / 2, mark.y + h / 2);
      context.rotate((-(mark.angle ?? 0) * Math.PI) / 180);
      if (mark.mirrored) context.scale(-1, 1);
      if (mark.round) {
        context.beginPath();
        context.ellipse(0, 0, w / 2, h / 2, 0, 0, 7);
        context.clip();
      }
      const [left, top, right, bottom] = spot.border ?? [0, 0, 0, 0];
      const columns = [
        [0, left, 0, left],
        [left, spot.width - left - right, left, w - left - right],
        [spot.width - right, right, w - right, right],
      ] as const;
      const rows = [
        [0, top, 0, top],
        [top, spot.height - top - bottom, top, h - top - bottom],
        [spot.height - bottom, bottom, h - bottom, bottom],
      ] as const;
      for (const [sx, sw, dx, dw] of columns) {
        for (const [sy, sh, dy, dh] of rows) {
          if (sw > 0 && sh > 0)
            context.drawImage(
              sheet,
              (spot.x + sx) * 2,
              (spot.y + sy) * 2,
              sw * 2,
              sh * 2,
              dx - w / 2,
              dy - h / 2,
              dw,
              dh,
            );
        }
      }
    }
    context.restore();
  }
  return canvas.toDataURL('image/png');
}
