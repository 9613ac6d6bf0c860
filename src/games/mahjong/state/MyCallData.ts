import { maxBy, orderBy, sumBy } from 'es-toolkit';
import { MahjongUtil } from '../../../cards/MahjongUtil';
import { TING_SIGN } from '../../../core/defs/MahjongDef';
import { assign } from '../../../engine/assign';
import { withAccess } from './access';
import type { Hand } from './Hand';
import type { Meld } from './Meld';

/** A tile that a hand would win on. */
export interface HuTile {
  huId: number;
  fan: number;
  hutypes: readonly number[];
}

/** By the tile to discard, what the hand then waits for; both by rising id. */
export type HuTilesByDiscard = Map<number, HuTile[]>;

/** What the ready-hand data asks of its table. */
export interface CallTable {
  getSelfPlayerInfo(): CallPlayer | null | undefined;
  /** Copies that haven't been seen. */
  getRemainTileNum(id: number): number;
  getSelfGangMelds(): readonly Meld[];
}

interface CallPlayer extends Pick<Hand, 'getCurTilesIdCount'> {
  getFixMissingColor(): number;
  getSortedColor(): number[];
}

class Fields {
  canCallTiles: number[] = [];
  canCallTilesAndHuResult_: HuTilesByDiscard = new Map();
  recommendCallTile_ = -1;
  /** The discard whose waits are shown. */
  myCallTile_ = -1;
  callSignTypes_: Record<number, TING_SIGN> = {};
  /** The most fan that count; 0 for no such limit. */
  maxCapNum_ = 0;
  /** Discards after which nearly any tile wins. */
  quanHuTingIds_: number[] = [];
}

/** What the own hand could discard to be one tile away from a win, and what it would wait for. */
export class MyCallData extends withAccess(
  Fields,
  {
    getCanCallTiles: 'canCallTiles',
    getRecommendCallTildId: 'recommendCallTile_',
    getMyCallTileId: 'myCallTile_',
    getCallSignTypes: 'callSignTypes_',
    getFanCapNum: 'maxCapNum_',
    getQuanHuTingIds: 'quanHuTingIds_',
  },
  {
    setRecommendCallTildId: 'recommendCallTile_',
    setMyCallTileId: 'myCallTile_',
    setFanCapNum: 'maxCapNum_',
  },
) {
  init(): void {
    assign(this, { ...new Fields(), maxCapNum_: this.maxCapNum_ });
  }

  setCallTilesAndHuResult(results: HuTilesByDiscard | null | undefined): void {
    if (!results) return;
    this.canCallTilesAndHuResult_ = results;
    this.canCallTiles = [...results.keys()];
    this.callSignTypes_ = Object.fromEntries(
      this.canCallTiles.map((id) => [id, TING_SIGN.TING_SIGN_TYPE_NONE]),
    );
  }

  /** What has changed since: the discard that was being looked at stays so while it can. */
  updateCallHuResult(results: HuTilesByDiscard | null | undefined): void {
    if (!results?.size) {
      this.init();
      return;
    }
    this.setCallTilesAndHuResult(results);
    this.recommend(this.isCanCallTile(this.myCallTile_) ? this.myCallTile_ : this.canCallTiles[0]!);
  }

  /** Recommends the discard with the most winning tiles. */
  checkRecommendCallTile(_table: CallTable): void {
    const mostTiles = maxBy(this.canCallTiles, (id) => this.getAmountHuKindByTingId(id));
    this.recommend(mostTiles ?? -1);
  }

  protected recommend(id: number): void {
    this.recommendCallTile_ = id;
    this.myCallTile_ = id;
  }

  isCanCallTile(id: number): boolean {
    return this.canCallTiles.includes(id);
  }

  /** Those of the most fan first. */
  getHuTilesByTingId(id: number): HuTile[] | undefined {
    const tiles = this.canCallTilesAndHuResult_.get(id);
    return tiles && orderBy(tiles, ['fan', 'huId'], ['desc', 'asc']);
  }

  getMyHuTiles(): HuTile[] | undefined {
    return this.getHuTilesByTingId(this.myCallTile_);
  }

  getAmountHuKindByTingId(id: number): number {
    return this.canCallTilesAndHuResult_.get(id)?.length ?? 0;
  }

  /** @others */
  updateCallInfo(id: number): void {
    if (this.isCanCallTile(id)) this.myCallTile_ = id;
    else this.init();
  }

  /** @others */
  clearCanCallTilesAndHuResult(): void {
    this.canCallTilesAndHuResult_ = new Map();
  }

  /** Every tile that any of the discards would wait for has been seen four times. */
  checkSingleDeadHu(table: CallTable): boolean {
    const tiles = [...this.canCallTilesAndHuResult_.values()].flat();
    return sumBy(tiles, ({ huId }) => table.getRemainTileNum(huId)) === 0;
  }

  /** Lower fan first, then in the order in which the hand holds its suits. @others */
  sortCallInfo(table: CallTable): void {
    const suits = table.getSelfPlayerInfo()?.getSortedColor() ?? [];
    const place = ({ huId }: HuTile) => {
      const index = suits.indexOf(MahjongUtil.getRealColorAndValue(huId).color);
      return index < 0 ? suits.length : index;
    };
    for (const tiles of this.canCallTilesAndHuResult_.values()) {
      tiles.splice(0, tiles.length, ...orderBy(tiles, ['fan', place, 'huId'], ['asc', 'asc', 'asc']));
    }
  }

  /** @others */
  checkRecommendCallIsGangTile(table: CallTable): boolean {
    return table.getSelfGangMelds().some((meld) => meld.isContainTileId(this.recommendCallTile_));
  }

  /** The hand has won as it is: without one of its tiles it would wait for that very tile. @others */
  checkCanHu(): boolean {
    const [id] = this.canCallTiles;
    return id !== undefined && this.canCallTilesAndHuResult_.get(id)!.some(({ huId }) => huId === id);
  }

  /** A rule set may know hands that win on any tile. */
  getIsQuanHu(): boolean {
    return false;
  }

  /** @others */
  IsQuanHuTileID(id: number): boolean {
    return this.quanHuTingIds_.includes(id);
  }
}
