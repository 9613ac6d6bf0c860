/** Replaces {0} to {9}, eleven times at most. An argument may bring further ones. @others */
export function formatString(template: string | null | undefined, ...values: unknown[]): string {
  if (!template || values.length === 0) return '';
  let text = template;
  for (let count = 0; count < 11; count++) {
    const index = /\{(\d)\}/.exec(text)?.[1];
    if (index === undefined || Number(index) >= values.length) break;
    text = text.replace(`{${index}}`, () => String(values[Number(index)]));
  }
  return text;
}

const pictographs = /[\u{1F300}-\u{1F64F}]/gu;
const signs =
  /[\u{1F000}-\u{1FBFF}][\u200d\ufe0f]?|[\d*#]\ufe0f\u20e3|[\d#]\u20e3|[\u203c-\u3299]\ufe0f\u200d?|[\u2122-\u2b55\u303d\u3030\u00a9\u00ae]/gu;

/** What many devices can't show, and nobody should be called. */
export function filterEmoji(text: string): string {
  return text.replace(pictographs, '').replace(signs, '');
}

/** "138****567": all but both ends as stars. @others */
export function strEncryp(text: string | null | undefined, keepHead = 3, keepTail = 3): string {
  const units = (text ?? '').split('');
  return units.map((unit, i) => (i < keepHead || i >= units.length - keepTail ? unit : '*')).join('');
}

/** @others */
export function trimStr(value: unknown): string | undefined {
  return typeof value === 'string' ? value.trim() : undefined;
}
