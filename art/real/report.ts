/*
 * Sums up in plain text which art comes from real files and which is still drawn. For each bundle,
 * share counts the real entries of its index by kind, and report puts these counts before the
 * files that were refused and those nobody asks for. Sections without lines are left out.
 */
import type { BundleIndex, Spot } from '../../src/engine/bundleIndex';
import type { RealFiles } from '.';

/**
 * A drawn sheet is an SVG, so any other extension means a real one. No spot, as in a font without
 * glyphs, counts as drawn.
 */
const isReal = ({ sheets }: BundleIndex, spot?: Spot) => !!spot && !sheets[spot.sheet]!.file.endsWith('.svg');

/** Of what the client asks for by name, how much is real. */
function share(index: BundleIndex): string[] {
  const { pictures, atlases, fonts, skeletons, sounds } = index;
  const spots = [pictures, ...Object.values(atlases)].flatMap((table) => Object.values(table));
  // Pictures and fonts are judged by their sheet, a font by its first glyph alone; skeletons and
  // sounds by a folder in their path.
  const kinds = {
    pictures: spots.map((spot) => isReal(index, spot)),
    fonts: Object.values(fonts).map(({ glyphs }) => isReal(index, Object.values(glyphs)[0])),
    skeletons: Object.values(skeletons).map(({ data }) => data.includes('/')),
    sounds: Object.values(sounds).map(({ file }) => file.includes('/')),
  };
  return Object.entries(kinds).flatMap(([kind, flags]) => {
    const count = flags.filter(Boolean).length;
    // With 3 real ones among 12 pictures this gives "3 of 12 pictures"; a kind with no real one
    // gives nothing.
    return count > 0 ? [`${count} of ${flags.length} ${kind}`] : [];
  });
}

/** What is real and what is drawn. */
export function report(real: RealFiles, art: Record<string, BundleIndex>): string {
  const bundles = Object.entries(art).map(([bundle, index]) => [bundle, share(index)] as const);
  const list = (title: string, lines: string[]) => (lines.length > 0 ? [title, ...lines] : []);
  const lines = [
    ...list(
      'Real files take the place of drawn ones:',
      bundles.flatMap(([bundle, counts]) => (counts.length > 0 ? [`  ${bundle}: ${counts.join(', ')}`] : [])),
    ),
    ...list(
      'These can’t be used, and the drawn ones stay:',
      real.refused.map(({ file, why }) => `  assets-src/${file}: ${why}`),
    ),
    ...list(
      'Nobody here asks for these names:',
      real.unknown.map((file) => `  assets-src/${file}`),
    ),
  ];
  return lines.length > 0 ? lines.join('\n') : 'Everything is drawn.';
}
