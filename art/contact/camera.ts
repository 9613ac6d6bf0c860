/*
 * Turns stages into PNG files by way of a headless Chromium. Node draws the SVG sheets that a
 * stage uses and hands them to the page together with the marks. There `draw` rasterises the
 * sheets, paints the marks in order and returns the image as a data URL, which Node decodes and
 * writes. One page serves all stages, one after the other.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from 'playwright-core';
import { findChromium } from '../../tools/chromium.mjs';
import { drawSheet } from '..';
import type { Mark, Stage } from './stage';

/** Takes pictures of stages through the browser that the players have: it draws the sheets, we only place them. */
export async function photograph(stages: Record<string, { stage: Stage; scale?: number }>): Promise<void> {
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--no-sandbox'],
  });
  // The browser is a process of its own and would outlive a failed stage if it weren't closed in
  // `finally`.
  try {
    const page = await browser.newPage();
    for (const [path, { stage, scale = 1 }] of Object.entries(stages)) {
      // Text marks have no file, and a sheet with many marks is drawn once.
      const files = [...new Set(stage.marks.flatMap((mark) => (mark.kind === 'picture' ? [mark.file] : [])))];
      const sheets = Object.fromEntries(files.map((file) => [file, drawSheet(file)]));
      const { width, height, ground, marks } = stage;
      // Playwright sends `draw` as source text, so it can use nothing from this module; all that
      // it needs must be in the argument, as plain data.
      const data = await page.evaluate(draw, { sheets, width, height, ground, marks, scale });
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, Buffer.from(data.split(',')[1]!, 'base64'));
    }
  } finally {
    await browser.close();
  }
}

interface Shot {
  sheets: Record<string, string>;
  width: number;
  height: number;
  ground: string;
  marks: Mark[];
  scale: number;
}

/** Runs in the page. Sheets are rasterised at twice their size, as the client does it. */
async function draw({ sheets, width, height, ground, marks, scale }: Shot): Promise<string> {
  const drawn: Record<string, HTMLCanvasElement> = {};
  for (const [file, svg] of Object.entries(sheets)) {
    const image = new Image();
    image.src = URL.createObjectURL(new Blob([svg], { type: 'image/svg+xml' }));
    // Before this the image has no size and nothing to draw.
    await image.decode();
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
  // Comes after the ground, which is filled in real pixels. From here on marks use the units of
  // the stage.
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
        // Half of the stroke lies inside the letters and is covered by the fill: size 20 gives 4,
        // of which 2 show.
        context.lineWidth = mark.size / 5;
        context.lineJoin = 'round';
        context.strokeText(mark.text, mark.x, mark.y);
      }
      context.fillStyle = mark.fill;
      context.fillText(mark.text, mark.x, mark.y);
    } else {
      const { spot, width: w, height: h } = mark;
      context.globalAlpha = mark.opacity ?? 1;
      if (mark.matrix) context.transform(...mark.matrix);
      if (mark.isLight) context.globalCompositeOperation = 'lighter';
      // The origin moves to the middle of the mark, so that turning and mirroring leave it in
      // place.
      context.translate(mark.x + w / 2, mark.y + h / 2);
      // Canvas turns clockwise, so a positive angle here turns the other way.
      context.rotate((-(mark.angle ?? 0) * Math.PI) / 180);
      if (mark.mirrored) context.scale(-1, 1);
      if (mark.round) {
        context.beginPath();
        // 7 is more than a full turn of 2π, so the ellipse closes.
        context.ellipse(0, 0, w / 2, h / 2, 0, 0, 7);
        context.clip();
      }
      const [left, top, right, bottom] = spot.border ?? [0, 0, 0, 0];
      // Start and length in the spot, then in the mark. Borders of 10 on a spot 50 wide, drawn 200
      // wide, keep their 10, while the middle 30 are stretched to 180.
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
              drawn[mark.file]!,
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
