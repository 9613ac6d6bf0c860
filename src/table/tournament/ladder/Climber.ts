/*
 * Moves the player's figure over a row of podiums by a chain of skeleton animations that the match
 * state picks, with three more skeletons for light, dust and landing. `climb` resets all four and
 * starts the chain; `move` places the figure at a podium, plays, and takes the next move when the
 * animation completes. A move's `begin` starts the effects that go with it. Moves name podiums by
 * index, so the caller has to pass the present round's podium first.
 */
import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { bindPath, useBind } from '../../../ui/bindPath';
import { SPINE_EVENTS, Spine } from '../../../ui/skeletons/Spine';
import { EMatchStateType } from './steps';

interface Move {
  animation: string;
  podium: number;
  /** How far below the podium's place the animation is drawn for. */
  sunk?: number;
  begin?: (climber: Climber, podium: Node) => void;
}

/** Seconds from the start of the fall to the podium. */
const FALL = 0.5;

/** One after the other; the last goes on. */
const moves: Record<EMatchStateType, Move[]> = {
  [EMatchStateType.eMST_Rise]: [
    { animation: 'up_jump', podium: 0, begin: (climber, podium) => climber.play('dust', podium) },
    {
      animation: 'up_down',
      podium: 1,
      sunk: 32,
      // The landing follows a delay, not an event of the figure. It goes through the component's
      // scheduler so that `unscheduleAll` in `rest` can cancel it.
      begin: (climber, podium) => climber.scheduleOnce(() => climber.land(podium), FALL),
    },
    { animation: 'up_idle1', podium: 1, sunk: 32 },
  ],
  [EMatchStateType.eMST_WeedOut]: [
    { animation: 'taotai', podium: 0, sunk: 10 },
    { animation: 'taotai2', podium: 0, sunk: 10 },
  ],
  [EMatchStateType.eMST_Wait]: [
    { animation: 'daiding', podium: 0, begin: (climber, podium) => climber.shine(podium, 'daiding_taotai') },
  ],
};

/** The player's figure on the ladder, with the light and dust around it. */
@component('Climber')
@useBind
export class Climber extends Component {
  @bindPath(Spine, 'sp_player') figure!: Spine;
  @bindPath(Spine, 'sp_stage_effect') private light!: Spine;
  @bindPath(Spine, 'sp_player_effect1') private dust!: Spine;
  @bindPath(Spine, 'sp_player_effect2') private landing!: Spine;

  climb(state: EMatchStateType, podiums: readonly Node[]): void {
    this.rest();
    this.figure.node.active = true;
    this.move(moves[state], podiums);
  }

  rest(): void {
    this.unscheduleAll();
    for (const spine of [this.figure, this.light, this.dust, this.landing]) {
      spine.offAll();
      spine.clear();
      spine.node.active = false;
    }
  }

  private move([now, ...next]: Move[], podiums: readonly Node[]): void {
    // An index without a podium ends the chain here, just as an empty list does.
    const podium = now && podiums[now.podium];
    if (!podium) return;
    const { figure } = this;
    // The listener of the move before has to go first, or one completion would also continue from
    // the older list.
    figure.off(SPINE_EVENTS.COMPLETE);
    // With a podium at y -80 and `sunk` 32 the figure stands at -112.
    assign(figure.node, { x: podium.x, y: podium.y - (now.sunk ?? 0) });
    figure.playAnima(now.animation, next.length === 0);
    now.begin?.(this, podium);
    if (next.length > 0) figure.on(SPINE_EVENTS.COMPLETE, () => this.move(next, podiums));
  }

  play(name: 'dust' | 'landing', { x, y }: Node): void {
    const spine = this[name];
    assign(spine.node, { x, y, active: true });
    spine.playAnima('animation');
  }

  land(podium: Node): void {
    this.play('landing', podium);
    this.landing.on(SPINE_EVENTS.EVENT, ({ name }: { name: string }) => {
      if (name === 'jinji_xianjie') this.shine(podium, 'jinji_xianjie', 'jinji_loop');
    });
  }

  /** The last animation goes on. */
  shine({ x, y }: Node, animation: string, ...next: string[]): void {
    const { light } = this;
    assign(light.node, { x, y, active: true });
    light.playAnima(animation, next.length === 0);
    // Queued on the same track, 0, so the loop takes over when the first animation ends.
    for (const name of next) light.skeleton?.addAnimation(0, name, true);
  }
}
