import { msgCenter } from '../../../core/bus/MsgCenter';
import { timer } from '../../../core/Timer';
import { networkMgr } from '../../../net/connection/NetworkManager';
import { networkNewMgr } from '../../../net/connection/NetworkNewManager';
import { onLogin } from '../../../net/systems/onLogin';

/** A platform takes a moment to tell that the line died behind a video. */
const FIRST_LOOK = 300;
const PATIENCE = 20_000;

interface Claim {
  run(): void;
  /** The line stays down. */
  fail(): void;
}

/** Keeps a claim until the server knows the player again: what is sent before is lost. One at a time. */
export class ClaimGate {
  private claim: Claim | null = null;

  /** An earlier claim that still waits is dropped. */
  pass(claim: Claim): void {
    this.leave();
    this.claim = claim;
    timer.once(FIRST_LOOK, this, this.check);
  }

  private check(): void {
    if (this.isOpen) {
      this.leave()?.run();
      return;
    }
    timer.once(PATIENCE, this, this.giveUp);
    onLogin(this, () => timer.frameOnce(1, this, this.check));
  }

  private giveUp(): void {
    const claim = this.leave();
    if (this.isOpen) claim?.run();
    else claim?.fail();
  }

  private get isOpen(): boolean {
    return networkMgr.isSignedIn && networkNewMgr.wssState() && !networkMgr.isTryconnecting;
  }

  private leave(): Claim | null {
    const { claim } = this;
    this.claim = null;
    timer.clear(this, this.check);
    timer.clear(this, this.giveUp);
    msgCenter.offAll(this);
    return claim;
  }
}
