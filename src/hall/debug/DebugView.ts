/*
 * Runs the debug commands with the text of the field and shows the log that debugMgr keeps.
 * Commands don't write to the panel; they add to that log, and the DEBUG_LOG message makes draw
 * bring the lines up to date.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { EditBox } from '../../engine/widgets/EditBox';
import { Layout } from '../../engine/widgets/Layout';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { DebugEvent, debugMgr } from '../start/DebugMgr';
import { onTap } from '../util/onTap';
import { filterEmoji } from '../util/texts';
import { commands } from './commands';

/** The hidden panel for those who look into a fault on a player's device. */
@component('DebugView')
@useBind
export class DebugView extends BaseViewEx {
  @bindPath(EditBox, 'content/editbox') private field!: EditBox;
  @bindPath(ScrollView, 'content/scr') private scroll!: ScrollView;
  @bindPath('content/scr/view/content') private lines!: Node;
  @bindPath('content/tmpLabel') private sample!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    // The pattern for log lines is only copied, so it stays hidden itself.
    this.sample.active = false;
    this.field.node.on('edit-ended', () => assign(this.field, { text: filterEmoji(this.field.text) }));
    // The text is read at the tap, not now, so the command gets what the field holds then.
    for (const [caption, run] of Object.entries(commands))
      onTap(this, this.node.child(`content/con_btn/${caption}`), () => run(this.field.text));
    // Bound to the life of the view, not to its being enabled; onDestroy takes it off by owner.
    engine.events.on('show', this.onShow, this);
  }

  override onDestroy(): void {
    engine.events.offOwner(this);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(DebugEvent.DEBUG_LOG, this, this.draw);
  }

  private onShow(options: unknown): void {
    debugMgr.addLog(`切前台:${JSON.stringify(options)}`);
  }

  private draw(): void {
    // Lines are reused by position, so a label is made only when the log has outgrown them.
    for (const [i, line] of debugMgr.logs.entries())
      (this.lines.children[i] ?? this.addLine()).requireComponent(Label).text = line;
    // Arranged before scrolling, so that the bottom is reckoned with the new lines in place.
    this.lines.requireComponent(Layout).arrange();
    this.scroll.scrollToEdge('bottom');
  }

  private addLine(): Node {
    const line = instantiate(this.sample);
    // The copy comes from a hidden pattern and would stay unseen.
    line.active = true;
    this.lines.addChild(line);
    return line;
  }
}
