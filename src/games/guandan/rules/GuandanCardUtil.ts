// @others

import { compareCardPattern, comparePattern, getComparablePatterns } from './beatOrder';
import { quickArrangeCards } from './CardSortUtil';
import { arrayRemoveIf, cardsContainsAnyCardByUUID, cardsContainsCardByUUID } from './cardLists';
import * as filters from './filters';
import { getCardIdBySuitAndRank, setCardLevelAndWildFlag } from './GuandanCard';
import { calcCardsWildCount } from './GuandanCardPattern';
import * as kinds from './kinds';
import * as order from './order';
import { recognizeFixedCards } from './recognizeFixedCards';

/** The rules under one name, for the table. Inside this folder each function is imported from its own module. */
export const GuandanCardUtil = {
  ...kinds,
  ...order,
  ...filters,
  arrayRemoveIf,
  calcCardsWildCount,
  cardsContainsAnyCardByUUID,
  cardsContainsCardByUUID,
  compareCardPattern,
  comparePattern,
  getCardIdBySuitAndRank,
  getComparablePatterns,
  quickArrangeCards,
  recognizeFixedCards,
  setCardLevelAndWildFlag,
};
