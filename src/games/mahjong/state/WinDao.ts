/*
 * Applies to the table record what the server tells about wins, score changes, the result, trust
 * and bankruptcy. The DAO holds no state: all of it lives in the record and its seats. A win
 * message usually takes the won tile out of the giver's discards, and the result message lays the
 * hands open and makes up for a removal that hasn't happened. The record's flag for a removed
 * discard ties these steps together, so that several winners of one discard take it away once.
 */
import { uniqBy } from 'es-toolkit';
import { OfflineType, Side, WIN_MODE_QIANGGANG } from '../../../core/defs/MahjongDef';
import { engine } from '../../../engine/engine';
import { noteHand } from '../../../net/records/lastHand';
import { userMatch } from '../../../net/records/UserMatch';
import type { Reply } from '../../../net/replies/Schema';
import type { WinMessage } from './newHand';
import type { SeatRecord } from './SeatRecord';
import type { TableRecord } from './TableRecord';
import { TileGenerator } from './TileGenerator';

/** A discard that somebody has won on. */
interface WonDiscard {
  paoSeat: number;
  tileId: number;
}

/** Marks the wild tiles among new ones, and tells the hand which they are. */
export function markHun(
  data: TableRecord,
  player: SeatRecord,
  tiles: ReturnType<typeof TileGenerator.newTilesByTileIds>,
): void {
  player.getHand().setHunTileId(data.getHunTileId());
  for (const tile of tiles) if (data.isHunTile(tile.id)) tile.setHun(true);
}

/** Writes into the record how a hand ends: wins, scores, results; and whom the server plays for. */
export class WinDao {
  isQiangGangHuWin(types: readonly number[] | null | undefined): boolean {
    // Missing types count as no robbed kong.
    return types?.includes(WIN_MODE_QIANGGANG) ?? false;
  }

  handleWinData(data: TableRecord, ack: WinMessage): void {
    const { hu_data, pao_seat: paoSeat, tile: winTileId } = ack;
    data.resetRequest();
    // Winners of one discard may be told one by one.
    const isGone = data.isDianPaoDiscardRemoved() && data.getCurDiscardSeat() === -1;
    // The old flag survives only while no seat has a current discard. The first winner finds it
    // false, and the removal below sets it; a second winner finds it true with the seat at -1 and
    // skips the removal. Once a new discard has set the seat, the flag starts from false again. It
    // must therefore be worked out before the seat is cleared below.
    data.setDianPaoDiscardRemoved(isGone);
    data.setLeftSidePeng(false);
    data.setIsAfterGang(false);
    data.setIsLastAfterGang(false);
    data.setCurDiscardSeat(-1);
    data.setLastPossibleTile(null);
    // Each winner gets the same list, which holds the winners of this message only.
    const winSeats = hu_data.map(({ seat }) => seat);
    for (const huData of hu_data)
      data.getPlayerInfo(huData.seat)?.setWinInfo({ winTileId, paoSeat, winSeats, huData });
    if (winSeats.includes(data.selfSeat)) {
      data.resetLostDrawChanceCount();
      // A seat of -1 means that nobody gave the tile, so the own win was self-drawn.
      if (paoSeat === -1) data.resetContinousPaoCount();
    }
    if (paoSeat === -1) {
      // A self-drawn win must name at least one winner, whose seat goes in here. The own tile is
      // left out.
      if (winSeats[0] !== data.selfSeat) data.addToVisualTilePool(winSeats[0]!, winTileId);
      return;
    }
    const giver = data.getPlayerInfo(paoSeat);
    // One robbed kong among the wins decides for the whole message: the giver's melds are dealt
    // with and his discards stay as they are, so the removal flag stays down and a later win on a
    // discard still works.
    if (!giver) engine.console.warn('MahjongAckDao', 'nobody sits at the seat that gave a win', paoSeat);
    else if (hu_data.some(({ hu_types }) => this.isQiangGangHuWin(hu_types)))
      giver.qiangGangHuProcess(ack.wintileid ?? winTileId);
    else if (!isGone) this.removeDianPaoDiscardTiles(data, giver, winTileId, 'handleWinData');
    // This comes after the removal and doesn't depend on it: the second winner of one discard
    // counts here as well.
    if (paoSeat === data.selfSeat) {
      data.setHasPaoThisTurn(true);
      data.addContinousPaoCount();
    }
  }

  /** A discard that was won on belongs to the winner. `tag` says in the log who asks. */
  removeDianPaoDiscardTiles(
    data: TableRecord,
    player: SeatRecord | undefined,
    id: number | null,
    tag: string,
  ): void {
    if (!player) return;
    const discards = player.getHand().getDiscardTileList();
    // A function, because it is asked only after the removal by id has failed. An unset current
    // discard never matches, not even on an empty river.
    const isLast = () => Boolean(data.curDiscardId) && discards.at(-1)?.id === data.curDiscardId;
    // First by id; if that finds nothing, or the id is null or 0, the last discard goes, provided
    // that it is the current one.
    const removed = (id && player.removeDiscardTileById(id)) || (isLast() && player.popOneDiscardTile());
    // The flag goes up only when a tile really went. Otherwise there is a warning if a matching
    // tile is still there; if none is, nothing needs to be told.
    if (removed) data.setDianPaoDiscardRemoved(true);
    else if (discards.some((tile) => tile.id === id || tile.id === data.curDiscardId))
      engine.console.warn('MahjongAckDao', tag, 'a won tile stays among the discards', id);
  }

  /** Everybody lays his hand open. */
  handleHandTiles(data: TableRecord, seat: number, ids: readonly number[]): void {
    const player = data.getPlayerInfo(seat);
    if (!player) return;
    const isOpposite = player.getSide() === Side.SIDE_OPPOSITE;
    const hasWon = data.getWinSeats().includes(seat);
    const winTile = player.getLastWinInfo()?.winTileId ?? data.getPaoTileId();
    // The winning tile lies apart. Who has won as he was dealt has none.
    const isApart = ids.length % 3 === 2 && !(hasWon && !winTile);
    // Melds take three tiles each and leave the remainder alone: 14 ids or 11 have remainder 2 and
    // lose the last one, while 13 or 10 stay whole. The server has to send the winning tile last
    // for this to hold.
    const tiles = TileGenerator.newTilesByTileIds(isApart ? ids.slice(0, -1) : ids);
    player.setHandReal(true);
    markHun(data, player, tiles);
    if (seat === data.selfSeat) {
      player.setSortedHandTiles(tiles);
    } else if (hasWon) {
      // The tiles are set the plain way first only while there is no suit order. That order is
      // then adjusted to the winning tile, and the sorted tiles are laid out last.
      if (player.getSortedColor().length === 0) player.setHandTiles(tiles);
      player.adjustSortedSuitByTileId(winTile || null);
      player.setSortedHandTiles(tiles);
    } else {
      player.setHandTiles(tiles);
    }
    if (isOpposite) player.reverseProcess(winTile || null);
  }

  handleScoreChangeData(data: TableRecord, { scores }: Reply<'pbmj.MJScoreChangeAck'>): void {
    if (data.isResultDataStage()) return; // the result has counted it
    scores.forEach((change, seat) => {
      const player = data.getPlayerInfo(seat);
      const score = (player?.getScore() ?? 0) + Number(change);
      // In a land match the sum stops at 0: a score of 5 and a change of -8 give 0, not -3.
      // Elsewhere it may go negative.
      player?.setScore(data.isLandMatch() ? Math.max(0, score) : score);
    });
  }

  handlePlayTrustData(data: TableRecord, seat: number, isTrusted: boolean): void {
    const player = data.getPlayerInfo(seat);
    if (seat === data.selfSeat)
      player?.setTrustType(isTrusted ? OfflineType.TRUST_OVERTIME : OfflineType.UNTRUST);
    // In a friend room the server plays only for who is away.
    if (!userMatch.isFdTable) return;
    // For the own seat this writes over the overtime type that was set above.
    player?.setTrustType(isTrusted ? OfflineType.OFFLINE : OfflineType.OFFLINE_BACK);
    if (isTrusted) player?.setOfflineStartTime();
  }

  handleResultData(data: TableRecord, { liuju, player_results }: Reply<'pbmj.MJResultAck'>): void {
    // Raised first, because from here on a score change is ignored and can't be added to the final
    // scores below.
    data.setResultDataStage(true);
    data.liuju = liuju;
    for (const { seat, win_score, cur_score, tiles } of player_results) {
      const player = data.getPlayerInfo(seat);
      player?.setnCurScore(Number(win_score));
      player?.setScore(Number(cur_score));
      this.handleHandTiles(data, seat, tiles);
    }
    data.isScored = true;
    // Called after the loop, when the seats have their final scores and open hands.
    noteHand(data.playerInfoMap);
    // Something is left to remove only if a seat gave the win by a discard and no win message has
    // taken that discard away yet.
    const isLeft = data.getPaoSeat() !== -1 && !data.isQiangGangHu() && !data.isDianPaoDiscardRemoved();
    if (isLeft) {
      const giver = data.getPlayerInfo(data.getPaoSeat());
      this.removeDianPaoDiscardTiles(
        data,
        giver,
        data.getPaoTileId() || data.curDiscardId,
        'handleResultData/fallback',
      );
    }
    data.setResultStage(true);
    data.fdShowRound = true;
    // Trust ends with the hand, whatever was set during it.
    data.getSelfPlayerInfo()?.setTrustType(OfflineType.UNTRUST);
    data.resetRequest();
  }

  handBankRuptData(data: TableRecord, { seat, score }: Reply<'pbbase.BankruptAck'>): void {
    data.getPlayerInfo(seat)?.setBankruptStage(true);
    data.getPlayerInfo(seat)?.setBankruptLoseGold(score);
  }

  // @others

  collectDianPaoRemovals(data: TableRecord): WonDiscard[] {
    const wins = data.playerInfoMap
      .filter((player) => player.isWin())
      .flatMap((player) => player.getWinInfo());
    const won = wins.map(({ paoSeat, winTileId }) => ({ paoSeat, tileId: winTileId }));
    // Two winners on tile 25 from seat 1 both give the key `1:25` and leave one entry. Self-drawn
    // wins, with seat -1, and wins without a tile drop out before.
    return uniqBy(
      won.filter(({ paoSeat, tileId }) => paoSeat !== -1 && tileId),
      ({ paoSeat, tileId }) => `${paoSeat}:${tileId}`,
    );
  }

  isDiscardConsumedByDianPao(data: TableRecord, seat: number, id: number): boolean {
    // The id stands for a kind of tile, so each discard of that kind at the seat gets the same
    // answer.
    return this.collectDianPaoRemovals(data).some(({ paoSeat, tileId }) => paoSeat === seat && tileId === id);
  }

  /** Once more would take an earlier discard of the same kind. */
  cleanupAllDianPaoDiscards(data: TableRecord, tag: string): void {
    // The flag is asked once, before the loop: entries for different givers or tiles are each
    // handled, though the first removal raises it.
    if (data.isQiangGangHu() || data.isDianPaoDiscardRemoved()) return;
    for (const { paoSeat, tileId } of this.collectDianPaoRemovals(data))
      this.removeDianPaoDiscardTiles(data, data.getPlayerInfo(paoSeat), tileId, `${tag}/pao${paoSeat}`);
  }
}
