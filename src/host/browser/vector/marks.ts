/** An element of a vector picture. */
export interface Mark {
  name: string;
  attributes: Record<string, string>;
  inner: Mark[];
  /**
   * Only what stands between this tag and the next one, so text after an inner element lands on
   * that element or is dropped.
   */
  text: string;
}

/** Reads a picture's elements. A worker has no parser of its own. */
export function readMarks(svg: string): Mark {
  const all: Mark = { name: '', attributes: {}, inner: [], text: '' };
  // The elements not closed yet, innermost last. The nameless root stays at the bottom, so the
  // first real element has a parent too.
  const open = [all];
  // Attributes need double quotes. Declarations and comment openings don't match, as a name must
  // follow the bracket.
  const tags = svg.matchAll(/<(\/?)(\w+)((?:\s+[\w:-]+="[^"]*")*)\s*(\/?)>([^<]*)/g);
  for (const [, end, name, attributes, isEmpty, text] of tags) {
    if (end) {
      open.pop();
      continue;
    }
    const pairs = [...attributes!.matchAll(/([\w:-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value]);
    const mark: Mark = { name: name!, attributes: Object.fromEntries(pairs), inner: [], text: text! };
    open.at(-1)!.inner.push(mark);
    // An element that closes itself has no end tag to pop it.
    if (!isEmpty) open.push(mark);
  }
  if (open.length > 1) throw new Error('the picture was cut off');
  return all.inner[0]!;
}

export const numberOf = ({ attributes }: Mark, name: string, otherwise = 0): number =>
  Number(attributes[name] ?? otherwise);

export const numbersIn = (text: string): number[] =>
  (text.match(/-?(?:\d*\.\d+|\d+)(?:e-\d+)?/g) ?? []).map(Number);
