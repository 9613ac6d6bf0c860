import type { Node } from '../../../../engine/node';
import type { DiscardTileProxy } from '../tiles/DiscardTileProxy';

/** Lets a result be seen without the rivers, scores and wall counter around it, where a rule set wants that. */
export class ResultHideProxy {
  private readonly rivers: DiscardTileProxy[] = [];
  private nodes: readonly (Node | null | undefined)[] = [];

  push(river: DiscardTileProxy): void {
    this.rivers.push(river);
  }

  setNode(scores: Node | null | undefined, remainingTiles: Node | null | undefined): void {
    this.nodes = [scores, remainingTiles];
  }

  canSwitchResult(): boolean {
    return false;
  }

  hide(): void {
    this.setShown(false);
  }

  show(): void {
    this.setShown(true);
  }

  /** The hand has ended. */
  end(): void {
    this.hide();
  }

  /** So has another begun; its table is drawn anew. */
  begin(): void {}

  private setShown(isShown: boolean): void {
    if (!this.canSwitchResult()) return;
    const tiles = this.rivers.flatMap((river) => river.tileViewList.map(({ node }) => node));
    for (const node of [...tiles, ...this.nodes]) if (node) node.active = isShown;
  }
}
