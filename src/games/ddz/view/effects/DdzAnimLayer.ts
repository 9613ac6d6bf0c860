/*
 * Chooses the effect for a play by looking up its card type in a table of small functions, while
 * the drawing itself is left to the layer it extends. The spring effect bypasses that table,
 * because it belongs to no card type and is started by its own call.
 */
import { PokerAnimLayer } from '../../../../table/effects/PokerAnimLayer';
import type { Slot } from '../../../../table/seats/slots';
import { DdzCardType as Type } from '../../rules/DdzDef';

type Play = (layer: PokerAnimLayer, slot: Slot, count: number) => void;
const plane: Play = (layer, slot) => layer.playPlane(slot);

/** The plays that have an effect. */
const effects: Partial<Record<Type, Play>> = {
  [Type.BOMB]: (layer) => layer.playBomb(),
  [Type.JOKER_BOMB]: (layer, slot) => layer.playRocket(slot),
  [Type.PLANE]: plane,
  [Type.PLANE_WING_SINGLE]: plane,
  [Type.PLANE_WING_PAIR]: plane,
  [Type.STRAIGHT]: (layer, slot) => layer.playShunZi(slot),
  // Only this effect needs the number of cards: 3-3-4-4-5-5 passes a count of 6, not its three
  // pairs.
  [Type.DOUBLE_STRAIGHT]: (layer, slot, count) => layer.playLianDui(slot, count),
};

/** The effects of the Dou Di Zhu table. */
export class DdzAnimLayer extends PokerAnimLayer {
  /** False when the play has no effect. */
  playCardType(slot: Slot, type: Type, cards: readonly number[] = []): boolean {
    const play = effects[type];
    play?.(this, slot, cards.length);
    return play !== undefined;
  }

  playSpring(): void {
    // Raised on the whole layer before the effect is spawned, and nothing in this class lowers it
    // again.
    this.root.zIndex = 60;
    this.spawnExternalSpine('module_ddz', { json: 'Spring01', anim: 'chuntian' }, { x: 0, y: 0 });
  }
}
