import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { tween } from '../../engine/tween';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';

/** The records of all games with scores have it: won or lost in the last hand. */
type Scored = GamePlayer & { winScores?: number };

/** Says how the hand went for the own player. After a return to the table nobody knows, and only the title is left. */
export function showOutcome(outcome: Node, hasAwards: boolean): void {
  const self: Scored | undefined = gameSystemMgr.curGameSystem?.gameData?.getSelfPlayerInfo();
  const score = self?.winScores ?? 0;
  const kind = score > 0 ? 'win' : score < 0 ? 'lose' : 'over';
  for (const look of ['win', 'lose', 'over']) outcome.getChildByName(look)!.active = look === kind;
  // The awards lie below.
  outcome.y = hasAwards ? 158 : 20;
  const shown = outcome.getChildByName(kind)!;
  const figures = shown.getChildByName('score')?.getComponent(Label);
  if (figures) figures.text = score > 0 ? `+${score}` : String(score);
  Object.assign(outcome, { scale: 0.4, opacity: 0 });
  tween(outcome).to(0.35, { scale: 1 }, 'backOut').start();
  tween(outcome).to(0.2, { opacity: 255 }).start();
}
