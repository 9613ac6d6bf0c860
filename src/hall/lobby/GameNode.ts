import { GameType } from '../../core/defs/GameDef';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';
import { BaseComponent } from '../../ui/BaseComponent';
import { openPokerFdCreatePanel } from '../start/notBuiltYet';
import { UIUtil } from '../UIUtil';
import { isApp } from '../util/platform';
import { onTap } from './tap';

const games = {
  BtnGuandan: GameType.GUANDAN,
  BtnJdlord: GameType.DDZ,
  BtnRunfast: GameType.RUNFAST,
  BtnStare: GameType.STARE,
  BtnBxp: GameType.DDZBXP,
};

/** The games, each a way to its tables, and the friend rooms. */
@component('GameNode')
export class GameNode extends BaseComponent {
  override onLoad(): void {
    for (const [name, type] of Object.entries(games)) {
      onTap(this, this.node.getChildByName(name), () => UIUtil.showProductView(type));
    }
    const friends = this.node.getChildByName('BtnFD')!;
    onTap(this, friends, openPokerFdCreatePanel);
    friends.active = !isApp();
  }

  /** The buttons come in one after the other. */
  override onEnable(): void {
    for (const [i, button] of this.node.children.entries()) {
      stopTweens(button);
      Object.assign(button, { scale: 0.8, opacity: 0 });
      tween(button)
        .delay(0.05 * i)
        .to(0.25, { scaleX: 1, scaleY: 1, opacity: 255 }, 'backOut')
        .start();
    }
  }
}
