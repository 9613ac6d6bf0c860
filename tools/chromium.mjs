import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first is the same engine without windows of its own, and starts with a third of the work. */
const programs = ['chromium-headless-shell', 'chromium', 'google-chrome'];

/** The browser of tests and pictures, if there is one. */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const places = programs.flatMap((program) => folders.map((folder) => join(folder, program)));
  return process.env.CHROMIUM ?? places.find((place) => existsSync(place));
}
