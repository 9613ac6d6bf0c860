/*
 * Settles which channel the program runs on and puts the matching login component on the scene's
 * node. That component then does the connecting, loading and signing in; this class only chooses
 * it and gives assets back at the end.
 */
import { assetManager } from '../../assets/AssetManager';
import { ChannelID } from '../../core/channel/ChannelID';
import { getAndroidPackageName } from '../../core/channel/ChannelUtil';
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameConfig } from '../../core/GameConfig';
import { assets } from '../../engine/assets';
import { engine } from '../../engine/engine';
import { component } from '../../engine/registry';
import { BaseScene } from '../../ui/BaseScene';
import { builtChannel } from '../builtChannels';
import { LoginWebComp } from '../web/LoginWebComp';

/** The first screen that the view manager shows. */
@component('LoginScene')
export class LoginScene extends BaseScene {
  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    GameConfig.refreshChannel();
    const detected = GameConfig.Channel;
    const running = sdkMgr.channel?.getChannelID();
    engine.console.log('LoginScene', ChannelID[detected], getAndroidPackageName());
    // Also true when no channel has been set up yet, as running is undefined then.
    if (running !== detected) {
      engine.console.warn('sdk channel mismatch, re-init', running, detected);
      // Has to come before the component is added: LoginAppComp takes its login unit from
      // sdkMgr.channel.
      sdkMgr.init(detected);
    }
    // Everywhere else an account and a password serve.
    this.node.addComponent(builtChannel(detected)?.LoginComp ?? LoginWebComp);
  }

  /** With it go the pictures of the launch, which the lobby doesn't show. */
  override onDestroy(): void {
    assetManager.releaseBundleAssets('module_login_scene');
    for (const name of assetManager.getBundleResList('resources')) {
      const picture = assetManager.getAsset(name, 'frame');
      // A name in the list may have no loaded picture, and then there is nothing to release.
      if (picture) assets.release(picture);
    }
  }
}
