import { msgCenter } from '../../src/core/bus/MsgCenter';
import { MahjongEventDef } from '../../src/core/defs/MahjongEventDef';
import { clock } from '../../src/engine/headless/clock';
import { hasAnswered, isAway } from './line';
import { lookAgain } from './looks';
import { options } from './options';
import { fallAsleep, lookAtPlayers, restThumb } from './pastimes';
import { record } from './record';
import { account, game, h, player, tableOfServer, tell } from './session';
import { canWatch, isRight, isUpToDate, noteUntrue } from './truth';

// The player answers whatever the table asks him.

/** Of all decisions, those before which the player looks who the others are. */
const LOOKS = 0.1;
/** Of all decisions, those before which he falls asleep. */
const SLEEPS = 0.05;
/** And those during which his other thumb lies somewhere on the glass. */
const RESTS = 0.2;
/** Longer than all that a table shows before it lets the player decide, and the way back from a broken line. */
const SILENCE_MS = 8000;

export const asked = () => (isAway() ? null : player.asked);

/** The server waits for the player's own answer, and his client knows the question. */
function isAwaited(): boolean {
  if (!account.table) return false;
  const { hand, seats } = tableOfServer();
  const { selfSeat = -1 } = game.system.gameData ?? {};
  return Boolean(hand?.isAwaited(selfSeat)) && isUpToDate() && !seats[selfSeat]!.isTrusted;
}

/** Until the player can decide something. While the server waits for him, that has to be soon. */
async function untilAsked(isOver: () => boolean, limit = 600_000): Promise<void> {
  let since = clock.now;
  await h.until(() => {
    if (!isAwaited()) since = clock.now;
    if (clock.now - since > SILENCE_MS) {
      record.silent++;
      tell('the server waits for the player, and the table asks him nothing');
      since = Number.POSITIVE_INFINITY;
    }
    return asked() || isOver();
  }, limit);
}

/** Decides all that is asked; false when the client's record has differed from the server's. */
export async function playUntil(isOver: () => boolean, limit?: number): Promise<boolean> {
  let isRightSoFar = true;
  let unheard = 0;
  for (;;) {
    await untilAsked(isOver, limit);
    await h.advance(50); // others may have been asked too, and answer at once
    const question = asked();
    if (isOver()) return isRightSoFar;
    if (!question) continue;
    const request = game.system.gameData?.currentRequestId;
    const isStillAsked = () => asked() === question && game.system.gameData?.currentRequestId === request;
    // Between the hands of a room nothing more than his word is wanted.
    if (request) {
      if (isUpToDate()) {
        // Who has answered isn't asked again, also when he comes back.
        if (!tableOfServer().hand!.isAwaited(game.system.gameData!.selfSeat))
          noteUntrue(`the table asks for an answer to ${question}, and nobody waits for it`);
        isRightSoFar = (await isRight()) && isRightSoFar;
      }
      await lookAgain(isStillAsked);
    }
    if (canWatch() && Math.random() < LOOKS) await lookAtPlayers();
    if (canWatch() && request && !options.room && Math.random() < SLEEPS) {
      await fallAsleep();
      continue;
    }
    await decide();
    hasAnswered();
    await h.advance(300);
    unheard = request && isStillAsked() ? unheard + 1 : 0;
    // An answer may have gone with the line, or the player thought again.
    if (unheard === 3) {
      record.stubborn++;
      tell(`the table doesn't take what the player answers to ${question}`);
    }
  }
}

async function decide(): Promise<void> {
  const thumb = Math.random() < RESTS ? await restThumb() : null;
  if (asked()) await player.decide();
  thumb?.end();
  // It may have raised a tile, which stays up until the next draw.
  if (thumb && !asked()) msgCenter.notify(MahjongEventDef.GAME_DOWN_HAND_TILES);
}
