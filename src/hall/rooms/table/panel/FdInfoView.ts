/*
 * Writes the game, the room's number, the hands and the rules on a board each time the view is
 * enabled. It keeps no state and listens to no messages of its own, so the texts are those of the
 * moment of opening.
 */
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { game } from '../../../../net/records/Game';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { ProjectDef } from '../../../defs/ProjectDef';
import { writeBoard } from '../board';
import { roomFacts } from '../roomTable';
import { numberText, otherRules } from '../roomTexts';

/** What was agreed in a mahjong room, and how far it is. */
@component('FdInfoView')
@useBind
export class FdInfoView extends BaseViewEx {
  @bindPath() private content!: Node;

  override onEnable(): void {
    super.onEnable();
    const { current, total } = roomFacts();
    // A current of 0 is written as 第1局; 3 of 8 gives 第3局/共8局.
    writeBoard(this.content, {
      wf: ProjectDef.getGameName(game.GameType),
      fh: numberText(),
      js: `第${Math.max(1, current)}局/共${total}局`,
      rule: otherRules().join('，'),
    });
  }
}
