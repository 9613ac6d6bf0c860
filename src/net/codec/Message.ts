import type { RouteDictionary } from './RouteDictionary';
import { decodeText, encodeText } from './text';

/** What a Data packet carries: a flag byte, an id or a route or both, and the body. */
export enum MessageType {
  Request = 0,
  Notify = 1,
  Response = 2,
  Push = 3,
}

export interface Message {
  type: MessageType;
  /** Pairs a response with its request; 0 for the other kinds. */
  id: number;
  /** Empty for a response. */
  route: string;
  data: Uint8Array;
  /** The route came as a code. */
  compressed: boolean;
  /** The body is an error text of the server. */
  err: boolean;
}

export const msgRouteCompressMask = 1;
export const msgTypeMask = 7;
export const errorMask = 32;
export const msgHeadLength = 2;
const maxRouteLength = 255;

export const ErrWrongMessageType = new Error('wrong message type');
export const ErrInvalidMessage = new Error('invalid message');
export const ErrRouteInfoNotFound = new Error('route info not found in dictionary');

const hasId = (type: MessageType) => type === MessageType.Request || type === MessageType.Response;
const hasRoute = (type: MessageType) => type !== MessageType.Response;

export function encode(message: Omit<Message, 'compressed'>, routes: RouteDictionary): Uint8Array {
  const { type, id, route, data, err } = message;
  if (!(type in MessageType)) throw ErrWrongMessageType;
  const code = hasRoute(type) ? routes.codeOf(route) : undefined;

  const head = [(type << 1) | (err ? errorMask : 0) | (code === undefined ? 0 : msgRouteCompressMask)];
  if (hasId(type)) pushVarint(head, id);
  if (code !== undefined) {
    head.push(code >> 8, code);
  } else if (hasRoute(type)) {
    const name = encodeText(route);
    if (name.length > maxRouteLength) throw ErrInvalidMessage;
    head.push(name.length, ...name);
  }

  const bytes = new Uint8Array(head.length + data.length);
  bytes.set(head);
  bytes.set(data, head.length);
  return bytes;
}

/** Seven bits a byte, low ones first. No shifts: ids may grow beyond 32 bits. */
function pushVarint(bytes: number[], value: number): void {
  let rest = value;
  while (rest >= 128) {
    bytes.push((rest % 128) + 128);
    rest = Math.floor(rest / 128);
  }
  bytes.push(rest);
}

export function decode(bytes: Uint8Array, routes: RouteDictionary): Message {
  if (bytes.length < msgHeadLength) throw ErrInvalidMessage;
  const flag = bytes[0]!;
  const type = (flag >> 1) & msgTypeMask;
  if (!(type in MessageType)) throw ErrWrongMessageType;

  let offset = 1;
  const next = (): number => {
    const byte = bytes[offset++];
    if (byte === undefined) throw ErrInvalidMessage;
    return byte;
  };

  let id = 0;
  if (hasId(type)) {
    let byte: number;
    let unit = 1;
    do {
      byte = next();
      id += (byte & 127) * unit;
      unit *= 128;
    } while (byte >= 128);
  }

  let route = '';
  const compressed = hasRoute(type) && (flag & msgRouteCompressMask) !== 0;
  if (compressed) {
    const code = (next() << 8) | next();
    route = routes.routeOf(code) ?? '';
    if (!route) throw ErrRouteInfoNotFound;
  } else if (hasRoute(type)) {
    const start = offset + 1;
    offset = start + next();
    if (offset > bytes.length) throw ErrInvalidMessage;
    route = decodeText(bytes.subarray(start, offset));
  }
  return { type, id, route, data: bytes.subarray(offset), compressed, err: (flag & errorMask) !== 0 };
}
