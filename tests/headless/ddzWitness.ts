import type { DdzData } from '../../src/games/ddz/state/DdzData';
import { type Facts, type Notes, Witness } from './Witness';

export class DdzWitness extends Witness<DdzData> {
  private lordSeat = -1;
  private multiplier = 1;

  protected override readonly notes: Notes = {
    'pb.DdzGameStartAck': () => Object.assign(this, { lordSeat: -1, multiplier: 1 }),
    'pb.DdzLandlordAck': ({ lord_seat, multiplier }) =>
      Object.assign(this, { lordSeat: lord_seat, multiplier }),
    'pb.DdzBottomAck': ({ bottom_cards }) => this.take(this.lordSeat, bottom_cards),
    'pb.DdzPlayAck': ({ multiplier }) => Object.assign(this, { multiplier }),
    'pb.DdzGameOverAck': ({ multiplier }) => Object.assign(this, { multiplier }),
  };

  protected override facts({ lordSeat, multiplier }: DdzData): Facts {
    return { lord: [lordSeat, this.lordSeat], multiplier: [multiplier, this.multiplier] };
  }
}
