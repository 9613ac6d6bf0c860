import { readdirSync } from 'node:fs';
import type { Figure } from './figure';

const files = import.meta.glob<{ figures: Figure[] }>('./*.ts');
const notFigures = ['run.ts', 'figure.ts'];
const wanted = process.argv[2] ?? '';
let missed = 0;

for (const file of readdirSync(import.meta.dirname).filter(
  (f) => f.endsWith('.ts') && !notFigures.includes(f),
)) {
  const { figures } = await files[`./${file}`]!();
  for (const { name, unit, atMost, measure } of figures) {
    if (!`${file} ${name}`.includes(wanted)) continue;
    const value = await measure();
    const isKept = value <= atMost;
    if (!isKept) missed++;
    console.log(`${isKept ? 'ok  ' : 'OVER'} ${value.toFixed(2)} ${unit} (at most ${atMost})  ${name}`);
  }
}
process.exit(missed > 0 ? 1 : 0);
