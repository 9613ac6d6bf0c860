import { msgCenter } from '../../../../../core/bus/MsgCenter';
import { TILE_OFFSET_EXCHANGE_SELECT } from '../../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../../core/defs/MahjongEventDef';
import { host } from '../../../../../host/host';
import { mahjongData } from '../../../state/currentTable';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';
import type { OwnHandView } from '../OwnHandView';
import type { TouchWay } from './TouchWay';

const ANSWER_MS = 5000;

/**
 * While the player chooses tiles for the exchange, a tap takes one or gives it back. All are of one suit; a suit that
 * has just as many as are exchanged goes with one tap.
 */
export class Picks implements TouchWay {
  /** What the server has been told, and until when it may answer. */
  private sent = { tiles: null as readonly number[] | null, until: 0 };

  constructor(private readonly hand: OwnHandView) {}

  /** The server doesn't know yet which. */
  get isOn(): boolean {
    const { exchange } = mahjongData() ?? {};
    return exchange?.isExchangeStage() === true && !exchange.getSelfSelectExchangeFlag();
  }

  private get picked(): number[] {
    return mahjongData()?.exchange.getExchangeTileIds() ?? [];
  }

  private get isSent(): boolean {
    return this.picked === this.sent.tiles && host.uptime() < this.sent.until;
  }

  begin(view: MahjongTileNode): void {
    const { hand } = this;
    const data = mahjongData();
    if (!data || this.isSent || hand.unExchangeIds(idOf(view))) return;
    const suit = view.getTileColor();
    const own = hand.tiles.filter((one) => one.getTileColor() === suit && !hand.unExchangeIds(idOf(one)));
    const wanted = data.getExchangeCount();
    // Without any picks, the player was just looking at what is raised.
    const wasPicked = this.picked.length > 0 && view.isUpper();
    const isNewSuit = hand.tiles.some((one) => one.isUpper() && one.getTileColor() !== suit);
    const isWhole = own.length === wanted;
    if (this.picked.length === 0 || isNewSuit || isWhole) this.drop();
    if (!wasPicked) for (const one of isWhole ? own : [view]) this.pick(one);
    else if (!isWhole) this.giveBack(view);
    const isExchange = this.picked.length === wanted;
    msgCenter.notify(MahjongEventDef.MJE_VIEW_ENABLE_EXCHANGE_BTN, { isExchange });
  }

  private pick(view: MahjongTileNode): void {
    view.liftUp(TILE_OFFSET_EXCHANGE_SELECT);
    this.picked.push(idOf(view));
  }

  private giveBack(view: MahjongTileNode): void {
    view.liftDown();
    this.picked.splice(this.picked.indexOf(idOf(view)), 1);
  }

  /** All go back. */
  drop(): void {
    if (this.isSent) return;
    for (const view of this.hand.tiles) view.liftDown();
    mahjongData()?.exchange.cleanExchangeTiles();
  }

  /** The player has confirmed them: they stay as they are, unless the server doesn't take them. */
  send(): void {
    this.sent = { tiles: this.picked, until: host.uptime() + ANSWER_MS };
  }

  /** In a hand that is drawn anew. */
  raise(): void {
    if (!this.isOn) return;
    for (const id of this.picked)
      this.hand.tiles
        .find((view) => !view.isUpper() && idOf(view) === id)
        ?.liftUp(TILE_OFFSET_EXCHANGE_SELECT);
  }

  move(): void {}
  end(): void {}
  cancel(): void {}
}

/** The own tiles are all known. */
const idOf = (view: MahjongTileNode): number => view.getTileId() ?? -1;
