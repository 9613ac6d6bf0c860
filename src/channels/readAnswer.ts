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
