/*
 * Cycles the text of the child `lb_info` through three strings while the component is enabled.
 * Enabling schedules the step every 0.3 seconds and disabling takes it off again.
 */
import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';

const texts = ['正在加载资源.', '正在加载资源..', '正在加载资源...'];
const STEP = 0.3;

/** The dots of the loading line count up while it is shown. */
@component('Splash')
export class Splash extends Component {
  private label: Label | null = null;
  private position = 0;

  override onLoad(): void {
    this.label = this.node.getChildByName('lb_info')?.getComponent(Label) ?? null;
  }

  override onEnable(): void {
    this.schedule(this.step, STEP);
  }

  override onDisable(): void {
    this.unschedule(this.step);
  }

  private step(): void {
    if (this.label) this.label.text = texts[this.position]!;
    // Runs 0, 1, 2, 0; the position survives a disable, so the dots resume there.
    this.position = (this.position + 1) % texts.length;
  }
}
