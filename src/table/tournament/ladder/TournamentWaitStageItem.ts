/*
 * Writes one step of the ladder on its podium and keeps the number of players, from which the view
 * later picks the cheer.
 */
import { Component } from '../../../engine/component';
import { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { bindPath, useBind } from '../../../ui/bindPath';
import type { Step } from './steps';

/** A podium: one round of the stage. */
@component('TournamentWaitStageItem')
@useBind
export class TournamentWaitStageItem extends Component {
  /** Players of its round. */
  PlayerNum = 0;
  @bindPath(Sprite) private bg!: Sprite;
  @bindPath(Label) private round!: Label;
  @bindPath(Label) private players!: Label;

  onSetData({ title, players, isFinal }: Step): void {
    this.PlayerNum = players;
    this.round.text = title;
    this.players.text = String(players);
    // Picture 3 marks the final. The prefab starts with other pictures, so it lists this one
    // separately.
    this.bg.setSFAsyncEx(`tournament_wait_bg_taizi_${isFinal ? 3 : 1}.png`);
  }
}
