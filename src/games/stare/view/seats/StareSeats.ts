import { mapValues } from 'es-toolkit';
import { engine } from '../../../../engine/engine';
import type { Node } from '../../../../engine/node';
import { strClamp } from '../../../../hall/util/names';
import { DrawnSeats } from '../../../../table/seats/DrawnSeats';
import type { Slot } from '../../../../table/seats/slots';
import type { StareData, StarePlayerInfo } from '../../state/StareData';
import { StareSeat } from './StareSeat';

const names: Record<Slot, string> = { self: 'selfPlayer', left: 'leftPlayer', right: 'rightPlayer' };

/** Who has so few cards is nearly out. */
const FEW_CARDS = 2;

/** Where the own pass is read: in the middle of the window, so high above its lower edge. */
const OWN_PASS = 300;

/** The three seats of a table, drawn from its record. */
export class StareSeats extends DrawnSeats<StarePlayerInfo, StareData, StareSeat> {
  readonly panels: Record<Slot, StareSeat>;

  /** `layer`: the node that holds the seats. */
  constructor(layer: Node, data: () => StareData | null) {
    super(data);
    this.panels = mapValues(names, (name) => layer.child(name, StareSeat));
  }

  protected draw(player: StarePlayerInfo, data: StareData): void {
    const { seat, nickName, handCount, beClosed, curScores } = player;
    const panel = this.panelOf(seat);
    const isPlaying = !data.isResultStage();
    const isDealt = this.dealt === null;
    const isNearlyOut = isPlaying && isDealt && handCount > 0 && handCount <= FEW_CARDS;
    panel.showPlayer(player, strClamp(nickName.trim(), 8) || `座位${seat}`);
    if (!this.holdsScores) panel.showScore(data.gameStart ? curScores : null);
    panel.showCount(isPlaying ? this.countOf(player) : 0);
    panel.setMark('dealerImage', isPlaying && seat === data.bankerSeat && data.dealerTakeOutNum === 0);
    panel.setMark('alarm', isNearlyOut && seat !== data.selfSeat);
    panel.setChained(isPlaying && isDealt && beClosed && handCount > 0);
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

  showResult({ seat, winScores: score }: StarePlayerInfo, hasWon: boolean): void {
    this.panelOf(seat).showResult(score > 0 ? `+${score}` : String(score), hasWon);
  }
}
