import { Item } from '../../server/accounts/Item';
import { handsEver } from '../../server/lobby/activities/hands';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { matchesIn } from '../headless/matches';
import { seenIn } from '../headless/seen';
import { playUntil } from './decisions';
import { breakLineSoon, isAway } from './line';
import { noteLook, view } from './looks';
import { noteForgotten } from './messageHolds';
import { openMatches } from './openMatches';
import { options } from './options';
import { record } from './record';
import { account, changeConditions, game, h, isInLobby, server, tableOfServer, witness } from './session';
import { isRight, isUpToDate, noteUntrue } from './truth';

const RESULT: ScreenName = options.wheel ? 'wheelResultView.prefab' : 'landResult.prefab';
/** The question whether he waits for opponents. */
const SEARCHING = 'keepSearching/holder';
/** Before each hand. */
const COINS = 10_000;
/** Of the results, those after which he goes back to the lobby. */
const LEAVES = 0.2;
/** Of a wheel match, over the result. */
const PRIZES = 'CommonAwardTips/content';

/** One hand after another at the same table. */
export async function playHands(): Promise<void> {
  while (record.finished < record.asked) {
    if (!hasTable()) changeConditions(); // else he is back in his hand
    if (isInLobby()) await signUp();
    breakLineSoon();
    if (!(await waitForHand())) continue;
    await playHand();
    server.setItems(account.uid, { 1000: COINS });
    if (h.find(PRIZES)) h.tap(`${PRIZES}/btn`);
    await h.advance(500);
    if (Math.random() < LEAVES) await leave('btn_exit');
    else h.tap('btn_continue');
  }
}

async function signUp(): Promise<void> {
  await openMatches();
  if (options.wheel) await signUpForWheel();
  else h.tap(matchesIn(h)[0]!);
}

/** False when he has given it up, which costs him nothing. */
async function waitForHand(): Promise<boolean> {
  const { losses } = record;
  const hasPlayed = watchForHands();
  const isDealt = () => hasPlayed() || (hasTable() && tableOfServer().hand !== null);
  for (;;) {
    await h.until(() => isDealt() || h.find(SEARCHING), 400_000);
    if (isDealt()) return true;
    if (Math.random() < 0.5) break;
    h.tap(`${SEARCHING}/cancelBtn`);
    await h.advance(500);
  }
  await leave(`${SEARCHING}/confirmBtn`);
  const paid = COINS - account.items[Item.coin]!;
  if (paid !== 0 && record.losses === losses)
    noteUntrue(`he has paid ${paid} for a hand that was never dealt`);
  return false;
}

/** Where a hand goes on, or is to begin. */
const hasTable = () => account.table?.isResting === false;

/** Whether a hand has ended since. Some are over within a moment. */
function watchForHands(): () => boolean {
  const hands = handsEver({ account });
  return () => handsEver({ account }) > hands;
}

/** To the lobby, unless his next hand has begun. When that is over already, he leaves again. */
async function leave(button: string): Promise<void> {
  const hasPlayed = watchForHands();
  h.tap(button);
  await h.advance(3000);
  const isSettled = () => isInLobby() !== hasTable() || hasPlayed();
  await h.until(isSettled, 30_000, 'he is at home, or back at his table');
  if (!hasPlayed()) return;
  await h.until(canContinue, 30_000);
  server.setItems(account.uid, { 1000: COINS });
  await leave('btn_exit');
}

async function signUpForWheel(): Promise<void> {
  h.tap('toggle_bsc');
  await h.advance(500);
  h.tap(matchesIn(h)[1]!);
  await h.until(() => h.find('btn_signup'));
  h.tap('btn_signup');
}

async function playHand(): Promise<void> {
  const { losses } = record;
  let isRightSoFar = await playUntil(canContinue);
  if (!account.table!.isResting) throw new Error('the last result lies over the next hand');
  // Who lost the line as the hand ended comes back to the result window alone, with an empty record.
  const hadNoLine = () => record.losses > losses && game.system.gameData?.phase === 0;
  await h.until(() => canContinue() && witness.isOver && (isUpToDate() || hadNoLine()), 400_000);
  if (!hadNoLine()) isRightSoFar = (await isRight()) && isRightSoFar;
  record.differing += Number(!isRightSoFar);
  // The result may open before the table has shown how the hand went: of a wheel match, or when he looks at it again.
  await h.advance(options.wheel ? 5000 : 1000);
  if (!options.wheel && !hadNoLine()) lookAtTotals();
  if (record.losses === losses) lookAtPrizes();
  noteForgotten();
  record.finished++;
}

const canContinue = () =>
  !isAway() && uiManager.getNodeByName(RESULT) !== null && h.find('btn_continue') !== null;

/** Some hands earn the player a prize, which is shown with the result. */
function lookAtPrizes(): void {
  const { id, bonus } = tableOfServer().tourney;
  const hands = account.handsPlayed.get(id)!;
  const isEarned = bonus.some(({ cond }) => cond === hands);
  const isShown = Boolean(h.find('awardContainer/awardCell') ?? h.find(PRIZES));
  noteLook("the result doesn't know the prizes of hand ", isShown === isEarned ? '' : String(hands));
}

/** After a hand, everybody's new total stands at his seat. */
function lookAtTotals(): void {
  const seen = seenIn(h.get(view)).join('\n');
  const missing = game.system.gameData!.playerInfoMap.filter(
    ({ curScores }) => !seen.includes(`: ${curScores} at`),
  );
  noteLook("the table doesn't show the totals of seats ", missing.map(({ seat }) => seat).join());
}
