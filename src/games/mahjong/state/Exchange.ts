/*
 * Holds what the own player gives and gets in the exchange, with the flags of its stages. Given
 * and new tiles are kept in ascending order, while a second list of the given ones shrinks as
 * their receiver shows them. parseExchangeSeat turns the exchange type into seats for each player;
 * updateExchangeOutAliveTiles relies on the own player's out seat, so it has to be known by then.
 */
import { range } from 'es-toolkit';
import {
  EXCHANGE_TYPE_CLOCKWISE,
  EXCHANGE_TYPE_OPPOSITE,
  EXCHANGE_TYPE_UNTI_CLOCKWISE,
} from '../../../core/defs/MahjongDef';
import { withFields } from '../../../net/records/withFields';
import { withAccess } from './access';
import { RecordPart } from './RecordPart';

const SEATS = range(4);
/**
 * Adding the number of seats keeps a step of -1 in range: from seat 0 it gives (0 - 1 + 4) % 4 =
 * 3.
 */
const next = (seat: number, steps: number) => (seat + steps + SEATS.length) % SEATS.length;

const newHand = () => ({
  isExchangeStage_: false,
  /** One of the `EXCHANGE_TYPE_` numbers. */
  exchangeType_: -1,
  exchangTileIds_: [] as number[],
  /** Those of them that nobody has seen again. */
  exchangeOutAliveTiles_: [] as number[],
  exchangeNewTileIds_: [] as number[],
  systemExchangeTiles_: [] as number[],
  isManualSelectExchangeTile_: false,
  selfSelectExchange_: false,
  isFixmissingStage_: false,
  systemFixmissing_: -1,
});

abstract class Fields extends withFields(RecordPart, newHand) {
  exchangeInAliveTiles_: number[] = [];
}

/**
 * What the players do before the first discard. They exchange three tiles, and name the suit that they
 * give up.
 * @others
 */
export class Exchange extends withAccess(
  Fields,
  {
    getExchangeTileIds: 'exchangTileIds_',
    getExchangeNewTileIds: 'exchangeNewTileIds_',
    getSystemExchangeTiles: 'systemExchangeTiles_',
    getExchangeInAliveTileIds: 'exchangeInAliveTiles_',
    getExchangeType: 'exchangeType_',
    isExchangeStage: 'isExchangeStage_',
    isManualSelectExchangeTile: 'isManualSelectExchangeTile_',
    getSelfSelectExchangeFlag: 'selfSelectExchange_',
    getSystemFixmissing: 'systemFixmissing_',
    isFixmissingStage: 'isFixmissingStage_',
  },
  {
    setSystemExchangeTiles: 'systemExchangeTiles_',
    setExchangeType: 'exchangeType_',
    setExchangeStage: 'isExchangeStage_',
    setManualSelectExchangeTile: 'isManualSelectExchangeTile_',
    setSelfSelectExchangeFlag: 'selfSelectExchange_',
    setSystemFixmissing: 'systemFixmissing_',
    setFixmissingStage: 'isFixmissingStage_',
  },
) {
  setExchangeTileIds(ids: number[] = []): void {
    // Sorts the given array itself and keeps it; the second list is a copy, since tiles are cut
    // out of it later.
    this.exchangTileIds_ = ids.sort((a, b) => a - b);
    this.exchangeOutAliveTiles_ = [...ids];
  }

  cleanExchangeTiles(): void {
    this.setExchangeTileIds();
  }

  getExchangeOutAliveTileIds(): number[] {
    return [...this.exchangeOutAliveTiles_];
  }

  /** Whoever got the own tiles has shown one. */
  updateExchangeOutAliveTiles(seat: number, id: number): void {
    const isReceiver = this.table.getSelfPlayerInfo()?.getExchangeOutSeat() === seat;
    // A tile that isn't in the list, or has been struck off before, gives -1 and changes nothing.
    const index = this.exchangeOutAliveTiles_.indexOf(id);
    if (isReceiver && index >= 0) this.exchangeOutAliveTiles_.splice(index, 1);
  }

  setExchangeNewTileIds(ids: readonly number[] = []): void {
    this.exchangeNewTileIds_ = [...ids].sort((a, b) => a - b);
  }

  setExchangeInAliveTileIds(ids: number[] = []): void {
    this.exchangeInAliveTiles_ = ids;
  }

  /** Tells each player whose tiles he gets, and who gets his. */
  parseExchangeSeat(): void {
    // Begins with the own seat and goes round the table. A seat without a player adds nothing, so
    // the list has no gaps.
    const players = SEATS.flatMap((step) => this.table.getPlayerInfo(next(this.table.selfSeat, step)) ?? []);
    for (const player of players) {
      // Whoever keeps his tiles is his own partner both ways and stays out of the ring below.
      if (!player.isHaoPaiBuHuan()) continue;
      player.setExchangeOutSeat(player.seat);
      player.setExchangeInSeat(player.seat);
    }
    const seats = players.filter((player) => !player.isHaoPaiBuHuan()).map(({ seat }) => seat);
    // If the own player and a neighbour are the only two left, the type follows from where the
    // neighbour sits. In a ring of two, one step either way reaches the same seat, so both
    // directions give the same partners.
    if (seats.length === 2 && seats[0] === this.table.selfSeat) {
      if (seats[1] === next(this.table.selfSeat, 1)) this.exchangeType_ = EXCHANGE_TYPE_CLOCKWISE;
      if (seats[1] === next(this.table.selfSeat, -1)) this.exchangeType_ = EXCHANGE_TYPE_UNTI_CLOCKWISE;
    }
    // One player alone has nobody to exchange with.
    if (seats.length < 2) return;
    seats.forEach((seat, place) => {
      // Steps run through those who exchange, not through the table, so whoever sits out is passed
      // over. With seats 0, 1 and 3, clockwise sends the tiles of seat 1 to seat 0 and brings it
      // those of seat 3.
      const at = (steps: number) => seats[(place + steps + seats.length) % seats.length]!;
      const routes: Record<number, [out: number, into: number]> = {
        [EXCHANGE_TYPE_CLOCKWISE]: [at(-1), at(1)],
        [EXCHANGE_TYPE_UNTI_CLOCKWISE]: [at(1), at(-1)],
        [EXCHANGE_TYPE_OPPOSITE]: [next(seat, 2), next(seat, 2)],
      };
      // A type without a route leaves the seats as they were.
      const route = routes[this.exchangeType_];
      const player = this.table.getPlayerInfo(seat)!;
      if (route) player.setExchangeOutSeat(route[0]);
      if (route) player.setExchangeInSeat(route[1]);
    });
  }
}
