import { clamp } from 'es-toolkit';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import type { PokerSystem } from '../../../table/flow/PokerSystem';
import type { TableLook } from '../../../table/TableGame';
import { TableParts } from '../../../table/TableParts';
import { runfastSystem } from '../flow/RunfastSystem';
import { bombsIn } from '../rules/bombs';
import { RunfastOutCardSort } from '../rules/RunfastOutCardSort';
import { inFigures } from '../state/outcome';
import type { RunfastData } from '../state/RunfastData';
import type { RunfastPlayerInfo } from '../state/RunfastPlayerInfo';
import type { AdventureReveal } from './AdventureReveal';
import { RunfastAnimLayer } from './effects/RunfastAnimLayer';
import type { MustPutTip } from './MustPutTip';
import type { RunfastJpqBar } from './RunfastJpqBar';
import { RunfastTurn } from './RunfastTurn';
import { RF_SMART_SLIDE } from './smartSlide';

/** What a Run Fast table has besides the parts of every table. */
@component('RunfastTable')
export class RunfastTable extends TableParts<RunfastPlayerInfo, RunfastData> {
  // From the prefab.
  counter!: RunfastJpqBar;
  adventure!: AdventureReveal;
  mustPutTip!: MustPutTip;

  effects!: RunfastAnimLayer;
  decisions!: RunfastTurn;
  /** The hand has come, but waits for an adventure card. */
  isDealDue = false;

  protected override readonly look: TableLook<RunfastPlayerInfo, RunfastData> = {
    pictures: { apply: (sprite, name) => sprite.setSFAsync(name) },
    pass: ['runfast_talk05.png', 'runfast_talk06.png'],
    areCounted: (data) => data.isShowLeftHandNum,
    resultText: ({ settleScores: score }) => inFigures(score),
    sortPlay: RunfastOutCardSort.sortForDisplay,
    showDown: { scale: 0.55, columns: () => 8 },
  };
  protected override readonly touches = {
    smartFollow: RF_SMART_SLIDE,
    onSelectionChange: () => this.markBomb(),
  };

  override assemble(system: PokerSystem<RunfastData>): void {
    super.assemble(system);
    this.effects = new RunfastAnimLayer(this.node);
    this.decisions = new RunfastTurn(this);
    this.topBar.canShow = () => runfastSystem.rfData?.hasJpq ?? false;
  }

  override clear(): void {
    super.clear();
    this.isDealDue = false;
    this.adventure.clear();
    this.effects.clear();
    this.mustPutTip.hide();
  }

  drawHand(data: RunfastData): Node[] {
    this.bombFrames.clear();
    this.hand.gap = clamp((this.hand.node.width / 1280) * 60, 28, 70);
    return this.hand.show(data.ownHand);
  }

  drawCounts(data: RunfastData): void {
    this.drawFacts(data, data.adventureMultiplier);
    this.counter.draw(data.jpqInfo);
  }

  /** Of a new hand. */
  frameBombs(data: RunfastData): void {
    const { nodes } = this.hand;
    const bombs = bombsIn(nodes.map(cardOf), data.isBomb3AEnabled);
    this.bombFrames.show(bombs.map((bomb) => nodes.filter((node) => bomb.includes(cardOf(node)))));
  }

  /** A raised bomb burns if nothing else is raised. */
  private markBomb(): void {
    this.bombFrames.clear();
    const raised = this.hand.nodes.filter(PokerCardNode.isSelected);
    const [bomb] = bombsIn(raised.map(cardOf), runfastSystem.rfData?.isBomb3AEnabled ?? false);
    if (bomb?.length === raised.length) this.flame.burn(raised[Math.floor(raised.length / 2)]!, 'four');
    else this.flame.clear();
  }
}

const cardOf = (node: Node) => PokerCardNode.getCard(node)!;
