/*
 * Puts one interface before the platform's reward videos and its sharing, and turns their answers
 * into callbacks and toasts. A video runs from `showRewardAd` through `onAdEnd`; when watched, it
 * goes on to the claim gate, which calls `onSuccess` only once the player is signed in on an open
 * line. Sharing goes straight to the channel and waits for no login. The channel is looked up at
 * each call, and without one requests are refused rather than thrown.
 */
import type { IShareData, ShareContent } from '../../../core/channel/Channel';
import { ResultState } from '../../../core/channel/SDKConst';
import { sdkMgr } from '../../../core/channel/SDKManager';
import { engine } from '../../../engine/engine';
import { host } from '../../../host/host';
import { networkMgr } from '../../../net/connection/NetworkManager';
import { networkNewMgr } from '../../../net/connection/NetworkNewManager';
import { showToast } from '../../../net/notices';
import { ClaimGate } from './ClaimGate';

/** One of the last three is called; `onSuccess` may still follow `onFail`, when a video opens late. */
export interface AdCallbacks {
  onStart?(): void;
  /** Watched to the end, and the server can be asked. */
  onSuccess?(): void;
  onCancel?(): void;
  onFail?(reason: string): void;
}

interface Tips {
  /** Off only when it is exactly false. */
  showDefaultTips?: boolean;
  /**
   * A video without it shows no toast on success; sharing falls back to a text of its own.
   */
  successTip?: string;
  failTip?: string;
}

export interface AdOptions extends Tips {
  cancelTip?: string;
}

interface ShareCallbacks {
  onSuccess?(): void;
  onFail?(reason: string): void;
}

const NO_ADS = '当前环境不支持激励视频广告';
const NO_SHARING = '当前环境不支持分享功能';

/** Plays the videos that are watched for a reward, and shares what an activity has to say. @others */
class ActivityAdShareMgr {
  /** Every video counts as watched. */
  private isDebug = false;
  private readonly gate = new ClaimGate();

  setDebugMode(isOn: boolean): void {
    this.isDebug = isOn;
    this.log(`debug mode ${isOn}`);
  }

  isDebugMode(): boolean {
    return this.isDebug;
  }

  hasRewardAd(): boolean {
    return sdkMgr.channel?.hasRewardAd() ?? false;
  }

  hasSupportAd(): boolean {
    return this.hasRewardAd();
  }

  hasShareSupport(): boolean {
    return sdkMgr.channel !== null;
  }

  showRewardAd(adUnitId: string, callbacks: AdCallbacks = {}, options: AdOptions = {}): void {
    // A caller with `onFail` tells the player himself; the toast is only for those without. Once a
    // video has begun, both happen.
    const refuse = (reason: string, tip: string) => {
      if (callbacks.onFail) callbacks.onFail(reason);
      else tell(options, tip);
    };
    if (!adUnitId) {
      refuse('广告单元ID不能为空', '广告配置错误，请稍后重试');
      return;
    }
    // Debug mode needs no channel. Otherwise a true answer here proves that there is one, which
    // the `!` below relies on.
    if (!this.isDebug && !this.hasRewardAd()) {
      refuse(NO_ADS, NO_ADS);
      return;
    }
    this.log('start');
    callbacks.onStart?.();
    let ended: ResultState | null = null;
    const answer = (result: ResultState) => {
      // One that was given up may still open, and be watched. Whatever else comes later concerns the next video.
      const isLate = ended === ResultState.FAIL && result === ResultState.YES;
      // Of FAIL, NO, YES, YES only the first and third get through: after the late YES, `ended` is
      // YES and nothing more can follow.
      if (ended !== null && !isLate) return;
      ended = result;
      this.log(`ended: ${ResultState[result]}`);
      this.onAdEnd(result, callbacks, options);
    };
    // Answers a little later, as a platform would, so the caller has returned before its callbacks
    // run.
    if (this.isDebug) host.setTimeout(() => answer(ResultState.YES), 10);
    else sdkMgr.channel!.showRewardAd(adUnitId, answer);
  }

  private onAdEnd(
    result: ResultState,
    { onSuccess, onCancel, onFail }: AdCallbacks,
    options: AdOptions,
  ): void {
    if (result === ResultState.YES) {
      tell(options, options.successTip);
      // The gate holds one claim. If another video is watched while this one waits, this one is
      // dropped and neither of its callbacks comes.
      this.gate.pass({
        run: () => {
          this.log('claim');
          onSuccess?.();
        },
        fail: () => {
          this.log('no connection');
          // Shown even where `showDefaultTips` is false: the player has watched to the end and
          // gets nothing.
          showToast('网络异常，奖励领取失败，请稍后重试');
          onFail?.('网络重连超时，无法领取奖励');
        },
      });
    } else if (result === ResultState.NO) {
      tell(options, options.cancelTip ?? '观看完整广告才能获得奖励');
      onCancel?.();
    } else {
      tell(options, options.failTip ?? '广告播放失败，请稍后重试');
      onFail?.(`广告播放失败: ${ResultState[result]}`);
    }
  }

  /**
   * Exactly a missing title or channel, or a throw from the platform's call, is refused, with a
   * toast only if there is no `onFail`. An answer through `success` or `fail` gives both toast and
   * callback.
   */
  shareToWeChat(content: ShareContent, { onSuccess, onFail }: ShareCallbacks = {}, options: Tips = {}): void {
    const refuse = (reason: string, tip: string) => (onFail ? onFail(reason) : tell(options, tip));
    const { channel } = sdkMgr;
    if (!content?.title) {
      refuse('分享参数无效', '分享配置错误');
      return;
    }
    if (!channel) {
      refuse(NO_SHARING, NO_SHARING);
      return;
    }
    const { title, imageUrl, imageUrlId, query } = filled(content);
    // The channel knows the same values under other names.
    const card = { shareTitle: title, shareUrl: imageUrl, shareUrlId: imageUrlId, query };
    const success = () => {
      tell(options, options.successTip ?? '分享成功');
      onSuccess?.();
    };
    const fail = (error?: unknown) => {
      tell(options, options.failTip ?? '分享失败，请稍后重试');
      onFail?.(messageOf(error) || '分享失败');
    };
    // Catches only what is thrown during the call itself; later failures come through `fail`.
    try {
      channel.shareAppMessage({ ...card, success, fail });
    } catch (error) {
      refuse(messageOf(error) || '分享调用异常', '分享功能异常，请稍后重试');
    }
  }

  /** What the platform's own share menu sends, until the function that this returns is called. */
  setShareMenuCallback(content: ShareContent): () => void {
    const { channel } = sdkMgr;
    if (!channel) {
      engine.console.warn('ActivityAdShareMgr', NO_SHARING);
      return () => {};
    }
    // Made on the channel itself, so that the platform's side sees the function set below.
    channel._shareData ??= {};
    const menu: IShareData = channel._shareData;
    // Kept for the way back. Nested calls must be undone last first, or an older function would
    // replace a newer one.
    const former = menu.onShareAppClickCb;
    // Filled when the menu asks, so later changes to the same `content` object are sent too.
    menu.onShareAppClickCb = () => filled(content);
    return () => {
      if (former) menu.onShareAppClickCb = former;
      else delete menu.onShareAppClickCb;
    };
  }

  /** A reward that was missed is looked for here. */
  private log(step: string): void {
    // The state of the line at this very step, to tell a claim that went out from one that met a
    // broken connection.
    const line = {
      wssOpen: networkNewMgr.wssState(),
      netState: networkNewMgr.getState(),
      isTryconnecting: networkMgr.isTryconnecting,
      beKick: networkMgr._beKick,
      isSignedIn: networkMgr.isSignedIn,
    };
    engine.console.log('ActivityAdShareMgr', `[AdReward] ${step}`, JSON.stringify(line));
  }
}

function tell({ showDefaultTips }: Tips, tip: string | undefined): void {
  // An unset `showDefaultTips` counts as on; an empty or missing tip shows nothing.
  if (tip && showDefaultTips !== false) showToast(tip);
}

/**
 * Defaults replace only undefined. Other fields of the content are left out.
 */
const filled = ({ title, imageUrl = '', imageUrlId = '', query = '' }: ShareContent) => ({
  title,
  imageUrl,
  imageUrlId,
  query,
});

/**
 * Anything but an Error gives an empty text, so the `||` at the callers picks their own wording.
 */
const messageOf = (error: unknown): string => (error instanceof Error ? error.message : '');

export const activityAdShareMgr = new ActivityAdShareMgr();
