import { GameType } from '../../../../core/defs/GameDef';
import { sameId } from '../../../../core/utils/sameId';
import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { SpriteFrame } from '../../../../engine/spriteFrame';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { host } from '../../../../host/host';
import type { RoomSeatPlayer } from '../../../../net/records/RoomData';
import { userinfo } from '../../../../net/records/UserInfo';
import { PokerFdSfx } from '../../../../sound/PokerFdSfx';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { resolveAvatarFrameDecoId, showAvatarFrame } from '../../../AvatarFrameCpnt';
import { applyWaitPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { roomTable } from '../roomTable';

/** Where seats pass each other in the middle of the table, by place and by the number of seats. */
const ring: Readonly<Record<number, readonly Point[]>> = {
  3: [
    { x: 0, y: -20 },
    { x: 175, y: 190 },
    { x: -175, y: 190 },
  ],
  4: [
    { x: 0, y: -20 },
    { x: 175, y: 190 },
    { x: 0, y: 190 },
    { x: -175, y: 190 },
  ],
};

/** A second tap within so many milliseconds is a slip. */
const REQUEST_GAP_MS = 400;
let lastRequest = Number.NEGATIVE_INFINITY;

/** A seat of a room in which players wait: who holds it, or that it is free. It keeps its number wherever it stands. */
@component('FdRoomPlayerView')
@useBind
export class FdRoomPlayerView extends Component {
  seat = 0;

  @bindPath() private headIcon!: Node;
  @bindPath(Sprite, 'headIcon/player_head') private head!: Sprite;
  @bindPath(Sprite, 'headIcon/frame') private frame!: Sprite;
  @bindPath() private nickbg!: Node;
  @bindPath(Label, 'nickbg/lblname') private nick!: Label;
  @bindPath(Label, 'nickbg/curScore') private score!: Label;
  @bindPath() private charBtn!: Node;
  /** Invites to sit down. */
  @bindPath() private tipAni!: Node;

  /** The place on screen, from the own one on, and where that is. */
  private slot = -1;
  private target: Point | null = null;

  override onLoad(): void {
    this.charBtn.on('click', this.requestSeat, this);
    this.headIcon.on('click', () => this.requestSeat() || PokerFdSfx.playPopup(), this);
  }

  /** Never seen half-way. */
  override onDisable(): void {
    if (this.target) this.jumpTo(this.target);
  }

  /** Null for a free seat. */
  get headFrame(): SpriteFrame | null {
    return this.headIcon.active ? this.head.frame : null;
  }

  /** `invites`: a free seat asks to be taken. */
  updateRoomPlayerInfo(player: RoomSeatPlayer | undefined, invites: boolean): void {
    const isTaken = Boolean(player?.uid);
    this.headIcon.active = isTaken;
    this.nickbg.active = isTaken;
    this.charBtn.active = !isTaken;
    this.tipAni.active = !isTaken && invites;
    if (!player || !isTaken) return;
    this.score.text = String(player.score || player.totalScore);
    this.nick.text = formatNickname(player.nickName || `玩家${player.uid}`, 6);
    applyWaitPlayerFigure(player.uid, player, this.head);
    showAvatarFrame(this.frame, resolveAvatarFrameDecoId(player.equipped));
  }

  /** Seats change their places past the middle of the table, one place at a time. */
  moveRoomPlayerPos(slot: number, { x, y }: Point, isInstant: boolean, seats: number): void {
    const from = this.slot;
    this.slot = slot;
    if (isInstant || from < 0 || from === slot) {
      this.jumpTo({ x, y });
      return;
    }
    const points = ring[seats]!;
    this.target = { x, y };
    stopTweens(this.node);
    const way = tween(this.node).to(0.3, { scale: 0.7, ...points[from] });
    for (let at = from; at !== slot; ) {
      at = (at + seats - 1) % seats;
      way.to(0.2, points[at]!);
    }
    way.delay(0.1).to(0.3, { scale: 1, x, y }).start();
  }

  private jumpTo({ x, y }: Point): void {
    stopTweens(this.node);
    this.target = { x, y };
    assign(this.node, { x, y, scale: 1 });
  }

  /** Sits down on a free seat, or stands up from the own one. False when a tap means nothing here. */
  private requestSeat(): boolean {
    const table = roomTable();
    if (table?.gameType !== GameType.GUANDAN || !table.roomData || table.gameStart) return false;
    const holder = table.roomData.getPlayerInfoBySeat(this.seat)?.uid ?? 0;
    const isOwn = sameId(holder, userinfo.userId);
    if (holder !== 0 && !isOwn) return false;
    const now = host.uptime();
    if (now - lastRequest < REQUEST_GAP_MS) return true;
    lastRequest = now;
    PokerFdSfx.playDefault();
    friendRoomSystem.gameSeatReq(isOwn ? -1 : this.seat);
    return true;
  }
}
