import { msgCenter } from '../../core/bus/MsgCenter';
import { UIStateType } from '../../core/defs/UIEnum';
import { host } from '../../host/host';
import { isInLobby } from '../../net/systems/inLobby';
import type { UIData } from '../../ui/UIData';
import { UIUtil } from '../UIUtil';

const GIFT = 'newUserGiftView.prefab';
const GUIDE = 'newUserForceGuideView.prefab';

/** A game's table, and neither the lobby nor the login. */
function isGameScene(prefabName: string): boolean {
  const name = prefabName.toLowerCase();
  return name.includes('scene.prefab') && !name.includes('hall') && !name.includes('login');
}

/**
 * Leads a new player from the welcome gift to a first match: the guide opens when the gift closes, the match list and
 * the welfare page then show where to tap. It lasts as long as the program runs.
 */
class NewUserGuideMgr {
  /** The gift has been shown. */
  isNewUserGuide = false;
  /** The guide goes on; the welfare page ends it. */
  isForceGuide = false;
  /** The player has been at a table since. */
  isExitGame = false;
  /** @others */
  isClickWelcomeelfare = false;

  init(): void {
    msgCenter.on(UIStateType.Open, this, this._onOpenView);
    msgCenter.on(UIStateType.Close, this, this._onCloseView);
  }

  private _onOpenView({ prefabName }: UIData): void {
    if (prefabName === GIFT) this.isNewUserGuide = true;
    else if (prefabName === GUIDE) this.isForceGuide = true;
    else if (this.isForceGuide && isGameScene(prefabName)) this.isExitGame = true;
  }

  private _onCloseView({ prefabName }: UIData): void {
    if (prefabName === GIFT) host.setTimeout(() => this.openGuide(), 0);
  }

  /** When a table sweeps the lobby away, the gift closes before the lobby is gone. */
  private openGuide(): void {
    if (isInLobby()) UIUtil.showNewUserForceGuideView();
  }
}

export const newUserGuideMgr = new NewUserGuideMgr();
