import { msgCenter } from '../../core/bus/MsgCenter';
import type { LaunchOptions } from '../../core/channel/Channel';
import { engine } from '../../engine/engine';
import { networkMgr } from '../connection/NetworkManager';
import { NetworkEvent } from '../connection/NetworkNewManager';
import { onLogin } from './onLogin';

/**
 * Runs whenever the player comes back to the program, as soon as the server listens to him: a line may have died unseen
 * in the background, and what is sent on it is lost. The supervisor asks the server at each return, and signs in anew
 * where no answer comes. Of several returns before that, the last counts.
 */
export function onReturn(owner: object, run: (options?: LaunchOptions | null) => void): void {
  const wait = {};
  engine.events.on(
    'show',
    (options) => {
      const goOn = () => {
        if (!networkMgr.isSignedIn) return;
        msgCenter.offAll(wait);
        run.call(owner, options as LaunchOptions | null | undefined);
      };
      msgCenter.offAll(wait);
      msgCenter.on(NetworkEvent.answered, wait, goOn);
      onLogin(wait, goOn);
    },
    owner,
  );
}
