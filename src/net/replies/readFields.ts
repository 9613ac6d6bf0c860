import { exactNumber } from '../../core/utils/sameId';
import { isRecord } from './notation';

/** A rule string could be taken for a number. */
const texts = ['property'];

const snakeCase = (name: string) => name.replace(/([a-z\d])([A-Z])/g, '$1_$2').toLowerCase();

/**
 * Reads what no schema knows: a message in a game's wrapper, or what an activity says of its own. Names may be in camel
 * case and numbers text; `names` are those that stand for others. Empty values count as not sent.
 */
export function readFields(value: unknown, names: Readonly<Record<string, string>> = {}): unknown {
  if (Array.isArray(value)) return value.map((item) => readFields(item, names));
  if (!isRecord(value)) return exactNumber(value);
  const sent = Object.entries(value).filter(([, field]) => field !== null && field !== '');
  return Object.fromEntries(
    sent.map(([written, field]) => {
      const name = snakeCase(written);
      return [names[name] ?? name, texts.includes(name) ? field : readFields(field, names)];
    }),
  );
}
