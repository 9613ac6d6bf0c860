/** Never begins a line. */
const isClosing = /[，。、；：！？）》」』”’…％]/;
const isWide = /[\u2e80-\u9fff\uf900-\ufaff\uff00-\uffef]/;

/** Breaks at line feeds, and where a width is given also between full-width characters and words. */
export function wrapText(
  text: string,
  width: number | undefined,
  measure: (part: string) => number,
): string[] {
  const paragraphs = text.split('\n');
  if (!width) return paragraphs;
  return paragraphs.flatMap((paragraph) => {
    const lines: string[] = [];
    let line = '';
    for (const piece of unbreakable(paragraph)) {
      if (line !== '' && measure(line + piece.trimEnd()) > width) {
        lines.push(line.trimEnd());
        line = piece.trimStart();
      } else {
        line += piece;
      }
    }
    return [...lines, line];
  });
}

/** What must not be broken: words with their space, and full-width characters with the signs that close them. */
export function unbreakable(text: string): string[] {
  const found: string[] = [];
  let word = '';
  for (const character of text) {
    if (isClosing.test(character) && word === '' && found.length > 0) {
      found[found.length - 1] += character;
    } else if (isWide.test(character)) {
      if (word !== '') found.push(word);
      found.push(character);
      word = '';
    } else {
      word += character;
      if (character !== ' ') continue;
      found.push(word);
      word = '';
    }
  }
  return word === '' ? found : [...found, word];
}
