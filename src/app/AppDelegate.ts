/*
 * Gives `init` in sdkconst the resource map and configuration, and ties the canvas to the window's
 * size. `init` calls on_pre_init, copies both fields to the shared delegate, starts the managers
 * and then calls on_init.
 */
import { res_map } from '../assets/res_map';
import { registerBundles } from '../bundles';
import { registerChannels } from '../channels/registerChannels';
import type { appDelegate } from '../core/appDelegate';
import { GameConfig } from '../core/GameConfig';
import { engine } from '../engine/engine';
import { fitCanvas } from './launch/canvasFit';

/** What the hub's start-up is given. */
export class AppDelegate {
  resmap: typeof appDelegate.resmap = null;
  gameConfig: typeof appDelegate.gameConfig = GameConfig;

  /** Before anything else; leaves the resource map set. */
  on_pre_init(): void {
    registerBundles();
    registerChannels();
    // `init` throws if this is still null once on_pre_init returns.
    this.resmap = res_map;
  }

  /** After every manager. */
  on_init(): void {
    this.resize();
    engine.view.onResize = () => this.resize();
  }

  resize(): void {
    fitCanvas();
    const { fitWidth, fitHeight, frameWidth, frameHeight } = engine.view;
    engine.console.log('resize', fitWidth, fitHeight, frameWidth, frameHeight);
  }
}
