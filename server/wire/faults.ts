import * as Message from '../../src/net/codec/Message';
import { PacketType } from '../../src/net/codec/Packet';
import { RouteDictionary } from '../../src/net/codec/RouteDictionary';
import { encodeText } from '../../src/net/codec/text';
import type { World } from '../World';
import { Refusal } from './Refusal';

/**
 * When a fault happens: in place of a message, named in full ('pb.DdzLandlordAck'), at a step of the connection
 * ('connect', 'handshake', 'heartbeat'), to whatever comes from behind the gateway ('service'), or 'now', to every client.
 */
export type Moment = 'now' | 'connect' | 'handshake' | 'heartbeat' | 'service' | `${string}.${string}`;

const isFromService = (moment: string) => moment !== 'connect' && moment !== 'handshake';

interface Options {
  /** How often it happens; once when left out. */
  times?: number;
  /** How long a delay lasts. */
  ms?: number;
  /** What a refusal says. */
  code?: number;
  message?: string;
}

/** A client's line, as faults get at it. */
interface Line {
  /** The services don't know yet who has signed in there. */
  isUnheard: boolean;
  close(): void;
  stall(ms: number): void;
  kick(reason: string): void;
  write(data: Uint8Array, id?: number, err?: boolean): void;
  sendPacket(type: PacketType, body: Uint8Array): void;
  sendFrame(frame: Uint8Array): void;
}

/** Sends what was to be sent, or another body in its place. */
type Send = (body?: Uint8Array) => void;
type Act = (line: Line, send: Send, options: Options, world: World) => void;

const strayRoutes = new RouteDictionary();
strayRoutes.registerRoute('nowhere', 0xfffe);
const strayMessage = Message.encode(
  { type: Message.MessageType.Push, id: 0, route: 'nowhere', data: encodeText('{}'), err: false },
  strayRoutes,
);

const acts = {
  /** The link breaks. At 'connect' the client is turned away. */
  drop: (line) => line.close(),
  /** Nothing is sent. At 'connect' the client is left waiting. */
  lose: () => {},
  /** The line stands still from this message on. */
  stall: (line, send, { ms = 1000 }) => {
    line.stall(ms);
    send();
  },
  /** Only this message comes late, behind others. */
  delay: (_, send, { ms = 1000 }, world) => world.later(ms, send),
  /** A login only: the other services hear of it so much later, and refuse him until then. */
  unheard: (line, send, { ms = 300 }, world) => {
    line.isUnheard = true;
    world.later(ms, () => {
      line.isUnheard = false;
    });
    send();
  },
  repeat: (_, send) => {
    send();
    send();
  },
  /** An answer only: the request is refused and changes nothing. */
  refuse: (_line, _send, { code = 1, message = '出错了' }) => {
    throw new Refusal(code, message);
  },
  empty: (_, send) => send(new Uint8Array()),
  brokenJson: (_, send) => send(encodeText('{"ack":')),
  kick: (line) => line.kick('kicked by a test'),

  // These come on top: the message itself follows.
  errorFrame: (line, send) => {
    line.write(encodeText('error of a test'), 0, true);
    send();
  },
  unknownRoute: (line, send) => {
    line.sendPacket(PacketType.Data, strayMessage);
    send();
  },
  badPacket: (line, send) => {
    line.sendFrame(Uint8Array.of(9, 0, 0, 0));
    send();
  },
} satisfies Record<string, Act>;

type Kind = keyof typeof acts;

/** `{ drop: 'pb.DdzLandlordAck' }`, `{ lose: 'heartbeat' }`, `{ refuse: 'cproto.SignupAck', code: 2003 }`. */
export type Fault = { [K in Kind]: Record<K, Moment> & Options }[Kind];

const isKind = (key: string): key is Kind => key in acts;

/** What tests have ordered to go wrong. */
export class Faults {
  private ordered: { moment: Moment; act: Act; options: Options; left: number }[] = [];

  constructor(
    private readonly world: World,
    private readonly lines: Iterable<Line>,
  ) {}

  order(fault: Fault): void {
    const kind = Object.keys(fault).find(isKind)!;
    const moment = (fault as Record<Kind, Moment>)[kind];
    const act: Act = acts[kind];
    if (moment === 'now') {
      for (const line of [...this.lines]) act(line, (body) => body && line.write(body), fault, this.world);
    } else {
      this.ordered.push({ moment, act, options: fault, left: fault.times ?? 1 });
    }
  }

  /** What was ordered and hasn't happened yet won't. */
  clear(): void {
    this.ordered = [];
  }

  /** Everything that the server does to a client passes here. */
  pass(moment: string, line: Line, send: Send): void {
    const fault = this.ordered.find(
      (ordered) => ordered.moment === moment || (ordered.moment === 'service' && isFromService(moment)),
    );
    if (!fault) {
      send();
      return;
    }
    fault.left--;
    this.ordered = this.ordered.filter(({ left }) => left > 0);
    fault.act(line, send, fault.options, this.world);
  }
}
