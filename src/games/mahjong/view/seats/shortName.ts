import { formatNickname } from '../../../../hall/util/names';

/**
 * Cuts a name to the width of `letters` Chinese characters. New players all have the same name with a number behind it,
 * so its end stays: "新手...002".
 */
export function shortName(name: string, letters: number): string {
  if (formatNickname(name, letters) === name) return name;
  const number = /[^!-~]\d*(\d{3})$/.exec(name)?.[1];
  if (number) return formatNickname(name.slice(0, -number.length), (letters + 1) / 2) + number;
  return formatNickname(name, letters - 1); // the dots take room too
}
