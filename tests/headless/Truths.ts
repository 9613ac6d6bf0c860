import { isEqual, sortBy } from 'es-toolkit/compat';
import type { Account } from '../../server/accounts/Account';
import type { Question } from '../../server/games/Question';
import type { Table } from '../../server/tables/Table';
import type { Onlooker } from '../../server/World';
import type { Message } from '../../server/wire/messages';
import { clock } from '../../src/engine/headless/clock';
import type { Harness } from '../../src/engine/headless/headless';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { view } from '../../src/engine/view';
import { cardOps } from '../../src/games/guandan/view/cards/cardNodes';
import { GuandanCardView } from '../../src/games/guandan/view/cards/GuandanCardView';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import type { PlayedGame } from './PlayedGame';
import type { Witness } from './Witness';

interface Result {
  seat: number;
  win_scores: number;
  /** Without what bombs have brought before. */
  settle_scores?: number;
}

const EVERY_MS = 200;
/** So long a table may say something else than the server: cards fly, coins are counted, seats wait for the deal. */
const slack = { seats: 5000, turn: 2000, gains: 2500 };
/** What a bomb has brought, and tips, go by themselves. */
const PASSING = /^(winScore|failScore|MustPutTip|toastView)$/;
/** Golden figures are a gain, blue ones a loss. */
const GAIN = /^(winScore|failScore)$/;
/** Milliseconds. A clock shows whole seconds. */
const clockSlack = { behind: 1500, ahead: 2500 };

/** How a tournament goes. */
const ofTournaments: ScreenName[] = ['promoteResultWait.prefab', 'tournamentResult.prefab', 'zuZhuo.prefab'];

/** Where the clock stands, in the order of play, by the number of seats. Not asked of the program, which is checked. */
const rounds: Readonly<Record<number, readonly string[]>> = {
  2: ['self', 'right'],
  3: ['self', 'right', 'left'],
  4: ['self', 'right', 'top', 'left'],
};

/**
 * Compares what a player reads off the table, while others think too, with what the server knows: who sits where, with
 * how much, whose turn it is and for how long, and which cards are to be beaten.
 */
export class Truths implements Onlooker {
  /** By the server, last. */
  private asked: { seats: readonly number[]; request: string; least: number; most: number } | null = null;
  /** What the hand has brought each seat; null while it runs. */
  private won: readonly number[] | null = null;
  /** Milliseconds for which each difference has been seen. */
  private readonly lasted = { seats: new Map<string, number>(), turn: new Map(), gains: new Map() };
  private readonly nodes = new Map<string, Node | null>();

  constructor(
    private readonly h: Harness,
    private readonly game: PlayedGame,
    private readonly witness: Witness<never>,
    /** Of the own player, who sits there. */
    private readonly account: Account,
    /** False while the client can't know better. */
    private readonly isUpToDate: () => boolean,
    private readonly tell: (difference: string) => void,
  ) {
    const look = () => {
      this.look();
      clock.setTimeout(look, EVERY_MS);
    };
    look();
  }

  onAsked({ seats, request, seconds }: Question, ms: number): void {
    this.asked = { seats, request, least: clock.now + 1000 * seconds, most: clock.now + ms };
  }

  onSaid({ name, fields }: Message): void {
    if (name.endsWith('GameStartAck')) {
      this.won = null;
      this.lasted.seats.clear();
    }
    if (!name.endsWith('GameOverAck') || !('results' in fields)) return;
    const results = sortBy(fields.results as Result[], 'seat');
    this.won = results.map(({ win_scores, settle_scores = win_scores }) => settle_scores);
  }

  private look(): void {
    const { hand } = (this.account.table as Table | null) ?? {};
    if (!hand || !this.isUpToDate() || !this.find(this.game.sights.seats[0]!)) {
      // The client is behind for a moment at each request, which changes nothing at the seats.
      this.lasted.turn.clear();
      this.lasted.gains.clear();
      return;
    }
    this.note('seats', hand.isOver ? [] : [...this.atSeats()]);
    const inTurn = () => [...this.overTable(), ...this.atDial(), ...this.atClock(), ...this.onTable()];
    this.note('turn', hand.isOver ? [] : inTurn());
    this.note('gains', [...this.gains()]);
  }

  private note(kind: keyof typeof slack, differences: readonly string[]): void {
    const lasted: Map<string, number> = this.lasted[kind];
    for (const difference of lasted.keys()) if (!differences.includes(difference)) lasted.delete(difference);
    for (const difference of differences) {
      const ms = lasted.get(difference) ?? 0;
      lasted.set(difference, ms + EVERY_MS);
      // Once, however long it stays.
      if (ms > slack[kind] && ms <= slack[kind] + EVERY_MS) this.tell(difference);
    }
  }

  /** Null while it's hidden. */
  private find(name: string): Node | null {
    if (!this.nodes.get(name)?.isValid) this.nodes.set(name, this.h.find(name, { hidden: true }));
    const node = this.nodes.get(name)!;
    return node?.activeInHierarchy ? node : null;
  }

  /** The place of a seat, counted from the own one. */
  private placeOf(seat: number): number {
    const { length } = this.game.sights.seats;
    return (seat - this.game.system.gameData!.selfSeat + length) % length;
  }

  private *atSeats(): Iterable<string> {
    const { facts, sign, called, seats: names } = this.game.sights;
    const table = this.account.table as Table;
    const scores = table.scores();
    const { hands } = this.witness;
    const isOut = hands[this.game.system.gameData!.selfSeat]?.length === 0;
    for (const [seat, taken] of table.seats.entries()) {
      const place = this.placeOf(seat);
      const name = names[place]!;
      const seen = seenBelow(this.find(name));
      const texts = seen.map(textOf).filter(Boolean);
      const known = {
        nickname: taken!.player.nickname,
        score: scores[seat],
        // The own cards are seen, and when they are out the partner's. Who has none left shows no number.
        count: (place !== (isOut ? 2 : 0) && hands[seat]?.length) || null,
      };
      for (const fact of facts)
        if (known[fact] !== null && !texts.includes(String(known[fact])))
          yield `${name} shows "${texts}", not the ${fact} ${known[fact]}`;
      const signs: [string | undefined, boolean][] = [
        [sign, seat === this.witness.leader],
        [called, this.witness.called.includes(seat)],
      ];
      for (const [mark, isDue] of signs)
        if (mark && isDue !== seen.some((node) => node.name === mark))
          yield `${mark} is ${isDue ? 'not ' : ''}at ${name}`;
      for (const node of seen) if (PASSING.test(node.name)) yield `${node.name} stays at ${name}`;
    }
  }

  /** The large figures beside the seats: of a bomb, and of the whole hand. */
  private *gains(): Iterable<string> {
    for (const seat of (this.account.table as Table).seats.keys()) {
      const name = this.game.sights.seats[this.placeOf(seat)]!;
      for (const node of seenBelow(this.find(name)).filter((each) => GAIN.test(each.name))) {
        const text = textOf(node)!;
        const isGain = text.startsWith('+');
        if (isGain !== (node.name === 'winScore')) yield `${name} shows ${text} in the ${node.name}'s colour`;
        const won = this.won?.[seat];
        if (won !== undefined && Number(text) !== won) yield `${name} shows ${text}, and has won ${won}`;
      }
    }
  }

  /** News of another match is no matter of this table. */
  private *overTable(): Iterable<string> {
    for (const name of ofTournaments) if (uiManager.hasInView(name)) yield `${name} lies over the hand`;
  }

  /** A dial in the middle of the table lights up towards whoever has the turn, and a ring around his head. */
  private *atDial(): Iterable<string> {
    const { dial, rings, seats } = this.game.sights;
    if (this.asked?.seats.length === seats.length) return; // while all decide at once it's nobody's turn
    const own = this.game.system.gameData!.selfSeat;
    const isOwn = this.asked?.seats.includes(own);
    const place = isOwn ? 0 : this.placeOf(this.witness.turn);
    for (const lights of [dial, rings]) {
      const wanted = lights?.[place];
      const lit = lights?.filter((name) => this.find(name)) ?? [];
      if (wanted && String(lit) !== wanted) yield `${lit || 'nothing'} is lit, not ${wanted}`;
    }
  }

  private *atClock(): Iterable<string> {
    const { clock: name, seats, waited } = this.game.sights;
    const time = name && this.find(name);
    // Several at once have a clock each.
    if (!time || this.asked?.seats.length !== 1) return;
    const { least, most } = this.asked;
    const { x, y } = time.toWorld({ x: 0, y: 0 });
    const beside = x - view.width / 2;
    const across = beside < -140 ? 'left' : beside > 140 ? 'right' : 'top';
    const side = y < 430 ? 'self' : across;
    const isWaitedFor = waited?.includes(this.asked.request);
    const wanted = isWaitedFor ? 'self' : rounds[seats.length]![this.placeOf(this.asked.seats[0]!)];
    if (side !== wanted)
      yield `the clock stands at ${side} (${Math.round(x)}, ${Math.round(y)}), not ${wanted}`;
    const end = clock.now + 1000 * Number(seenBelow(time).map(textOf).find(Boolean));
    if (end > most + clockSlack.behind) yield `the clock at ${wanted} is slow`;
    // Who can do nothing has less time.
    if (wanted !== 'self' && end < least - clockSlack.ahead) yield `the clock at ${wanted} is fast`;
  }

  /** Whoever has to beat cards sees them. */
  private *onTable(): Iterable<string> {
    const { plays } = this.game.sights;
    const { lastPlay } = this.witness;
    if (!plays || !lastPlay || !this.asked) return;
    const name = plays[this.placeOf(lastPlay.seat)]!;
    const cards = seenBelow(this.find(name)).flatMap((node) => cardOf(node) ?? []);
    if (!isEqual(sortBy(cards), sortBy(lastPlay.cards)))
      yield `${name} shows ${cards}, not ${lastPlay.cards}`;
  }
}

const seenBelow = (node: Node | null): Node[] =>
  node?.active && node.opacity > 5 ? [node, ...node.children.flatMap(seenBelow)] : [];

function cardOf(node: Node): number | undefined {
  if (node.getComponent(GuandanCardView)) return cardOps.getCard(node);
  return node.name.startsWith('card_') ? Number(node.name.slice(5)) : undefined;
}
