import { choosePlay } from '../../server/games/guandan/bot';
import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';
import { guandanSystem } from '../../src/games/guandan/flow/GuandanSystem';
import { cardOps } from '../../src/games/guandan/view/cards/cardNodes';
import { GuandanCardView } from '../../src/games/guandan/view/cards/GuandanCardView';
import { GuandanHandLayer } from '../../src/games/guandan/view/hand/GuandanHandLayer';
import { nodesOf } from '../../src/table/cards/cardRows';
import { ActionPanel } from '../../src/table/panel/ActionPanel';
import type { Player } from './PlayedGame';

/** Now and then he sorts his hand before he plays. */
const SORTS = 0.1;

export class GuandanPlayer implements Player {
  /** Kept, as it's looked at in every frame. */
  private buttons: Node | null = null;

  constructor(private readonly h: Harness) {}

  get asked(): string | null {
    if (!this.buttons?.isValid) this.buttons = this.h.find(ActionPanel);
    return this.buttons?.children.find((group) => group.activeInHierarchy)?.name ?? null;
  }

  decide(): void {
    const { h, asked } = this;
    if (asked === 'groupPay') this.pay();
    else if (asked === 'groupRepay') this.giveBack();
    else if (asked === 'groupNoBig') h.tap('btnNoBig');
    else if (asked) this.play();
  }

  /** By the hint button, or by cards of the own choice. */
  private play(): void {
    const { h, asked } = this;
    if (Math.random() < SORTS) h.tap('btnQuickArrange');
    const wanted = this.botPlay();
    if (asked === 'groupFollow' && wanted.length === 0) {
      h.tap('btnPass');
      return;
    }
    if (asked === 'groupFollow' && Math.random() < 0.5) h.tap('btnPrompt');
    else this.select(wanted);
    h.tap('btnProduct');
  }

  private botPlay(): number[] {
    const table = guandanSystem.gdData!;
    const { selfSeat, lastPlaySeat, levelRank, lead } = table;
    const lastPlay = lead ? null : { cards: table.lastPlayCards, cardType: table.lastCardType };
    const countOf = (seat: number) => table.getPlayer(seat % 4)!.handCount;
    return choosePlay(
      {
        hand: table.getSelfPlayer()!.handCards,
        levelRank,
        lastPlay,
        isPartnersPlay: lastPlaySeat === table.getTeammateSeat(),
        opponentCounts: [countOf(selfSeat + 1), countOf(selfSeat + 3)].filter((count) => count > 0),
        partnerCount: countOf(selfSeat + 2),
      },
      Math.random,
    );
  }

  /** The recommended card may have been put back. */
  private pay(): void {
    this.select(this.hand.getPossibleDedicationProtoCards().slice(0, 1));
    this.h.tap('btnPay');
  }

  /** The lowest of the cards that the table takes. */
  private giveBack(): void {
    const { handCards } = guandanSystem.gdData!.getSelfPlayer()!;
    for (const card of handCards.toSorted((a, b) => ((a >> 4) & 15) - ((b >> 4) & 15))) {
      this.select([card]);
      this.h.tap('btnRepay');
      if (this.asked !== 'groupRepay') return;
    }
  }

  private get hand(): GuandanHandLayer {
    return this.h.get('handCardLayer').requireComponent(GuandanHandLayer);
  }

  get cards(): readonly Node[] {
    return this.hand.handCardNodes();
  }

  get raised(): readonly number[] {
    return this.hand.raised;
  }

  /** One by one; a tap beside the cards first lets go of what is selected. */
  select(cards: readonly number[]): void {
    const nodes = this.cards;
    const wanted = nodesOf(cards, nodes, cardOps.getCard);
    const isSelected = (node: Node) => node.requireComponent(GuandanCardView).isSelected();
    this.h.tapAt({ x: 640, y: 480 });
    // The first card of a group that is locked selects the others too.
    if (wanted[0]) this.touch(wanted[0]);
    for (const node of nodes) if (isSelected(node) !== wanted.includes(node)) this.touch(node);
    this.h.check();
  }

  /** On its upper left corner, which no other card covers. */
  touch(from: Node, to = from): void {
    const pointOf = (card: Node) => card.toWorld({ x: 12 - card.width / 2, y: card.height / 2 - 8 });
    const finger = this.h.touch();
    finger.start(pointOf(from));
    finger.move(pointOf(to));
    finger.end();
  }
}
