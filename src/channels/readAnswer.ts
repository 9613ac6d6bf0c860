import { engine } from '../engine/engine';

/** A shell's list of answers in JSON, each as a text of its own. */
export function readAnswers(json: string): string[] {
  try {
    const answers: unknown = JSON.parse(json || '[]');
    return Array.isArray(answers) ? answers.map((each) => JSON.stringify(each)) : [];
  } catch {
    engine.console.error('PaySystem', 'an unreadable list of purchases');
    return [];
  }
}

/**
 * A shell's answer in JSON, whose fields have had several names. Null when it can't be read.
 *
 *   const read = readAnswer(result);
 *   const orderId = read?.('orderId', 'order_id');
 */
export function readAnswer(json: string): ((...names: string[]) => string) | null {
  let fields: Record<string, unknown>;
  try {
    fields = JSON.parse(json || '{}') ?? {};
  } catch {
    return null;
  }
  return (...names) => {
    const text = names.map((name) => fields[name] ?? '').find((value) => value !== '');
    return typeof text === 'object' ? '' : String(text ?? '');
  };
}
