import { pick } from 'es-toolkit';
import { msgCenter } from '../../core/bus/MsgCenter';
import { GameConfig } from '../../core/GameConfig';
import { timer } from '../../core/Timer';
import { addQuery } from '../../core/utils/UrlUtil';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { RecvMessage } from '../connection/envelope';
import { showToast } from '../notices';
import { type FishToken, fishTokenStore } from '../records/FishTokenStore';
import { userinfo } from '../records/UserInfo';
import { accountSystem } from '../systems/AccountSystem';

const answerTimeout = 10_000;

/** What the fishing game takes over from the lobby. */
export interface FishLaunch {
  /** The token once more: the page knows it by this name. */
  sign: string;
  token: string;
  uid: string;
  domain: string;
  game_id: number;
  currency: string;
  nickname: string;
  return_url: string;
}

/** Hands the player over to the fishing game, a program of its own. */
export class FishSession {
  private entering = false;
  /** Of the last token used. */
  private currency: string = GameConfig.FishCurrency;

  async enterFromHall(): Promise<void> {
    if (this.entering) return;
    if (!userinfo.isSignedIn) {
      showToast('请先登录大厅');
      return;
    }
    this.entering = true;
    showToast('正在进入捕鱼...');
    try {
      passToFish(this.buildLaunch(await this.ensureToken()));
    } catch (error) {
      engine.console.error('FishSession', 'enterFromHall', error);
      showToast((error as Error).message || '进入捕鱼失败');
    } finally {
      this.entering = false;
    }
  }

  clearTokenAfterRelogin(): void {
    fishTokenStore.clear(String(userinfo.userId || ''), this.currency);
  }

  private async ensureToken(): Promise<FishToken> {
    const isFresh = fishTokenStore.isFresh(String(userinfo.userId), this.currency);
    return (isFresh && fishTokenStore.get()) || this.requestToken();
  }

  /** An error of the server doesn't end the wait: it may belong to something else. */
  private requestToken(): Promise<FishToken> {
    const wait = {};
    const token = new Promise<FishToken>((resolve, reject) => {
      msgCenter.on('cproto.FishTokenAck', wait, ({ data }: RecvMessage<'cproto.FishTokenAck'>) => {
        if (data.ack.token) resolve(fishTokenStore.save(data.ack));
        else reject(new Error('FishTokenAck 无 token'));
      });
      timer.once(answerTimeout, wait, () => reject(new Error('获取渔场 token 超时')));
    });
    accountSystem.FishTokenReq(this.currency);
    return token.finally(() => {
      msgCenter.offAll(wait);
      timer.clearAll(wait);
    });
  }

  private buildLaunch({ token, uid, currency }: FishToken): FishLaunch {
    this.currency = currency || GameConfig.FishCurrency;
    return {
      sign: token,
      token,
      uid: uid || String(userinfo.userId),
      domain: GameConfig.FishGateHost,
      game_id: GameConfig.FishGameId,
      currency: this.currency,
      nickname: userinfo.nickName || String(userinfo.userId),
      return_url: host.os === 'browser' ? host.page.address.split('#')[0]! : '',
    };
  }
}

/** What the game's page reads of its address. */
const queried = ['sign', 'domain', 'game_id', 'currency', 'nickname', 'return_url'] as const;

/** A fishing game in the same process finds the record; a page of its own gets it with its address. */
function passToFish(launch: FishLaunch): void {
  // biome-ignore lint/plugin: the page has no such fields yet
  Object.assign(globalThis, { FISH_HALL_LAUNCH: launch, __FISH_FROM_HALL__: launch });
  const page = GameConfig.FishGameUrl;
  if (page && host.os === 'browser') host.page.leaveTo(addQuery(page, pick(launch, queried)));
}

export const fishSession = new FishSession();
