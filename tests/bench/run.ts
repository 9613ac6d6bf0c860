/*
 * Runs the figures of the bench file named by the first argument, filtered by the second, and
 * exits with 1 if a value lies above its limit.
 */
import type { Figure } from './figure';

const files = import.meta.glob<{ figures: Figure[] }>('./*.ts');
const [file = '', wanted = ''] = process.argv.slice(2);
const { figures } = await files[`./${file}`]!();
let missed = 0;

for (const { name, unit, atMost, measure } of figures) {
  if (!`${file} ${name}`.includes(wanted)) continue;
  const value = await measure();
  const isKept = value <= atMost;
  if (!isKept) missed++;
  console.log(`${isKept ? 'ok  ' : 'OVER'} ${value.toFixed(2)} ${unit} (at most ${atMost})  ${name}`);
}
process.exit(missed > 0 ? 1 : 0);
