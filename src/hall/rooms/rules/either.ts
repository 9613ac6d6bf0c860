import type { Rule } from './GameRule';
import { type RoomRule, readRuleFlag, readRuleNumber } from './readRule';

interface Either {
  place: number;
  /** What the create screen and the device call it. */
  key: string;
  /** What stands there when it's on, and when it's off. */
  values?: readonly [on: boolean | number, off: boolean | number];
  /** The same for the server. */
  numbers?: readonly [on: number, off: number];
  /** While nothing has been chosen. */
  isOn?: boolean;
  /** Without this it is off. */
  needs?(chosen: RoomRule): boolean;
  says?: Rule['says'];
}

/** A rule that is on or off. */
export function either({
  key,
  values: [on, off] = [true, false],
  numbers: [sentOn, sentOff] = [1, 0],
  isOn = false,
  needs = () => true,
  ...more
}: Either): Rule {
  const first = isOn ? on : off;
  const read = (value: unknown) =>
    typeof on === 'boolean' ? readRuleFlag(value) : readRuleNumber(value, Number(first));
  return {
    ...more,
    first: { [key]: first },
    send: (chosen) => (read(chosen[key]) === on && needs(chosen) ? sentOn : sentOff),
    receive(value) {
      const sent = readRuleNumber(value, isOn ? sentOn : sentOff);
      // A box that is ticked at first stays so until the server says no.
      const isNow = isOn && typeof on === 'boolean' ? sent !== sentOff : sent === sentOn;
      return { [key]: isNow ? on : off };
    },
  };
}

/** The same with a box to tick, and the text beside it. The board says it too, while it's on. */
export function box({ text, at, ...rule }: Either & { text: string; at?: number }): Rule {
  const { key, values: [on, off] = [true, false], needs } = rule;
  return {
    ...either({ says: text, ...rule }),
    box: { name: key, text, at, sets: { [key]: on }, unsets: { [key]: off }, isShown: needs },
  };
}
