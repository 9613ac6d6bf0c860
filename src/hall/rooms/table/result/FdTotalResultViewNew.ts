/*
 * Shows a mahjong result with its room number, and lets the player copy it as text, save it or
 * share it as a picture. The buttons are wired once on load, while the labels and the list of
 * totals are written on each enabling. Sharing reads its title back from those labels, so it
 * depends on onEnable having run. Copying goes to the data again and ranks the players itself.
 */
import { Utils } from '../../../../core/utils/Utils';
import { YuxTime } from '../../../../core/utils/YuxTime';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { showToast } from '../../../../net/notices';
import { game } from '../../../../net/records/Game';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { ProjectDef } from '../../../defs/ProjectDef';
import { copyText } from '../../../share/copyText';
import { shareMgr } from '../../../share/ShareMgr';
import { ShareTypeDef } from '../../../share/ShareTypeDef';
import { ShareUtil } from '../../../share/ShareUtil';
import { isWx } from '../../../util/platform';
import { onRoomTap } from '../../onRoomTap';
import { RoomEnd } from './RoomEnd';
import { rankPlayers, showTotals } from './totals';

/** How a mahjong room went, to be kept and shown around. */
@component('FdTotalResultViewNew')
@useBind
export class FdTotalResultViewNew extends RoomEnd {
  @bindPath(Label, 'content/gameName') private gameName!: Label;
  @bindPath(Label, 'content/roomid') private roomid!: Label;
  @bindPath(Label, 'content/round') private round!: Label;
  @bindPath(Label, 'content/time') private time!: Label;
  @bindPath('content/itemLayout') private itemLayout!: Node;
  @bindPath('content/btnsLayout') private btnsLayout!: Node;
  @bindPath('btnBack') protected readonly back!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    const button = (name: string) => this.btnsLayout.child(name);
    onRoomTap(this, button('btncopy'), this.copy);
    // Wrapped in a function so that the call gets true and nothing from the tap.
    onRoomTap(this, button('btnsave'), () => ShareUtil._friendShare(true));
    onRoomTap(this, button('btnshare'), this.share);
    // Only there the screen can be made a picture.
    button('btnsave').active = isWx();
  }

  override onEnable(): void {
    super.onEnable();
    const { TableId, GameInfo } = this._data!;
    this.gameName.text = ProjectDef.getGameName(game.GameType);
    this.roomid.text = `房号：${TableId}`;
    const hands = GameInfo.FinishedGameCount;
    this.round.text = hands > 0 ? `共${hands}局` : '流局';
    this.time.text = Utils.dateFormat('Y-m-d    HH:MM:SS', new Date(YuxTime.getCurrentServerTime()));
    showTotals(this.itemLayout, this._data!);
  }

  private async copy(): Promise<void> {
    // One line for each player in order of rank, such as "第1名  听雨  总分：30". Players with equal
    // totals carry the same rank.
    const lines = rankPlayers(this._data!.PlayerInfo).map(
      ({ rank, NickName, FinalChip }) => `第${rank}名  ${NickName}  总分：${FinalChip}`,
    );
    // The outcome is known only after the wait, so the toast can say either that it was copied or
    // that this environment can't do it.
    showToast((await copyText(lines.join('\n'))) ? '战绩已复制' : '当前环境不支持复制');
  }

  /** The buttons are no part of the picture. */
  private share(): void {
    // Must come before the picture is taken. Only the opacity changes, so which buttons are active
    // stays as onLoad left it.
    this.btnsLayout.opacity = 0;
    shareMgr.cutToShareByType(ShareTypeDef.SHARE_FRIEND_FIGHT, {
      shareTitle: `${this.gameName.text} ${this.round.text}`,
      // The buttons stay invisible until this is called.
      cutcomplete: () => {
        // The player may have left the screen while the picture was being made, and then there are
        // no buttons to bring back.
        if (this.isValid) this.btnsLayout.opacity = 255;
      },
    });
  }
}
