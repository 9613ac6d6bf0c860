/*
 * Works out from the server's permissions and the own hand which melds can be claimed or declared,
 * whether ting and the pass button are shown, and which tiles deserve a highlight.
 * `calculateRequestMeld` fills the chi, peng and gang lists that the getters and gang checks read,
 * so it has to run once the permissions and the current discard are set. The ting checks combine
 * the hand's size with the waits in `myCallData_`. The checks for a good start or a lucky draw
 * count tiles by id and return bits along with the tiles to show.
 */
import { countBy, range, sortBy, sumBy } from 'es-toolkit';
import { MahjongUtil } from '../../../cards/MahjongUtil';
import type { Tile } from '../../../cards/Tile';
import { Action, GangType, Highlight, Initial, LuckyTile, TileSuit } from '../../../core/defs/MahjongDef';
import { assign } from '../../../engine/assign';
import { gapsFilled } from '../rules/luckyDraw';
import { DissolutionVote } from './DissolutionVote';
import { Exchange } from './Exchange';
import type { Hand } from './Hand';
import { MahjongTable } from './MahjongTable';
import type { Meld } from './Meld';
import { Relives } from './Relives';
import { TileGenerator } from './TileGenerator';

/** Whether something applies, and the tiles that show it. */
type Finding = [applies: boolean, tiles: Tile[]];

/** A tile to light up, and why. */
export interface LitTile {
  tileId: number;
  state: Highlight;
}

/**
 * The record of a mahjong table. Here: what the own hand can do with the server's
 * request, and what it's worth a word for.
 */
export class TableRecord extends MahjongTable {
  readonly exchange = new Exchange(this);
  readonly vote = new DissolutionVote(this);
  readonly relives = new Relives(this);

  override initData(): void {
    super.initData();
    // The parts are made once with the table and renewed in place, so references to them stay good
    // from hand to hand.
    for (const part of [this.exchange, this.vote, this.relives]) part.renew();
  }

  // Claims

  calculateRequestMeld(): void {
    const hand = this.getSelfPlayerInfo()?.getHand();
    const claimed = this.getCurDiscardTileId();
    // Clears before the early return, so that no melds of a former request remain when nothing is
    // open.
    this.clearSelfMelds();
    const isSomethingOpen = this.hasActionPermission(Action.ACTION_TYPE_DISCARD) || Boolean(claimed);
    if (!hand || !isSomethingOpen) return;
    if (this.hasActionPermission(Action.ACTION_TYPE_CHI))
      this.selfChiMelds_ = hand.getChiMelds(claimed) ?? [];
    if (this.hasActionPermission(Action.ACTION_TYPE_PENG))
      this.selfPengMelds_ = hand.getPengMelds(claimed) ?? [];
    this.selfGangMelds_ = this.getGangMelds() ?? [];
  }

  getGangMelds(): Meld[] | undefined {
    // Undefined means that no gang is permitted, an empty list that none was found;
    // `calculateRequestMeld` turns both into an empty list. Permission to discard marks the own
    // turn, where the hand itself supplies the gangs; otherwise it's the claimed tile.
    if (!this.hasActionPermission(Action.ACTION_TYPE_GANG)) return undefined;
    if (this.hasActionPermission(Action.ACTION_TYPE_DISCARD)) return this.ownGangs();
    const claimed = this.getCurDiscardTileId();
    return claimed ? [TileGenerator.newGangMeld(claimed, GangType.GANG_TYPE_ZHI)] : [];
  }

  /** After a ting call only the drawn tile may make a gang. */
  private ownGangs(): Meld[] {
    const player = this.getSelfPlayerInfo();
    if (!player) return [];
    const hand = player.getHand();
    // Neither the hun tile nor a wild one may name a gang.
    const isUsual = (tile: Tile) => tile.id !== this.hunTileId_ && !tile.isLai();
    const mayMake = (id: number) => !player.isCalled() || id === hand.getDrawTile()?.id;
    // An open triplet may hold wild tiles, so its first usual tile tells its kind. The gang is
    // offered if the hand holds another tile of that id.
    const added = hand
      .getMeldList()
      .filter((meld) => meld.isPeng())
      .map((meld) => meld.getTiles().find(isUsual)?.id)
      .filter((id) => id !== undefined && hand.getTileById(id) && mayMake(id));
    const counts = this.countAvailibleTiles(hand.getTiles().filter(isUsual));
    const wild = hand.getTiles().filter((tile) => tile.isLai()).length;
    // Wild tiles fill up what is missing: three alike and one wild make four, and so do two alike
    // and two wild. Each kind is tested against the full number of wild tiles, so the gangs
    // offered may be alternatives that can't all be made.
    const concealed = [...counts].filter(([id, count]) => count + wild > 3 && mayMake(id));
    const gangs = [
      ...added.map((id) => TileGenerator.newGangMeld(id!, GangType.GANG_TYPE_BU)),
      ...concealed.map(([id]) => TileGenerator.newGangMeld(id, GangType.GANG_TYPE_AN)),
    ];
    return sortBy(gangs, [(meld) => meld.getTileByIndex(0)!.id!]);
  }

  clearSelfMelds(): void {
    // Hands over new arrays instead of emptying the old ones, since `updateLastGangMelds` keeps
    // the gang list itself and not a copy.
    assign(this, { selfChiMelds_: [], selfPengMelds_: [], selfGangMelds_: [] });
  }

  getSelfChiMelds(): Meld[] {
    return this.selfChiMelds_;
  }

  getSelfPengMelds(): Meld[] {
    return this.selfPengMelds_;
  }

  getSelfGangMelds(): Meld[] {
    return this.selfGangMelds_;
  }

  updateLastGangMelds(): void {
    this.selfLastGangIdMelds_ = this.selfGangMelds_;
  }

  /** The player has let all these gangs pass before. */
  checkMissGang(): boolean {
    const former = this.selfLastGangIdMelds_.map((meld) => meld.getSpecialTileId());
    const isKnown = (meld: Meld) => former.includes(meld.getSpecialTileId());
    // With no gang on offer there is nothing to have missed. If 11 and 15 were passed, an offer of
    // 15 is known, but 15 and 18 is not. The comparison of lengths also rejects two gangs with the
    // same special tile against a single former one.
    return (
      this.selfGangMelds_.length > 0 &&
      former.length >= this.selfGangMelds_.length &&
      this.selfGangMelds_.every(isKnown)
    );
  }

  checkRecommendMeld(meld: Meld | null | undefined): boolean {
    // Meld tiles are sorted by rank, so a run is recognised by its lowest tile.
    return meld?.getTileByIndex(0)?.isSameID(this.recommendMeldId_) ?? false;
  }

  /** @others */
  isSelfGangTile(id: number): boolean {
    return this.selfGangMelds_.some((meld) => meld.getTileByIndex(0)?.id === id);
  }

  isShowPassButton(): boolean {
    const { ACTION_TYPE_CHITING, ACTION_TYPE_PENGTING, ACTION_TYPE_CHI } = Action;
    const { ACTION_TYPE_PENG, ACTION_TYPE_GANG, ACTION_TYPE_WIN, ACTION_TYPE_DISCARD } = Action;
    const may = (action: Action) => this.hasActionPermission(action);
    if (this.bmusthu_) return false;
    if (may(ACTION_TYPE_DISCARD)) {
      // On the own turn the button needs a ting call made before, and a gang or win to decline. A
      // win alone doesn't bring it up where the small view of the waits is in use.
      const hasSmallView = this.getIsShowSmallTileView();
      return this.isSelfCalled() && (may(ACTION_TYPE_GANG) || (may(ACTION_TYPE_WIN) && !hasSmallView));
    }
    return [
      ACTION_TYPE_CHITING,
      ACTION_TYPE_PENGTING,
      ACTION_TYPE_CHI,
      ACTION_TYPE_PENG,
      ACTION_TYPE_GANG,
      ACTION_TYPE_WIN,
    ].some(may);
  }

  // The own turn and ting

  /** The hand holds a tile more than between turns. */
  canDiscard(): boolean {
    // Melds take tiles out of the hand by threes, so the remainder tells the stage: 14, 11 or 8
    // tiles leave 2, while 13, 10 or 7 leave 1. Without a player the size is 0, and the answer is
    // no.
    return (this.getSelfPlayerInfo()?.getTileSize() ?? 0) % 3 === 2;
  }

  /** @others */
  isSelfDrawStage(): boolean {
    return this.canDiscard();
  }

  canReportCall(): boolean {
    return this.canDiscard() && this.getMyCallData().getCanCallTiles().length > 0;
  }

  checkShowTing(): boolean {
    const isBlocked =
      this.hasActionPermission(Action.ACTION_TYPE_WIN) || this.isResultStage() || this.isRecordMode();
    return this.canReportCall() && !isBlocked && !this.isSelfCalled();
  }

  isSelfTingNotCalled(): boolean {
    const { myCallData_: calls } = this;
    // The waits are those of the discard selected in the call data. A hand that wins on any tile
    // is ready even if no waits are listed.
    const isReady = (calls.getMyHuTiles()?.length ?? 0) > 0 || calls.getIsQuanHu();
    return isReady && (this.getSelfPlayerInfo()?.getTileSize() ?? 0) % 3 === 1 && !this.isSelfCalled();
  }

  isSelfTing(): boolean {
    return this.isSelfTingNotCalled() || this.isSelfCalled();
  }

  /** Ready with the dealt hand. @others */
  isTianTing(): boolean {
    return this.getAllOutTileNum() === 0 && this.hasActionPermission(Action.ACTION_TYPE_CALL);
  }

  /** @others */
  isSelfMenQing(): boolean {
    // Concealed gangs don't open a hand. No melds at all, or no player, also gives true.
    return (
      this.getSelfPlayerInfo()
        ?.getHand()
        .getMeldList()
        .every((meld) => meld.isAnGang()) ?? true
    );
  }

  /** What the hand would wait for after this discard has all been seen. @others */
  checkSingleDeadHuByID(id: number): boolean {
    const waits = this.myCallData_.canCallTilesAndHuResult_.get(id) ?? [];
    // A discard with no waits on record sums to 0 and gives true as well.
    return sumBy(waits, ({ huId }) => this.getRemainTileNum(huId)) === 0;
  }

  /** In seconds: who deals a good hand first gets to see it. */
  getExtraWaitSeconds(): number {
    const isOpening = this.activeSeat_ === this.selfSeat && this.dealerSeat_ === this.selfSeat;
    // A function, so that the tiles are counted only once the cheaper conditions hold.
    const isGood = () => this.getSelfPlayerInfo() !== undefined && this.isInitialGoodTile()[0] !== 0;
    return isOpening && this.getAllOutTileNum() === 0 && isGood() ? 2 : 0;
  }

  // A good hand from the start

  /** Bits of `Initial`, with the gangs and triplets to light up. */
  isInitialGoodTile(): [bits: number, tiles: LitTile[]] {
    const player = this.getSelfPlayerInfo();
    if (!player) return [Initial.NO_INITIAL_GOOD_TILE, []];
    // The map follows the order of the hand; sorting by id makes the lit tiles come in rising
    // order.
    const counts = sortBy([...this.countAvailibleTiles(player.getHand().getTiles())], [([id]) => id]);
    // Asks for the exact count, so four alike are a gang and not a triplet too.
    const held = (wanted: number) =>
      counts.filter(([id, count]) => count === wanted && id !== this.hunTileId_).map(([id]) => id);
    const [gangs, triplets] = [held(4), held(3)];
    // Two triplets pick index 0, three index 1 and four index 2. One or none gives a negative
    // index, hence undefined and then 0, and in that case the triplets aren't lit either.
    const ofTriplets =
      [Initial.INITIAL_SHUANGKE, Initial.INITIAL_SANKE, Initial.INITIAL_SIKE][triplets.length - 2] ?? 0;
    // Covers both stages: waiting after a discard, or still holding the tile to discard.
    const isReady = this.isSelfTing() || this.checkShowTing();
    const bits =
      (gangs.length > 0 ? Initial.INITIAL_ANGANG : 0) |
      ofTriplets |
      (isReady ? Initial.INITIAL_TIANTING : 0) |
      (this.xiangTingCount_ === 1 ? Initial.INITIAL_YISHANGYITING : 0);
    const light = (ids: number[], state: Highlight) => ids.map((tileId) => ({ tileId, state }));
    return [
      bits,
      [
        ...light(gangs, Highlight.HIGHLIGHT_GANG),
        ...(ofTriplets ? light(triplets, Highlight.HIGHLIGHT_KE) : []),
      ],
    ];
  }

  countAvailibleTiles(tiles: readonly Tile[]): Map<number, number> {
    const counts = new Map<number, number>();
    // Tiles without an id are left out of the count.
    for (const { id } of tiles) if (id !== undefined) counts.set(id, (counts.get(id) ?? 0) + 1);
    return counts;
  }

  // A lucky draw

  /** Bits of `LuckyTile`, with the tiles of the luckiest one. @others */
  checkLuckyDraw(): [bits: number, tiles: Tile[]] {
    const isFree = !this.isSelfCalled() && this.getSelfWinCount() === 0;
    const mayGang = this.hasActionPermission(Action.ACTION_TYPE_GANG);
    // Order matters: the tiles returned belong to the last finding that applies, so a gang
    // outranks a filled gap, and that outranks a triplet.
    const findings: [bit: LuckyTile, finding: Finding][] = [
      ...(isFree ? [[LuckyTile.DRAW_KE, this.checkDrawKe()] as [LuckyTile, Finding]] : []),
      ...(isFree ? [[LuckyTile.DRAW_BIANJIA, this.checkDrawBianjia()] as [LuckyTile, Finding]] : []),
      ...(mayGang ? [[LuckyTile.DRAW_GANG, this.checkDrawGang()] as [LuckyTile, Finding]] : []),
    ];
    const lucky = findings.filter(([, [applies]]) => applies);
    // Each bit occurs at most once here, so adding them is the same as combining them. Without a
    // finding the result is 0 and an empty list.
    return [sumBy(lucky, ([bit]) => bit), [...(lucky.at(-1)?.[1][1] ?? [])]];
  }

  /** The drawn tile makes a triplet that no run has a use for. */
  checkDrawKe(): Finding {
    const drawn = this.drawn();
    const tiles = drawn?.alike ?? [];
    if (!drawn || tiles.length !== 3) return [false, []];
    const { hand, tile } = drawn;
    const isHeld = (rank: number) =>
      hand.getTiles().some((other) => other.suit === tile.suit && other.rank === rank);
    const from = tile.rank - 3;
    const isInRun = range(from, from + 3).some((low) => range(low, low + 3).every(isHeld));
    return isInRun || this.isPairWaiting(hand, tile) ? [false, []] : [true, tiles];
  }

  /** The third tile has won as one of two pairs that were waiting. */
  private isPairWaiting(hand: Hand, { id }: Tile): boolean {
    if (!this.hasActionPermission(Action.ACTION_TYPE_WIN) || id === this.hunTileId_) return false;
    // What the hand waits for without the drawn tile, thus before the draw. If it waited for 11
    // and 25, drew 11 and holds two of 25, the two pairs were waiting.
    const waits = this.myCallData_.getHuTilesByTingId(id!) ?? [];
    const isOtherPair = (huId: number) => huId !== id && hand.getSpecifyTileIdCount(huId) === 2;
    return waits.length === 2 && waits.some(({ huId }) => isOtherPair(huId));
  }

  /** The drawn tile fills the one gap of a run. */
  checkDrawBianjia(): Finding {
    const drawn = this.drawn();
    // Runs exist in the three number suits alone. If the hand has another tile like the drawn one,
    // the draw filled no gap.
    if (!drawn || drawn.tile.suit > TileSuit.TILE_SUIT_BING || drawn.alike.length > 1) return [false, []];
    const { hand, tile } = drawn;
    const ids = (ranks: readonly number[]) => ranks.map((rank) => MahjongUtil.TileId(tile.suit, rank));
    // The first pattern that fits decides, and the drawn tile is put after the tiles it joins.
    for (const { once, absent } of gapsFilled[tile.rank] ?? []) {
      const [isThere, tiles] = this.checkTileExist(hand, ids(once), ids(absent));
      if (isThere) return [true, [...tiles, tile]];
    }
    return [false, []];
  }

  checkTileExist(hand: Hand | null | undefined, once: readonly number[], absent: readonly number[]): Finding {
    // `every` is true for an empty list, so without this check a pattern with nothing to test
    // would fit.
    if (!hand || once.length === 0 || absent.length === 0) return [false, []];
    const counts = countBy(hand.getTiles(), ({ id }) => id!);
    // With 11 and 12 wanted once and 14 absent, a hand of 11, 12, 19 fits; a second 11 or a 14
    // spoils it.
    const fits = once.every((id) => counts[id] === 1) && absent.every((id) => !counts[id]);
    return fits ? [true, once.map((id) => hand.getTileById(id)!)] : [false, []];
  }

  checkDrawGang(): Finding {
    const drawn = this.drawn();
    // Either four alike in the hand, or an open triplet that the drawn tile can join. In the
    // second case the tiles returned are just those in the hand, without the triplet.
    const isGang = drawn && (drawn.alike.length === 4 || drawn.hand.hasPengMeld(drawn.tile.id));
    return isGang ? [true, drawn.alike] : [false, []];
  }

  private drawn() {
    const hand = this.getSelfPlayerInfo()?.getHand();
    const tile = hand?.getDrawTile();
    // `alike` is matched by id over the whole hand and takes in the drawn tile itself, which is
    // why callers test for 3 or 4. Null means there is no hand or no drawn tile.
    return hand && tile ? { hand, tile, alike: hand.getTiles().filter(({ id }) => id === tile.id) } : null;
  }
}
