import { CardCodec } from '../../../cards/CardCodec';
import { groupByValue } from './cardPool';
import type { RunFastCard } from './RunFastCard';
import { RunFastCardGroup } from './RunFastCardGroup';
import { RunFastCardPattern } from './RunFastCardPattern';
import { RunfastCardAdapter } from './RunfastCardAdapter';
import { CardsType } from './RunfastDef';
import { protoCardTypeToLord, RunfastProtoCardType } from './RunfastProtoCardType';
import { RunfastUtil } from './RunfastUtil';

/** Cards that form no known pattern, taken for what the server calls them. */
function groupFromWireType(cards: RunFastCard[], wireType: RunfastProtoCardType): RunFastCardGroup | null {
  const type = protoCardTypeToLord(wireType);
  const groups = groupByValue(cards);
  if (type === null || !groups.length) return null;
  const isChain = [CardsType.EUT_1S, CardsType.EUT_2S, CardsType.EUT_3S].includes(type);
  const most = Math.max(...groups.map((group) => group.length));
  const main = isChain ? groups[0] : groups.findLast((group) => group.length === most);
  return new RunFastCardGroup(type, main![0]!.value, cards);
}

/** Between the card integers of the table and the hint engine. */
export class RunfastTipBridge {
  /** The hints of a turn. Empty while following: nothing in the hand beats the last play. */
  static buildTips(
    hand: readonly number[],
    lastPlay: readonly number[],
    lastType: RunfastProtoCardType,
    lead: boolean,
    tripleAce: boolean,
    tail: boolean,
    mustHeart3 = false,
  ): number[][] {
    const cards = RunfastCardAdapter.toRunFastCards(hand);
    const toHand = (hint: readonly RunFastCard[]) => RunfastTipBridge.mapToHand(hand, hint);
    if (lead || !lastPlay.length) return RunfastUtil.firstPrompt(cards, tripleAce, mustHeart3).map(toHand);
    const last = RunfastTipBridge.resolveLastGroup(lastPlay, lastType, tripleAce);
    const hints = RunfastUtil.prompt(cards, last, tripleAce, tail);
    // No search knows how to answer a play that can't be read, but any bomb does.
    const bombsOnly = !hints.length && !last?.isBomb;
    return (bombsOnly ? RunfastUtil.firstFindBomb(cards) : hints).map(toHand);
  }

  static resolveLastGroup(
    lastPlay: readonly number[],
    lastType: RunfastProtoCardType,
    tripleAce: boolean,
  ): RunFastCardGroup | null {
    const cards = RunfastCardAdapter.toRunFastCards(lastPlay);
    const group = RunFastCardPattern.parseCards(cards, tripleAce);
    if (group.type === CardsType.PASS) return null;
    if (group.type === CardsType.ILLEGAL) return groupFromWireType(cards, lastType);
    // 5-5-5-5-3 that answered a triple with two counts as one, though it reads as a four with one.
    if (group.type === CardsType.EUT_4D1 && lastType === RunfastProtoCardType.TRIPLE_WITH_WING)
      return new RunFastCardGroup(CardsType.EUT_3D2, group.value, cards);
    return group;
  }

  /** The hand's own integers for the cards, whatever flags they carry. */
  static mapToHand(hand: readonly number[], cards: readonly RunFastCard[]): number[] {
    return RunfastCardAdapter.fromRunFastCards(cards).map(
      (card) => hand.find((own) => CardCodec.compare(own, card) === 0) ?? card,
    );
  }
}
