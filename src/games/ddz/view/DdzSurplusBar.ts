import { Component } from '../../../engine/component';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import type { SurplusDisplay } from '../rules/DdzSurplusTracker';
import type { DdzData } from '../state/DdzData';
import { drawBottomRow } from './bottomRow';

/** The pictures of the bottom cards are made smaller to fit into the bar. */
const BOTTOM = { gap: 38, scale: 33 / 54 };

/** How many cards of each rank the player has not seen, with the bottom cards. */
@component('DdzSurplusBar')
export class DdzSurplusBar extends Component {
  /** Every rank. */
  full!: Node;
  /** The high ranks only, and whether a bomb is still out. */
  reduced!: Node;

  draw(table: DdzData): void {
    const { surplus } = table;
    const panel = table.getCardRecorder() ? this.full : this.reduced;
    this.full.active = panel === this.full;
    this.reduced.active = panel === this.reduced;
    drawBottomRow(panel.child('btmCards'), table, BOTTOM.gap, BOTTOM.scale);
    const counts = surplus.getDisplay();
    for (const node of panel.children) {
      const label = node.getComponent(Label);
      if (label) label.text = textOf(node.name, counts);
    }
  }
}

/** Letters of the bar's font: a rocket, and a bomb that may be out. */
const ROCKET = 't';
const BOMB = 'n';

function textOf(label: string, counts: SurplusDisplay): string {
  if (label === 'king') return counts.King === 2 ? ROCKET : String(counts.King);
  if (label === 'cardBoom') return counts.Boom ? BOMB : '0';
  return String(counts[label.replace('card', '') as keyof SurplusDisplay]);
}
