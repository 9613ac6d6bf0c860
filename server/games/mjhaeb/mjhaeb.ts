/*
 * Runs one hand of mahjong from the deal to the score. `play` picks the banker and builds a
 * `Round`, which owns the wall and the players; its `deal` must come before its `play`. A turn is
 * a move, then, after a discard, the claims of the others, and then either the claimer's turn or a
 * draw for the next seat. Gangs are paid as they are laid, so scores change before the hand ends.
 * `Player` says what is allowed, the bots choose from that, and the `End` of the round goes to
 * `score`.
 */
import { range } from 'es-toolkit';
import { shuffled } from '../../../src/cards/deck';
import {
  GangType,
  REQUEST_TYPE_CHI,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_TING,
  REQUEST_TYPE_WIN,
} from '../../../src/core/defs/MahjongDef';
import { type Message, message } from '../../wire/messages';
import { dealHands, withoutCards } from '../deal';
import { addTo, type Game, type Hand, type HandOrder, type Part, type Story } from '../Game';
import { ask, askAll } from '../Question';
import { chooseClaim, chooseMove, ownTiles } from './bot';
import { type Move, Player } from './Player';
import { type End, payGang, score } from './score';
import { allTiles } from './tiles';

export interface MjhaebOrder extends HandOrder {
  /** Who deals: he begins, with a tile more. */
  banker?: number;
  /** The next tiles of the wall. */
  wall?: readonly number[];
}

const HAND_SIZE = 13;
const DISCARD_SECONDS = 8;
const CLAIM_SECONDS = 6;
/** How long clients show a deal, a claim, and a tile that moves. */
const DEAL_MS = 3000;
const CLAIM_MS = 1000;
const TILE_MS = 400;

/**
 * The types are bits, so several moves of one type count once, and no moves give 0.
 */
const sumOfTypes = (moves: readonly Move[]) =>
  moves.reduce((bits, { request_type }) => bits | request_type, 0);
const request = 'pbmj.MJRequestReq';

/** Which of several claims counts. */
const ranks = [REQUEST_TYPE_WIN, REQUEST_TYPE_GANG, REQUEST_TYPE_PENG, REQUEST_TYPE_CHI];

/**
 * The state of one hand. Whoever is to move holds one tile more than a waiting hand, and
 * discarding brings him back to that size.
 */
class Round {
  readonly players: Player[];
  private readonly wall: number[];
  /**
   * Copied before the first gang is paid, so that the end can be compared with the scores at the
   * start.
   */
  private readonly before: readonly number[];

  constructor(
    private readonly hand: Hand,
    order: MjhaebOrder,
    private readonly banker: number,
  ) {
    const next = order.wall ?? [];
    // The ordered tiles leave the deck before the shuffled rest is dealt, so none of them turns up
    // twice.
    const deck = withoutCards(shuffled(allTiles, hand.random), next);
    const { hands, rest } = dealHands(deck, hand.scores.length, [HAND_SIZE], order.hands);
    this.wall = [...next, ...rest];
    this.players = hands.map((tiles) => new Player(tiles));
    this.before = [...hand.scores];
  }

  private after(seat: number, steps = 1): number {
    return (seat + steps) % this.players.length;
  }

  deal(): void {
    const { hand, players, banker } = this;
    const { tiles } = players[banker]!;
    // An ordered hand may hold the dealer's last tile already.
    players[banker]!.drawn = tiles.length > HAND_SIZE ? tiles.at(-1)! : null;
    // Taken from the back of the wall, because an ordered `wall` lies at the front and is meant
    // for the draws that follow.
    if (tiles.length === HAND_SIZE) players[banker]!.draw(this.wall.pop()!);
    hand.start(
      message('pbmj.MJGameStartAck', {
        banker,
        tile_count: allTiles.length,
        scores: hand.scores,
        property: '',
      }),
    );
    // The drawn tile goes first in the message. In the player's own hand it stays where it is.
    players.forEach(({ tiles, drawn }, seat) => {
      const dealt = drawn === null ? [...tiles] : [drawn, ...withoutCards(tiles, [drawn])];
      hand.tell(message('pbmj.MJOpenDoorAck', { seat, tiles: dealt, call_data: this.callData(seat) }), seat);
    });
    hand.busy(DEAL_MS);
  }

  /**
   * At the top of the loop `seat` is always the one to move, with his extra tile in hand. The only
   * ways out are a win and an empty wall.
   */
  *play(): Part<End> {
    let seat = this.banker;
    for (;;) {
      const move = yield* this.askForMove(seat);
      if (move.request_type === REQUEST_TYPE_WIN) return this.end(seat, -1, move.tile);
      // The gang has already drawn another tile, so the same seat moves again.
      if (move.request_type === REQUEST_TYPE_GANG) {
        this.gang(seat, move.tile);
        continue;
      }
      this.discard(seat, move);
      const claim = yield* this.askForClaims(seat, move.tile);
      if (claim?.request_type === REQUEST_TYPE_WIN) return this.end(claim.seat, seat, move.tile);
      // The claimer moves next without a draw from here; for a gang, `claim` has drawn already.
      if (claim) {
        this.claim(claim, seat, move.tile);
        seat = claim.seat;
      } else {
        // Tested only after the claims, so the last discard can still be won or claimed. The -1s
        // stand for no winner and no discarder.
        if (this.wall.length === 0) return this.end(-1, -1, 0);
        seat = this.after(seat);
        this.draw(seat);
      }
    }
  }

  private askForMove(seat: number): Part<Move> {
    const player = this.players[seat]!;
    // The list is made once, and the question, the bot and the late answer share it. A gang is
    // offered only while the wall has a tile, since laying one draws.
    const moves = player.moves(this.wall.length > 0);
    return ask<Move>(seat, {
      ...this.question(seat, () => moves),
      seconds: DISCARD_SECONDS,
      bot: () => chooseMove(player, moves, this.hand.random),
      // What was drawn goes, or after a claim the last tile.
      late: () => moves.findLast(({ tile }) => tile === player.drawn) ?? moves.at(-1)!,
    });
  }

  /** Everybody who can do something with the discard is asked at once. */
  private *askForClaims(from: number, tile: number): Part<(Move & { seat: number }) | undefined> {
    const claims = this.players.map((player, seat) =>
      seat === from ? [] : player.claims(tile, seat === this.after(from), this.wall.length > 0),
    );
    // Starts with the seat after the discarder: for a discard from seat 2 the order is 3, 0, 1.
    // Equal claims are decided by this order.
    const others = range(1, this.players.length).map((steps) => this.after(from, steps));
    const seats = others.filter((seat) => claims[seat]!.length > 0);
    if (seats.length === 0) return undefined;
    const answers = yield* askAll<Move>({
      ...this.question(seats[0]!, (seat) => claims[seat]!),
      seats,
      seconds: CLAIM_SECONDS,
      bot: (seat) => chooseClaim(this.players[seat]!, claims[seat]!, tile, this.hand.random),
      // Giving up is the last entry of any list of claims that isn't empty.
      late: (seat) => claims[seat]!.at(-1)!,
    });
    const made = answers.map((move, index) => ({ ...move, seat: seats[index]! }));
    // Goes through the types from the best down and takes the first seat that chose it, so a win
    // goes before a peng wherever the two sit. When everybody gives up, no type matches and the
    // result is undefined.
    return ranks.map((type) => made.find(({ request_type }) => request_type === type)).find(Boolean);
  }

  /** What each player may do is for him alone to know. */
  private question(first: number, movesOf: (seat: number) => readonly Move[]) {
    return {
      isPrivate: true,
      // The type bits cover all that the seat may do, except for bit 1, which is masked out.
      // `first` stands in when the list names no seat.
      message: ({ requestid }: { requestid: number }, [seat = first]: number[]) =>
        message('pbmj.MJRequestAck', {
          seat,
          request_type: sumOfTypes(movesOf(seat)) & ~1,
          requestid,
          hu_multi: this.multiple(seat),
          tings: {},
        }),
      request,
      // Only a move on the seat's own list is taken, and anything else gives null. Type 1 matches
      // whatever the tile; other types need the right tile as well.
      read: (sent: { number(name: string): number }, seat: number) => {
        const [type, tile] = [sent.number('request_type'), sent.number('tile')];
        return (
          movesOf(seat).find((move) => move.request_type === type && (type === 1 || move.tile === tile)) ??
          null
        );
      },
    };
  }

  /**
   * The wall must not be empty: `play` tests it before a normal draw, and gangs are only offered
   * while a tile is left. The others learn that a tile was drawn, but get 0 in its place.
   */
  private draw(seat: number): void {
    const player = this.players[seat]!;
    const tile = this.wall.shift()!;
    player.draw(tile);
    this.tellApart(seat, (isOwn) =>
      message('pbmj.MJDrawAck', {
        seat,
        tile: isOwn ? tile : 0,
        draw_type: 0,
        call_data: isOwn ? this.callData(seat) : {},
      }),
    );
    this.hand.busy(TILE_MS);
  }

  private discard(seat: number, { request_type, tile }: Move): void {
    const player = this.players[seat]!;
    player.discard(tile);
    // The order matters: the tile has to be gone before `waits` looks at the hand, and `hasCalled`
    // has to be set before `worthOf`, or the waits would be shown with a multiple of 1 and not 2.
    if (request_type === REQUEST_TYPE_TING) {
      player.hasCalled = true;
      // From now on each of them pays more.
      const call_data = { [tile]: this.worthOf(seat, player.waits()) };
      // What he waits for goes to the caller alone; that he has called goes to everybody.
      this.hand.tell(message('pbmj.MJCallDataAck', { seat, call_data }), seat);
      this.hand.tell(message('pbmj.MJTingAck', { seat, tile, tian_ting: false }));
      this.hand.busy(CLAIM_MS);
    } else {
      this.hand.tell(message('pbmj.MJDiscardAck', { seat, tile }));
      this.hand.busy(TILE_MS);
    }
  }

  private gang(seat: number, tile: number): void {
    const player = this.players[seat]!;
    // Read before any tile leaves the hand, as it depends on whether all four are still there.
    const kon_type = player.gangType(tile);
    if (kon_type === GangType.GANG_TYPE_AN) player.lay([tile, tile, tile, tile], tile, false);
    else player.discard(tile);
    // A triplet that has got its fourth tile is no longer one: otherwise the tally would count it
    // as a pon besides the gang.
    for (const meld of player.melds) if (meld.tile === tile) meld.isTriplet = false;
    this.hand.tell(message('pbmj.MJKonAck', { seat, from: seat, tile, kon_type }));
    this.payGang(seat, tile, kon_type);
    this.hand.busy(CLAIM_MS);
    this.draw(seat);
  }

  private claim(move: Move & { seat: number }, from: number, tile: number): void {
    const { seat, request_type } = move;
    const player = this.players[seat]!;
    // Only the player's own tiles leave the hand, two for a peng or a run and three for a gang;
    // the claimed tile never enters it.
    player.lay(ownTiles(move, tile), tile, request_type === REQUEST_TYPE_PENG);
    this.hand.busy(CLAIM_MS);
    if (request_type === REQUEST_TYPE_GANG) {
      this.hand.tell(message('pbmj.MJKonAck', { seat, from, tile, kon_type: GangType.GANG_TYPE_ZHI }));
      this.payGang(seat, tile, GangType.GANG_TYPE_ZHI);
      this.draw(seat);
      return;
    }
    this.tellApart(seat, (isOwn) => {
      const fields = { seat, from, tile, ting: false, call_data: isOwn ? this.callData(seat) : {} };
      return request_type === REQUEST_TYPE_PENG
        ? message('pbmj.MJPonAck', fields)
        : message('pbmj.MJChowAck', { ...fields, left_tile: move.tile });
    });
  }

  /**
   * Paid at once and not at the end, so a gang keeps its worth even if nobody wins the hand.
   */
  private payGang(seat: number, tile: number, type: GangType): void {
    this.players[seat]!.gangsLaid++;
    payGang(this.hand, seat, tile, type);
  }

  private end(winner: number, from: number, tile: number): End {
    return { players: this.players, before: this.before, banker: this.banker, winner, from, tile };
  }

  /** A called hand wins double. */
  private multiple(seat: number): number {
    return this.players[seat]!.hasCalled ? 2 : 1;
  }

  /**
   * Maps each discard that leaves the hand ready to the tiles it would then wait for. Empty after
   * a ting call, since `ready` gives nothing then.
   */
  private callData(seat: number) {
    const ready = [...this.players[seat]!.ready()];
    return Object.fromEntries(ready.map(([discard, waits]) => [discard, this.worthOf(seat, waits)]));
  }

  private worthOf(seat: number, waits: readonly number[]) {
    const info = { multi: this.multiple(seat), hu_types: [0] };
    return { call_tiles: Object.fromEntries(waits.map((id) => [id, info])) };
  }

  /**
   * Everybody gets a message of his own, so that hidden tiles reach only the seat they belong to.
   */
  private tellApart(seat: number, what: (isOwn: boolean) => Message): void {
    for (const each of this.players.keys()) this.hand.tell(what(each === seat), each);
  }
}

function* play(hand: Hand, order: MjhaebOrder, lastBanker: number | undefined): Story<number> {
  // An ordered banker goes before the one kept from the last hand, and chance decides only without
  // either. Seat 0 counts as given, because `??` passes over null and undefined alone.
  const banker = order.banker ?? lastBanker ?? Math.floor(hand.random() * hand.scores.length);
  const round = new Round(hand, order, banker);
  round.deal();
  const end = yield* round.play();
  return {
    over: score(hand, end),
    kept: end.winner < 0 ? banker : end.winner,
    // Adds this hand to a seat's earlier counts. After a self-drawn win or a draw `from` is -1,
    // which is nobody's seat, so no `dianpao` is counted.
    tally: (seat, before) => {
      const { melds, gangsLaid } = round.players[seat]!;
      const pon = melds.filter(({ isTriplet }) => isTriplet).length;
      const hu = Number(seat === end.winner);
      return addTo(before, { hu, dianpao: Number(seat === end.from), pon, kon: gangsLaid });
    },
  };
}

/**
 * A small set of rules, so that mahjong tables can be tried: runs, triplets and a pair win, a ting call doubles. Fewer
 * players can play by them, too.
 */
export const mjhaebGame: Game<MjhaebOrder, number> = { seats: 4, requests: [request], play };
