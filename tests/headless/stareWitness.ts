/*
 * Keeps its own account of the wall, the multiplier and the treasure cards from the messages it
 * gets, apart from StareData. The handlers in notes write the three fields, and facts pairs each
 * with the value in StareData.
 */
import type { StareData } from '../../src/games/stare/state/StareData';
import { type Facts, type Notes, Witness } from './Witness';

export class StareWitness extends Witness<StareData> {
  private wall = 0;
  private multiplier = 1;
  private treasure: readonly number[] = [];

  protected override readonly notes: Notes = {
    'pb.SZGameStartAck': () => Object.assign(this, { multiplier: 1, treasure: [] }),
    'pb.SZDealAck': () => {
      // No count is read from this message, so the number is fixed until a draw brings
      // wall_remain.
      this.wall = 42;
    },
    'pb.SZDrawAck': ({ draws, wall_remain }) => {
      this.wall = wall_remain;
      for (const { seat, card } of draws) this.take(seat, [card]);
    },
    'pb.SZPlayAck': ({ bomb_multiplier }) => {
      this.multiplier = bomb_multiplier;
    },
    'pb.SZTreasureAck': ({ cards }) => {
      this.treasure = cards;
    },
  };

  protected override facts({ wallRemain, bombMultiplier, treasureCards }: StareData): Facts {
    return {
      wall: [wallRemain, this.wall],
      multiplier: [bombMultiplier, this.multiplier],
      treasure: [treasureCards, this.treasure],
    };
  }
}
