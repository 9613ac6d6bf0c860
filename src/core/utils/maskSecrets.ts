import { camelCase } from 'es-toolkit';

const fields = [
  'password',
  'token',
  'auth_token',
  'union_token',
  'identity_token',
  'nonce',
  'session_key',
  'session_id',
  'sso_id',
  'authorization_code',
  'purchase_token',
  'signed_transaction',
  'identifier_hash',
  // Where a prize is sent to.
  'phone',
  'recv_name',
  'addr',
];
const secrets = new Set([...fields, ...fields.map(camelCase)]);

/** A login code is a text; the code of an error is a number and may be read. */
const mask = (key: string, value: unknown) =>
  secrets.has(key) || (key === 'code' && typeof value === 'string') ? '***' : value;

/** A record, or its JSON text, for the log: without anything that signs a player in, proves a purchase or says how to reach him. */
export function maskSecrets(record: object | string): string {
  try {
    return JSON.stringify(typeof record === 'string' ? JSON.parse(record) : record, mask);
  } catch {
    return typeof record === 'string' ? `(${record.length} characters)` : '(no JSON)';
  }
}
