const { port1, port2 } = new MessageChannel();
const waiting: (() => void)[] = [];
port1.onmessage = () => {
  waiting.shift()!();
  if (waiting.length > 0) port2.postMessage(null);
};

/** Ends in a task of its own, one at a time: whoever has much to do lets frames be drawn in between. */
export function ownTurn(): Promise<void> {
  return new Promise((resolve) => {
    waiting.push(resolve);
    if (waiting.length === 1) port2.postMessage(null);
  });
}
