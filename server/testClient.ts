import { clock } from '../src/engine/headless/clock';
import * as Message from '../src/net/codec/Message';
import * as Packet from '../src/net/codec/Packet';
import { RouteDictionary } from '../src/net/codec/RouteDictionary';
import { decodeText, encodeJson, encodeText } from '../src/net/codec/text';
import { createServer, type Server } from './Server';

// biome-ignore lint/suspicious/noExplicitAny: a test says itself what it expects
type Body = Record<string, any>;

export interface Heard {
  /** "LoginAck"; what isn't a reply: "handshake", "kick", "error", "unreadable", and "{}" without a type. */
  name: string;
  body: Body;
  /** What stands beside the reply. */
  beside: Body;
}

/** The part of a socket that a client needs: one in the same process, or a real one. */
export interface Wire {
  send(frame: Uint8Array): void;
}

const typed = (name: string, fields: object) => ({ '@type': `type.googleapis.com/${name}`, ...fields });
const shortName = (body: Body) => String(body['@type']).split('.').at(-1)!;

/** A client without a game: it says what a test tells it to and keeps what it hears. */
export class TestClient {
  heard: Heard[] = [];
  /** Where it sits, as told by the server. */
  seat = -1;
  private ids: Body = {};
  private readonly routes = new RouteDictionary();
  private lastId = 0;

  constructor(private readonly wire: Wire) {}

  shakeHands(): void {
    this.wire.send(Packet.encode(Packet.PacketType.Handshake, encodeText('{"sys":{},"user":{}}')));
  }

  /** `ask('account', 'LoginReq', { account: 'anna' })` */
  ask(service: string, name: string, fields: object = {}, ids: object = {}): void {
    const body = { req: typed(name.includes('.') ? name : `cproto.${name}`, fields), ...ids };
    this.send(`${service}.player.message`, body, ++this.lastId);
  }

  heartbeat(): void {
    this.send('proxy.player.heartbeat', {}, ++this.lastId);
  }

  /** To the table where the client has been called. */
  atTable(name: string, fields: object = {}): void {
    const { game_type, match_id: matchid, server_id: serverid, table_id: tableid } = this.ids;
    const body = { req: typed(`cproto.${name}`, fields), matchid, serverid, tableid };
    this.send(`${game_type}.player.message`, body, 0);
  }

  /** A message of the game: `play('pb.DdzPlayReq', { requestid: 1, cards: [] })` */
  play(name: string, fields: object): void {
    const msg = Buffer.from(JSON.stringify({ req: typed(name, fields) })).toString('base64');
    this.atTable('TableMsgReq', { msg });
  }

  receive(frame: Uint8Array): void {
    try {
      for (const { type, data } of Packet.decode(frame)) {
        if (type === Packet.PacketType.Data) this.onData(data);
        else if (type === Packet.PacketType.Kick) this.keep('kick', { reason: decodeText(data) });
        else this.onHandshake(decodeText(data));
      }
    } catch {
      this.keep('unreadable', {});
    }
  }

  /** The messages of that name, the oldest first. */
  all(name: string): Body[] {
    return this.heard.filter((heard) => heard.name === name).map(({ body }) => body);
  }

  last(name: string): Body {
    const body = this.all(name).at(-1);
    if (!body) throw new Error(`no ${name} among ${this.names.join()}`);
    return body;
  }

  get names(): string[] {
    return this.heard.map(({ name }) => name);
  }

  private onHandshake(text: string): void {
    const { routes } = JSON.parse(text);
    for (const [route, code] of Object.entries(routes)) this.routes.registerRoute(route, Number(code));
    this.keep('handshake', routes);
  }

  private onData(bytes: Uint8Array): void {
    const { err, data } = Message.decode(bytes, this.routes);
    const text = decodeText(data);
    if (err) {
      this.keep('error', { text });
      return;
    }
    const { ack, ...beside } = JSON.parse(text);
    if (!ack) {
      this.keep('{}', {});
      return;
    }
    const isWrapped = shortName(ack) === 'TableMsgAck';
    const inner = isWrapped ? JSON.parse(Buffer.from(ack.msg, 'base64').toString()).ack : ack;
    this.keep(shortName(inner), inner, beside);
  }

  private keep(name: string, body: Body, beside: Body = {}): void {
    if (name === 'StartClientAck') this.ids = body;
    if (name.endsWith('DealAck')) this.seat = body.seat;
    this.heard.push({ name, body, beside });
  }

  private send(route: string, body: object, id: number): void {
    const type = id ? Message.MessageType.Request : Message.MessageType.Notify;
    const message = Message.encode({ type, id, route, data: encodeJson(body), err: false }, this.routes);
    this.wire.send(Packet.encode(Packet.PacketType.Data, message));
  }
}

export const newServer = (seed = 7): Server => createServer({ clock, seed });

/** A client on a connection of its own, whether the server lets it in or not. */
export async function connect(server: Server) {
  const socket = server.connect();
  const client = new TestClient(socket);
  socket.onOpen = () => client.shakeHands();
  socket.onMessage = (frame) => client.receive(frame);
  await clock.advance(0);
  return Object.assign(client, { socket });
}

export async function signIn(server: Server, account = 'anna') {
  const client = await connect(server);
  client.ask('account', 'LoginReq', { account, password: 'secret' });
  await clock.advance(0);
  return client;
}

/** At a coin table of that match, with the hand about to begin. */
export async function sitDown(server: Server, matchid = 702, account?: string) {
  const client = await signIn(server, account);
  client.ask('island', 'SignupReq', {}, { matchid });
  await clock.advance(0);
  client.atTable('EnterGameReq');
  await clock.advance(0);
  return client;
}
