import type { LaunchOptions, ShareContent } from '../../core/channel/Channel';
import { invitingOrg, orgOfLink, wholeNumber } from '../../core/channel/orgOfLink';
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameUtil } from '../../core/defs/GameDef';
import { settings } from '../../core/settings';
import { type Id, idOf } from '../../core/utils/sameId';
import { host } from '../../host/host';
import { game } from '../../net/records/Game';
import { userinfo } from '../../net/records/UserInfo';
import { ANY_ERROR, registerErrorHandler } from '../../net/systems/errorHandlers';
import { matchSystem } from '../../net/systems/MatchSystem';
import { onReturn } from '../../net/systems/onReturn';
import { way } from '../../net/systems/way/way';
import { uiSystem } from '../../ui/BaseUISystem';
import { isWx } from '../util/platform';

type Query = NonNullable<LaunchOptions['query']>;

/** "ddz_123_45": a game, one of its matches, and the organisation that holds it. */
function readScene(scene: string): { gameType: string; signup_id: Id } | null {
  const [gameType, match, org] = scene.split('_');
  return org === undefined ? null : { gameType: gameType!, signup_id: idOf(match) };
}

/** To a match in its game's list. */
function openMatch(scene: string | undefined): void {
  const match = readScene(scene ?? '');
  if (!match) return;
  game.GameType = GameUtil.GameTypeString2Type(match.gameType);
  uiSystem.openUI('matchview.prefab', { data: { isDiyMatch: true, signup_id: match.signup_id } });
}

/** Follows the link that the program was opened with, and those that bring the player back to it. */
class LauchMgr {
  /** The first link is still to be followed. */
  private _isLauch = true;
  /** The friend room that was asked for last, and the last refusal that the player has read. */
  private room = 0;
  private roomRequest = 0;
  private refusal = '';

  /** Once, when the lobby stands. */
  setLaunchOptions(): void {
    if (!this._isLauch) return;
    this._isLauch = false;
    onReturn(this, this.onShow);
    registerErrorHandler(ANY_ERROR, (_code, message, _detail, { id }) => this.isOldNews(id, message));
    if (isWx()) host.miniGame?.onShareAppMessage?.(() => this.shareContent());
    this.follow(sdkMgr.channel?.getLanchOption()?.query ?? {});
  }

  onShow(options?: LaunchOptions | null): void {
    this.follow(options?.query ?? {});
  }

  /** Whose tournaments the player was invited to; 0 for nobody's. */
  getDiyOrgId(): number {
    return invitingOrg.value || orgOfLink(host.miniGame?.getEnterOptionsSync?.()?.query ?? {});
  }

  /** The player has come for a match: nothing else should stand in his way. */
  isDiyMatch(): boolean {
    return isWx() && Boolean(host.miniGame?.getEnterOptionsSync?.()?.query?.scene);
  }

  /** @others */
  isFromFriendShare(): boolean {
    return false;
  }

  /** A link leads into a friend room, or to a match. During a game, or on the way to one, it's dropped. */
  private follow({ tableid, scene }: Query): void {
    if (!way.isFree) return;
    this.room = wholeNumber(tableid);
    if (this.room) this.roomRequest = matchSystem.reqQueryTableinfo(this.room);
    openMatch(scene);
  }

  /** Platforms repeat the last link at every return: that its room is gone, a player in the lobby is told once. */
  private isOldNews(request: number, message: string): boolean {
    if (request === 0 || request !== this.roomRequest) return false;
    const refusal = `${this.room}: ${message}`;
    const isKnown = refusal === this.refusal || !way.isFree;
    this.refusal = refusal;
    return isKnown;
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
