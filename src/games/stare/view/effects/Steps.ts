import { stopTweens, tween } from '../../../../engine/tween';

/**
 * Lets a sequence wait on the table's clock:
 *
 *   await steps.wait(0.5);
 *
 * After `stop` none of them goes on.
 */
export class Steps {
  wait(seconds: number): Promise<void> {
    return new Promise((resolve) => {
      tween<Steps>(this).delay(seconds).call(resolve).start();
    });
  }

  stop(): void {
    stopTweens(this);
  }
}
