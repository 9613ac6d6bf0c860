// npm run hands -- --game ddz --count 200 --seed 1
// A headless client plays whole hands with a finger on the table, while its line breaks. The last line is a record.
// It ends with an error when the record shows a fault. With --room, --wheel or --tournament it plays those.
// With --away the line stays, and the player looks at something else for a while.
// The server's habits change from hand to hand. --habit repeatsItself --habit dealsBeforeStart: it has these alone.
import { playHands } from './hands/coinTable';
import { frameTimes } from './hands/frameTimes';
import { playRooms } from './hands/friendRoom';
import { options } from './hands/options';
import { countFaults, record } from './hands/record';
import { tell } from './hands/session';
import { playTournaments } from './hands/tournament';

const start = performance.now();
try {
  if (options.room) await playRooms();
  else await (options.tournament ? playTournaments() : playHands());
} catch (error) {
  tell(String((error as Error).stack));
}
record.msPerHand = Math.round((performance.now() - start) / Math.max(1, record.finished));
record.frame = frameTimes();
console.log(JSON.stringify(record));
process.exit(countFaults() === 0 ? 0 : 1);
