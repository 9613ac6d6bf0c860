import type { LaunchOptions, ShareContent } from '../../core/channel/Channel';
import { orgOfLink, wholeNumber } from '../../core/channel/orgOfLink';
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameUtil } from '../../core/defs/GameDef';
import { DiyOrgId } from '../../core/defs/StorageKeyDef';
import { StorageUtil } from '../../core/StorageUtil';
import { settings } from '../../core/settings';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { game } from '../../net/records/Game';
import { userinfo } from '../../net/records/UserInfo';
import { matchSystem } from '../../net/systems/MatchSystem';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { isWx } from '../util/platform';

type Query = NonNullable<LaunchOptions['query']>;

/** "ddz_123_45": a game, one of its matches, and the organisation that holds it. */
function readScene(scene: string): { gameType: string; signup_id: number } | null {
  const [gameType, match, org] = scene.split('_');
  return org === undefined ? null : { gameType: gameType!, signup_id: Number(match) };
}

/** A link leads into a friend room, or to a match in its game's list. */
function follow({ tableid, scene }: Query): void {
  if (wholeNumber(tableid)) matchSystem.reqQueryTableinfo(wholeNumber(tableid));
  const match = readScene(scene ?? '');
  if (!match) return;
  game.GameType = GameUtil.GameTypeString2Type(match.gameType);
  uiSystem.openUI('matchview.prefab', { data: { isDiyMatch: true, signup_id: match.signup_id } });
}

/** Follows the link that the program was opened with, and those that bring the player back to it. */
class LauchMgr {
  /** The first link is still to be followed. */
  private _isLauch = true;

  /** Once, when the lobby stands. */
  setLaunchOptions(): void {
    if (!this._isLauch) return;
    this._isLauch = false;
    engine.events.on('show', this.onShow, this);
    if (isWx()) host.miniGame?.onShareAppMessage(() => this.shareContent());
    follow(sdkMgr.channel?.getLanchOption()?.query ?? {});
  }

  /** A link that arrives during a game is dropped. */
  onShow(options?: LaunchOptions | null): void {
    if (!sceneManager.getCurSceneData()?.isGameScene) follow(options?.query ?? {});
  }

  /** Whose tournaments the player was invited to; 0 for nobody's. */
  getDiyOrgId(): number {
    const stored = wholeNumber(StorageUtil.getLocalData(DiyOrgId));
    if (stored > 0) return stored;
    return orgOfLink(host.miniGame?.getEnterOptionsSync?.().query ?? {});
  }

  /** The player has come for a match: nothing else should stand in his way. */
  isDiyMatch(): boolean {
    return isWx() && Boolean(host.miniGame?.getEnterOptionsSync?.().query?.scene);
  }

  isFromFriendShare(): boolean {
    return false;
  }

  /** What the share menu sends, unless a screen has put something of its own there. */
  private shareContent(): ShareContent {
    const own = sdkMgr.channel?._shareData?.onShareAppClickCb;
    if (own) return own();
    const query = `diy_org_id=${this.getDiyOrgId()}&invite_uid=${userinfo.userId}`;
    const { url: imageUrl, id: imageUrlId } = settings.sharePictures.menu;
    return { title: '跟牌友一起打牌，就差你了', imageUrl, imageUrlId, query };
  }
}

export const launchMgr = new LauchMgr();
