import { GameType } from '../../core/defs/GameDef';
import { component } from '../../engine/registry';
import { BaseComponent } from '../../ui/BaseComponent';
import { comeIn } from '../../ui/growIn';
import { openPokerFdCreatePanel } from '../rooms/openRooms';
import { UIUtil } from '../UIUtil';
import { onTap } from '../util/onTap';
import { isApp } from '../util/platform';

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
      onTap(this, this.node.child(name), () => UIUtil.showProductView(type));
    }
    const friends = this.node.child('BtnFD');
    onTap(this, friends, openPokerFdCreatePanel);
    friends.active = !isApp();
  }

  override onEnable(): void {
    comeIn(this.node.children);
  }
}
