import { range } from 'es-toolkit';
import type { Game, Hand, Part } from '../../../../server/games/Game';
import type { MjhaebOrder } from '../../../../server/games/mjhaeb/mjhaeb';
import { askAll } from '../../../../server/games/Question';
import { message } from '../../../../server/wire/messages';

/** Everybody gives them to the next player, so the server's hands stay what they are. */
export const GIVEN = [1, 17, 33];
const SECONDS = 10;

function* exchange(hand: Hand, seats: readonly number[]): Part<void> {
  yield* askAll({
    seats,
    seconds: SECONDS,
    message: ({ requestid }) => message('pbmj.MJSwapTilesAck', { requestid }),
    request: 'pbmj.MJSwapTilesReq',
    read: (sent) => (String(sent.numbers('tiles').sort()) === String([...GIVEN].sort()) ? GIVEN : null),
    bot: () => ({ tiles: GIVEN }),
    late: () => ({ tiles: GIVEN }),
    // Only the owner sees which.
    heard(seat) {
      for (const to of seats)
        hand.tell(message('pbmj.MJSwapFinishAck', { seat, tiles: to === seat ? GIVEN : [] }), to);
    },
  });
  const swaps = seats.map((from) => ({ from, to: (from + 1) % seats.length }));
  for (const own of seats) {
    const swap_tiles = swaps.map((swap) => ({ ...swap, tiles: swap.to === own ? GIVEN : [] }));
    hand.tell(message('pbmj.MJSwapTilesResultAck', { swap_type: 0, swap_tiles }), own);
  }
}

function* giveUpSuits(hand: Hand, seats: readonly number[]): Part<void> {
  const colors = yield* askAll<number>({
    seats,
    seconds: SECONDS,
    message: ({ requestid }) => message('pbmj.MJDingQueAck', { requestid }),
    request: 'pbmj.MJDingQueReq',
    read: (sent) => sent.number('color'),
    bot: (seat) => ({ color: seat % 3 }),
    late: (seat) => ({ color: seat % 3 }),
    heard: (seat, color) => hand.tell(message('pbmj.MJDingQueFinishAck', { seat, color }), seat),
  });
  hand.tell(message('pbmj.MJDingQueResultAck', { colors }));
}

type Mahjong = Game<MjhaebOrder, number>;

/** The same game, with an exchange of three tiles and a suit to do without before the first turn. */
export const withOpenings = (game: Mahjong): Mahjong => ({
  ...game,
  requests: [...game.requests, 'pbmj.MJSwapTilesReq', 'pbmj.MJDingQueReq'],
  *play(hand, order, kept) {
    const story = game.play(hand, order, kept);
    const seats = range(game.seats);
    let step = story.next(); // It has dealt, and asks the dealer.
    yield* exchange(hand, seats);
    yield* giveUpSuits(hand, seats);
    while (!step.done) step = story.next(yield step.value);
    return step.value;
  },
});
