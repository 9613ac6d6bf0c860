import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, WssState } from '../../core/defs/EventDef';
import { GameConfig } from '../../core/GameConfig';
import { timer } from '../../core/Timer';
import { maskSecrets } from '../../core/utils/maskSecrets';
import { Utils } from '../../core/utils/Utils';
import { isAfterTap, isInTap } from '../../engine/doubleTap';
import { engine } from '../../engine/engine';
import { guard } from '../../engine/errors';
import { host, type Socket } from '../../host/host';
import * as Message from '../codec/Message';
import * as Packet from '../codec/Packet';
import { RouteDictionary } from '../codec/RouteDictionary';
import { decodeText, encodeJson, parseJson } from '../codec/text';
import { showTip } from '../notices';
import { userinfo } from '../records/UserInfo';
import { type AckEnvelope, messageName, type ReqEnvelope } from './envelope';
import { Heartbeat } from './Heartbeat';
import { publish } from './publish';

const { MessageType } = Message;
const { PacketType } = Packet;

export enum NetworkState {
  Disconnected = 0,
  Connecting = 1,
  Connected = 2,
}

export const NetworkEvent = {
  kick: 'kick',
  /** The server has answered a heartbeat: whatever it said before has been heard. */
  answered: 'answered',
} as const;

/** From `connect` until the server has shaken hands. */
const handshakeTimeout = 8000;
const heartbeatRoute = 'proxy.player.heartbeat';
const maxRouteCode = 0xffff;

/**
 * The one connection to the game server. It says what happens to it on the bus and does nothing about it:
 * the supervisor reconnects and logs in. Whatever is sent while there is no connection is lost.
 */
export class NetworkNewManager {
  private socket: Socket | null = null;
  /** See `openAhead`. */
  private ahead: Socket | null = null;
  private state = NetworkState.Disconnected;
  /** Never starts again, or an answer on a new connection could be taken for an old one. */
  private nextId = 1;
  /** What was asked on this connection, by id: its full name, and whether the player waits for the answer. */
  private readonly asked = new Map<number, { name: string; isAwaited: boolean }>();
  /** The last request that a tap has made. */
  private tapped = 0;
  /** What a connection has learned serves the next one too. */
  private readonly routes = new RouteDictionary();
  private readonly heartbeat = new Heartbeat(
    () => this.sendAsyncMessage(heartbeatRoute, {}),
    () => this.handleClose(),
  );
  private errors: string[] = [];
  /** When the handshake began, in milliseconds. */
  private openedAt = 0;
  /** What the server has said to the last kick. */
  kickReason = '';

  /** Error texts of the server since the connection was opened, each behind its time. */
  get errorMsgs(): readonly string[] {
    return this.errors;
  }

  getState(): NetworkState {
    return this.state;
  }

  wssState(): boolean {
    return this.socket?.state === 'open';
  }

  /** Whoever connects first needn't wait for it: a line takes several round trips to open. */
  openAhead(): void {
    guard('the first line', () => {
      this.ahead = host.openSocket(GameConfig.WebSocketUrl);
    });
  }

  connect(): void {
    if (this.state !== NetworkState.Disconnected) {
      engine.console.log('已在连接中或已连接，无需重复连接');
      return;
    }
    timer.once(handshakeTimeout, this, this.handleClose);
    try {
      const socket = this.takeSocket();
      socket.onOpen = () => this.onOpen();
      socket.onMessage = (frame) => this.onFrame(frame);
      socket.onError = (reason) => this.onCut(WssState.ERROR, reason);
      socket.onClose = () => this.onCut(WssState.CLOSE);
      this.socket = socket;
      this.state = NetworkState.Connecting;
    } catch (error) {
      // Nobody is told now: the time-out above, or the supervisor's, tries again.
      engine.console.error('无法建立连接:', error);
    }
    if (this.wssState()) this.onOpen(); // ahead
  }

  private takeSocket(): Socket {
    const { ahead } = this;
    this.ahead = null;
    const isAlive = ahead?.state === 'connecting' || ahead?.state === 'open';
    return isAlive ? ahead : host.openSocket(GameConfig.WebSocketUrl);
  }

  /** Drops the connection without a word to anybody. */
  close(): void {
    timer.clear(this, this.handleClose);
    this.state = NetworkState.Disconnected;
    this.errors = [];
    this.asked.clear();
    const { socket } = this;
    if (!socket) return;
    this.socket = null;
    this.heartbeat.stop();
    socket.onOpen = socket.onMessage = socket.onError = socket.onClose = () => {};
    socket.close();
  }

  /** The connection is lost, or shall be: whoever calls this starts a reconnection. */
  handleClose(): void {
    this.close();
    this.postState(WssState.CLOSE);
  }

  /** Gives the id that the answer will carry; 0 when there is none or nothing was sent. */
  sendAsyncMessage(
    route: string,
    body: ReqEnvelope | Record<string, never>,
    type = MessageType.Request,
  ): number {
    if (this.state !== NetworkState.Connected) {
      engine.console.warn('未连接到服务器，无法发送异步消息');
      return 0;
    }
    const id = type === MessageType.Request ? this.nextId++ : 0;
    const isAwaited = isAfterTap() || !userinfo.isSignedIn;
    if (id && 'req' in body) this.asked.set(id, { name: messageName(body.req), isAwaited });
    if (id && isInTap()) this.tapped = id;
    this.sendMessage(type, id, route, body);
    return id;
  }

  /** The full name of the request with that id, "" for what nobody has asked for. */
  nameOf(id: number): string {
    return this.asked.get(id)?.name ?? '';
  }

  /** Whether the player waits for that answer: he has just tapped for it. */
  isTapped(id: number): boolean {
    return id !== 0 && id === this.tapped;
  }

  sendNotify(route: string, body: ReqEnvelope): void {
    if (this.state !== NetworkState.Connected) engine.console.warn('未连接到服务器，无法发送消息');
    else this.sendMessage(MessageType.Notify, 0, route, body);
  }

  pauseHeartbeat(): void {
    this.heartbeat.isPaused = true;
    this.heartbeat.stop();
  }

  resumeHeartbeat(): void {
    if (!this.heartbeat.isPaused) return;
    this.heartbeat.isPaused = false;
    if (this.state === NetworkState.Connected) this.heartbeat.start();
  }

  /** The server owes an answer to whoever asks to be let in. */
  onLoginAsked(): void {
    this.heartbeat.onLoginAsked();
  }

  /** Back from the background, where a connection may have died unseen. */
  onShow(): void {
    if (this.wssState()) this.heartbeat.beat();
    else this.handleClose();
  }

  registerRoute(route: string, code: number): void {
    this.routes.registerRoute(route, code);
  }

  private onOpen(): void {
    this.state = NetworkState.Connected;
    this.openedAt = host.uptime();
    const sys = {
      platform: JSON.stringify(GameConfig.platform),
      libVersion: '0.3.5-release',
      buildNumber: '20',
      version: '1.0.0',
    };
    try {
      this.sendPacket(PacketType.Handshake, encodeJson({ sys, user: { client: 'web-client' } }));
    } catch (error) {
      this.failHandshake(error);
      return;
    }
    this.postState(WssState.OPEN);
  }

  private onCut(state: WssState, reason?: string): void {
    this.close();
    this.postState(state, reason);
  }

  private postState(param: WssState, data?: unknown): void {
    msgCenter.notify(EventId.NET_STATE_CHANGE, data === undefined ? { param } : { param, data });
  }

  private onFrame(frame: Uint8Array): void {
    const { socket } = this;
    let packets: Packet.ReceivedPacket[];
    try {
      packets = Packet.decode(frame);
    } catch (error) {
      engine.console.error('解析数据帧失败:', error);
      return;
    }
    for (const { type, data } of packets) {
      // A packet may end the connection; what follows it in the frame is then void.
      if (this.socket !== socket) return;
      try {
        this.onPacket(type, data);
      } catch (error) {
        const isUnknownRoute = error === Message.ErrRouteInfoNotFound;
        if (isUnknownRoute) engine.console.warn('路由信息未找到，可能需要更新路由字典:', error);
        else engine.console.error('处理数据包包失败:', error);
      }
    }
  }

  private onPacket(type: Packet.PacketType, body: Uint8Array): void {
    if (type === PacketType.Data) this.onData(body);
    else if (type === PacketType.Heartbeat) this.sendPacket(PacketType.Heartbeat);
    else if (type === PacketType.Handshake) this.onHandshake(body);
    else if (type === PacketType.Kick) this.onKick(decodeText(body));
    else engine.console.log('HandshakeAck');
  }

  private onHandshake(body: Uint8Array): void {
    try {
      const reply = parseJson(decodeText(body)) as { routes?: Record<string, number | string> } | null;
      this.routes.forgetCodes();
      for (const [route, code] of Object.entries(reply?.routes ?? {})) this.learnRoute(route, Number(code));
      this.sendPacket(PacketType.HandshakeAck);
    } catch (error) {
      this.failHandshake(error);
      return;
    }
    timer.clear(this, this.handleClose);
    this.heartbeat.start(host.uptime() - this.openedAt);
    msgCenter.notify(EventId.HANDSHAKE_SUCCESS);
  }

  private failHandshake(error: unknown): void {
    engine.console.error('握手失败:', error);
    this.handleClose();
  }

  /** A route without a usable code keeps travelling as text. */
  private learnRoute(route: string, code: number): void {
    if (Number.isInteger(code) && code >= 0 && code <= maxRouteCode) this.registerRoute(route, code);
    else engine.console.warn(`路由编码无效: ${route}`);
  }

  private onKick(reason: string): void {
    this.kickReason = reason;
    try {
      msgCenter.notify(NetworkEvent.kick, reason);
    } finally {
      this.close();
    }
  }

  private onData(bytes: Uint8Array): void {
    this.heartbeat.onWord();
    const message = Message.decode(bytes, this.routes);
    if (message.err) {
      this.showError(message);
    } else {
      const envelope = parseJson(decodeText(message.data)) as AckEnvelope | null;
      const name = messageName(envelope?.ack);
      if (envelope && name) {
        guard(`a listener of ${name}`, () => publish(name, envelope, message));
        return;
      }
    }
    // What has no type is an answer to a heartbeat.
    this.heartbeat.answered();
    msgCenter.notify(NetworkEvent.answered);
  }

  /** What the program has asked for by itself fails without a window: not the login, nor what a tap has opened. */
  private showError({ err, type, id, route, data }: Message.Message): void {
    const text = decodeText(data);
    const record = JSON.stringify({ err, type, id, route, data: text, msgType: '' });
    if (!id || this.asked.get(id)?.isAwaited) showTip(`服务器返回错误信息：\n${record}`);
    this.errors.push(`${Utils.dateFormat('HH:MM:SS', new Date(host.now()))}:${text}`);
  }

  private sendMessage(type: Message.MessageType, id: number, route: string, body: object): void {
    if (GameConfig.OpenLog) engine.console.log('发送:', route, maskSecrets(body));
    try {
      const data = encodeJson(body);
      this.sendPacket(PacketType.Data, Message.encode({ type, id, route, data, err: false }, this.routes));
    } catch (error) {
      engine.console.error('发送消息失败:', error);
    }
  }

  private sendPacket(type: Packet.PacketType, body?: Uint8Array): void {
    if (this.state === NetworkState.Connected) this.socket?.send(Packet.encode(type, body));
  }
}

export const networkNewMgr = new NetworkNewManager();
