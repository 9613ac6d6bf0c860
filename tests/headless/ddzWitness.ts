/*
 * Keeps its own account of landlord, multiplier and cards from the server's messages, to be held
 * against the client's DdzData.
 */
import type { DdzData } from '../../src/games/ddz/state/DdzData';
import { type Facts, type Notes, Witness } from './Witness';

export class DdzWitness extends Witness<DdzData> {
  private multiplier = 1;

  /**
   * The landlord must be told before the bottom cards, which go to `leader`. Each multiplier
   * replaces the last, as the messages carry the total.
   */
  protected override readonly notes: Notes = {
    'pb.DdzGameStartAck': () => Object.assign(this, { multiplier: 1 }),
    'pb.DdzLandlordAck': ({ lord_seat, multiplier }) =>
      Object.assign(this, { leader: lord_seat, multiplier }),
    'pb.DdzBottomAck': ({ bottom_cards }) => this.take(this.leader, bottom_cards),
    'pb.DdzPlayAck': ({ multiplier }) => Object.assign(this, { multiplier }),
    'pb.DdzGameOverAck': ({ multiplier }) => Object.assign(this, { multiplier }),
  };

  protected override facts({ lordSeat, multiplier }: DdzData): Facts {
    return { lord: [lordSeat, this.leader], multiplier: [multiplier, this.multiplier] };
  }
}
