import { pick } from 'es-toolkit';
import { without } from '../../cards/without';
import { assign } from '../../engine/assign';
import type { GameData } from '../../net/records/GameData';
import { userinfo } from '../../net/records/UserInfo';
import type { PokerPlayer } from '../state/PokerPlayer';

/** The record of a seat, made when the seat is first spoken of. */
export function ensureSeat<Player extends PokerPlayer>(
  table: GameData<Player>,
  seat: number,
  make: () => Player,
): Player {
  const former = table.getPlayerInfo(seat);
  if (former) return former;
  const player = assign(make(), { seat });
  table.playerInfoMap_[seat] = player;
  return player;
}

/** After a player has changed his seat, or whoever takes the former one would push him out of the record. */
export function moveToSeat<Player extends PokerPlayer>(table: GameData<Player>, player: Player): void {
  const places = table.playerInfoMap_;
  for (const seat of Object.keys(places).map(Number)) if (places[seat] === player) delete places[seat];
  places[player.seat] = player;
}

/** The players have gone; the table looks for others. Gives who they were. */
export function emptySeats<Player extends PokerPlayer>(table: GameData<Player>) {
  const players = table.playerInfoMap;
  const former = players.map((player) => pick(player, ['seat', 'userId', 'nickName', 'avatar', 'figureId']));
  for (const player of players) {
    player.resetRound();
    assign(player, { userId: 0, nickName: '', avatar: '', figureId: 0 });
  }
  table.selfSeat = -1;
  return former;
}

/** The own player is known even where the server hasn't introduced him yet. */
export function introduceSelf(player: PokerPlayer): void {
  player.nickName ||= userinfo.nickName;
  player.userId ||= userinfo.userId;
  player.avatar ||= userinfo.avatarUrl;
}

export function setTotalScore(player: PokerPlayer, score: number): void {
  player.curScores = score;
  player.setScore(score);
}

/** Takes played cards out of a hand. Of a hidden hand only the number of cards is known. */
export function takeFromHand(player: PokerPlayer, cards: readonly number[]): void {
  if (player.handCards.length === 0) {
    player.handCount = Math.max(0, player.handCount - cards.length);
    return;
  }
  player.handCards = without(player.handCards, cards);
  player.handCount = player.handCards.length;
}
