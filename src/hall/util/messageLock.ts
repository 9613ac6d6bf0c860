import { msgCenter } from '../../core/bus/MsgCenter';
import { GameMsgEvents } from '../../core/defs/GameMsgEvents';
import { timer } from '../../core/Timer';
import type { Node } from '../../engine/node';
import { stopTweens } from '../../engine/tween';

/** Holds the table's messages back for so many seconds. */
export function pauseDelayResumeMsg(bit: number, seconds: number, done?: () => void): void {
  msgCenter.notify(GameMsgEvents.GAME_LOCK_MSG, bit);
  timer.once(seconds * 1000, null, () => {
    msgCenter.notify(GameMsgEvents.GAME_UNLOCK_MSG, bit);
    done?.();
  });
}

/** The same for a node that stands still meanwhile. The hold ends whatever becomes of the node. @others */
export function pauseDelayResumeMsgByNode(
  bit: number,
  milliseconds: number,
  node: Node,
  done?: () => void,
): void {
  stopTweens(node);
  pauseDelayResumeMsg(bit, milliseconds / 1000, () => {
    if (node.isValid) done?.();
  });
}
