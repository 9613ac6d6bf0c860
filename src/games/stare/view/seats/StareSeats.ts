import { mapValues } from 'es-toolkit';
import { engine } from '../../../../engine/engine';
import type { Node } from '../../../../engine/node';
import { areSeatsShown, isSeated } from '../../../../table/seats/isSeated';
import { type Slot, slotOf } from '../../../../table/seats/slots';
import type { StareData, StarePlayerInfo } from '../../state/StareData';
import { StareSeat } from './StareSeat';

const names: Record<Slot, string> = { self: 'selfPlayer', left: 'leftPlayer', right: 'rightPlayer' };

/** Where the own pass is read: in the middle of the window, so high above its lower edge. */
const OWN_PASS = 300;

/** The three seats of a table, drawn from its record. */
export class StareSeats {
  readonly panels: Record<Slot, StareSeat>;
  /** How many cards each seat has been dealt so far; null once the record's numbers count. */
  dealt: number | null = null;
  /** The hand is over: totals and cards stay as they were until its result is known. */
  isSettling = false;

  /** `layer`: the node that holds the seats. */
  constructor(
    layer: Node,
    private readonly data: () => StareData | null,
  ) {
    this.panels = mapValues(names, (name) => layer.child(name, StareSeat));
  }

  slotOf(seat: number): Slot {
    const data = this.data();
    return data ? (slotOf(seat, data) as Slot) : 'self';
  }

  panelOf(seat: number): StareSeat {
    return this.panels[this.slotOf(seat)];
  }

  /** Who sits there, with what the record says of him. */
  refresh(): void {
    const data = this.data();
    // After a lost connection the others sit down first, and nobody's place is known yet.
    if (!data || data.selfSeat < 0) return;
    for (let seat = 0; seat < data.getPlayerCnt(); seat++) {
      const player = data.getPlayer(seat);
      if (player && isSeated(player) && areSeatsShown(data)) this.draw(player, data);
      else this.panelOf(seat).clear();
    }
  }

  private draw(player: StarePlayerInfo, data: StareData): void {
    const { seat, handCount, beClosed, curScores } = player;
    const panel = this.panelOf(seat);
    const isPlaying = !this.isSettling && !data.isResultStage();
    const isDealt = this.dealt === null;
    panel.showPlayer(player);
    if (!this.isSettling) panel.showScore(data.phase > 0 ? curScores : null);
    panel.showDealer(isPlaying && seat === data.bankerSeat && data.dealerTakeOutNum === 0);
    const count = Math.min(handCount, this.dealt ?? handCount);
    panel.showCount(isPlaying ? count : 0, isDealt && seat !== data.selfSeat);
    panel.setChained(isPlaying && isDealt && beClosed && handCount > 0);
  }

  /** Nobody sits anywhere, and nothing is said. */
  clear(): void {
    for (const panel of Object.values(this.panels)) panel.clear();
    this.isSettling = false;
    this.dealt = null;
  }

  /** The own player has played: he needn't wait for the server to be free. */
  openOwnChain(): void {
    const data = this.data();
    const isOpening = data?.selfSeat === data?.bankerSeat && data?.dealerTakeOutNum === 0;
    if (!isOpening) this.panels.self.setChained(false);
  }

  showPass(seat: number): void {
    const panel = this.panelOf(seat);
    const onRead = () => this.data()?.forgetPass(seat);
    const middle = { x: engine.view.width / 2, y: OWN_PASS };
    if (panel === this.panels.self) panel.showPass(onRead, panel.node.toLocal(middle));
    else panel.showPass(onRead);
  }

  hidePasses(): void {
    for (const panel of Object.values(this.panels)) panel.hidePass();
  }

  showResult({ seat, winScores }: StarePlayerInfo, hasWon: boolean): void {
    const slot = this.slotOf(seat);
    this.panels[slot].showResult(winScores, hasWon, slot === 'self' ? 16 : 90, slot === 'right' ? -1 : 1);
  }
}
