/*
 * Turns the result message of a hand into a sorted list of players with their scores, tiles and
 * melds. `init` checks that there is something to show, `initData` works it out once and keeps it,
 * and `getDetailsData` hands it out until `reset`. Players come from the current table or, for a
 * hand that is played back, from its room by way of the user ids given to `setData`. For such a
 * hand `setData` has to come before `init`.
 */
import { range, sortBy } from 'es-toolkit';
import { GangType, Side } from '../../../core/defs/MahjongDef';
import { sameId } from '../../../core/utils/sameId';
import { userMatch } from '../../../net/records/UserMatch';
import { mahjongData } from '../state/currentTable';
import type { Meld } from '../state/Meld';
import type { DetailsRecord } from '../state/RuleHooks';
import { TileGenerator } from '../state/TileGenerator';
import { MahjongCommonUtil } from './MahjongCommonUtil';

interface MeldGroup {
  /** One of `meldType`. */
  grouptype: number;
  /** Its tile; of a run the lowest one. */
  grouptileid: number;
  /** Of a run, the claimed tile. */
  groupchitileid?: number;
}

/** The result of a hand in the older protocol; lists go by seat. */
interface ResultAck {
  /**
   * Missing or empty when nobody has won, which makes the hand a draw.
   */
  winseats?: number[];
  totalscore?: number[];
  /**
   * Goes before `banker`, which counts only when this is missing.
   */
  zhuangseat?: number;
  banker?: number;
  playerhandtiles?: { anhandtile?: number[]; tilegroup?: MeldGroup[] }[];
  wintileid?: number;
}

/** What is played back: user ids by seat. */
interface ReplayData {
  uidList: (number | string)[];
}

interface DetailPlayer {
  name: string;
  userId: number | string;
  figureId: number;
}

/**
 * The values of `grouptype`. A group of another kind gives no meld and drops out of the list.
 */
const meldType = { chi: 1, peng: 2, zhigang: 3, angang: 4, bugang: 5 };
const SIDES = [Side.SIDE_BOTTOM, Side.SIDE_LEFT, Side.SIDE_OPPOSITE, Side.SIDE_RIGHT];

/** The details of a hand's result, as the local rules show them: the own player first, then the winners. */
export class MahjongCommonDetailData implements DetailsRecord {
  private data: ReplayData | null = null;
  /**
   * Null until there is a result, so a later `init` can still fill it.
   */
  private details: unknown = null;

  setData(data: ReplayData): void {
    this.data = data;
  }

  init(): void {
    const isPlayedBack = userMatch.isFdTable && this.data !== null;
    // Seat 0 stands for the whole table here: while its player is unknown, nothing is worked out.
    if (this.getPlayerInfo(0) && (this.getResultAck() || isPlayedBack)) this.initData();
  }

  initData(): void {
    // Replay data goes before a result message. What has been worked out stays, even if a new
    // result arrives, until `reset` clears it.
    this.details ??= this.data ? this.dealJsonDetailsData() : this.dealDetailsData();
  }

  /** For rule sets that play hands back. */
  dealJsonDetailsData(): unknown {
    return null;
  }

  dealDetailsData() {
    const ack = this.getResultAck();
    if (!ack) return null;
    const players = range(4)
      .map((seat) => this.dealOnePlayerData(ack, seat))
      .filter(({ side }) => side !== Side.SIDE_UNKNOW);
    // False sorts before true as 0 before 1: own player, winners, then the order of `SIDES`. With
    // own seat 1 and winner 3 the seats come as 1, 3, 0, 2.
    return {
      isLiuJu: !ack.winseats?.length,
      playerRoundData: sortBy(players, [
        ({ side }) => Number(side !== Side.SIDE_BOTTOM),
        ({ iswin }) => Number(!iswin),
        ({ side }) => SIDES.indexOf(side),
      ]),
    };
  }

  dealOnePlayerData(ack: ResultAck, seat: number) {
    const table = mahjongData();
    // Changes the shared table: the own seat of the room replaces the table's before the side is
    // asked for.
    if (table?.roomData) table.selfSeat = table.roomData.selfSeat;
    // A seat without a known player still gets an entry, with name, id and figure undefined.
    const { name, userId, figureId } = this.getPlayerInfo(seat) ?? {};
    const { anhandtile = [], tilegroup = [] } = ack.playerhandtiles?.[seat] ?? {};
    const iswin = ack.winseats?.includes(seat) ?? false;
    // The hand tiles are copied because `sortHandTiles` sorts in place and would otherwise reorder
    // the message. The winning tile is given to winners only.
    return {
      iswin,
      seat,
      side: table?.getSideBySeat(seat) ?? Side.SIDE_UNKNOW,
      name,
      userid: userId,
      figureId,
      curtotalScore: ack.totalscore?.[seat] ?? 0,
      zhuang: Number((ack.zhuangseat ?? ack.banker) === seat),
      playerHandTiles: {
        handTiles: this.sortHandTiles([...anhandtile]),
        winTileId: iswin ? (ack.wintileid ?? null) : null,
        melds: tilegroup.flatMap((group) => this.getChiPengGangMeld(group) ?? []),
      },
    };
  }

  getChiPengGangMeld({ grouptype, grouptileid: id, groupchitileid = id }: MeldGroup): Meld | undefined {
    // Taken off `TileGenerator`, these run without `this`, so they must not depend on it.
    const { newChiMeld, newPengMeld, newGangMeld } = TileGenerator;
    // Lowest tile 2b with 3b claimed gives the run 2b 3b 4b, in which 3b is marked. Without a
    // claimed tile the lowest one takes its place.
    if (grouptype === meldType.chi) return newChiMeld(id, groupchitileid);
    if (grouptype === meldType.peng) return newPengMeld(id);
    if (grouptype === meldType.zhigang) return newGangMeld(id, GangType.GANG_TYPE_ZHI);
    if (grouptype === meldType.angang) return newGangMeld(id, GangType.GANG_TYPE_AN);
    if (grouptype === meldType.bugang) return newGangMeld(id, GangType.GANG_TYPE_BU);
    return undefined;
  }

  /** From the table, or of a hand that is played back from its room. */
  getPlayerInfo(seat: number): DetailPlayer | undefined {
    const table = mahjongData();
    const player = table?.getPlayerInfo(seat);
    if (player) return { name: player.nickName, userId: player.userId, figureId: player.figureId };
    // Only replay data ties a seat to a user here. The room's list is then searched by id, not by
    // position.
    const uid = userMatch.isFdTable ? this.data?.uidList[seat] : undefined;
    const seated = uid && table?.roomData?.sitPlayerList.find((other) => sameId(other.uid, uid));
    return seated
      ? { name: seated.nickName ?? '', userId: seated.uid, figureId: seated.figureid }
      : undefined;
  }

  getDetailsData(): unknown {
    return this.details;
  }

  getBottomData(): string {
    return '';
  }

  getResultAck(): ResultAck | null {
    return (mahjongData()?.resultAck_ as ResultAck | null | undefined) ?? null;
  }

  sortHandTiles(ids: number[], pinned?: readonly number[]): number[] {
    return MahjongCommonUtil.sortHandTiles(ids, pinned);
  }

  /**
   * Both have to go: `initData` keeps details that are there, and old replay data would still
   * choose the path for played back hands.
   */
  reset(): void {
    this.data = null;
    this.details = null;
  }
}
