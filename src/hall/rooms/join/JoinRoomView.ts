/*
 * Collects a room number digit by digit from the keys on the screen and asks the server for the
 * table once six digits are there. `_tableStr` is the only state, and it changes only through
 * `show`, which keeps the boxes in step with it. A server error empties a full number, so that
 * another can be typed.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { showToast } from '../../../net/notices';
import { matchSystem } from '../../../net/systems/MatchSystem';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onRoomTap } from '../onRoomTap';

const LENGTH = 6;

/** Asks for a friend room's number; the sixth digit leads there. */
@component('JoinRoomView')
@useBind
export class JoinRoomView extends BaseWindow {
  @bindPath('content/layout_roomnum') private digits!: Node;
  @bindPath('content/layout_btn_num') private keys!: Node;
  private _tableStr = '';

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    for (const key of this.keys.children) {
      // The names of the keys carry their meaning: "btn_num_7" gives "num" and "7", "btn_clear"
      // gives "clear". Any other word takes away one digit.
      const [, word, digit] = key.name.split('_');
      const press = word === 'num' ? () => this.enter(digit!) : () => this.take(word === 'clear');
      onRoomTap(this, key, press);
    }
    this.show('');
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on('cproto.ErrorAck', this, this.onError);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /** A number that leads nowhere makes place for the next. */
  private onError(): void {
    // The error doesn't say which request it answers; a number still being typed can't have been
    // sent, so it is left alone.
    if (this._tableStr.length === LENGTH) this.show('');
  }

  private enter(digit: string): void {
    // A full number takes no more digits, so extra taps don't repeat the request.
    if (this._tableStr.length === LENGTH) return;
    this.show(this._tableStr + digit);
    if (this._tableStr.length < LENGTH) return;
    const number = Number(this._tableStr);
    // "000000" gives 0 and is refused without a request, while "000123" goes out as 123.
    if (number > 0) {
      matchSystem.reqQueryTableinfo(number);
      return;
    }
    showToast('房间号不正确');
    this.show('');
  }

  /** The last digit, or all. */
  private take(isAll: boolean): void {
    this.show(isAll ? '' : this._tableStr.slice(0, -1));
  }

  private show(number: string): void {
    this._tableStr = number;
    // Boxes past the end are emptied. The mark stands in the box to be filled next; with six
    // digits no index equals the length, so none is marked.
    for (const [index, box] of this.digits.children.entries()) {
      box.child(`label_num${index}`, Label).text = number[index] ?? '';
      box.child('next').active = index === number.length;
    }
  }
}
