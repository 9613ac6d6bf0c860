/*
 * Leads from the lobby to the games and the friend rooms. One table gives each game button its
 * name, game type and place: the scene's prefab builds the buttons from it, and GameNode finds
 * them again by the same names to wire the taps. A new entry thus needs a picture called after its
 * key.
 */
import { GameType } from '../../core/defs/GameDef';
import { component } from '../../engine/registry';
import { BaseComponent } from '../../ui/BaseComponent';
import { comeIn } from '../../ui/growIn';
import { openPokerFdCreatePanel } from '../rooms/openRooms';
import { UIUtil } from '../UIUtil';
import { onTap } from '../util/onTap';
import { isApp } from '../util/platform';

/** Their buttons, and where those stand. */
export const gameButtons = {
  BtnGuandan: { type: GameType.GUANDAN, x: -270, y: 115 },
  BtnJdlord: { type: GameType.DDZ, x: 0, y: 115 },
  BtnRunfast: { type: GameType.RUNFAST, x: 270, y: 115 },
  BtnStare: { type: GameType.STARE, x: -270, y: -115 },
  BtnBxp: { type: GameType.DDZBXP, x: 0, y: -115 },
};

/** The games, each a way to its tables, and the friend rooms. */
@component('GameNode')
export class GameNode extends BaseComponent {
  override onLoad(): void {
    for (const [name, { type }] of Object.entries(gameButtons)) {
      onTap(this, this.node.child(name), () => UIUtil.showProductView(type));
    }
    const friends = this.node.child('BtnFD');
    onTap(this, friends, openPokerFdCreatePanel);
    friends.active = !isApp();
  }

  override onEnable(): void {
    // Done at each enable and not in onLoad, so the entrance plays again whenever the lobby
    // returns.
    comeIn(this.node.children);
  }
}
