import { audioMgr } from '../../core/AudioManager';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { tween } from '../../engine/tween';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { RollingScore } from './RollingScore';

/** Some games also say what his score is made of. */
type Scored = GamePlayer & { scoreText?: string };

const ownRecord = (): Scored | undefined => gameSystemMgr.curGameSystem?.gameData?.getSelfPlayerInfo();

/** What was just over when the player came back to the table, the server has told in full since. */
export function completeOutcome(outcome: Node): void {
  const over = outcome.child('over');
  if (!over.active) return;
  if (!ownRecord()?.winScores) {
    writeScore(over);
    return;
  }
  over.active = false;
  showOutcome(outcome);
}

/** A 0 only when the server has said so. */
function writeScore(look: Node): void {
  const { winScores = 0, scoreText = '' } = ownRecord() ?? {};
  if (winScores === 0 && !gameSystemMgr.curGameSystem?.gameData?.isScored) return;
  const score = look.child('score', RollingScore);
  score.node.active = true;
  score.roll(winScores);
  look.child('scoreText', Label).text = scoreText;
}

/** Says how the hand went for the own player. After a return to the table nobody knows: then it's just over. */
export function showOutcome(outcome: Node): void {
  const score = ownRecord()?.winScores ?? 0;
  const look = outcome.child(score > 0 ? 'win' : score < 0 ? 'lose' : 'over');
  look.active = true;
  writeScore(look);
  fallIn(look.child('ribbon'));
  tween(look.child('light')).by(24, { angle: -360 }).forever().start();
  const guest = look.child('guest');
  if (score <= 0) {
    breathe(guest);
    return;
  }
  jumpForJoy(guest);
  audioMgr.playEffect('result_add_gold_sound.mp3');
}

/** Prizes take their place. */
export function hideWords(outcome: Node): void {
  for (const look of outcome.children) look.child('words').active = false;
}

function fallIn(ribbon: Node): void {
  const { y } = ribbon;
  ribbon.y = y + 260;
  tween(ribbon).to(0.45, { y }, 'backOut').start();
}

function jumpForJoy(guest: Node): void {
  const { y } = guest;
  const jump = tween(guest)
    .to(0.24, { y: y + 34 }, 'quadOut')
    .to(0.24, { y }, 'quadIn');
  jump.to(0.08, { scaleY: 0.95 }).to(0.16, { scaleY: 1 }).delay(0.4).forever().start();
}

function breathe(guest: Node): void {
  const breath = tween(guest).to(1.5, { scaleY: 1.018 }, 'sineInOut').to(1.5, { scaleY: 1 }, 'sineInOut');
  breath.forever().start();
}
