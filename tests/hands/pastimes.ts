import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { EventId } from '../../src/core/defs/EventDef';
import { nodesAt } from '../../src/engine/touch';
import { view as screen } from '../../src/engine/view';
import { Button } from '../../src/engine/widgets/Button';
import { bareTable } from '../headless/drawnAfresh';
import { seenIn } from '../headless/seen';
import { touchable } from '../headless/touchable';
import { endTrust, trustPlate } from '../headless/trustPlate';
import { record } from './record';
import { game, h, tableOfServer, witness } from './session';
import { canWatch, noteUntrue } from './truth';

// What a player does beside deciding.

/** Until a table has said that the server plays for him. */
const TOLD_MS = 1000;
/** The longest for which animations hold that up. */
const HELD_MS = 8000;

/** His other thumb lies somewhere on the glass. Null where it would press a button in the end. */
export async function restThumb() {
  const place = { x: Math.random() * screen.width, y: Math.random() * screen.height };
  if (nodesAt(place)[0]?.getComponent(Button)) return null;
  const thumb = h.touch(2);
  thumb.start(place);
  await h.advance(600);
  return thumb;
}

/** How often the server has called the player to his table or told him the hand anew, which closes what is open there. */
let calls = 0;
for (const event of [EventId.START_CLIENT_ACK, convertMsg2ViewMsg(EventId.HISTORY_END_ACK)])
  msgCenter.on(event, null, () => calls++);

/** A tap on a head tells whose it is. */
export async function lookAtPlayers(): Promise<void> {
  const { seats } = tableOfServer();
  const { losses } = record;
  const own = game.system.gameData!.selfSeat;
  h.tapAt(bareTable()); // a thumb may have opened one
  await h.advance(300);
  for (const [place, name] of game.sights.seats.entries()) {
    const [head] = touchable(h.get(name));
    if (!head) continue;
    const { currentRequestId } = game.system.gameData!;
    const former = calls;
    h.tap(head);
    await h.advance(600);
    const { nickname } = seats[(own + place) % seats.length]!.player;
    const card = h.find('playerCardHost');
    const seen = card ? seenIn(card).join(' ') : '';
    h.tapAt(bareTable());
    await h.advance(200);
    if (record.losses > losses || !canWatch() || game.system.gameData!.isResultStage()) return;
    const isAskedAgain = currentRequestId !== game.system.gameData!.currentRequestId; // it may close the card
    if (!isAskedAgain && calls === former && !seen.includes(nickname.slice(0, 4)))
      noteUntrue(`a tap on the head at ${name} doesn't show ${nickname}`);
  }
}

/** The server plays for who has slept. The table says so, and a tap ends it. */
export async function fallAsleep(): Promise<void> {
  const { hand, seats } = tableOfServer();
  const seat = game.system.gameData!.selfSeat;
  const { losses } = record;
  const isTrusted = () => seats[seat]!.isTrusted;
  const isTold = () => Boolean(trustPlate(h)) === isTrusted();
  const untilTold = async () => {
    await h.advance(TOLD_MS);
    for (let ms = 0; ms < HELD_MS && !isTold(); ms += 500) await h.advance(500);
  };
  hand!.trust(seat, true);
  await untilTold();
  if (trustPlate(h) && isTrusted()) {
    endTrust(h);
    await untilTold();
  }
  // Who has no cards left needs nobody.
  const isNoMatter = hand!.isOver || record.losses > losses || witness.hands[seat]?.length === 0;
  if (isNoMatter || (!trustPlate(h) && !isTrusted())) return;
  noteUntrue(`the server plays for the player: ${isTrusted()}; the table says so: ${Boolean(trustPlate(h))}`);
}
