import { frames } from '../../engine/frame/frames';

const { port1, port2 } = new MessageChannel();
const waiting: (() => void)[] = [];
let isRunning = false;

/** Ends in another task, soon: whoever has much to do lets frames be drawn in between. Some may share a task. */
export function ownTurn(): Promise<void> {
  return new Promise((resolve) => {
    waiting.push(resolve);
    if (!isRunning) port2.postMessage(null);
    isRunning = true;
  });
}

port1.onmessage = async () => {
  const end = performance.now() + frames.share;
  while (waiting.length > 0 && performance.now() < end) {
    waiting.shift()!();
    await null; // he does his work here, and may ask for another turn
  }
  isRunning = waiting.length > 0;
  if (isRunning) port2.postMessage(null);
};
