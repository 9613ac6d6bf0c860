import { engine } from '../engine/engine';

/** What JSON text says. A number that is too long for one stays exact as text. */
const parse = (json: string): unknown =>
  JSON.parse(
    json.replace(/"(?:[^"\\]|\\.)*"|[-+.\dEe]+/g, (part) => (/^\d{16,}$/.test(part) ? `"${part}"` : part)),
  );

/** A shell's list of answers in JSON, each as a text of its own. */
export function readAnswers(json: string | null): string[] {
  try {
    const answers = parse(json || '[]');
    return Array.isArray(answers) ? answers.map((each) => JSON.stringify(each)) : [];
  } catch {
    engine.console.error('PaySystem', 'an unreadable list of purchases');
    return [];
  }
}

/** Gives the first of these fields that says anything, as text. */
export type ReadAnswer = (...names: string[]) => string;

/**
 * A shell's answer in JSON, whose fields have had several names. Null when it can't be read.
 *
 *   const read = readAnswer(result);
 *   const orderId = read?.('orderId', 'order_id');
 */
export function readAnswer(json: string | null): ReadAnswer | null {
  let fields: Record<string, unknown>;
  try {
    fields = Object(parse(json || '{}'));
  } catch {
    return null;
  }
  return (...names) => {
    const text = names.map((name) => fields[name] ?? '').find((value) => value !== '');
    return typeof text === 'object' ? '' : String(text ?? '');
  };
}
