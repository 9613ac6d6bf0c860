/*
 * Builds the rows of a final score table and fills them from a result. `totalRows` gives the empty
 * nodes, and `showTotals` later ranks the players, takes one for each row and hides the rows left
 * over. The two halves are tied by the child names: `showRow` finds its labels and pictures by the
 * names that `row` gives them, so a rename has to be made in both.
 */
import { range, sortBy } from 'es-toolkit';
import { sameId } from '../../../../core/utils/sameId';
import { Label, label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { holder, type NodeSpec, node } from '../../../../engine/prefab';
import { Sprite, sprite } from '../../../../engine/sprite';
import { headNode } from '../../../personal/headNode';
import { setPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import { areCounted, type FdResultData, type FdResultPlayer, placed } from './FdResultData';
import { scoreLabel } from './resultNodes';
import { signed, writeScore } from './scores';

/**
 * Rows are 108 high and 116 apart, which leaves a gap of 8: the four stand at y 208, 92, -24 and
 * -140. The crown and the owner's mark start hidden, and showRow turns them on.
 */
const row = (i: number): NodeSpec =>
  node(
    `player${i}`,
    { x: -150, y: 208 - 116 * i, width: 900, height: 108 },
    [sprite('fdtable_result_gd_bg_info_blue.png', { type: 'sliced' })],
    [
      headNode('head', -378, 2, 0.86),
      node('rank', { x: -342, y: 36, active: false }, [sprite('room_crown.png')]),
      node('username', { x: -308, y: 20, anchorX: 0 }, [label({ fontSize: 32, bold: true })]),
      node('userid', { x: -308, y: -20, anchorX: 0, color: 0x8a5c3a }, [label({ fontSize: 21, bold: true })]),
      // At the foot of his picture: ids may be as long as the line.
      node('fangzhu', { x: -378, y: -36, scale: 0.85, active: false }, [sprite('room_owner.png')]),
      node('counts', { x: 92, y: 2, color: 0x8a5c3a }, [label({ fontSize: 21, lineHeight: 32, bold: true })]),
      scoreLabel('score', 322, 2, 44),
    ],
  );

/** Room for four players of a mahjong room, which `showTotals` fills, and a guest who cheers them. */
export const totalRows = (name: string): NodeSpec[] => [
  node('light', { x: 470, y: 40, width: 420, height: 420 }, [sprite('landResult_light.png')]),
  node('guest', { x: 460, y: 10, scale: 1.5 }, [sprite('room_guest_trophy_sprinter.png')]),
  holder(name, {}, range(4).map(row)),
];

const NAME_WON = 0xcc6a0a;
const NAME_LOST = 0x2f70d1;

/** The best first. Who has the same total has the same rank. */
export function rankPlayers<Player extends Pick<FdResultPlayer, 'FinalChip'>>(players: readonly Player[]) {
  // sortBy sorts upwards, hence the minus. It returns a new array, so the caller's list keeps its
  // order, and players with equal totals stay in the order they came.
  const sorted = sortBy(players, [({ FinalChip }) => -FinalChip]);
  // The rank is the place of the first player with the same total: 30, 10, 10, -50 gives 1, 2, 2,
  // 4.
  return sorted.map((player) => ({
    ...player,
    rank: sorted.findIndex(({ FinalChip }) => FinalChip === player.FinalChip) + 1,
  }));
}

export function showTotals(rows: Node, { PlayerInfo, OwnerId }: FdResultData): void {
  // Ranks are worked out over all of PlayerInfo first, so they don't depend on the row a player
  // ends up in.
  const players = placed(rankPlayers(PlayerInfo), rows.children.length);
  for (const [i, row] of rows.children.entries()) {
    const player = players[i];
    row.active = player !== undefined;
    row.child('counts').active = areCounted(PlayerInfo);
    if (player) showRow(row, player, sameId(player.UserId, OwnerId));
  }
}

function showRow(row: Node, player: FdResultPlayer & { rank: number }, isOwner: boolean): void {
  const { UserId, NickName, FinalChip, avatar, figureId, rank, counts } = player;
  const write = (path: string, text: string) => {
    row.child(path, Label).text = text;
  };
  // A total of zero takes the winner's colours here.
  const isWin = FinalChip >= 0;
  // Counts that are missing from the result are shown as 0.
  const { hu = 0, dianpao = 0, pon = 0, kon = 0 } = counts;
  row.requireComponent(Sprite).setSFAsyncEx(`fdtable_result_gd_bg_info_${isWin ? 'yellow' : 'blue'}.png`);
  // When everybody ends at zero they all share rank 1, so the crown also asks for a total above
  // zero.
  row.child('rank').active = rank === 1 && FinalChip > 0;
  row.child('fangzhu').active = isOwner;
  row.child('username').color = isWin ? NAME_WON : NAME_LOST;
  write('username', formatNickname(NickName, 6));
  write('userid', `ID:${UserId}`);
  write('counts', `胡牌：${hu}  点炮：${dianpao}\n碰牌：${pon}  杠牌：${kon}`);
  writeScore(row.child('score'), signed(FinalChip), isWin);
  setPlayerFigure(UserId, figureId, { figureURL: avatar }, row.child('head/mask/img').getComponent(Sprite));
}
