import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { ddzSystem } from '../flow/DdzSystem';
import { DdzCardPromotMgr } from '../rules/DdzCardPromotMgr';
import { DdzCardType, DdzGamePhase } from '../rules/DdzDef';
import { DdzOutCardSort } from '../rules/DdzOutCardSort';
import { guessType } from '../rules/patterns';
import type { DdzTable } from './DdzTable';

/** The card of a raised bomb on which the flame burns, and how. */
const flames: Partial<Record<DdzCardType, { card: number; animation: string }>> = {
  [DdzCardType.JOKER_BOMB]: { card: 1, animation: 'two' },
  [DdzCardType.BOMB]: { card: 2, animation: 'four' },
};

/** What the player can do at any time. The buttons of the own turn are `OwnTurn`'s. */
export function bindTouches(table: DdzTable): void {
  bindHand(table);
  const { topBar, lastPlays, seats } = table;
  topBar.canShow = () => {
    const data = ddzSystem.ddzData;
    return Boolean(data?.surplus.isReady() && data.getCardRecorder());
  };
  lastPlays.find = () => {
    const data = ddzSystem.ddzData;
    if (data?.phase !== DdzGamePhase.Playing) return [];
    return data.playerInfoMap.flatMap((player) => {
      const slot = seats.slotOf(player.seat);
      const cards = DdzOutCardSort.sortForDisplay(player.getLastRealDiscard(), 0);
      if (slot === 'self' || cards.length === 0) return [];
      return [{ place: seats.nodes[slot].child('lastOutCard'), cards, isRight: slot === 'right' }];
    });
  };
}

/** Cards can be chosen ahead of the turn too, but not while they move or the server plays for the player. */
function bindHand({ hand, deal, bottom, turn, flame }: DdzTable): void {
  const canTouch = () => {
    const data = ddzSystem.ddzData;
    const isMoving = deal.isRunning || bottom.isRevealing;
    return !isMoving && data !== null && !data.isResultStage() && !data.isMyselfTrust();
  };
  hand.bind(canTouch, {
    smartFollow: DdzCardPromotMgr,
    canSmartFollow: () => turn.isPlaying,
    getFollowCards: () => ddzSystem.ddzData?.lastPlayCards ?? [],
    onClearAll: () => turn.resetHints(),
    onSelectionChange: () => {
      turn.refreshPlayButton();
      const burning = flames[guessType(hand.raised)];
      const raised = hand.nodes.filter(PokerCardNode.isSelected);
      if (burning) flame.burn(raised[burning.card]!, burning.animation);
      else flame.clear();
    },
  });
}
