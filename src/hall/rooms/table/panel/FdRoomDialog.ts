import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { onRoomTap } from '../../onRoomTap';
import { roomTable } from '../roomTable';

/** What the player is about to do. */
export enum RoomQuestion {
  Leave = 1,
  /** As its owner, before the first hand. */
  Dissolve = 2,
  /** The room ends with him. */
  LeaveLast = 3,
  /** Everybody is asked. */
  Vote = 4,
}

const textOf = (question: RoomQuestion): string => {
  switch (question) {
    case RoomQuestion.Leave:
      return '您确定要退出本房间吗？\n欢迎您随时回来';
    case RoomQuestion.LeaveLast:
      return '退出后本房间将自动解散\n是否确认要离开房间？';
    case RoomQuestion.Vote:
      return '确定后将会发起解散请求，\n所有人同意后房间解散并进入结算。';
    default: {
      const hasPlayed = roomTable()?.roomData?.isAtleastPlayOnce();
      return `您确定要解散本房间吗？\n${hasPlayed ? '解散后进入结算单界面' : '解散后将退出比赛'}`;
    }
  }
};

/** Asks before a player gives up his room. */
@component('FdRoomDialog')
@useBind
export class FdRoomDialog extends BaseViewEx<RoomQuestion> {
  @bindPath(Label, 'content/tip') private tip!: Label;
  @bindPath('content/cancelBtn') private cancelBtn!: Node;
  @bindPath('content/commitBtn') private commitBtn!: Node;

  override onLoad(): void {
    super.onLoad();
    onRoomTap(this, this.cancelBtn, this.hide);
    onRoomTap(this, this.commitBtn, this.commit);
  }

  override onEnable(): void {
    super.onEnable();
    this.tip.text = textOf(this._data!);
  }

  private commit(): void {
    const question = this._data;
    this.hide();
    const isLeaving = question === RoomQuestion.Leave || question === RoomQuestion.LeaveLast;
    // The first hand may have begun while the player thought about it.
    if (!isLeaving && friendRoomSystem.checkFdHasOpen()) friendRoomSystem.sendDissolve(true);
    else if (question === RoomQuestion.Vote) friendRoomSystem.sendDissolve(true);
    else if (isLeaving || friendRoomSystem.isOwner()) friendRoomSystem.askToLeave();
  }
}
