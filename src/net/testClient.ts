import { vi } from 'vitest';
import type { Socket } from '../host/host';
import type { OpenRequest, UIData } from '../ui/UIData';
import { decodeText } from './codec/text';

/** The server's end of one socket, driven by a test. */
export class TestSocket implements Socket {
  state: Socket['state'] = 'connecting';
  readonly sent: Uint8Array[] = [];
  onOpen = () => {};
  onMessage: Socket['onMessage'] = () => {};
  onError: Socket['onError'] = () => {};
  onClose: Socket['onClose'] = () => {};

  constructor(private readonly later: (run: () => void) => void) {}

  send(bytes: Uint8Array): void {
    this.sent.push(bytes);
  }

  close(): void {
    this.state = 'closed';
    this.later(() => this.onClose(1000, ''));
  }

  open(): void {
    this.state = 'open';
    this.onOpen();
  }

  /** The link breaks. */
  drop(): void {
    this.state = 'closed';
    this.onClose(1006, '');
  }
}

/**
 * The network side of a client of its own, on a clock that only `advance` moves, and without chance. Its screen is a
 * list of the views that were asked for.
 */
export async function testClient() {
  vi.resetModules();
  vi.spyOn(Math, 'random').mockReturnValue(0.5); // pauses that are spread by chance are as long as on average
  const waiting: { at: number; run: () => void }[] = [];
  const sockets: TestSocket[] = [];
  const later = (run: () => void, ms = 0) => waiting.push({ at: clock.time + ms, run });
  const { installTestHost } = await import('../core/testHost');
  const clock = installTestHost({
    openSocket: () => {
      const socket = new TestSocket(later);
      sockets.push(socket);
      return socket;
    },
    setTimeout: later,
  });

  const { timer } = await import('../core/Timer');
  const { msgCenter } = await import('../core/bus/MsgCenter');
  const { GameConfig } = await import('../core/GameConfig');
  const { sdkMgr } = await import('../core/channel/SDKManager');
  const { uiSystem } = await import('../ui/BaseUISystem');
  const { uiManager } = await import('../ui/UIManagerEx');
  const { msgQueue } = await import('./queue/MsgQueue');
  const { networkNewMgr } = await import('./connection/NetworkNewManager');
  const { networkMgr } = await import('./connection/NetworkManager');
  const { accountSystem } = await import('./systems/AccountSystem');
  const { errorSystem } = await import('./systems/ErrorSystem');
  const { gameSystemMgr } = await import('./systems/GameSystemManager');
  const Packet = await import('./codec/Packet');
  const Message = await import('./codec/Message');
  const { RouteDictionary } = await import('./codec/RouteDictionary');
  const { encodeJson } = await import('./codec/text');
  GameConfig.WebSocketUrl = 'wss://localhost/ws';

  /** The open views by prefab name, with what they were given. */
  const views = new Map<string, Record<string, unknown> | undefined>();
  const scene = { prefabName: 'hallScene.prefab', isGameScene: false };
  const open = ({ name, data }: OpenRequest) => void views.set(name, data as Record<string, unknown>);
  uiSystem.init();
  vi.spyOn(uiManager, 'showInRootAsync').mockImplementation(open as never);
  vi.spyOn(uiManager, 'showCommon').mockImplementation((id, data) =>
    uiSystem.openUI(id as never, { data } as never),
  );
  vi.spyOn(uiManager, 'hideByName').mockImplementation((...names) => {
    for (const name of names) views.delete(name);
  });
  vi.spyOn(uiManager, 'hasInView').mockImplementation((name) => views.has(name));
  vi.spyOn(uiManager, 'curSceneUIData').mockReturnValue(scene as UIData);

  const routes = new RouteDictionary();
  const data = (body: unknown, { kind = Message.MessageType.Push, err = false, id = 0 } = {}) => {
    const bytes = body instanceof Uint8Array ? body : encodeJson(body);
    const message = Message.encode({ type: kind, id, route: 'r', data: bytes, err }, routes);
    return Packet.encode(Packet.PacketType.Data, message);
  };

  return {
    clock,
    later,
    timer,
    msgCenter,
    sdkMgr,
    uiManager,
    msgQueue,
    networkNewMgr,
    networkMgr,
    accountSystem,
    errorSystem,
    gameSystemMgr,
    sockets,
    views,
    scene,
    /** The packet of one message of the server. */
    data,
    get socket() {
      return sockets.at(-1)!;
    },
    handshake(reply: unknown = {}) {
      sockets.at(-1)!.onMessage(Packet.encode(Packet.PacketType.Handshake, encodeJson(reply)));
    },
    /** Connects and shakes hands. */
    goOnline() {
      networkNewMgr.connect();
      this.socket.open();
      this.handshake();
    },
    /** A message of the server arrives: `client.receive('cproto.ItemsAck', { items })`. */
    receive(name: string, fields?: object, ids?: object) {
      sockets.at(-1)!.onMessage(data({ ack: typed(name, fields), ...ids }));
    },
    /** Requests and notifies of the last connection, heartbeats left out: [route, body]. */
    sent() {
      return sockets
        .at(-1)!
        .sent.flatMap(Packet.decode)
        .filter(({ type }) => type === Packet.PacketType.Data)
        .map((packet) => Message.decode(packet.data, routes))
        .filter(({ route }) => route !== 'proxy.player.heartbeat')
        .map(({ route, data: json }) => [route, JSON.parse(decodeText(json))] as const);
    },
    /** Names and payloads of the bus events, in order. */
    hear(...names: (string | number)[]) {
      const heard: unknown[][] = [];
      for (const name of names)
        msgCenter.on(name, {}, (...payload: unknown[]) => heard.push([name, ...payload]));
      return heard;
    },
    /** Nothing runs for so long; then what the line has to say, and one frame. */
    freeze(ms: number, hear = () => {}) {
      clock.time += ms;
      hear();
      timer._update();
    },
    advance(ms: number) {
      for (const end = clock.time + ms; clock.time < end; ) {
        clock.time = Math.min(end, clock.time + 10);
        const due = waiting.filter(({ at }) => at < clock.time);
        for (const each of due) waiting.splice(waiting.indexOf(each), 1);
        for (const { run } of due) run();
        timer._update();
      }
    },
  };
}

/** Base64 of JSON, as game messages travel. */
export const base64 = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64');

export const typed = (name: string, fields: object = {}) => ({
  '@type': `type.googleapis.com/${name}`,
  ...fields,
});
