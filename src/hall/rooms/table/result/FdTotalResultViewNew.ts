import { sortBy } from 'es-toolkit';
import { sameId } from '../../../../core/utils/sameId';
import { YuxTime } from '../../../../core/utils/YuxTime';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { showToast } from '../../../../net/notices';
import { game } from '../../../../net/records/Game';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { ProjectDef } from '../../../defs/ProjectDef';
import { copyText } from '../../../share/copyText';
import { shareMgr } from '../../../share/ShareMgr';
import { ShareTypeDef } from '../../../share/ShareTypeDef';
import { ShareUtil } from '../../../share/ShareUtil';
import { PokerFdSfx } from '../../../sound/PokerFdSfx';
import { setPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import { isWx } from '../../../util/platform';
import { onRoomTap } from '../../onRoomTap';
import { leaveRoom } from '../leaveRoom';
import type { FdResultData, FdResultPlayer } from './FdResultData';
import { signed, writeScore } from './scores';
import { dateText, timeText } from './times';

const NAME_WON = 0xcc6a0a;
const NAME_LOST = 0x2f70d1;

/** The best first. Who has the same total has the same rank. */
export function rankPlayers<Player extends Pick<FdResultPlayer, 'FinalChip'>>(players: readonly Player[]) {
  const sorted = sortBy(players, [({ FinalChip }) => -FinalChip]);
  return sorted.map((player) => ({
    ...player,
    rank: sorted.findIndex(({ FinalChip }) => FinalChip === player.FinalChip) + 1,
  }));
}

/** How a mahjong room went, to be kept and shown around. */
@component('FdTotalResultViewNew')
@useBind
export class FdTotalResultViewNew extends BaseWindow<FdResultData> {
  @bindPath(Label, 'content/gameName') private gameName!: Label;
  @bindPath(Label, 'content/roomid') private roomid!: Label;
  @bindPath(Label, 'content/round') private round!: Label;
  @bindPath(Label, 'content/time') private time!: Label;
  @bindPath('content/itemLayout') private itemLayout!: Node;
  @bindPath('content/btnsLayout') private btnsLayout!: Node;
  @bindPath() private btnBack!: Node;

  override get usePool(): boolean {
    return false;
  }

  /** It stays when a broken line leads the player back to the lobby. */
  override get closeByUser(): boolean {
    return true;
  }

  override onLoad(): void {
    super.onLoad();
    const button = (name: string) => this.btnsLayout.getChildByName(name);
    onRoomTap(this, this.btnBack, this.leave, PokerFdSfx.playBack);
    onRoomTap(this, button('btncopy'), this.copy);
    onRoomTap(this, button('btnsave'), () => ShareUtil._friendShare(true));
    onRoomTap(this, button('btnshare'), this.share);
    // Only there the screen can be made a picture.
    button('btnsave')!.active = isWx();
  }

  override onEnable(): void {
    super.onEnable();
    const { TableId, GameInfo, PlayerInfo, OwnerId } = this._data!;
    const now = new Date(YuxTime.getCurrentServerTime());
    this.gameName.text = ProjectDef.getGameName(game.GameType);
    this.roomid.text = `房号：${TableId}`;
    this.round.text = `共${GameInfo.FinishedGameCount}局`;
    this.time.text = `${dateText(now)}    ${timeText(now)}`;
    const players = rankPlayers(PlayerInfo);
    for (const [i, row] of this.itemLayout.children.entries()) {
      const player = players[i];
      row.active = player !== undefined;
      if (player) showRow(row, player, sameId(player.UserId, OwnerId));
    }
  }

  private leave(): void {
    leaveRoom();
    this.hide();
  }

  private async copy(): Promise<void> {
    const lines = rankPlayers(this._data!.PlayerInfo).map(
      ({ rank, NickName, FinalChip }) => `第${rank}名  ${NickName}  总分：${FinalChip}`,
    );
    showToast((await copyText(lines.join('\n'))) ? '战绩已复制' : '当前环境不支持复制');
  }

  /** The buttons are no part of the picture. */
  private share(): void {
    this.btnsLayout.opacity = 0;
    shareMgr.cutToShareByType(ShareTypeDef.SHARE_FRIEND_FIGHT, {
      shareTitle: `${this.gameName.text} ${this.round.text}`,
      cutcomplete: () => {
        if (this.isValid) this.btnsLayout.opacity = 255;
      },
    });
  }
}

function showRow(row: Node, player: FdResultPlayer & { rank: number }, isOwner: boolean): void {
  const { UserId, NickName, FinalChip, avatar, figureId, rank, counts } = player;
  const part = (path: string) => row.getChildByPath(path)!;
  const write = (path: string, text: string) => {
    part(path).getComponent(Label)!.text = text;
  };
  const isWin = FinalChip >= 0;
  const { hu = 0, dianpao = 0, pon = 0, kon = 0 } = counts;
  row.getComponent(Sprite)!.setSFAsyncEx(`fdtable_result_gd_bg_info_${isWin ? 'yellow' : 'blue'}.png`);
  part('rank').active = rank === 1 && FinalChip > 0;
  part('fangzhu').active = isOwner;
  part('username').color = isWin ? NAME_WON : NAME_LOST;
  write('username', formatNickname(NickName, 6));
  write('userid', `ID:${UserId}`);
  write('counts', `胡牌：${hu}  点炮：${dianpao}\n碰牌：${pon}  杠牌：${kon}`);
  writeScore(part('score'), signed(FinalChip), isWin);
  setPlayerFigure(UserId, figureId, { figureURL: avatar }, part('head/mask/img').getComponent(Sprite));
}
