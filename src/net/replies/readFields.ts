import { exactNumber } from '../../core/utils/sameId';
import { isRecord, text } from './notation';

/** What no schema has filled up: any field may be absent, at any depth. */
export type Sent<T> = T extends readonly (infer Item)[]
  ? Sent<Item>[]
  : T extends object
    ? string extends keyof T
      ? T
      : { [Field in keyof T]?: Sent<T[Field]> }
    : T;

/** Words that may look like numbers: a rule string, a nickname of digits. They stay as they are. */
const texts = ['property', 'name', 'nickname', 'avatar', 'invite_code'];

const snakeCase = (name: string) => name.replace(/([a-z\d])([A-Z])/g, '$1_$2').toLowerCase();

/**
 * Reads what no schema knows: a message in a game's wrapper, or what an activity says of its own. Names may be in camel
 * case and numbers text; `names` are those that stand for others. Empty values count as not sent.
 */
export function readFields(value: unknown, names: Readonly<Record<string, string>> = {}): unknown {
  if (Array.isArray(value)) return value.map((item) => readFields(item, names));
  if (typeof value === 'string') return exactNumber(value);
  if (!isRecord(value)) return value;
  const sent = Object.entries(value).filter(([, field]) => field !== null && field !== '');
  return Object.fromEntries(
    sent.map(([written, field]) => {
      const name = snakeCase(written);
      return [names[name] ?? name, texts.includes(name) ? text(field) : readFields(field, names)];
    }),
  );
}
