/*
 * Applies the messages of one hand to the table record in the order of play: start, deal, draw,
 * request, discard, claim. Each handler changes the seat's tiles and melds first or along the way,
 * then the table's shared state, such as whose turn it is, the pending request and the seat whose
 * discard is open. Discards and ting calls both finish in endDiscard, which opens the discard;
 * chi, peng and gang go through layMeld, and a claim closes it again. The own discard may already
 * be on the table before the server confirms it, so getSelfTakeOutTile is compared with each
 * confirmation. Call data tells which discards make the own hand ready.
 */
import { Action, GangType, Side } from '../../../core/defs/MahjongDef';
import type { Id } from '../../../core/utils/sameId';
import { YuxTime } from '../../../core/utils/YuxTime';
import { msgQueue } from '../../../net/queue/MsgQueue';
import type { Reply } from '../../../net/replies/Schema';
import { MahjongStateDef } from './MahjongStateDef';
import type { Meld } from './Meld';
import type { HuTilesByDiscard } from './MyCallData';
import type { Permissions } from './newHand';
import type { SeatRecord } from './SeatRecord';
import type { TableRecord } from './TableRecord';
import { TileGenerator } from './TileGenerator';
import { markHun, WinDao } from './WinDao';

/** As the server sends it: by the tile to discard. */
export type CallData = Reply<'pbmj.MJCallDataAck'>['call_data'];

/** How many tiles a player holds between turns. */
const HAND = 13;

/** The tiles that a gang takes from the hand; the others lie on the table already. */
const gangTiles: Partial<Record<GangType, number>> = {
  [GangType.GANG_TYPE_ZHI]: 3,
  [GangType.GANG_TYPE_AN]: 4,
  [GangType.GANG_TYPE_BU]: 1,
  [GangType.GANG_TYPE_AFTER_BU]: 1,
};

/** Writes the server's messages into the record of the table. A rule set may do some of it in its own way. */
export class MahjongAckDao extends WinDao {
  /**
   * Runs over all seats before the dealer is marked, so that empty seats have had a record made
   * for them by then.
   */
  handleGameBeginData(data: TableRecord, { banker, scores }: Reply<'pbmj.MJGameStartAck'>): void {
    data.setGameStatusFlag(MahjongStateDef.STATUS_GAMEBEGIN, true);
    let placeholders = 0;
    for (let seat = 0, count = data.getPlayerCount(); seat < count; seat++) {
      // Each empty seat gets a user id of its own, counted from 0, so two absent players don't
      // share one.
      if (!data.getPlayerInfo(seat))
        data.setPlayerInfo({ seatorder: seat, userid: placeholders++, nickname: '已离开' });
      const player = data.getPlayerInfo(seat);
      player?.setSide(data.getSideBySeat(seat));
      // A score of 0 is written like any other; just a missing one leaves the player's scores as
      // they are.
      if (scores[seat] == null) continue;
      player?.setInitScore(Number(scores[seat]));
      player?.setScore(Number(scores[seat]));
    }
    data.setDealerSeat(banker);
    data.setWind(banker);
    data.getPlayerInfo(banker)?.setDealer(true);
    // The flag becomes false when no record exists at the banker's seat.
    data.setGameStatusFlag(MahjongStateDef.STATUS_CONFIRM_DEALER, data.getPlayerInfo(banker) !== undefined);
  }

  /** @others */
  handleCastDiceData(data: TableRecord, seat: number, _: unknown, dice: number): void {
    data.setCastDiceData(seat, dice);
  }

  /**
   * The deal lowers the wall by 13 for each player and one more for the dealer's extra tile: with
   * a count of 4 that is 13 * 4 + 1 = 53. The seats to the left, right and opposite get just a
   * number of tiles, 14 for the dealer and 13 for the others.
   */
  handleOpenDoorData(data: TableRecord, seat: number, ids: readonly number[]): void {
    // Once a hand: a server may deal to each seat by a message of its own.
    if (!data.hasOpenDoor()) data.decreaseLeftTileCount(HAND * data.getEenterCnt() + 1);
    const player = data.getPlayerInfo(seat);
    if (!player) return;
    const dealer = data.getDealerSeat();
    const tiles = TileGenerator.newTilesByTileIds(ids);
    markHun(data, player, tiles);
    player.setHandTiles(tiles);
    if (dealer !== data.selfSeat) data.setActiveSeat(dealer);
    for (const side of [Side.SIDE_LEFT, Side.SIDE_OPPOSITE, Side.SIDE_RIGHT]) {
      const other = data.getPlayerInfoBySide(side);
      other?.getHand().setHunTileId(data.getHunTileId());
      other?.setHandTiles(other.seat === dealer ? HAND + 1 : HAND);
    }
    // The dealer starts with a tile more and has no draw message for it, so the first tile dealt
    // stands in as his drawn one.
    if (seat === dealer && tiles[0]) {
      player.setDrawTile(tiles[0]);
      data.setLastPossibleTile(tiles[0].id!);
      data.setPossibleTianHu(true);
    }
    // From here on a discard is looked up by its id in the own hand, while a hidden hand just
    // loses the tile at place 0.
    for (const each of data.playerInfoMap) each.setHandReal(each.seat === data.selfSeat);
    data.getSelfPlayerInfo()?.setShowHandTile(true);
    data.setGameStatusFlag(MahjongStateDef.STATUS_OPENDOOR, true);
  }

  /**
   * A draw at any seat drops the pending request and takes one tile from the wall. The same tile
   * object becomes the drawn tile and joins the hand, since Hand compares the two by identity when
   * a tile is deleted. What follows the seat check concerns the own player alone.
   */
  handleDrawTileData(data: TableRecord, seat: number, id: number, calls: CallData): void {
    const player = data.getPlayerInfo(seat);
    if (!player) return;
    const tile = TileGenerator.newTileByID(id);
    data.resetRequest();
    markHun(data, player, [tile]);
    player.setDrawTile(tile);
    player.addTile(tile);
    data.decreaseLeftTileCount(1);
    data.setActiveSeat(seat);
    if (seat !== data.selfSeat) return;
    data.setLastPossibleTile(id);
    data.setPossibleTianHu(false);
    this.setCallData(data, calls);
    // Comes after setCallData, which lowers the flag for an empty message. A player who has called
    // ting keeps his earlier calls then, and those raise it again.
    data.setNeedUpdateCallInfo(data.getMyCallData().getCanCallTiles().length > 0);
  }

  handleDiscardTileData(data: TableRecord, seat: number, id: number): void {
    data.curDiscardId = id;
    const player = data.getPlayerInfo(seat);
    if (!player) return;
    data.setPossibleTianHu(false);
    if (seat === data.selfSeat) {
      // The wait is settled by the discard before the tile leaves the hand.
      this.chooseCall(data, id);
      data.setNotDiscardForPeng(false);
      data.updateLastGangMelds();
      this.discardOwn(data, player, id);
    } else {
      player.discardTile(id);
      data.setLastPossibleTile(id);
    }
    this.endDiscard(data, player, id);
    // Counts a discard of the same tile that was just claimed for a run. The id is reset right
    // after, so just the first discard after the chi can count.
    if (player.getCurChiTileId() === id) player.setChiTuTimes(player.getChiTuTimes() + 1);
    player.setCurChiTileId(-1);
  }

  /** The table may have shown the discard already, or that of another tile. */
  private discardOwn(data: TableRecord, player: SeatRecord, id: number): void {
    // If 5 was shown but the server says 7, the 5 is rolled back and 7 discarded. If 7 was shown
    // and already ends the discards, nothing is left to do; if it isn't there, it is just removed
    // from the hand.
    const early = data.getSelfTakeOutTile();
    if (early !== id) {
      if (early !== null) player.discardTileRollback(early);
      player.discardTile(id);
    } else if (player.getHand().getDiscardTileList().at(-1)?.id !== id) {
      player.deleteTileById(id);
    }
  }

  /** Ting is called with a discard, and without one by who is ready as he was dealt. */
  handleCallTileData(data: TableRecord, seat: number, id: number): void {
    const player = data.getPlayerInfo(seat);
    if (!player) return;
    if (!id) {
      player.setCalled(true);
      if (seat === data.selfSeat) data.resetRequest();
      return;
    }
    // With a tile the call runs like a discard: the choice of the wait and the comparison with the
    // early discard come first, and the early tile is forgotten once it has been compared.
    data.curDiscardId = id;
    if (seat === data.selfSeat) {
      this.chooseCall(data, id);
      this.discardOwn(data, player, id);
      data.setSelfTakeOutTile(null);
    } else {
      player.discardTile(id);
    }
    const discard = player.getHand().getDiscardTileList().at(-1);
    // Marks the tile that lies last only if it is the one called with, so an older discard can't
    // be marked by mistake.
    if (discard?.id === id) discard.setDiscardCall(true);
    player.setCalled(true);
    this.endDiscard(data, player, id);
  }

  /** The discard decides what the hand waits for. */
  private chooseCall(data: TableRecord, id: number): void {
    // After ting the wait is fixed, so later discards must not change it.
    if (data.isSelfCalled()) return;
    const calls = data.getMyCallData();
    if (calls.isCanCallTile(id)) calls.setMyCallTileId(id);
    else calls.init();
  }

  private endDiscard(data: TableRecord, player: SeatRecord, id: number): void {
    const { seat } = player;
    data.resetRequest();
    // The views, which else do so, hear nothing of a replay.
    if (seat !== data.selfSeat) data.setSelfTakeOutTile(null);
    player.setDrawTile(null);
    data.addToVisualTilePool(seat, id);
    data.setActiveSeat(seat);
    // Keeps the discard open for claims; closeDiscard moves this seat to the last discard seat and
    // sets -1.
    data.setCurDiscardSeat(seat);
  }

  /** A server may tell everybody whom it asks: what the player himself is asked still stands. */
  handleActionData(data: TableRecord, seat: number, requestId: Id, actions: Permissions): void {
    if (seat !== data.selfSeat) {
      // Another player's request moves the turn marker just while the own player has none pending.
      if (!data.getActionRequestId()) data.setActiveSeat(seat);
      return;
    }
    data.setActionRequest(requestId, actions);
    data.calculateRequestMeld();
    data.setActiveSeat(seat);
    // The time the message waited in the queue counts as used: at server time 10000 with 300
    // waited, the request started at 9700.
    data.setRequestStartTime(YuxTime.getCurrentServerTime() - msgQueue.waited);
    // Needs the new request in place, because it asks for the permission to discard.
    this.takeBackEarly(data);
  }

  /** Whoever is asked to discard holds a tile more: the server hasn't taken the discard that was shown already. */
  private takeBackEarly(data: TableRecord): void {
    const early = data.getSelfTakeOutTile();
    const isMissing = data.hasActionPermission(Action.ACTION_TYPE_DISCARD) && !data.canDiscard();
    if (early !== null && isMissing) data.getSelfPlayerInfo()?.discardTileOnlyRollback(early);
    data.setSelfTakeOutTile(null);
  }

  /**
   * Of a run 3-4-5 with the 4 claimed, the 3 and the 5 leave the hand.
   */
  handleChiData(data: TableRecord, seat: number, from: number, lowest: number, claimed: number): void {
    const run = TileGenerator.newChiMeld(lowest, claimed);
    const own = run.getTiles().filter((tile) => !tile.isChi());
    const player = this.claim(
      data,
      seat,
      from,
      run,
      own.map(({ id }) => id!),
    );
    // Must follow claim, since layMeld resets this id to -1. The next own discard is compared with
    // it.
    if (seat === data.selfSeat) player?.setCurChiTileId(claimed);
  }

  handlePengData(
    data: TableRecord,
    seat: number,
    from: number,
    id: number,
    _?: unknown,
    ids?: readonly number[],
  ): void {
    const triplet = TileGenerator.newPengMeld(id, ids);
    // The first two ids are the own tiles; without ids the claimed id is taken twice.
    const player = this.claim(data, seat, from, triplet, ids?.slice(0, 2) ?? [id, id]);
    // Stays set until the own discard arrives.
    if (player && seat === data.selfSeat) data.setNotDiscardForPeng(true);
  }

  /** Makes a meld of another's last discard and own tiles. */
  private claim(data: TableRecord, seat: number, from: number, meld: Meld, own: readonly number[]) {
    const player = data.getPlayerInfo(seat);
    const giver = data.getPlayerInfo(from);
    // The request is over even when the giver is unknown and no meld gets made.
    if (player) data.resetRequest();
    if (!player || !giver) return undefined;
    giver.popOneDiscardTile();
    this.layMeld(data, player, from, meld, own);
    this.closeDiscard(data);
    return player;
  }

  private layMeld(
    data: TableRecord,
    player: SeatRecord,
    from: number,
    meld: Meld,
    own: readonly number[],
  ): void {
    meld.setOwnerSide(data.getSideBySeat(player.seat));
    // Set before addMeld, which replaces it with the triplet's giver when a gang goes on an own
    // triplet.
    meld.setFromSide(data.getSideBySeat(from));
    // Just the own tiles enter the pool here; a claimed one was added when it was discarded.
    for (const id of own) {
      player.deleteTileById(id);
      data.addToVisualTilePool(player.seat, id);
    }
    player.getHand().addMeld(meld);
    data.setActiveSeat(player.seat);
    player.setCurChiTileId(-1);
  }

  /** Nobody else can claim it any more. */
  private closeDiscard(data: TableRecord): void {
    data.setLastDiscardSeat(data.getCurDiscardSeat());
    data.setCurDiscardSeat(-1);
  }

  handleGangData(
    data: TableRecord,
    seat: number,
    from: number,
    id: number,
    type: GangType,
    ids?: readonly number[],
  ): void {
    const player = data.getPlayerInfo(seat);
    if (!player) return;
    data.resetRequest();
    const isClaim = type === GangType.GANG_TYPE_ZHI;
    const giver = data.getPlayerInfo(from);
    if (isClaim && !giver) return;
    const hasTriplet = isClaim && data.isPengHouGang(seat, id);
    // A gang on an own triplet needs one tile from the hand instead of 3, as the others lie in the
    // meld. A type without an entry takes none.
    const count = hasTriplet ? 1 : (gangTiles[type] ?? 0);
    // A concealed gang removes exactly the ids sent, which may differ from one another; the other
    // types take the first ones, or repeat the id when none were sent.
    const own = type === GangType.GANG_TYPE_AN && ids ? ids : (ids ?? [id, id, id, id]).slice(0, count);
    const gang = TileGenerator.newGangMeld(id, type, ids);
    if (hasTriplet) gang.setIsPengHouGang(true);
    if (isClaim) giver!.popOneDiscardTile();
    this.layMeld(data, player, from, gang, own);
    // If the drawn tile wasn't used for the gang, it joins its suit: 14 tiles less 4 leave 10, and
    // 10 % 3 is the 1 that Hand asks for. A hidden hand has no order to keep.
    if (player.getDrawTile() && player.isHandReal()) player.tidyDrawTile();
    if (isClaim && !hasTriplet) this.closeDiscard(data);
  }

  // What the own hand would wait for

  parseCallData(calls: CallData | null | undefined): HuTilesByDiscard {
    const parsed: HuTilesByDiscard = new Map();
    if (typeof calls !== 'object') return parsed;
    // The fallback is for null, whose typeof is also 'object'.
    for (const [discard, entry] of Object.entries(calls ?? {})) {
      const tiles = Object.entries(entry?.call_tiles ?? {})
        .map(([id, info]) => ({ huId: Number(id), fan: Number(info.multi), hutypes: info.hu_types ?? [] }))
        .filter(({ huId, fan }) => !Number.isNaN(huId + fan));
      // Keys arrive as text and become numbers. Entries whose tile or fan isn't a number are
      // dropped, and so is a discard with no winning tile left: "5" with "3" at multi 2 and "x"
      // gives 5 with the 3 alone.
      if (tiles.length > 0 && !Number.isNaN(Number(discard))) parsed.set(Number(discard), tiles);
    }
    return parsed;
  }

  /** Who has called ting keeps what he waits for. */
  setCallData(data: TableRecord, calls: CallData | null | undefined): void {
    const parsed = this.parseCallData(calls);
    // The recommendation is worked out after the new results are stored, as it weighs those.
    if (parsed.size > 0) {
      data.getMyCallData().setCallTilesAndHuResult(parsed);
      data.getMyCallData().checkRecommendCallTile(data);
      return;
    }
    if (!data.isSelfCalled()) data.getMyCallData().init();
    data.setNeedUpdateCallInfo(false);
  }

  updateCallData(data: TableRecord, calls: CallData | null | undefined): void {
    const parsed = this.parseCallData(calls);
    // Unlike setCallData, this passes on an empty result too, and no new recommendation is made.
    data.getMyCallData().updateCallHuResult(parsed);
    data.setNeedUpdateCallInfo(parsed.size > 0);
  }

  setRecommendTileId(data: TableRecord, id: number | null | undefined): void {
    // A missing id keeps the earlier recommendation; 0 is passed on.
    if (id != null) data.setRecommendTileId(id);
  }

  setRecommendMeld(data: TableRecord, type: number, id: number): void {
    data.setRecommendMeld(type, id);
  }

  setXiangTingCount(data: TableRecord, count: number): void {
    data.setXiangTingCount(count);
  }
}
