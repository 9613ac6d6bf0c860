/** The outer framing: a type byte, the body's length in three bytes (high byte first), the body. */
export enum PacketType {
  Handshake = 1,
  HandshakeAck = 2,
  Heartbeat = 3,
  Data = 4,
  Kick = 5,
}

export interface ReceivedPacket {
  type: PacketType;
  length: number;
  /** A view of the frame, good for as long as the frame is handled. */
  data: Uint8Array;
}

export const HeadLength = 4;
/** A body is shorter than this: its length has to fit into three bytes. */
export const MaxPacketSize = 1 << 24;

export const ErrWrongPomeloPacketType = new Error('wrong packet type');
export const ErrPacketSizeExceed = new Error('codec: packet size exceed');

const isPacketType = (type: number): type is PacketType =>
  type >= PacketType.Handshake && type <= PacketType.Kick;

export function encode(type: PacketType, body: Uint8Array = new Uint8Array()): Uint8Array {
  if (!isPacketType(type)) throw ErrWrongPomeloPacketType;
  const { length } = body;
  if (length >= MaxPacketSize) throw ErrPacketSizeExceed;
  const packet = new Uint8Array(HeadLength + length);
  packet.set([type, length >> 16, length >> 8, length]);
  packet.set(body, HeadLength);
  return packet;
}

/**
 * The packets of one frame. One wrong type makes the whole frame worthless, since nothing tells where the
 * next packet begins. A cut-off packet at the end is dropped: none continues in the next frame.
 */
export function decode(frame: Uint8Array): ReceivedPacket[] {
  const packets: ReceivedPacket[] = [];
  let offset = 0;
  while (offset + HeadLength <= frame.length) {
    const type = frame[offset]!;
    if (!isPacketType(type)) throw ErrWrongPomeloPacketType;
    const length = (frame[offset + 1]! << 16) | (frame[offset + 2]! << 8) | frame[offset + 3]!;
    const start = offset + HeadLength;
    offset = start + length;
    if (offset > frame.length) break;
    packets.push({ type, length, data: frame.subarray(start, offset) });
  }
  return packets;
}
