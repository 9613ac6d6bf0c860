import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { events } from '../../../../engine/events';
import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { BaseComponent } from '../../../../ui/BaseComponent';

/** The bubble's tip takes so much of its width, and beside the words there is so much paper. */
const TIP = 18;
const PADDING = 16;
/** From the end of one phrase until the player may say the next. */
const REST_MS = 2000;

/** Seconds: long phrases are read longer. A mark at the end takes no time. */
export function readingTime(phrase: string): number {
  const signs = phrase.replace(/[!！.。?？]$/, '').length;
  return Math.min(3, 2 + 0.2 * Math.max(0, signs - 8));
}

/** A bubble beside a seat, in which its player says one of the ready phrases. Then it's gone. */
@component('ChatCellView')
export class ChatCellView extends BaseComponent {
  override addEvent(): void {
    this.node.on('chat_play_evt', this.say, this);
    events.on('hide', this.end, this);
  }

  override removeEvent(): void {
    this.node.offOwner(this);
    events.offOwner(this);
  }

  override onDestroy(): void {
    timer.once(REST_MS, null, tellEnd, null, false);
  }

  private say({ emotionId }: { emotionId: number }): void {
    const player = MahjongSoundProxy.Instance;
    const phrase = ProjectDef.getEmotionChatIds(player.gameType)?.[emotionId];
    if (!phrase?.str) {
      this.end();
      return;
    }
    const bubble = this.node.child('bg');
    const label = bubble.child('lab', Label);
    label.text = phrase.str;
    bubble.width = label.layout.width + 2 * PADDING + TIP;
    label.node.x = (0.5 - bubble.anchorX) * (bubble.width + TIP);
    player.playEffectByName(this.speaker(player.gameType, player.getSex()) + phrase.soundName);
    this.scheduleOnce(this.end, readingTime(phrase.str));
  }

  private speaker(gameType: number, sex: number): string {
    if (!ProjectDef.isChatSex(gameType)) return '';
    return sex === MahjongSoundDef.SEX_FEMALE ? 'g_' : 'b_';
  }

  private end(): void {
    if (this.node.isValid) this.node.destroy();
  }
}

const tellEnd = () => msgCenter.notify(MahjongEventDef.CHAT_PLAYOVER_NOTIFY);
