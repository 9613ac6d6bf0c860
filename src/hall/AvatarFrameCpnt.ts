import { DecoCategory, getAvatarFrameOffset, getAvatarFrameRes } from '../core/defs/DecoDef';
import { type Id, idOf, sameId } from '../core/utils/sameId';
import { Component } from '../engine/component';
import { component } from '../engine/registry';
import { Sprite } from '../engine/sprite';
import type { Point } from '../engine/transform';
import { userinfo } from '../net/records/UserInfo';
import { getHeadUrl, showRemoteHead } from './util/heads';

type Equipped = Readonly<Record<string, number>> | null | undefined;

const DEFAULT_FRAME = 1;

/** The frame that a player wears, or else the one of the second list. */
export function resolveAvatarFrameDecoId(equipped?: Equipped, fallback?: Equipped): number {
  const key = DecoCategory.AVATAR_FRAME;
  return equipped?.[key] || fallback?.[key] || DEFAULT_FRAME;
}

/** Frames differ in size, so each lies at its own distance from the place that the prefab gives it. */
export function applyAvatarFrameSprite(
  sprite: Sprite | null | undefined,
  picture: string,
  offset: Point,
  base: Point,
): void {
  if (!sprite || !picture) return;
  const place = () => {
    if (!sprite.isValid) return;
    sprite.node.x = base.x + offset.x;
    sprite.node.y = base.y + offset.y;
  };
  place();
  sprite.setSFAsyncEx(picture, place);
}

/** Where each frame lies by its prefab. */
const places = new WeakMap<Sprite, Point>();

/** Puts the frame with that decoration id around a head. */
export function showAvatarFrame(frame: Sprite, decoId: number): void {
  const { x, y } = frame.node;
  const place = places.get(frame) ?? { x, y };
  places.set(frame, place);
  applyAvatarFrameSprite(frame, getAvatarFrameRes(decoId), getAvatarFrameOffset(decoId), place);
}

/** A player's head in its frame: the children "mask/img" and "frame". Both can be set before the node shows. */
@component('AvatarFrameCpnt')
export class AvatarFrameCpnt extends Component {
  private userId: Id = 0;
  /** 0: none was set yet. */
  private frameId = 0;

  override onEnable(): void {
    if (this.userId) this.showHead();
    if (this.frameId) this.setFrameDecoId(this.frameId);
  }

  updateUI(userId: Id | null | undefined): void {
    this.userId = idOf(userId);
    this.showHead();
  }

  setFrameDecoId(decoId: number | null | undefined): void {
    this.frameId = decoId || DEFAULT_FRAME;
    const frame = this.spriteAt('frame');
    if (!frame) return;
    showAvatarFrame(frame, this.frameId);
    frame.node.active = true;
  }

  /** Only the own record knows a picture from outside. */
  private showHead(): void {
    const { userId } = this;
    const head = this.spriteAt('mask/img');
    const isSelf = userinfo.isSignedIn && sameId(userId, userinfo.userId);
    if (isSelf && showRemoteHead(head, userinfo.avatarUrl)) return;
    getHeadUrl((isSelf && userinfo.figureId) || userId, isSelf, head);
  }

  private spriteAt(path: string): Sprite | null {
    return this.node.getChildByPath(path)?.getComponent(Sprite) ?? null;
  }
}
