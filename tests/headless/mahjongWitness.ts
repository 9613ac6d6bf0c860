/*
 * Keeps its own account of a mahjong table from the messages alone and sets it beside the record
 * of the client. The notes change hands, wall, rivers and melds message by message, and facts
 * pairs each value of the record with the one counted here. The game start has to come first,
 * because it makes the rows for each seat that the other notes write into.
 */
import { range } from 'es-toolkit';
import { GangType } from '../../src/core/defs/MahjongDef';
import type { MahjongRecord } from './mahjongRecord';
import { type Facts, type Notes, Witness } from './Witness';

/**
 * How many tiles leave the player's own hand for a kong: three join a claimed one, four are all
 * his own, and one is added to a triplet that already lies there.
 */
const gangTiles: Record<number, number> = {
  [GangType.GANG_TYPE_ZHI]: 3,
  [GangType.GANG_TYPE_AN]: 4,
  [GangType.GANG_TYPE_BU]: 1,
};

export class MahjongWitness extends Witness<MahjongRecord> {
  private seats: number[] = [];
  private wall = 0;
  private rivers: number[][] = [];
  /** The lowest tile of each meld. */
  private melds: number[][] = [];

  protected override readonly notes: Notes = {
    'pbmj.MJGameStartAck': ({ tile_count, banker, scores }) => {
      this.seats = range(scores.length);
      Object.assign(this, {
        leader: banker,
        turn: banker,
        rivers: this.seats.map(() => []),
        melds: this.seats.map(() => []),
        called: [],
      });
      this.wall = tile_count;
    },
    'pbmj.MJOpenDoorAck': ({ seat, tiles }) => {
      this.hands[seat] = [...tiles];
      // The count from the start includes the dealt tiles, so a hand of 13 lowers it by 13.
      this.wall -= tiles.length;
    },
    'pbmj.MJDrawAck': ({ seat, tile }, to) => {
      this.turn = seat;
      // Only the copy addressed to the drawing seat counts, so one draw takes one tile off the
      // wall.
      if (to !== seat) return;
      this.take(seat, [tile]);
      this.wall--;
    },
    'pbmj.MJDiscardAck': ({ seat, tile }) => this.discard(seat, tile),
    'pbmj.MJTingAck': ({ seat, tile }) => {
      this.discard(seat, tile);
      this.called.push(seat);
    },
    'pbmj.MJChowAck': ({ seat, from, tile, left_tile }, to) => {
      if (to !== seat) return;
      // The two tiles from the own hand: if 305 is claimed for the run from 273, they are 273 and
      // 289.
      const others = [0, 16, 32].map((step) => left_tile + step).filter((id) => id !== tile);
      this.claim(seat, from, others, left_tile);
    },
    'pbmj.MJPonAck': ({ seat, from, tile }, to) => {
      if (to === seat) this.claim(seat, from, [tile, tile], tile);
    },
    'pbmj.MJKonAck': ({ seat, from, tile, kon_type }) => {
      const own = Array.from({ length: gangTiles[kon_type]! }, () => tile);
      if (kon_type === GangType.GANG_TYPE_ZHI) this.claim(seat, from, own, tile);
      else this.lay(seat, own);
      // A claimed kong has entered its meld in claim, and an added tile joins a triplet that is
      // listed already. Only the concealed kong is new here.
      if (kon_type === GangType.GANG_TYPE_AN) this.melds[seat]!.push(tile);
    },
    'pbmj.MJScoreChangeAck': ({ scores }) => {
      this.scores = this.scores.map((score, seat) => score + scores[seat]!);
    },
    'pbmj.MJHuAck': ({ pao_seat }) => {
      // A negative seat means that the winning tile came from no river.
      if (pao_seat >= 0) this.rivers[pao_seat]!.pop();
    },
    'pbmj.MJResultAck': ({ player_results }) => {
      this.scores = player_results.map(({ cur_score }) => Number(cur_score));
      // The winning tile lies apart.
      this.hands = player_results.map(({ tiles }) => (tiles.length % 3 === 2 ? tiles.slice(0, -1) : tiles));
      this.isOver = true;
    },
  };

  private discard(seat: number, tile: number): void {
    this.lay(seat, [tile]);
    this.rivers[seat]!.push(tile);
  }

  /**
   * The claimed tile leaves the river it was last in, and the turn jumps to the claimer.
   */
  private claim(seat: number, from: number, own: readonly number[], lowest: number): void {
    this.turn = seat;
    this.lay(seat, own);
    this.rivers[from]!.pop();
    this.melds[seat]!.push(lowest);
  }

  /**
   * In each pair the record comes first. The called seats are sorted, since they were noted in the
   * order of the calls.
   */
  protected override facts({ data }: MahjongRecord): Facts {
    const players = this.seats.map((seat) => data.getPlayerInfo(seat)!);
    return {
      wall: [data.getLeftTileCount(), this.wall],
      rivers: [
        players.map((player) =>
          player
            .getHand()
            .getDiscardTileList()
            .map(({ id }) => id),
        ),
        this.rivers,
      ],
      melds: [
        players.map((player) =>
          player
            .getHand()
            .getMeldList()
            .map((meld) => meld.getTiles()[0]!.id),
        ),
        this.melds,
      ],
      called: [this.seats.filter((seat) => players[seat]!.isCalled()), this.called.toSorted()],
    };
  }
}
