/*
 * Fills the phrase lines from the current game's list, wires the taps and lets one of two pages
 * show at a time. A tap on a phrase or a mood leads to the same method, which sends the emotion
 * for the own seat or explains why it can't, and then closes the panel. The record of the table
 * must exist when the panel loads.
 */
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { CharacterEmotionDef } from '../../../../hall/defs/CharacterEmotionDef';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { friendRoomSystem } from '../../../../hall/rooms/FriendRoomSystem';
import { onTap } from '../../../../hall/util/onTap';
import { showToast } from '../../../../net/notices';
import { gameSystem } from '../../../../net/systems/GameSystem';
import { isInteractionOn } from '../../../../table/seats/emotionSwitch';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { mahjongData } from '../../state/currentTable';

/** What players say to the whole table: one of the game's ready phrases, or how they feel. */
@component('ChatConentPanel')
@useBind
export class ChatConentPanel extends BaseView {
  @bindPath('panel/wordNode') private wordNode!: Node;
  @bindPath('panel/emojiNode') private emojiNode!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.node.child('mask'), this.hide);
    for (const [tab, page] of this.pages) onTap(this, tab, () => this.turnTo(page));
    const phrases = ProjectDef.getEmotionChatIds(mahjongData()!.gameType) ?? {};
    // The key is the emotion that is sent, while the phrase's id only picks its line. The panel's
    // prefab has word1 to word8, so an id beyond these would find no line.
    for (const [emotion, { id, str }] of Object.entries(phrases)) {
      const line = this.wordNode.child(`word${id}`);
      line.child('text', Label).text = str;
      onTap(this, line, () => this.say(Number(emotion)));
    }
    // A mood's emotion follows from its place among the children: the first sends
    // EMOTION_ID_VICTORY, the third that plus 2. Reordering the nodes changes what is sent.
    for (const [i, mood] of this.emojiNode.children.entries())
      onTap(this, mood, () => this.say(CharacterEmotionDef.EMOTION_ID_VICTORY + i));
    this.turnTo(this.wordNode);
  }

  private get pages(): [tab: Node, page: Node][] {
    return [
      [this.node.child('panel/wordBtn'), this.wordNode],
      [this.node.child('panel/emojiBtn'), this.emojiNode],
    ];
  }

  /**
   * Comparing each page with the open one leaves exactly one page active and keeps its tab's two
   * faces in step.
   */
  private turnTo(open: Node): void {
    for (const [tab, page] of this.pages) {
      page.active = page === open;
      tab.child('on').active = page.active;
      tab.child('off').active = !page.active;
    }
  }

  /**
   * The room's setting is checked before the player's own, so only one message appears when both
   * forbid it.
   */
  private say(emotion: number): void {
    if (!friendRoomSystem.isOpenEmotion()) showToast('房主未开放表情功能');
    else if (!isInteractionOn()) showToast('局内互动已关闭，您可在设置里打开');
    else gameSystem.reqSendEmote(emotion, mahjongData()!.selfSeat);
    this.hide();
  }
}
