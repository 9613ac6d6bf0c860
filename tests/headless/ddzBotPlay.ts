import { choosePlay } from '../../server/games/ddz/bot';
import type { DdzData } from '../../src/games/ddz/state/DdzData';

/** What the server's bot would play in the own player's place, by what the client knows. */
export function ddzBotPlay(table: DdzData): number[] {
  const { lead, lordSeat, lastPlaySeat, lastPlayCards, lastCardType, selfSeat: seat } = table;
  const last = { lastPlaySeat, lastPlayCards, lastCardType };
  const handCounts = [0, 1, 2].map((each) => table.getPlayer(each)!.handCount);
  return choosePlay({
    lead,
    seat,
    lordSeat,
    ...last,
    handCounts,
    handCards: table.getSelfPlayer()!.handCards,
  });
}
