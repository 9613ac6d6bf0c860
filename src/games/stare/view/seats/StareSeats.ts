import { mapValues } from 'es-toolkit';
import { engine } from '../../../../engine/engine';
import type { Node } from '../../../../engine/node';
import { DrawnSeats } from '../../../../table/seats/DrawnSeats';
import type { Slot } from '../../../../table/seats/slots';
import type { StareData, StarePlayerInfo } from '../../state/StareData';
import { StareSeat } from './StareSeat';

const names: Record<Slot, string> = { self: 'selfPlayer', left: 'leftPlayer', right: 'rightPlayer' };

/** Where the own pass is read: in the middle of the window, so high above its lower edge. */
const OWN_PASS = 300;

/** The three seats of a table, drawn from its record. */
export class StareSeats extends DrawnSeats<StarePlayerInfo, StareData, StareSeat> {
  readonly panels: Record<Slot, StareSeat>;
  /** How many cards each seat has been dealt so far; null once the record's numbers count. */
  dealt: number | null = null;
  /** The hand is over: totals and cards stay as they were until its result is known. */
  isSettling = false;

  /** `layer`: the node that holds the seats. */
  constructor(layer: Node, data: () => StareData | null) {
    super(data);
    this.panels = mapValues(names, (name) => layer.child(name, StareSeat));
  }

  protected draw(player: StarePlayerInfo, data: StareData): void {
    const { seat, handCount, beClosed, curScores } = player;
    const panel = this.panelOf(seat);
    const isPlaying = !this.isSettling && !data.isResultStage();
    const isDealt = this.dealt === null;
    panel.showPlayer(player);
    if (!this.isSettling) panel.showScore(data.gameStart ? curScores : null);
    panel.showDealer(isPlaying && seat === data.bankerSeat && data.dealerTakeOutNum === 0);
    const count = Math.min(handCount, this.dealt ?? handCount);
    panel.showCount(isPlaying ? count : 0, isDealt && seat !== data.selfSeat);
    panel.setChained(isPlaying && isDealt && beClosed && handCount > 0);
  }

  override clear(): void {
    super.clear();
    this.isSettling = false;
    this.dealt = null;
  }

  /** The own player has played: he needn't wait for the server to be free. */
  openOwnChain(): void {
    const { table } = this;
    const isOpening = table?.selfSeat === table?.bankerSeat && table?.dealerTakeOutNum === 0;
    if (!isOpening) this.panels.self.setChained(false);
  }

  showPass(seat: number): void {
    const panel = this.panelOf(seat);
    const onRead = () => this.table?.forgetPass(seat);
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
