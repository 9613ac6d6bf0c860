import * as Message from '../../src/net/codec/Message';
import * as Packet from '../../src/net/codec/Packet';
import { encodeJson, encodeText } from '../../src/net/codec/text';
import type { World } from '../World';
import type { Dialect } from './dialect';
import { Fields } from './Fields';
import type { Faults } from './faults';
import { encodeBody, type Message as Reply } from './messages';
import { errorReply, Refusal } from './Refusal';
import { heartbeatRoute, pushRoute, routeCodes, routes } from './routes';
import { Telling } from './Telling';

const { MessageType } = Message;
const { PacketType } = Packet;

/** What carries the bytes: a WebSocket, or a socket within the process. */
export interface Link {
  send(frame: Uint8Array): void;
  close(): void;
}

/** Who hears what clients say. */
export interface Listener {
  readonly faults: Faults;
  handle(connection: Connection, route: string, body: Fields, requestId: number): void;
  onClosed(connection: Connection): void;
}

/** The server's end of the line to one client. */
export class Connection {
  isOpen = true;
  isUnheard = false;
  /** What waits while the line stands still. */
  private held: Uint8Array[] | null = null;
  private readonly telling: Telling;

  constructor(
    private readonly server: World & Listener,
    private readonly link: Link,
    /** Tests change it. */
    public dialect: Dialect,
  ) {
    this.telling = new Telling(server);
  }

  /** Throws on whatever no client should send. */
  receive(frame: Uint8Array): void {
    for (const { type, data } of Packet.decode(frame)) {
      if (type === PacketType.Handshake) this.shakeHands();
      else if (type === PacketType.Data) this.onMessage(Message.decode(data, routes));
    }
  }

  /** Sends a message: the answer to the request with that id, or unasked. */
  send(reply: Reply, requestId = 0): void {
    const send = () => {
      // An ordered fault waits for a message that somebody gets.
      if (!this.isOpen) return;
      this.server.faults.pass(reply.name, this, (body = encodeBody(reply, this.dialect)) =>
        this.write(body, requestId),
      );
    };
    if (requestId) send();
    else this.telling.tell(reply.name, send);
  }

  write(data: Uint8Array, id = 0, err = false): void {
    const type = id ? MessageType.Response : MessageType.Push;
    this.sendPacket(PacketType.Data, Message.encode({ type, id, route: pushRoute, data, err }, routes));
  }

  sendPacket(type: Packet.PacketType, body: Uint8Array): void {
    this.sendFrame(Packet.encode(type, body));
  }

  sendFrame(frame: Uint8Array): void {
    if (this.held) this.held.push(frame);
    else if (this.isOpen) this.link.send(frame);
  }

  /** Nothing arrives for so long; then everything does, in order. */
  stall(ms: number): void {
    this.held ??= [];
    this.server.later(ms, () => {
      const frames = this.held ?? [];
      this.held = null;
      for (const frame of frames) this.sendFrame(frame);
    });
  }

  kick(reason: string): void {
    this.sendPacket(PacketType.Kick, encodeText(reason));
    this.close();
  }

  close(): void {
    if (!this.isOpen) return;
    this.closed();
    this.link.close();
  }

  /** The link has ended, whoever ended it. */
  closed(): void {
    this.isOpen = false;
    this.server.onClosed(this);
  }

  private shakeHands(): void {
    this.server.faults.pass('handshake', this, (body = encodeJson({ routes: routeCodes })) =>
      this.sendPacket(PacketType.Handshake, body),
    );
  }

  private onMessage({ id, route, data }: Message.Message): void {
    if (route === heartbeatRoute) {
      this.server.faults.pass('heartbeat', this, (body = encodeJson({})) => this.write(body, id));
      return;
    }
    try {
      this.server.handle(this, route, Fields.fromJson(data), id);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      this.send(errorReply(error), id);
    }
  }
}
