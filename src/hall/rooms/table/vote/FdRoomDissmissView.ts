/*
 * Shows a running vote on closing the room: a card for each seated player, the two answer buttons
 * or a waiting line in their place, and a clock. The view holds no vote of its own. `refresh`
 * redraws cards and buttons from `roomTable()` on enabling and on each GameDissolveAck, while
 * `showTime` rewrites the clock from the same record every second. A tap only sends the answer;
 * the buttons go once the record holds it.
 */
import { partition } from 'es-toolkit';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { timer } from '../../../../core/Timer';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { RichText } from '../../../../engine/richText';
import { Sprite } from '../../../../engine/sprite';
import type { RoomSeatPlayer } from '../../../../net/records/RoomData';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { applyWaitPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { onRoomTap } from '../../onRoomTap';
import { roomTable } from '../roomTable';

/** The pictures of a voter's card and of his word. */
const looks = {
  asked: ['fdtableDismiss_bg_jsfj_01.png', 'fdtableDismiss_txt_sqjs.png'],
  agreed: ['fdtableDismiss_bg_jsfj_02.png', 'fdtableDismiss_txt_ty.png'],
  refused: ['fdtableDismiss_bg_jsfj_03.png', 'fdtableDismiss_txt_jj.png'],
  thinking: ['fdtableDismiss_bg_jsfj_04.png', 'fdtableDismiss_txt_ddz.png'],
} as const;

/** The vote on the end of a room: whoever has asked stands first. The server counts, and ends it. */
@component('FdRoomDissmissView')
@useBind
export class FdRoomDissmissView extends BaseViewEx {
  @bindPath(RichText, 'content/labTime') private labTime!: RichText;
  @bindPath('content/layout') private layout!: Node;
  @bindPath('content/btnAgree') private btnAgree!: Node;
  @bindPath('content/btnRefuse') private btnRefuse!: Node;
  /** For who has nothing left to say. */
  @bindPath('content/tip') private tip!: Node;

  override onLoad(): void {
    super.onLoad();
    // The buttons aren't touched here, as they follow the record in refresh.
    onRoomTap(this, this.btnAgree, () => friendRoomSystem.sendDissolve(true));
    onRoomTap(this, this.btnRefuse, () => friendRoomSystem.sendDissolve(false));
  }

  override onEnable(): void {
    super.onEnable();
    this.refresh();
    // Called directly as well, so that the text is right from the start and doesn't wait for the
    // loop.
    this.showTime();
    timer.loop(1000, this, this.showTime);
  }

  override onDisable(): void {
    super.onDisable();
    // Ends the loop that onEnable started; each enabling starts a new one.
    timer.clearAll(this);
  }

  override addEvent(): void {
    super.addEvent();
    // refresh takes nothing from the message itself, so the record must already hold the new vote
    // when this is heard.
    msgCenter.on(convertMsg2ViewMsg('cproto.GameDissolveAck'), this, this.refresh);
  }

  private refresh(): void {
    // Without a table both seats are -1 and the list is empty: no cards, no buttons, only the tip.
    const { dissolveInfo, initiateDissovleSeat: asking = -1, selfSeat = -1, roomData } = roomTable() ?? {};
    const votes = dissolveInfo?.agreed ?? {};
    // `in` asks whether there is an answer, not which one: a refusal is stored as false and must
    // take the buttons away, too. The asker has no vote to give.
    const canVote = selfSeat >= 0 && selfSeat !== asking && !(selfSeat in votes);
    this.btnAgree.active = canVote;
    this.btnRefuse.active = canVote;
    this.tip.active = !canVote;

    // A uid of 0 marks an empty seat.
    const seated = (roomData?.sitPlayerList ?? []).filter(({ uid }) => uid !== 0);
    // partition keeps the order within both parts, so with seat 2 asking, seats 0, 1, 2, 3 become
    // 2, 0, 1, 3.
    const players = partition(seated, ({ seat }) => seat === asking).flat();
    // The cards set the limit: spare ones are hidden, and players beyond the last card aren't
    // shown.
    for (const [i, voter] of this.layout.children.entries()) {
      const player = players[i];
      voter.active = player !== undefined;
      if (player) showVoter(voter, player, player.seat === asking ? 'asked' : wordOf(votes[player.seat]));
    }
  }

  private showTime(): void {
    const { dissolveInfo, dissolveEnd = 0 } = roomTable() ?? {};
    const { starttime = 0, endtime = 0 } = dissolveInfo ?? {};
    // Rounded up, so 44.2 seconds show as 45 and 00:00 appears only when the time is up. Past the
    // end it stays at 0.
    const left = Math.max(0, Math.ceil((dissolveEnd - timer.now) / 1000));
    // 75 seconds left give 01:15.
    const digits = [Math.floor(left / 60), left % 60].map((part) => String(part).padStart(2, '0'));
    // The whole span of the vote, in seconds. It comes from two times in the record, so the local
    // clock has no part in it.
    const seconds = endtime - starttime;
    const minutes = Math.floor(seconds / 60);
    // 45 gives 45秒 and 120 gives 两分钟, since Chinese says 两 and not 二 before a measure word.
    const limit = minutes > 0 ? `${minutes === 2 ? '两' : minutes}分钟` : `${seconds}秒`;
    this.labTime.text = `超过${limit}未做选择，则默认同意解散(<color=#f20606>${digits.join(':')}</c>)`;
  }
}

function wordOf(vote: boolean | undefined): keyof typeof looks {
  // Has to come before the truth test, which would take a missing answer for a refusal.
  if (vote === undefined) return 'thinking';
  return vote ? 'agreed' : 'refused';
}

function showVoter(voter: Node, player: RoomSeatPlayer, state: keyof typeof looks): void {
  const [card, word] = looks[state];
  voter.requireComponent(Sprite).setSFAsyncEx(card);
  voter.child('imgState', Sprite).setSFAsyncEx(word);
  // A player without a nickname is called 玩家 and his uid.
  voter.child('labName', Label).text = formatNickname(player.nickName || `玩家${player.uid}`, 7);
  applyWaitPlayerFigure(player.uid, player, voter.child('avatar/mask/img').getComponent(Sprite));
}
