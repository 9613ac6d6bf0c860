/*
 * Shows emotes that arrive as `EmoteAck` on a layer of its own over a table. `show` drops a
 * message when emotions are off, then hands it to the seats' own `playEmotion` if they have one,
 * or else to `play`. There an id with an effect prefab is thrown from seat to seat by
 * EmotionLayerView, and a mood appears over the sender's head. Both kinds hang under this one
 * node, so places are converted to its space first.
 */
import { audioMgr } from '../../core/AudioManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { assign } from '../../engine/assign';
import { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Skeleton } from '../../engine/skeleton';
import type { Point } from '../../engine/transform';
import { tween } from '../../engine/tween';
import { CharacterEmotionDef } from '../../hall/defs/CharacterEmotionDef';
import { friendRoomSystem } from '../../hall/rooms/FriendRoomSystem';
import type { Reply } from '../../net/replies/Schema';
import { BaseComponent } from '../../ui/BaseComponent';
import { Spine } from '../../ui/skeletons/Spine';
import { isInteractionOn } from './emotionSwitch';
import { EmotionLayerView } from './emotions/EmotionLayerView';
import { type Side, sideOf } from './emotions/sides';
import { type Mood, moods } from './moods';
import { type SeatSlot, slotOf } from './slots';
import type { TableSeats } from './tableSeats';

/** However long the animation is. */
const MOOD_SECONDS = 4;

/** Shows the emotions that players send each other over a table. */
@component('PokerEmotions')
export class PokerEmotions extends BaseComponent {
  private seats!: TableSeats;
  private gifts!: EmotionLayerView;
  /** One at each seat: players may send the next one only after it, and a changed client could cover the table. */
  private readonly moods = new Map<SeatSlot, Node>();

  /**
   * Both fields are filled before the layer joins the table, as `show` and `play` read them
   * without a check.
   */
  static over(table: Node, seats: TableSeats): PokerEmotions {
    const layer = assign(new Node('emotionLayer'), { zIndex: 220 });
    const emotions = layer.addComponent(PokerEmotions);
    emotions.seats = seats;
    emotions.gifts = layer.addComponent(EmotionLayerView);
    table.addChild(layer);
    EmotionLayerView.prefetchMagicPrefabs();
    return emotions;
  }

  override addEvent(): void {
    msgCenter.on(convertMsg2ViewMsg('cproto.EmoteAck'), this, this.show);
  }

  /** What is on screen goes too. */
  override removeEvent(): void {
    msgCenter.offAll(this);
    this.node.destroyAllChildren();
  }

  private show({ emote_id, from_seat, to_seat }: Reply<'cproto.EmoteAck'>): void {
    if (!this.seats.table || !friendRoomSystem.isOpenEmotion() || !isInteractionOn()) return;
    if (this.seats.playEmotion) this.seats.playEmotion(from_seat, to_seat, emote_id);
    else this.play(from_seat, to_seat, emote_id);
  }

  /** To nobody (-1) is to oneself. `ownPlaces` are those ends of its way that aren't at the players' heads. */
  play(fromSeat: number, toSeat: number, emotion: number, ownPlaces?: (side: Side) => Point | null): void {
    const { table, heads, moodOf } = this.seats;
    if (!table) return;
    // Each end is asked for by itself: a null from `ownPlaces` falls back to the head at that
    // seat.
    const placeOf = (slot: SeatSlot) => ownPlaces?.(sideOf[slot]) ?? this.placeOf(heads[slot]);
    const from = slotOf(fromSeat, table);
    const to = toSeat === -1 ? from : slotOf(toSeat, table);
    // A table's `moodOf` replaces the common list and doesn't fall back on it.
    const mood = moodOf ? moodOf(emotion) : moods[emotion];
    if (emotion in CharacterEmotionDef.SRC_LIST) {
      this.gifts.playMagicEmotion(emotion, sideOf[from], sideOf[to], placeOf(from), placeOf(to));
    } else if (mood && from === to) {
      // A mood needs sender and target at the same seat, as -1 gives; sent to another seat it
      // shows nothing.
      this.showMood(mood, from);
    }
  }

  /** Of a head, as this layer has it. */
  placeOf(head: Node | undefined): Point {
    // By way of world space, so it holds wherever the head hangs in the tree. Without a head it is
    // this layer's origin.
    return head ? this.node.toLocal(head.toWorld({ x: 0, y: 0 })) : { x: 0, y: 0 };
  }

  private showMood({ file, animation, sound, scale = 1 }: Mood, slot: SeatSlot): void {
    audioMgr.playEffect(sound);
    const { x, y } = this.placeOf(this.seats.heads[slot]);
    // The own mood sits higher: a head at y 100 gives 140 there, but 120 at another seat.
    const node = assign(new Node('mood'), { x, y: y + (slot === 'self' ? 40 : 20), scale });
    this.moods.get(slot)?.destroy();
    this.moods.set(slot, node);
    node.addComponent(Skeleton);
    const spine = node.addComponent(Spine);
    this.node.addChild(node);
    // The end of the animation or the 4 seconds below, whichever comes first, removes the node.
    spine.playAnimation(file, animation, false, () => node.destroy());
    tween(node)
      .delay(MOOD_SECONDS)
      .call(() => node.destroy())
      .start();
  }
}
