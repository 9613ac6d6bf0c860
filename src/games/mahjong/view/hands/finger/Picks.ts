import { msgCenter } from '../../../../../core/bus/MsgCenter';
import { TILE_OFFSET_EXCHANGE_SELECT } from '../../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../../core/defs/MahjongEventDef';
import { mahjongData } from '../../../state/currentTable';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';
import type { OwnHandView } from '../OwnHandView';
import type { TouchWay } from './TouchWay';

/**
 * While the player chooses tiles for the exchange, a tap takes one or gives it back. All are of one suit; a suit that
 * has just as many as are exchanged goes with one tap.
 */
export class Picks implements TouchWay {
  constructor(private readonly hand: OwnHandView) {}

  /** He hasn't told the server yet which. */
  get isOn(): boolean {
    const { exchange } = mahjongData() ?? {};
    return exchange?.isExchangeStage() === true && !exchange.getSelfSelectExchangeFlag();
  }

  begin(view: MahjongTileNode): void {
    const { hand } = this;
    const data = mahjongData();
    if (!data || hand.unExchangeIds(idOf(view))) return;
    const suit = view.getTileColor();
    const own = hand.tiles.filter((one) => one.getTileColor() === suit && !hand.unExchangeIds(idOf(one)));
    const wanted = data.getExchangeCount();
    const wasRaised = view.isUpper();
    const change = own.length === wanted ? own : [view];
    const isNewSuit = hand.tiles.some((one) => one.isUpper() && one.getTileColor() !== suit);
    if (isNewSuit || own.length === wanted) this.drop();
    const picked = data.exchange.getExchangeTileIds();
    if (wasRaised && change.length === 1) {
      view.liftDown(TILE_OFFSET_EXCHANGE_SELECT);
      picked.splice(picked.indexOf(idOf(view)), 1);
    } else if (!wasRaised) {
      for (const one of change) {
        one.liftUp(TILE_OFFSET_EXCHANGE_SELECT);
        picked.push(idOf(one));
      }
    }
    msgCenter.notify(MahjongEventDef.MJE_VIEW_ENABLE_EXCHANGE_BTN, { isExchange: picked.length === wanted });
  }

  /** All go back. */
  drop(): void {
    for (const view of this.hand.tiles) view.liftDown(TILE_OFFSET_EXCHANGE_SELECT);
    mahjongData()?.exchange.cleanExchangeTiles();
  }

  move(): void {}
  end(): void {}
  cancel(): void {}
}

/** The own tiles are all known. */
const idOf = (view: MahjongTileNode): number => view.getTileId() ?? -1;
