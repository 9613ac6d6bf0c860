import { mapValues } from 'es-toolkit';
import { Component } from '../../../engine/component';
import type { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import type { TurnClock } from '../../../table/clock/TurnClock';
import type { CounterStrip } from '../../../table/counter/CounterStrip';
import type { BombFrames } from '../../../table/hand/BombFrames';
import type { HandCards } from '../../../table/hand/HandCards';
import { RaisedFlame } from '../../../table/hand/RaisedFlame';
import type { ActionPanel } from '../../../table/panel/ActionPanel';
import { PlayedCards, playLayers } from '../../../table/plays/PlayedCards';
import { ShowDown, showDownLayers } from '../../../table/plays/ShowDown';
import type { Slot } from '../../../table/seats/slots';
import type { BottomCards } from './BottomCards';
import type { DdzSurplusBar } from './DdzSurplusBar';
import type { DealAnimation } from './DealAnimation';
import { DdzAnimLayer } from './effects/DdzAnimLayer';
import type { LastPlays } from './LastPlays';
import type { LordFlag } from './LordFlag';
import { OwnTurn } from './OwnTurn';
import { DdzSeats } from './seats/DdzSeats';

/** The parts of the table. They don't know each other: the play view calls them in turn. */
@component('DdzTable')
export class DdzTable extends Component {
  // From the prefab.
  hand!: HandCards;
  deal!: DealAnimation;
  bombFrames!: BombFrames;
  bottom!: BottomCards;
  flag!: LordFlag;
  clock!: TurnClock;
  buttons!: ActionPanel;
  topBar!: CounterStrip;
  counter!: DdzSurplusBar;
  /** The bottom cards in the top bar. */
  bottomRow!: Node;
  lastPlays!: LastPlays;
  baseScore!: Label;
  multiplier!: Label;
  rank!: Label;

  readonly flame = new RaisedFlame();
  effects!: DdzAnimLayer;
  turn!: OwnTurn;
  seats!: DdzSeats;
  /** By slot. */
  plays!: Readonly<Record<Slot, PlayedCards>>;
  showDowns!: Readonly<Record<Slot, ShowDown>>;

  /** Once the parts themselves have loaded. */
  assemble(): void {
    const { node } = this;
    this.effects = new DdzAnimLayer(node);
    this.seats = new DdzSeats(node);
    this.turn = new OwnTurn(this);
    this.plays = mapValues(playLayers, (name, slot) => new PlayedCards(node.getChildByName(name)!, slot));
    this.showDowns = mapValues(
      showDownLayers,
      (name, slot) => new ShowDown(this.seats.nodes[slot].getChildByName(name)!, slot),
    );
  }
}
