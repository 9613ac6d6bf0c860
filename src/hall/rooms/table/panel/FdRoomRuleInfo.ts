/*
 * Fills its board from boardTexts each time it is enabled. It does not listen for changes, so the
 * texts stay as they were on opening.
 */
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { writeBoard } from '../board';
import { boardTexts } from '../roomTexts';

/** What was agreed, to be looked up during a hand. */
@component('FdRoomRuleInfo')
@useBind
export class FdRoomRuleInfo extends BaseViewEx {
  @bindPath() private content!: Node;

  override onEnable(): void {
    super.onEnable();
    writeBoard(this.content, boardTexts());
  }
}
