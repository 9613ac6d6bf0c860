/*
 * Wires the two buttons of this corner, one to the mall and one to the screen of a single offer.
 * The offer's button follows the activity list: every list that arrives decides anew whether it
 * shows. The class asks for no list itself, it just listens.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ActivityId } from '../../core/defs/ActivityDef';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { Reply } from '../../net/replies/Schema';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import { isOpen } from '../activities/BaseActivityRule';
import { onTap } from '../util/onTap';
import { openMall, openScreen } from '../util/openScreen';

/** The ways to what is sold. */
@component('ButtomLeft')
@useBind
export class ButtomLeft extends BaseComponent {
  @bindPath('Btn1yRecharge') private btn1yRecharge!: Node;

  override onLoad(): void {
    onTap(this, this.node.child('BtnMall'), () => openMall());
    onTap(this, this.btn1yRecharge, () => openScreen({ name: 'activity_ice_break_view.prefab' }));
  }

  override addEvent(): void {
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActsListAck);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  /** The one-yuan pack is sold once. */
  private onActsListAck({ acts }: Reply<'cproto.ActsListAck'>): void {
    const offer = acts.find(({ activity_id }) => activity_id === ActivityId.ICE_BREAKER);
    // A list that lacks the offer hides the button, as does an offer that isOpen turns down, so
    // the button can also vanish again during a run.
    this.btn1yRecharge.active = offer !== undefined && isOpen(offer);
  }
}
