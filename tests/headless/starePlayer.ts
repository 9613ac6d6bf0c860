import { choosePlay } from '../../server/games/stare/bot';
import type { Node } from '../../src/engine/node';
import { stareSystem } from '../../src/games/stare/flow/StareSystem';
import { StareCardNode } from '../../src/games/stare/view/cards/StareCardNode';
import { StareTable } from '../../src/games/stare/view/StareTable';
import { HandCards } from '../../src/table/hand/HandCards';
import { CardPlayer } from './CardPlayer';

/** The table has one button. Where there is no choice, it plays and passes by itself. */
export class StarePlayer extends CardPlayer {
  /** Kept, as it's looked at in every frame. */
  private button: Node | null = null;
  protected override readonly ground = 'node_bg';

  override get asked(): string | null {
    if (!this.button?.isValid) this.button = this.h.find('btn_put', { hidden: true });
    return this.button?.activeInHierarchy ? 'btn_put' : null;
  }

  override get hand(): HandCards {
    return this.h.get('touchNode').requireComponent(HandCards);
  }

  /** Gray ones take no touch. */
  override get cards(): readonly Node[] {
    return this.hand.nodes.filter((card) => !StareCardNode.isDisable(card));
  }

  get isFixed(): boolean {
    return this.h.get(StareTable).requireComponent(StareTable).decisions.isFixed;
  }

  /** By what the table has raised, or by raising cards of the own choice. */
  override decide(): void {
    const { lead, lastPlayCards, getSelfPlayer } = stareSystem.stareData!;
    const { handCards } = getSelfPlayer.call(stareSystem.stareData)!;
    const wanted = choosePlay({ handCards, lead, lastPlayCards, mustPlay: true }, Math.random);
    if (this.hand.raised.length === 0 || Math.random() < 0.5) this.raise(wanted);
    this.h.tap('btn_put');
  }
}
