import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { CharacterEmotionDef } from '../../../../hall/emotion/CharacterEmotionDef';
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
  @bindPath() private wordNode!: Node;
  @bindPath() private emojiNode!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    const part = (name: string) => this.node.getChildByName(name);
    onTap(this, part('mask'), this.hide);
    onTap(this, part('wordBtn'), () => this.turnTo(this.wordNode));
    onTap(this, part('emojiBtn'), () => this.turnTo(this.emojiNode));
    const phrases = ProjectDef.getEmotionChatIds(mahjongData()!.gameType) ?? {};
    for (const [emotion, { id, str }] of Object.entries(phrases)) {
      const line = this.wordNode.child(`word${id}`);
      line.child('text', Label).text = str;
      onTap(this, line, () => this.say(Number(emotion)));
    }
    for (const [i, mood] of this.emojiNode.children.entries())
      onTap(this, mood, () => this.say(CharacterEmotionDef.EMOTION_ID_VICTORY + i));
    this.turnTo(this.wordNode);
  }

  private turnTo(page: Node): void {
    for (const each of [this.wordNode, this.emojiNode]) each.active = each === page;
  }

  private say(emotion: number): void {
    if (!friendRoomSystem.isOpenEmotion()) showToast('房主未开放表情功能');
    else if (!isInteractionOn()) showToast('局内互动已关闭，您可在设置里打开');
    else gameSystem.reqSendEmote(emotion, mahjongData()!.selfSeat);
    this.hide();
  }
}
