/*
 * Fills the three cards of the result screen each time the base class calls showPlayers. The kind
 * of game yields an outcome, which supplies the title picture and turns a player's counts into
 * named facts. The players are cut to the number of cards and the owner is moved to the front;
 * then each card gets its player, his facts and his marks, and a card without a player is hidden.
 */
import { partition } from 'es-toolkit';
import { GameType } from '../../../../core/defs/GameDef';
import { sameId } from '../../../../core/utils/sameId';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { game } from '../../../../net/records/Game';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { outcomeOf } from '../../../defs/ProjectDef';
import { setPlayerFigure } from '../../../util/heads';
import { formatNickname } from '../../../util/names';
import type { Fact } from '../../rules/outcomes';
import { isUnshuffled } from '../roomTexts';
import { areCounted, type FdResultData, type FdResultPlayer, placed } from './FdResultData';
import { FdRoomResult } from './FdRoomResult';
import { signed, writeScore } from './scores';

/** How a room of three went, a card for each player. The owner comes first. */
@component('FdRoomResultViewNew')
@useBind
export class FdRoomResultViewNew extends FdRoomResult {
  @bindPath(Sprite, 'content/title') private title!: Sprite;
  @bindPath('content/list') private list!: Node;

  protected showPlayers({ PlayerInfo, OwnerId, GameInfo }: FdResultData): void {
    // An unshuffled room takes the title and facts of DDZBXP, whatever game type is on record.
    const outcome = outcomeOf(isUnshuffled() ? GameType.DDZBXP : game.GameType);
    this.title.setSFAsyncEx(outcome.title);
    const seen = placed(PlayerInfo, this.list.children.length);
    // partition keeps the order within both halves, so the others stay by uid: 5, 7 and 9 with
    // owner 7 become 7, 5, 9. If the owner isn't among those seen, nothing moves.
    const players = partition(seen, ({ UserId }) => sameId(UserId, OwnerId)).flat();
    const best = Math.max(...players.map(({ FinalChip }) => FinalChip));
    for (const [i, card] of this.list.children.entries()) {
      const player = players[i];
      card.active = player !== undefined;
      if (!player) continue;
      showPlayer(card, player);
      // Asked of all the players, not only of this one, so the cards show or hide their facts
      // together.
      card.child('note').active = areCounted(PlayerInfo);
      showFacts(
        card.child('note'),
        outcome.facts((name) => player.counts[name] ?? 0, GameInfo.FinishedGameCount),
      );
      // Nobody is marked when the best total is 0. Equal winners are both marked: 30, 30 and -60
      // give two.
      card.child('dyj').active = best > 0 && player.FinalChip === best;
      card.child('fz').active = sameId(player.UserId, OwnerId);
    }
  }
}

function showPlayer(card: Node, { UserId, NickName, FinalChip, avatar, figureId }: FdResultPlayer): void {
  // Here 0 is no win and gets the blue card, unlike the Guandan ranking, where 0 counts as won.
  const isWin = FinalChip > 0;
  card.requireComponent(Sprite).setSFAsyncEx(`fdtable_result_bg_hyfjs_${isWin ? 'huang' : 'lan'}_02.png`);
  card.child('nickname', Label).text = formatNickname(NickName, 5);
  card.child('id', Label).text = `ID:${UserId}`;
  writeScore(card.child('score'), signed(FinalChip), isWin);
  setPlayerFigure(
    UserId,
    figureId,
    { figureURL: avatar },
    card.child('figure/mask/img').getComponent(Sprite),
  );
}

/**
 * Facts are numbered from 0 and labels from 1. The prefab has labels for four facts, so an outcome
 * must not give more.
 */
function showFacts(note: Node, facts: readonly Fact[]): void {
  for (const [i, [name, value]] of facts.entries()) {
    note.child(`title${i + 1}`, Label).text = name;
    note.child(`value${i + 1}`, Label).text = String(value);
  }
}
