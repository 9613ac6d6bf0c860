/*
 * Runs the four seats of a table in two arrays whose index is the side. onInit has to come first:
 * it finds the nodes, gives each an info component and leaves them hidden. initData then fills the
 * seats from the current table's data and shows those with a player, after which events and direct
 * calls change single things. Whether a seat is shown is kept in the opacity of its node alone,
 * and refreshLooks reads it back from there.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { Side } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import type { Node } from '../../../../engine/node';
import { type ComponentMaker, component } from '../../../../engine/registry';
import { Button } from '../../../../engine/widgets/Button';
import { PlayerCards } from '../../../../table/seats/PlayerCards';
import { PokerEmotions } from '../../../../table/seats/PokerEmotions';
import type { SeatSlot } from '../../../../table/seats/slots';
import type { SeatedTable, TableSeats } from '../../../../table/seats/tableSeats';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { mahjongData } from '../../state/currentTable';
import { sides } from '../sides';
import { CharacterInfo } from './CharacterInfo';

/** The seats around the table, by side. */
@component('CharacterManager')
export class CharacterManager extends BaseComponent implements TableSeats {
  /**
   * Index is the side, in step with characterInfoMap_. Both are empty until onInit.
   */
  characterViews_: Node[] = [];
  characterInfoMap_: CharacterInfo[] = [];
  heads: Partial<Record<SeatSlot, Node>> = {};
  /**
   * Null until onInit, so clean has to ask before closing.
   */
  private cards: PlayerCards | null = null;
  emotions!: PokerEmotions;
  /**
   * This hook and the next are filled in from outside after onInit, so until then both are
   * undefined.
   */
  playEmotion?: TableSeats['playEmotion'];
  moodOf?: TableSeats['moodOf'];

  /** A rule set may have seats of its own. `over` is where players' cards and emotions are shown. */
  onInit(type: ComponentMaker<CharacterInfo> = CharacterInfo, over: Node = this.node): void {
    // The prefab's root may lie one level below this node, or be this node itself.
    const layer = this.node.getChildByName('characterInfo') ?? this.node;
    this.characterViews_ = sides.map((side) => layer.child(`character${side}`));
    this.characterInfoMap_ = this.characterViews_.map((view) => view.addComponent(type));
    for (const seat of this.characterInfoMap_) seat.onInit();
    const heads = this.characterInfoMap_.map(({ head }) => head);
    // A tap on a head opens the player's card, also where the prefab has no button for it.
    for (const head of heads) if (!head.getComponent(Button)) head.addComponent(Button);
    // Relies on the order of `sides`: index 0 is left, 1 opposite, 2 right and 3 the own seat.
    const [left, top, right, self] = heads;
    // Set before `this` is handed to the cards and emotions, so that the heads are there for them
    // to find.
    this.heads = { left, top, right, self };
    this.cards = PlayerCards.over(over, this);
    this.emotions = PokerEmotions.over(over, this);
    // Comes last, since it works on the views, the infos and the cards made above. The seats stay
    // hidden until initData or setCharacterIsVisible shows them.
    this.reset();
  }

  /**
   * Built anew at each read, and null while there is no table data. selfSeat is the value at that
   * moment, while the functions ask the data again whenever they are called.
   */
  get table(): SeatedTable | null {
    const data = mahjongData();
    return (
      data && {
        selfSeat: data.selfSeat,
        getPlayerCnt: () => data.getPlayerCnt(),
        getPlayer: (seat) => data.getPlayerInfo(seat),
        isResultStage: () => data.isResultStage(),
      }
    );
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.GAME_CHARACTOR_STATE, this, this.setShown);
    msgCenter.on(convertMsg2ViewMsg('cproto.TablePlayerAck'), this, this.refreshLooks);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  private setShown({ side, show }: { side: Side; show: boolean }): void {
    // A side that has no view is ignored.
    const view = this.characterViews_[side];
    if (view) view.opacity = show ? 255 : 0;
  }

  /** Somebody may have changed his head or name. */
  private refreshLooks(): void {
    for (const side of sides) {
      const player = mahjongData()?.getPlayerInfoBySide(side);
      // Hidden seats are passed over. Nothing is lost by it, as initData sets the looks whatever
      // the opacity is.
      if (player && this.characterViews_[side]!.opacity > 0)
        this.characterInfoMap_[side]!.setPlayInfo(player);
    }
  }

  /** Who sits where, with what he has. */
  initData(): void {
    for (const side of sides) {
      const player = mahjongData()?.getPlayerInfoBySide(side);
      const seat = this.characterInfoMap_[side]!;
      // An empty side is skipped, not hidden: what was shown there stays until reset or
      // setCharacterIsVisible takes it away.
      if (!player) continue;
      seat.setPlayInfo(player);
      seat.setScore(player.getScore());
      seat.setReady(player.isCalled());
      seat.setBankrupt(player.isBankruptStage());
      this.setShown({ side, show: true });
    }
    // After the loop, because the mark has to come off the seats without a player as well.
    this.refreshDealer();
  }

  reset(): void {
    for (const seat of this.characterInfoMap_) seat.reset();
    this.setCharacterIsVisible(false);
    this.clean();
  }

  /** Where nobody sits there is nothing to show. */
  setCharacterIsVisible(isVisible: boolean): void {
    // Without table data the lookup gives undefined for each side, so even `true` hides them all.
    // With three players and nobody opposite, side 1 goes to opacity 0 and the other three to 255.
    for (const side of sides)
      this.setShown({ side, show: isVisible && mahjongData()?.getPlayerInfoBySide(side) !== undefined });
  }

  say(side: Side, emotionId: number): void {
    this.characterInfoMap_[side]?.say(emotionId, side);
  }

  setScoreBySide(side: Side, score: number): void {
    this.characterInfoMap_[side]?.setScore(score);
  }

  refreshDealer(): void {
    const data = mahjongData();
    // Without data, or when no dealer is to be shown, this is SIDE_UNKNOW, and each seat whose
    // index differs from it loses its mark.
    const dealer = data?.needShowDealer() ? data.getSideBySeat(data.getDealerSeat()) : Side.SIDE_UNKNOW;
    this.characterInfoMap_.forEach((seat, side) => {
      seat.setDealer(side === dealer);
    });
  }

  /** The ring of light is around whoever has the turn. */
  refresDiscardSide(side: Side): void {
    // One pass lights the matching seat and puts out the others, so two rings can't burn at once.
    // A side that matches no index puts out all of them.
    this.characterInfoMap_.forEach((seat, each) => {
      if (each === side) seat.showDiscardEffect();
      else seat.hideDiscardEffect();
    });
  }

  /** Closes the players' cards. */
  clean(): void {
    this.cards?.close();
  }

  // ---- @others

  setCharacterOpacity(isVisible: boolean): void {
    // The same as setCharacterIsVisible: sides without a player stay hidden here too.
    this.setCharacterIsVisible(isVisible);
  }
  hidePlayerCard(): void {
    this.clean();
  }
  initRankViews(): void {}
  resetCharacters(): void {}
}

/** The same for the games that share their looks. */
@component('MahjongCommonCharacterManager')
export class MahjongCommonCharacterManager extends CharacterManager {}
