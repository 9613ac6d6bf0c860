/*
 * Draws the texts and small pictures around the tribute: a row of records, a tip for those who
 * wait, and a row of players who refuse. Records and tip can be seen together, but the refusal
 * stands alone: showing it hides the other two, and either of them hides it. Rows are built anew
 * from templates at each call, and players are looked up by seat through a function that the
 * caller passes in.
 */
import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { instantiate } from '../../../../engine/instantiate';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { clampMiddle, strClamp } from '../../../../hall/util/names';
import type { GamePlayer } from '../../../../net/records/GamePlayer';
import { showPlayerHead } from '../../../../table/seats/playerHead';
import { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import type { DedicationRecord } from '../../state/TributeStep';
import { makeCard } from '../cards/cardNodes';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';
import { recordItem, resistItem } from './tributeItems';

type PlayerOf = (seat: number) => GamePlayer | undefined;

/**
 * Pictures by kind of record: the ground behind the item and the word on it. A refusal borrows the
 * ground of contribute.
 */
const looks: Record<DedicationRecord['kind'], { ground: string; word: string }> = {
  contribute: { ground: 'guandan_jg_huang_bg_2.png', word: 'guandan_txt_jg.png' },
  return: { ground: 'guandan_hg_lan_bg_2.png', word: 'guandan_txt_hg.png' },
};
/**
 * The keys name what the awaited players have to do, not what the own player does.
 */
const tips = { give: 'guandan_txt_ddqtwjjg.png', repay: 'guandan_txt_ddqtwjhg.png' };

/** Where the tip stands beside the clock, and where when the own card lies open between them. */
const TIP_X = 106;
/**
 * 80 further to the right than the usual place, to leave room for the card.
 */
const TIP_X_BESIDE_CARD = 186;
const shortName = (name: string) => strClamp(name, 6, '…');
/** Below a small head: records stand close together. */
const shorterName = (name: string) => clampMiddle(name, 5);

/** Tells who gives a card to whom before a hand, who is still waited for, and who refuses. */
@component('GuandanDedicationInfoView')
export class GuandanDedicationInfoView extends Component {
  // From the prefab.
  records!: Node;
  resist!: Node;
  resistors!: Node;
  tip!: Sprite;
  /**
   * Kept between calls, since records don't carry the rank that their cards are drawn with.
   */
  private levelRank = Rank.TWO;

  /**
   * Affects only records that are drawn afterwards; those already in the row keep their look.
   */
  setLevelRank(rank: Rank): void {
    this.levelRank = rank;
  }

  setRecords(records: readonly DedicationRecord[], playerOf: PlayerOf): void {
    this.hideAntiResist();
    this.records.destroyAllChildren();
    // An empty list hides the row, so that no empty strip is left on the table.
    this.records.active = records.length > 0;
    for (const record of records) this.records.addChild(this.drawRecord(record, playerOf));
  }

  showWaitingTip(kind: 'give' | 'repay', isBesideCard = false): void {
    this.hideAntiResist();
    const { tip } = this;
    GuandanUiAtlas.apply(tip, tips[kind]);
    assign(tip.node, { active: true, x: isBesideCard ? TIP_X_BESIDE_CARD : TIP_X });
  }

  hideTips(): void {
    this.tip.node.active = false;
  }

  showAntiResist(seats: readonly number[], playerOf: PlayerOf): void {
    // Hides everything first, so the refusal must be switched on after it.
    this.hide();
    this.resist.active = true;
    this.resistors.destroyAllChildren();
    for (const seat of seats) {
      const item = instantiate(resistItem);
      GuandanUiAtlas.apply(spriteIn(item, 'bg'), looks.contribute.ground);
      // The template for a refusal has just one player, so its node names carry no number.
      fillPlayer(item, '', playerOf(seat), shortName);
      this.resistors.addChild(item);
    }
  }

  hideAntiResist(): void {
    // Only hidden: the heads stay in the row until the next refusal replaces them.
    this.resist.active = false;
  }

  hide(): void {
    this.hideTips();
    this.hideAntiResist();
    this.records.active = false;
  }

  private drawRecord({ kind, from, to, card }: DedicationRecord, playerOf: PlayerOf): Node {
    const item = instantiate(recordItem);
    GuandanUiAtlas.apply(spriteIn(item, 'bg'), looks[kind].ground);
    GuandanUiAtlas.apply(spriteIn(item, 'flag'), looks[kind].word);
    // The giver fills the nodes that end in 1, the receiver those that end in 2.
    fillPlayer(item, '1', playerOf(from), shorterName);
    fillPlayer(item, '2', playerOf(to), shorterName);
    const shown = makeCard(card, this.levelRank);
    shown.scale = 0.46;
    item.child('nodeCard').addChild(shown);
    return item;
  }
}

const spriteIn = (item: Node, path: string) => item.child(path, Sprite);

/**
 * Builds the node names from the number: '1' leads to nodeAvator1/figure and labelName1, an empty
 * string to nodeAvator/figure and labelName.
 */
function fillPlayer(
  item: Node,
  number: string,
  player: GamePlayer | undefined,
  shorten: (name: string) => string,
): void {
  // For a seat without a known player the item stays as the template has it, and the row is still
  // drawn.
  if (!player) return;
  showPlayerHead(player, spriteIn(item, `nodeAvator${number}/figure`));
  item.child(`labelName${number}`, Label).text = shorten(player.nickName);
}
