/** Games that the server still calls by an older name. Each replaces the first place only. */
const renames: [former: RegExp | string, present: string][] = [
  ['血流换三张', '血流成河'],
  ['四川麻将', '血战川麻'],
  // Neither within the present name nor in a further "四川麻将".
  [/(^|[^战四]|(^|[^血])战|四(?!川麻将))川麻/, '$1血战川麻'],
  [/成都血战(麻将)?/, '血战川麻'],
  ['血战麻将', '血战川麻'],
  ['捉鸡麻将', '贵阳捉鸡'],
];

export function withPresentNames(text: string): string {
  return renames.reduce((renamed, [former, present]) => renamed.replace(former, present), text);
}
