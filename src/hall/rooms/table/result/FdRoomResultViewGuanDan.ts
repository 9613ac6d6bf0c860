/*
 * Fills the Guandan result screen each time the base class calls showPlayers. readTeams decides
 * the way: with two teams the rows go into a winning and a losing column, and with null everybody
 * is ranked by his own total. Both ways use the same four rows through placeRow and showRow, then
 * write over what differs. That is why those later writes must follow showRow.
 */
import { sortBy } from 'es-toolkit';
import { assign } from '../../../../engine/assign';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { userMatch } from '../../../../net/records/UserMatch';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { setPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import { rate } from '../../rules/outcomes';
import { areCounted, type FdResultData, type FdResultPlayer, placed } from './FdResultData';
import { FdRoomResult } from './FdRoomResult';
import { signed, writeScore } from './scores';
import { levelText, readTeams, type Team } from './teams';

const NAME_WON = 0xb43b34;
const NAME_LOST = 0x246ace;

/** Two columns for two teams, or the same four places for a ranking. */
const teamPlaces = [
  { x: -316, y: 76 },
  { x: -316, y: -112 },
  { x: 316, y: 76 },
  { x: 316, y: -112 },
];
/**
 * These run across, first and second on top, while teamPlaces runs down one column and then the
 * other.
 */
const rankPlaces = [
  { x: -296, y: 100 },
  { x: 296, y: 100 },
  { x: -296, y: -92 },
  { x: 296, y: -92 },
];

/** How a Guandan room went: team against team, or where partners changed everybody for himself. */
@component('FdRoomResultViewGuanDan')
@useBind
export class FdRoomResultViewGuanDan extends FdRoomResult {
  @bindPath('content/bg') private _bg!: Node;
  @bindPath('content/bg/resultFlagNode') private _resultFlagNode!: Node;
  @bindPath('content/bgRandom') private _bgRandom!: Node;
  @bindPath('content/dtLevel') private dtLevel!: Node;
  @bindPath(Label, 'content/dtLevel/lab') private _labDtLevel!: Label;
  @bindPath('content/list') private list!: Node;

  protected showPlayers(result: FdResultData): void {
    // Without a current match this is false, and the scores decide.
    const byLevel = userMatch.current?.fdproperty.upgrademode === 1;
    const teams = readTeams(result, byLevel);
    this._bg.active = teams !== null;
    this._bgRandom.active = teams === null;
    this.dtLevel.active = teams !== null && byLevel;
    for (const row of this.list.children) {
      // Only placeRow turns a row on again, so places without a player stay hidden, as with a team
      // of one.
      row.active = false;
      row.child('result').active = areCounted(result.PlayerInfo);
    }
    // The winners come first in the pair, which is what puts them in the left column.
    if (teams) this.showTeams(teams, byLevel, result.GameInfo.FinishedGameCount);
    else this.showRanking(result);
  }

  private showTeams([won, lost]: [Team, Team], byLevel: boolean, hands: number): void {
    const levels = Math.abs(won.level - lost.level);
    this._labDtLevel.text = `两队级差：${levels}`;
    // In a draw readTeams still puts one team first, so the words for won and lost are hidden: by
    // level when the gap is 0, otherwise when the scores are equal.
    this._resultFlagNode.active = byLevel ? levels > 0 : won.score !== lost.score;
    for (const [column, { players, level }] of [won, lost].entries())
      for (const [i, player] of placed(players, 2).entries()) {
        // The second of the losers gets 2 * 1 + 1 = 3, the lower right. This holds only because
        // placed lets through no more than two of a team; a third would run into the next column.
        const place = 2 * column + i;
        const hasWon = column === 0;
        const row = this.placeRow(place, teamPlaces[place]!);
        showRow(row, player, hasWon, hands);
        // Replaces the total that showRow has just written into the same label, so it must come
        // after it.
        if (byLevel) writeScore(row.child('labScore'), levelText(level), hasWon);
      }
  }

  private showRanking({ PlayerInfo, GameInfo }: FdResultData): void {
    const players = placed(PlayerInfo, rankPlaces.length);
    // placed picks the best but hands them back in their old order, by uid, so they are sorted
    // again here. Equal totals keep the order by uid.
    for (const [i, player] of sortBy(players, [({ FinalChip }) => -FinalChip]).entries()) {
      const row = this.placeRow(i, rankPlaces[i]!);
      // A total of 0 counts as won here, so in a ranking of nothing but zeros every row is yellow
      // and flagged.
      const hasWon = player.FinalChip >= 0;
      showRow(row, player, hasWon, GameInfo.FinishedGameCount);
      // After showRow, which hides the flag.
      row.child('winFlag').active = hasWon;
    }
  }

  /**
   * The index must be below the number of rows in the prefab, which is four like both lists of
   * places.
   */
  private placeRow(i: number, place: { x: number; y: number }): Node {
    return assign(this.list.children[i]!, { ...place, active: true });
  }
}

function showRow(row: Node, player: FdResultPlayer, hasWon: boolean, hands: number): void {
  const { UserId, NickName, FinalChip, avatar, figureId, counts } = player;
  const write = (path: string, text: string | number) => {
    row.child(path, Label).text = String(text);
  };
  row.requireComponent(Sprite).setSFAsyncEx(`fdtable_result_gd_bg_info_${hasWon ? 'yellow' : 'blue'}.png`);
  // Only the ranking shows the flag, so it is put out here for a row that had it before.
  row.child('winFlag').active = false;
  row.child('labName').color = hasWon ? NAME_WON : NAME_LOST;
  write('labName', formatNickname(NickName, 6));
  writeScore(row.child('labScore'), signed(FinalChip), hasWon);
  setPlayerFigure(UserId, figureId, { figureURL: avatar }, row.child('avatar/mask/img').getComponent(Sprite));

  // What the server doesn't list is 0. Where it has listed nothing for anybody, the whole 'result'
  // node is hidden and these zeros aren't seen.
  const { headwin = 0, win = 0 } = counts;
  write('result/firstTimes/v', headwin);
  write('result/winTimes/v', win);
  write('result/winRate/v', rate(win, hands));
}
