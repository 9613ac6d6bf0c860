import { chooseMove } from '../../server/games/mjhaeb/bot';
import { Player as Bot } from '../../server/games/mjhaeb/Player';
import { TileState } from '../../src/cards/layout/MahjongLayoutDef';
import { Action } from '../../src/core/defs/MahjongDef';
import { largeDiscards } from '../../src/core/mahjongOptions';
import type { Harness } from '../../src/engine/headless/headless';
import type { Node } from '../../src/engine/node';
import { MahjongTileNode } from '../../src/games/mahjong/view/tiles/MahjongTileNode';
import { mahjongTable } from './mahjongRecord';
import type { Player } from './PlayedGame';

/** A hand that can be called ready with the first discard. */
export const NEARLY_READY = [1, 1, 17, 33, 49, 257, 273, 289, 513, 529, 545, 561, 561, 65];

/** The button that calls the hand ready. */
const READY = '4';

/** The node of such a tile that stands in the own hand. */
export const ownTile = (h: Harness, tile: number): Node | undefined =>
  h.get('handView_3').children.find((node) => {
    const view = node.getComponent(MahjongTileNode);
    return node.active && view?.getState() === TileState.TILE_STATE_STAND && view.getTileId() === tile;
  });

export const touchTile = (h: Harness, tile: number): void =>
  h.tapAt(ownTile(h, tile)!.toWorld({ x: 0, y: 0 }));

/** Presses a button of those on offer, or taps a tile twice. */
export class MahjongPlayer implements Player {
  constructor(protected readonly h: Harness) {
    // The enlarged discard goes with a reload.
    largeDiscards.value = false;
  }

  /** In a friend room he says himself that he is there for the next hand. */
  private get ready() {
    return this.h.find('btn_ready') ?? this.h.find('btnRoundContinue');
  }

  get asked(): string | null {
    if (this.ready) return 'ready';
    const table = mahjongTable.gameData;
    const isAsked =
      table?.currentRequestId && table.currentActionSeat === table.selfSeat && !table.data.isSelfTrust();
    // A question may come a moment before the tile that it's about.
    const isEarly =
      isAsked && table.data.hasActionPermission(Action.ACTION_TYPE_DISCARD) && !table.data.canDiscard();
    return isAsked && !isEarly && this.h.find('actionPanel') ? `request ${table.currentRequestId}` : null;
  }

  /** Buttons, and melds to choose from. */
  private get options() {
    const panel = this.h.get('actionPanel');
    const shown = ['btns', 'meldSelectView'].filter((name) => panel.getChildByName(name)!.active);
    return shown.flatMap((name) => panel.getChildByName(name)!.children).filter(({ active }) => active);
  }

  async decide(): Promise<void> {
    if (this.ready) {
      this.h.tap(this.ready);
      return;
    }
    const chooser = this.h.get('actionPanel').getChildByName('meldSelectView')!;
    // They slide over the buttons, and do so again when the question comes again.
    const untilMeldsLie = async () => {
      const places = () => String(chooser.children.map(({ x }) => x));
      let former = '';
      while (chooser.active && former !== places()) {
        former = places();
        await this.h.advance(150);
      }
    };
    await untilMeldsLie();
    const { data } = mahjongTable.gameData!;
    const canDiscard = data.canDiscard();
    const option = this.options[Math.floor(Math.random() * this.options.length)];
    // A hand that is called ready lets go of no tile while it's offered a win or a gang.
    const mustChoose = !canDiscard || data.isSelfCalled();
    if (option && (mustChoose || Math.random() < 0.8)) this.h.tap(option);
    if (option?.name === READY && Math.random() < 0.3) {
      await this.thinkAgain();
      return;
    }
    await untilMeldsLie();
    const meld = chooser.active && chooser.children.find(({ active }) => active);
    if (meld && this.asked) this.h.tap(meld); // a choice that is left open ends with a reload
    if (this.asked && canDiscard) await this.discard();
  }

  /** He doesn't call his hand ready after all. */
  private async thinkAgain(): Promise<void> {
    await this.h.advance(300);
    if (this.h.find('btns/0')) this.h.tap('btns/0');
    await this.h.advance(300);
    const { data } = mahjongTable.gameData!;
    if (this.asked && data.canDiscard()) await this.discard();
    await this.h.advance(500);
    if (data.isSelfCalled()) throw new Error('the hand was called ready though the player had thought again');
  }

  private async discard(): Promise<void> {
    const { data } = mahjongTable.gameData!;
    const hand = data.getSelfPlayerInfo()!.getHand();
    const bot = new Bot(hand.getTiles().map(({ id }) => id!));
    for (const meld of hand.getMeldList())
      bot.melds.push({ tile: meld.getTiles()[0]!.id!, isTriplet: false });
    const calls = data.getMyCallData();
    const isReady = calls.getCanCallTiles().length > 0;
    const usual = isReady ? calls.getRecommendCallTildId() : chooseMove(bot, [], Math.random).tile;
    const tile = data.isSelfCalled() ? hand.getDrawTile()!.id! : usual;
    // The first tap raises it.
    for (let taps = 0; taps < 2 && this.asked; taps++) {
      if (!ownTile(this.h, tile)) return;
      touchTile(this.h, tile);
      await this.h.advance(100);
    }
  }
}
