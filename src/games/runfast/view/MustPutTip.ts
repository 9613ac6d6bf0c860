import { kept } from '../../../core/kept';
import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';
import { ofPlayer } from '../../../net/records/UserInfo';

/** Hands that the player has played to their end. */
const handsPlayed = kept(ofPlayer('runfast_finish_game_count'), 0);
/** Who has finished more knows the rule. */
const BEGINNER = 5;

/** Tells beginners that whoever can beat a play has to: once a hand, in their first ones. */
@component('MustPutTip')
export class MustPutTip extends Component {
  private isKnown = false;

  /** A new hand: it may be told again. */
  renew(): void {
    this.isKnown = handsPlayed.value > BEGINNER;
    this.hide();
  }

  show(): void {
    if (this.isKnown) return;
    this.isKnown = true;
    assign(this.node, { active: true, opacity: 0 });
    tween(this.node)
      .to(0.2, { opacity: 255 })
      .delay(2.5)
      .to(0.2, { opacity: 0 })
      .call(() => this.hide())
      .start();
  }

  hide(): void {
    stopTweens(this.node);
    this.node.active = false;
  }

  static countHand(): void {
    handsPlayed.value++;
  }
}
