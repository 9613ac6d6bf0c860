/*
 * Holds the wire format in place, from the text helpers through messages to packets. Some tests
 * compare exact bytes, written as hex; others encode and decode again, or feed in broken input and
 * expect a certain error object. The shared `routes` knows a single route, so that both the coded
 * and the spelled-out form of a route are met.
 */
import { expect, test } from 'vitest';
import * as Message from './Message';
import * as Packet from './Packet';
import { RouteDictionary } from './RouteDictionary';
import { decodeText, encodeJson, encodeText } from './text';

const { MessageType } = Message;
const { PacketType } = Packet;

/**
 * Spaces are dropped, so a row can set its packets or characters apart.
 */
const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex'));
const hex = (data: Uint8Array) => Buffer.from(data).toString('hex');
const heartbeat = 'proxy.player.heartbeat';
const routes = new RouteDictionary();
// The code fills both bytes: it leaves as 01 05 and is read back as 1 * 256 + 5 = 261.
routes.registerRoute('known.player.message', 0x0105);

const request = { type: MessageType.Request, id: 1, route: heartbeat, data: encodeText('{}'), err: false };

test('the bytes that the server expects', () => {
  const dictionary = new RouteDictionary();
  const send = () => hex(Packet.encode(PacketType.Data, Message.encode(request, dictionary)));
  // 04 is the packet type and 00001b the length 27: flag 00, id 01, route length 16 (22 in
  // decimal), the 22 bytes of the route, and 7b7d for `{}`.
  expect(send()).toBe(`0400001b000116${hex(encodeText(heartbeat))}7b7d`);
  // With a code the same request shrinks to 6 bytes: flag 01 for the coded route, id 01, code
  // 0005, body 7b7d.
  dictionary.registerRoute(heartbeat, 5);
  expect(send()).toBe('04000006010100057b7d');
  expect(hex(Packet.encode(PacketType.HandshakeAck))).toBe('02000000');
});

// The ids lie around the limits of the varint: 127 is the last that fits one byte, 300 becomes ac
// 02, and 2 ** 40 + 7 would be lost in 32-bit shifts. A route of 255 bytes is the longest whose
// length fits its single byte.
test.each([
  { ...request, id: 0 },
  { ...request, id: 300, route: 'known.player.message' },
  { ...request, id: 2 ** 40 + 7 },
  { ...request, type: MessageType.Response, id: 127, route: '' },
  { ...request, type: MessageType.Notify, id: 0, route: 'r'.repeat(255) },
  { ...request, type: MessageType.Push, id: 0, err: true, data: new Uint8Array() },
])('a message survives the wire: kind $type, id $id', (message) => {
  const compressed = message.route === 'known.player.message';
  // `compressed` is no input of `encode`; `decode` reads it from the flag.
  expect(Message.decode(Message.encode(message, routes), routes)).toEqual({ ...message, compressed });
});

// The third packet of the first row announces two bytes and brings one, so it is dropped without
// an error. The last row announces 16,777,215 bytes and has one.
test.each([
  ['two packets and the beginning of a third', '03000000 04000001aa 04000002bb', ['', 'aa']],
  ['less than a header', '040000', []],
  ['a length beyond the frame', '04ffffff00', []],
])('frame: %s', (_, frame, bodies) => {
  expect(Packet.decode(bytes(frame)).map(({ data }) => hex(data))).toEqual(bodies);
});

// The length field holds at most ff ff ff, which is 2 ** 24 - 1.
test('the largest body fits, one byte more does not', () => {
  const body = new Uint8Array(Packet.MaxPacketSize - 1);
  expect(hex(Packet.encode(PacketType.Data, body).subarray(0, 4))).toBe('04ffffff');
  expect(() => Packet.encode(PacketType.Data, new Uint8Array(Packet.MaxPacketSize))).toThrow(
    Packet.ErrPacketSizeExceed,
  );
});

// In the messages to decode, the first byte holds the kind above its lowest bit: 04 is a response,
// 06 a push, 07 a push with a route code, 08 the unknown kind 4. `04ffff` fails because both id
// bytes announce another one, `0605414243` because five bytes of route are promised and three
// follow.
test.each<[string, () => unknown, Error]>([
  ['packet type 0 to send', () => Packet.encode(0 as never), Packet.ErrWrongPomeloPacketType],
  ['packet type 6 to send', () => Packet.encode(6 as never), Packet.ErrWrongPomeloPacketType],
  ['a bad second packet', () => Packet.decode(bytes('0300000009000000')), Packet.ErrWrongPomeloPacketType],
  [
    'a route that is too long',
    () => Message.encode({ ...request, route: 'r'.repeat(256) }, routes),
    Message.ErrInvalidMessage,
  ],
  [
    'kind 4 to send',
    () => Message.encode({ ...request, type: 4 as never }, routes),
    Message.ErrWrongMessageType,
  ],
  ...(
    [
      ['one byte', '04', Message.ErrInvalidMessage],
      ['kind 4', '0800', Message.ErrWrongMessageType],
      ['an id without end', '04ffff', Message.ErrInvalidMessage],
      ['a route cut off', '0605414243', Message.ErrInvalidMessage],
      ['half a route code', '0701', Message.ErrInvalidMessage],
      ['an unknown route code', '0700097b7d', Message.ErrRouteInfoNotFound],
    ] as const
  ).map(([name, message, error]): [string, () => unknown, Error] => [
    name,
    () => Message.decode(bytes(message), routes),
    error,
  ]),
])('refused: %s', (_, run, error) => {
  let thrown: unknown;
  try {
    run();
  } catch (caught) {
    thrown = caught;
  }
  // Compares identity: the exported error objects themselves are thrown, so a caller can tell them
  // apart with `===`.
  expect(thrown).toBe(error);
});

// Surrogates make the strict decoder refuse the whole text, so in the last row `utf8Read` must
// manage the ordinary characters and the four-byte emoji as well.
test.each([
  ['plain', 'f09f9880', '😀'],
  ['as two surrogates', 'eda0bd edb880', '😀'],
  ['both in one text', 'e4b8ad f09f9880 eda0bd edb880 41', '中😀😀A'],
])('an emoji arrives: %s', (_, received, text) => {
  expect(decodeText(bytes(received))).toBe(text);
});

// Just the surrogate units are escaped; 中 stays as it is.
test('an emoji leaves as escapes that any peer can read', () => {
  const sent = decodeText(encodeJson({ nickname: '中😀' }));
  expect(sent).toBe('{"nickname":"中\\ud83d\\ude00"}');
  expect(JSON.parse(sent)).toEqual({ nickname: '中😀' });
});
