import { partition } from 'es-toolkit';
import { GameType } from '../../../../core/defs/GameDef';
import { sameId } from '../../../../core/utils/sameId';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { game } from '../../../../net/records/Game';
import { userMatch } from '../../../../net/records/UserMatch';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { setPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import type { FdResultData, FdResultPlayer } from './FdResultData';
import { FdRoomResult } from './FdRoomResult';
import { rate, signed, writeScore } from './scores';

type Fact = [name: string, value: string | number];

/** Four facts of a player, from what was counted of him in so many hands. */
const facts: Partial<Record<GameType, (own: (name: string) => number, hands: number) => Fact[]>> = {
  [GameType.DDZ]: (own) => [
    ['地主次数', own('landlord')],
    ['地主胜率', rate(own('landlordwin'), own('landlord'))],
    ['农民次数', own('farmer')],
    ['农民胜率', rate(own('farmerwin'), own('farmer'))],
  ],
  [GameType.RUNFAST]: (own, hands) => [
    ['双关次数', own('double')],
    ['单关次数', own('guan')],
    ['胜利次数', own('win')],
    ['胜率', rate(own('win'), hands)],
  ],
  [GameType.STARE]: (own, hands) => [
    ['胜利次数', own('wins')],
    ['胜率', rate(own('wins'), hands)],
    ['被关次数', own('closed')],
    ['最高倍数', own('multiplier')],
  ],
};
facts[GameType.DDZBXP] = facts[GameType.DDZ];

function titlePicture(): string {
  if (game.GameType === GameType.RUNFAST) return 'fdtable_result_title_js_pdk.png';
  const isUnshuffled = game.GameType === GameType.DDZBXP || userMatch.current?.fdproperty.playmode === 1;
  return `fdtable_result_title_js_${isUnshuffled ? 'bxp' : 'jdd'}.png`;
}

/** How a room of three went, a card for each player. The owner comes first. */
@component('FdRoomResultViewNew')
@useBind
export class FdRoomResultViewNew extends FdRoomResult {
  @bindPath(Sprite, 'content/title') private title!: Sprite;
  @bindPath('content/list') private list!: Node;

  protected showPlayers({ PlayerInfo, OwnerId, GameInfo }: FdResultData): void {
    this.title.setSFAsyncEx(titlePicture());
    const players = partition(PlayerInfo, ({ UserId }) => sameId(UserId, OwnerId)).flat();
    const best = Math.max(...players.map(({ FinalChip }) => FinalChip));
    for (const [i, card] of this.list.children.entries()) {
      const player = players[i];
      card.active = player !== undefined;
      if (!player) continue;
      showPlayer(card, player);
      showFacts(card.child('note'), player, GameInfo.FinishedGameCount);
      card.child('dyj').active = best > 0 && player.FinalChip === best;
      card.child('fz').active = sameId(player.UserId, OwnerId);
    }
  }
}

function showPlayer(card: Node, { UserId, NickName, FinalChip, avatar, figureId }: FdResultPlayer): void {
  const part = (path: string) => card.child(path);
  const isWin = FinalChip > 0;
  card.getComponent(Sprite)!.setSFAsyncEx(`fdtable_result_bg_hyfjs_${isWin ? 'huang' : 'lan'}_02.png`);
  part('nickname').getComponent(Label)!.text = formatNickname(NickName, 5);
  part('id').getComponent(Label)!.text = `ID:${UserId}`;
  writeScore(part('score'), signed(FinalChip), isWin);
  setPlayerFigure(UserId, figureId, { figureURL: avatar }, part('figure/mask/img').getComponent(Sprite));
}

function showFacts(note: Node, { counts }: FdResultPlayer, hands: number): void {
  const own = (name: string) => counts[name] ?? 0;
  for (const [i, [name, value]] of (facts[game.GameType]?.(own, hands) ?? []).entries()) {
    note.child(`title${i + 1}`, Label).text = name;
    note.child(`value${i + 1}`, Label).text = String(value);
  }
}
