import { bundles } from '../../engine/assetBundles';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { findNear } from '../../engine/find';
import { instantiate } from '../../engine/instantiate';
import { component } from '../../engine/registry';
import { fitCanvas } from './canvasFit';
import { repair } from './repair';

/** Takes the client from the splash to its main prefab. It stands on the canvas. */
@component('PreMain')
export class PreMain extends Component {
  override onLoad(): void {
    this.loadScript();
    this.resize();
    engine.view.onResize = () => this.resize();
    findNear(this.node, 'btn_repair')?.on('click', this.onRepair, this);
  }

  resize(): void {
    fitCanvas();
  }

  /** Again and again until it's there: nothing works without it, and the splash tells that it goes on. */
  private loadScript(): void {
    engine.console.log('PreMain _onLoadScript');
    bundles.load('script', null, (error, script) => {
      if (error) {
        this.loadScript();
        return;
      }
      script!.load('main', 'prefab', null, (failed, main) => {
        if (failed) this.loadScript();
        else this.node.addChild(instantiate(main!));
      });
    });
  }

  onRepair(): void {
    repair().catch((error) => engine.console.error('the repair', error));
  }
}
