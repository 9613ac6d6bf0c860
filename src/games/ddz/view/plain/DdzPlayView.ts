// @others

import { msgCenter } from '../../../../core/bus/MsgCenter';
import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import { engine } from '../../../../engine/engine';
import { Graphics } from '../../../../engine/graphics';
import { Label } from '../../../../engine/label';
import { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { gameSystem } from '../../../../net/systems/GameSystem';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { layOutCards } from '../../../../table/cards/cardRows';
import { PokerCardAtlas } from '../../../../table/cards/PokerCardAtlas';
import { PokerCardPrefab, PokerCardPrefabType } from '../../../../table/cards/PokerCardPrefab';
import { HandCards } from '../../../../table/hand/HandCards';
import type { Slot } from '../../../../table/seats/slots';
import { slotOf } from '../../../../table/seats/slots';
import { uiManager } from '../../../../ui/UIManagerEx';
import { ddzSystem } from '../../flow/DdzSystem';
import { DdzGamePhase, DdzOverType, DdzWinnerRole, DdzViewEvents as View } from '../../rules/DdzDef';
import { DdzOutCardSort } from '../../rules/DdzOutCardSort';
import type { DdzData } from '../../state/DdzData';
import type { DdzViewPayloads } from '../../state/ddzAcks';

/**
 * Ties each handler to the payload of its own event. The keys are optional, so an event without a
 * handler is simply passed over.
 */
type Events = { [Event in View]?: (told: DdzViewPayloads[Event], data: DdzData) => void };

const GOLD = 0xffe678;
const winners: Readonly<Record<number, string>> = {
  [DdzWinnerRole.Landlord]: '地主胜',
  [DdzWinnerRole.Farmer]: '农民胜',
};

/**
 * A plain table without a prefab, to try the flow of the game on: texts, flat buttons and cards. No scene has it;
 * it asks for its seat itself.
 */
@component('DdzPlayView')
export class DdzPlayView extends Component {
  /**
   * Whether a tap may raise cards. Only a play request for the own seat turns it on, and endTurn
   * turns it off.
   */
  private canSelect = false;
  private hand!: HandCards;
  private bottom!: Node;
  private plays!: Record<Slot, Node>;
  private seats!: Record<Slot, Label>;
  private multiplier!: Label;
  private status!: Label;
  private callPanel!: Node;
  private playPanel!: Node;
  private result!: Node;

  /**
   * What the table does on each event. The payload says what has happened, but cards, scores and
   * multiplier are drawn from the record, which therefore has to be up to date when the event is
   * sent. Handlers that open a panel call endTurn first, so the call and play panels, which lie in
   * the same place, are never open together.
   */
  private readonly events: Events = {
    [View.GAME_START]: (_, data) => {
      this.result.active = false;
      this.endTurn();
      for (const row of [this.bottom, ...Object.values(this.plays)]) row.destroyAllChildren();
      this.hand.show([]);
      this.drawFacts(data);
      this.say('开局');
    },
    [View.DEAL]: (_, data) => {
      this.drawCards(data);
      this.say('发牌');
    },
    [View.CALL_REQUEST]: ({ seat, scores }, data) => {
      this.endTurn();
      this.drawFacts(data);
      if (seat === data.selfSeat) this.askForCall(scores);
      else this.say(`座位 ${seat} 叫分中…`);
    },
    [View.CALL]: ({ seat, score }, data) => {
      this.drawFacts(data);
      this.say(`座位 ${seat} ${score > 0 ? `叫 ${score} 分` : '不叫'}`);
    },
    [View.LANDLORD]: ({ lordSeat }, data) => {
      this.endTurn();
      this.drawCards(data);
      this.say(`地主：座位 ${lordSeat}`);
    },
    [View.BOTTOM]: (_, data) => this.drawCards(data),
    [View.PLAY_REQUEST]: ({ seat, lead }, data) => {
      // Has to come before the lines below, as it would switch off again what they switch on.
      this.endTurn();
      this.drawFacts(data);
      this.canSelect = this.playPanel.active = seat === data.selfSeat;
      // Whoever leads has nothing to pass on, so the pass button goes. It is found by the name
      // that addButton makes from its caption.
      this.playPanel.child('btn_不出').active = !lead;
      if (!this.canSelect) this.say(`座位 ${seat} 出牌中…`);
      else this.say(lead ? '请出牌（点击选牌）' : '要得起就出，否则点不出');
    },
    [View.PLAY]: ({ seat, cardCount }, data) => {
      this.endTurn();
      this.drawPlay(data, seat);
      this.drawCards(data);
      this.say(`座位 ${seat} ${cardCount > 0 ? `出 ${cardCount} 张` : '不出'}`);
    },
    [View.GAME_OVER]: (_, data) => {
      this.endTurn();
      this.drawCards(data);
      this.result.child('lab', Label).text = resultOf(data);
      this.result.active = true;
      this.say(`结算 phase=${DdzGamePhase.Over}`);
    },
  };

  /**
   * Builds the whole table in code, around an origin in the middle of the view. low is the lower
   * edge: with a height of 720 it is -360, which puts the hand at -250 and both panels at -140.
   * Children of another node count from that node, so the bottom cards, 50 below the top bar, lie
   * at 270.
   */
  override onLoad(): void {
    const { width, height } = engine.view;
    const low = -height / 2;
    const add = (name: string, x: number, y: number, parent = this.node) => {
      const child = new Node(name);
      assign(child, { x, y });
      parent.addChild(child);
      return child;
    };
    const text = (x: number, y: number, size: number, words = '', parent = this.node) => {
      const label = add('lab', x, y, parent).addComponent(Label);
      return assign(label, { text: words, fontSize: size, lineHeight: size + 6 });
    };
    const leave = () => ddzSystem.exitToHallFromGame();

    const top = add('TopBar', 0, height / 2 - 40);
    this.multiplier = text(0, 0, 28, '×1', top);
    this.bottom = add('BottomCards', 0, -50, top);
    addButton(top, '退出', width / 2 - 80, leave, 80, 40);
    this.seats = {
      left: text(-0.38 * width, 80, 22, '上家'),
      right: text(0.38 * width, 80, 22, '下家'),
      self: text(0, low + 200, 22, '自己'),
    };
    this.plays = {
      left: add('DiscardLeft', -220, 40),
      right: add('DiscardRight', 220, 40),
      self: add('DiscardSelf', 0, -40),
    };
    const hand = add('Hand', 0, low + 110);
    assign(hand, { width, height: 220 });
    this.hand = hand.addComponent(HandCards);
    this.hand.gap = 52;
    // Given as a function, so the hand asks for the current value at each check instead of keeping
    // the one from loading.
    this.hand.bind(() => this.canSelect, { onSelectionChange: () => {} });
    this.status = text(0, height / 2 - 100, 24);

    this.callPanel = add('CallPanel', 0, low + 220);
    this.playPanel = add('PlayPanel', 0, low + 220);
    addButton(this.playPanel, '出牌', -90, () => this.play());
    addButton(this.playPanel, '不出', 90, () => this.send([]));
    this.result = add('Result', 0, 40);
    fill(this.result, 440, 240, 0, 0x000000, 180);
    text(0, 20, 26, '', this.result);
    // addButton sets only x, so the height is set on the button it returns.
    addButton(this.result, '回大厅', 0, leave).y = -70;
    this.result.active = false;
    // Hides both panels, so it can run only after they have been created.
    this.endTurn();
  }

  /**
   * Listens first and asks for the seat afterwards, so that no answer is missed. Loading starts
   * before the request but is awaited after it, which means that events may already draw while the
   * pictures are on their way; the end of the method draws the cards once more with whatever has
   * arrived.
   */
  override async onEnable(): Promise<void> {
    for (const event of Object.values(View)) {
      msgCenter.on(event as string, this, (told: never) => {
        // The record is fetched anew for each message, since there may be none yet or a different
        // one by then.
        if (ddzSystem.ddzData) this.events[event]?.(told, ddzSystem.ddzData);
      });
    }
    MahjongSoundProxy.Instance.playBg(MahjongSoundDef.BG_NORAML);
    uiManager.hideByName('matchview.prefab', 'zuZhuo.prefab', 'gameLoading.prefab');
    // A failed load doesn't throw here; it only leads to the notice about text cards below.
    const loading = Promise.allSettled([PokerCardAtlas.load(), PokerCardPrefab.loadAll()]);
    gameSystem.reqEnterMatch();
    this.say('已进桌，等待开局…');
    await loading;
    const data = ddzSystem.ddzData;
    // The view may have been destroyed, or the table left, during the wait.
    if (!this.isValid || !data) return;
    if (!PokerCardAtlas.atlas) this.say('牌面图集加载失败，使用文字牌');
    this.drawCards(data);
    // A negative seat means that nobody has played yet.
    if (data.lastPlaySeat >= 0) this.drawPlay(data, data.lastPlaySeat);
  }

  override onDisable(): void {
    // Pairs with onEnable, which subscribes anew every time the view is enabled; without this each
    // event would be handled more than once.
    msgCenter.offAll(this);
  }

  private say(words: string): void {
    this.status.text = words;
    engine.console.log('DdzPlayView', words);
  }

  private endTurn(): void {
    this.canSelect = this.callPanel.active = this.playPanel.active = false;
  }

  private askForCall(scores: readonly number[]): void {
    // An empty list offers all four calls, and a list without 0 gets it in front, so that
    // declining is always possible: [2, 3] becomes [0, 2, 3].
    const offered = scores.length > 0 ? scores : [0, 1, 2, 3];
    const options = offered.includes(0) ? offered : [0, ...offered];
    // The panel is reused for every call, so the buttons of the previous one have to go.
    this.callPanel.destroyAllChildren();
    // The buttons are centred 130 units apart: four options stand at -195, -65, 65 and 195.
    for (const [i, score] of options.entries()) {
      addButton(
        this.callPanel,
        score > 0 ? `${score}分` : '不叫',
        130 * (i - (options.length - 1) / 2),
        () => {
          // The panel closes before the call is sent, so a second tap can't send another.
          this.endTurn();
          ddzSystem.sendCall(score);
        },
      );
    }
    this.callPanel.active = true;
    this.say(`轮到你叫分：${scores.join(',')}`);
  }

  private play(): void {
    const { raised } = this.hand;
    // An empty list would be sent as a pass, so playing without a raised card only prompts for a
    // selection.
    if (raised.length > 0) this.send(raised);
    else this.say('请先点选手牌');
  }

  private send(cards: readonly number[]): void {
    // Hidden at once, without waiting for the answer, so the same turn isn't answered twice.
    this.playPanel.active = false;
    ddzSystem.sendPlay(cards);
  }

  private drawCards(data: DdzData): void {
    this.hand.show(data.ownHand);
    this.bottom.destroyAllChildren();
    layOutCards(this.bottom, data.bottomCards, 40, PokerCardPrefabType.BOTTOM);
    this.drawFacts(data);
  }

  /** The others' plays go. */
  private drawPlay(data: DdzData, seat: number): void {
    // Clears all three places, so only the latest play or pass is on the table.
    for (const each of Object.values(this.plays)) each.destroyAllChildren();
    const row = this.plays[slotOf(seat, data) as Slot];
    const cards = data.getPlayer(seat)?.lastPlayCards ?? [];
    // The record keeps one card type, that of the last real play; for any other seat 0 is used.
    const type = seat === data.lastPlaySeat ? data.lastCardType : 0;
    layOutCards(row, DdzOutCardSort.sortForDisplay(cards, type), 36, PokerCardPrefabType.DISCARD);
    // No cards means that the seat has passed, which is written in place of the cards.
    if (cards.length > 0) return;
    const pass = new Node('lab');
    pass.color = GOLD;
    assign(pass.addComponent(Label), { text: '不出', fontSize: 22, lineHeight: 28 });
    row.addChild(pass);
  }

  private drawFacts(data: DdzData): void {
    this.multiplier.text = `叫分 ${data.callScore}  倍数 ×${data.multiplier}`;
    for (const { seat, nickName, curScores, handCount } of data.playerInfoMap) {
      const turn = seat === data.currentActionSeat ? '◀' : '';
      // Before there is a landlord lordSeat is negative, and no role is shown.
      const role = data.lordSeat < 0 ? '' : roleOf(seat, data);
      this.seats[slotOf(seat, data) as Slot].text =
        `${turn}${nickName || `座位${seat}`}\n${role} 分:${curScores} 牌:${handCount}`;
    }
  }
}

const roleOf = (seat: number, { lordSeat }: DdzData) => (seat === lordSeat ? '地主' : '农民');

function resultOf(data: DdzData): string {
  const isDrawn = data.overType === DdzOverType.NoCall;
  // An uncalled hand is recognised by how it ended, not by its winner; a winner role without a
  // text of its own gets a neutral line.
  return [
    isDrawn ? '流局（无人叫分）' : (winners[data.winnerRole] ?? '本局结束'),
    `倍数 ×${data.multiplier}`,
    ...data.playerInfoMap.map(({ seat, nickName, winScores }) => {
      // Only the plus has to be added, as a negative number brings its own sign: 6 becomes +6, 0
      // becomes +0 and -3 stays.
      const won = winScores >= 0 ? `+${winScores}` : winScores;
      return `座${seat} ${nickName} ${roleOf(seat, data)} ${won}`;
    }),
  ].join('\n');
}

function fill(node: Node, width: number, height: number, radius: number, color: number, opacity: number) {
  assign(node, { width, height });
  const shape = node.addComponent(Graphics);
  assign(shape, { fillColor: color, fillOpacity: opacity });
  // Starts half a width and half a height back, so the shape is centred on its node.
  shape.roundRect(-width / 2, -height / 2, width, height, radius);
  shape.fill();
}

function addButton(parent: Node, words: string, x: number, run: () => void, width = 120, height = 48): Node {
  // The caption becomes part of the name, and the play request looks up btn_不出 by it, so a changed
  // caption needs a changed lookup.
  const button = new Node(`btn_${words}`);
  button.x = x;
  fill(button, width, height, 8, 0x286e46, 230);
  const text = new Node('lab');
  assign(text.addComponent(Label), { text: words, fontSize: 24, lineHeight: 30 });
  button.addChild(text);
  button.on('touch-end', run);
  parent.addChild(button);
  return button;
}
