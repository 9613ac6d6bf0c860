import { clamp } from 'es-toolkit';
import { assetManager } from '../../assets/AssetManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { timer } from '../../core/Timer';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import type { TouchEvent } from '../../engine/touchEvent';
import { tween } from '../../engine/tween';
import { BaseComponent } from '../../ui/BaseComponent';
import { PlayerCard } from './PlayerCard';
import { type SeatSlot, seatAt } from './slots';
import type { TableSeats } from './tableSeats';

const PREFAB = 'PlayerCard.prefab';
/** Milliseconds in which a second tap on a head is the same one. */
const DOUBLE_TAP = 180;
/** Units between a head and its card. */
const GAP = 28;
const MARGIN = 12;

/** From the head, for the cards that open towards the middle of the table. */
const places: Record<SeatSlot, { side: number; y: number; scale: number }> = {
  self: { side: 1, y: 36, scale: 1 },
  left: { side: 1, y: -74, scale: 0.95 }, // below what a room shows of its hands
  right: { side: -1, y: -20, scale: 0.95 },
  top: { side: 0, y: -40, scale: 0.95 },
};

/** Opens a player's card beside his head, one at a time. A tap anywhere else closes it. */
@component('PlayerCards')
export class PlayerCards extends BaseComponent {
  private seats!: TableSeats;
  /** Made when they are first opened. */
  private readonly cards = new Map<SeatSlot, Node>();
  /** Also while its card is still being fetched. */
  private opened: SeatSlot | null = null;
  private lastTap = Number.NEGATIVE_INFINITY;

  /** Puts the cards over a table, whose heads open them. */
  static over(table: Node, seats: TableSeats): PlayerCards {
    const host = assign(new Node('playerCardHost'), { zIndex: 300 });
    const cards = host.addComponent(PlayerCards);
    cards.seats = seats;
    table.addChild(host);
    return cards;
  }

  override onLoad(): void {
    for (const [slot, head] of this.heads) head.on('click', () => this.tapHead(slot), this);
    // It has a size only while a card is open, and then lies over the whole table.
    this.node.on('touch-end', this.tapBeside, this);
    assetManager.load(PREFAB, 'prefab');
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.HIDE_EMOTIONSEND, this, this.close);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
    this.close();
  }

  close(): void {
    const card = this.opened && this.cards.get(this.opened);
    this.opened = null;
    if (card) card.active = false;
  }

  private get heads(): [SeatSlot, Node][] {
    return Object.entries(this.seats.heads) as [SeatSlot, Node][];
  }

  /** Another head opens its card at once, the same one closes it. */
  private tapBeside({ location, target }: TouchEvent): void {
    if (target !== this.node) return; // on the card
    const head = this.heads.find(([, node]) => {
      const { x, y } = node.toLocal(location);
      return node.holds(x, y);
    });
    if (head) this.tapHead(head[0]);
    else this.close();
  }

  private tapHead(slot: SeatSlot): void {
    const now = timer.currTimer;
    if (now - this.lastTap < DOUBLE_TAP) return;
    this.lastTap = now;
    const former = this.opened;
    this.close();
    if (slot === former || this.seats.table?.isResultStage()) return;
    this.opened = slot;
    assetManager.load(PREFAB, 'prefab', null, (_, prefab) => {
      if (this.opened === slot) this.open(slot, prefab);
    });
  }

  private open(slot: SeatSlot, prefab: Prefab | null): void {
    const { table } = this.seats;
    const player = table?.getPlayer(seatAt(slot, table));
    if (!player || !prefab) {
      this.opened = null;
      return;
    }
    const card = this.cards.get(slot) ?? this.makeCard(slot, prefab);
    card.requireComponent(PlayerCard).playInfo = player;
    card.active = true;
    this.place(card, slot);
    const { width, height } = engine.view;
    assign(this.node, { width: 2 * width, height: 2 * height });
  }

  private makeCard(slot: SeatSlot, prefab: Prefab): Node {
    const card = assign(instantiate(prefab), { active: false });
    card.on('closed', this.afterClose, this);
    this.node.addChild(card);
    this.cards.set(slot, card);
    return card;
  }

  private afterClose(): void {
    this.opened = null;
    assign(this.node, { width: 0, height: 0 });
  }

  /** Beside the head, whole in the window. */
  private place(card: Node, slot: SeatSlot): void {
    const head = this.seats.heads[slot]!;
    const { side, y, scale } = places[slot];
    const distance = (card.width * scale + head.width) / 2 + GAP;
    const at = this.node.toLocal(head.toWorld({ x: side * distance, y }));
    const room = (engine.view.height - card.height * scale) / 2 - MARGIN;
    assign(card, { x: at.x, y: clamp(at.y, -room, room), scale: scale * 0.8, opacity: 0 });
    tween(card).to(0.16, { scale }, 'backOut').start();
    tween(card).to(0.1, { opacity: 255 }).start();
  }
}
