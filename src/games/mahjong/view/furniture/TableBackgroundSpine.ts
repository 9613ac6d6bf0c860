/*
 * Puts the moving figure on a cloth and switches it between its usual and its winning animation.
 * onLoadSpine has to come first: it finds the figure for the current scene skin and remembers its
 * file, without which the play methods do nothing. The extra movement hangs on a timer owned by
 * this component, which is cleared whenever another animation is played.
 */
import { res_map } from '../../../../assets/res_map';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { component } from '../../../../engine/registry';
import { eFaceConfigType, faceMgr } from '../../../../hall/dress/FaceMgr';
import { Spine } from '../../../../ui/skeletons/Spine';

interface Decoration {
  json: string;
  normal: string;
  hu: string;
  x?: number;
  y?: number;
  /** How fast it moves. */
  normalScale?: number;
  huScale?: number;
  /** What it does now and then. */
  other?: string;
}

/** By the prefix of the cloth's skin. */
const anima_info: Readonly<Record<string, Decoration>> = {
  face_6_: { json: 'najiangzuo_tuhao.json', normal: 'stand', hu: 'idle', huScale: 0.4, x: -17, y: 48 },
  face_7_: { json: 'eff_paizhuo_dragon.json', normal: 'normal', hu: 'hu' },
  face_8_: { json: 'kejipaizhuo.json', normal: 'loop', hu: 'hu' },
};

/** Some cloths are alive: a figure on them moves, and moves otherwise when the player has won. */
@component('TableBackgroundSpine')
export class TableBackgroundSpine extends Component {
  private file = '';

  private get spine(): Spine {
    return this.node.requireComponent(Spine);
  }

  getCurFace(): Decoration | undefined {
    return anima_info[faceMgr.getCurConfig(eFaceConfigType.eFCT_Scene).keyvalue];
  }

  override onLoad(): void {
    this.node.addComponent(Spine);
  }

  override onDisable(): void {
    timer.clearAll(this);
  }

  /** `done` comes once in any case, also for a cloth without a figure. */
  onLoadSpine(done: () => void): void {
    const look = this.getCurFace();
    // A figure whose file isn't among the resources is treated like no figure at all.
    const file = look && res_map.data.has(look.json) ? look.json : '';
    const isNew = file !== this.file;
    this.file = file;
    if (isNew) {
      timer.clearAll(this);
      this.clearSpine();
    }
    assign(this.node, { x: look?.x ?? 0, y: look?.y ?? 0 });
    // The same file again loads nothing, and done is called at once.
    if (isNew) this.spine.loadAnimation(file, done);
    else done();
  }

  clearSpine(): void {
    this.spine.clearSpine();
  }

  onPlayAnimaNormal(): void {
    const look = this.getCurFace();
    this.play(look?.normal, look?.normalScale);
    // Has to follow play, which clears this component's timers and would take the new one with it.
    if (look?.other && this.file) this.wait();
  }

  onPlayAnimaHu(): void {
    const look = this.getCurFace();
    this.play(look?.hu, look?.huScale);
  }

  private play(animation: string | undefined, speed = 1): void {
    // A pending doOther would otherwise put the normal loop back over the winning one.
    timer.clearAll(this);
    if (!animation || !this.file) return;
    this.spine.timeScale = speed;
    this.spine.setAnimation(0, animation, true);
  }

  private wait(): void {
    // From five to just under ten seconds. It fires once, so doOther arms it again.
    timer.once(5000 + Math.random() * 5000, this, this.doOther);
  }

  private doOther(): void {
    const { other, normal } = this.getCurFace()!;
    this.spine.playAnimationQueue([
      { name: other!, loop: false },
      { name: normal, loop: true },
    ]);
    this.wait();
  }
}
