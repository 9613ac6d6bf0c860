/*
 * Shows one option of a rule group and writes the player's taps straight into the group and item
 * it was given, which are the state; the node only mirrors them. `setData` draws everything from
 * these two and is run again after a step. Only options that affect others send an event, which
 * makes the screen rebuild its cells.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { NotifyEvent } from '../../../core/defs/NotifyEvent';
import { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { BaseComponent } from '../../../ui/BaseComponent';
import { Option } from '../../../ui/option';
import { UIUtil } from '../../UIUtil';
import { onRoomTap } from '../onRoomTap';
import { nameOfChoice } from './parseRule';
import { choose, isChosen, numberOf, type RuleGroup, type RuleItem, readTitle } from './RuleConfig';

/** A limit on the multiplier goes in powers of two. */
const CAP = 'fengding';
/**
 * In characters: a name of 10 keeps the usual width, one of 11 gets the wide one.
 */
const LONG_NAME = 10;
const LONG_WIDTH = 300;

/** One option of a rule: what is done with it stands in the rules at once. */
@component('RuleToggle')
export class RuleToggle extends BaseComponent {
  private item!: RuleItem;
  private group!: RuleGroup;

  override onLoad(): void {
    onRoomTap(this, this.node, this.onToggle);
    onRoomTap(this, this.node.child('help'), () => {
      UIUtil.showNoticeScrollWindowWithData({ title: this.name, tips: readTitle(this.item).help });
    });
    onRoomTap(this, this.node.child('changeNode/add'), () => this.step(1));
    onRoomTap(this, this.node.child('changeNode/minus'), () => this.step(-1));
  }

  setData(item: RuleItem, group: RuleGroup): void {
    this.item = item;
    this.group = group;
    // A fixed option is part of the choice whatever was saved, so it is chosen before the check
    // mark is read from the group.
    if (item.fixed) choose(group, numberOf(item));
    const option = this.node.requireComponent(Option);
    option.isChecked = isChosen(group, numberOf(item));
    option.interactable = !item.disable && !item.fixed;
    this.node.child('di').active = !item.fixed;
    this.node.opacity = item.disable ? 120 : 255;
    this.node.child('name', Label).text = this.name + this.listed;
    if (this.name.length > LONG_NAME) this.node.width = LONG_WIDTH;
    this.node.child('help').active = readTitle(item).help !== '';
    this.node.child('changeNode').active = item.type === 'range';
    this.node.child('changeNode/num', Label).text = String(item.value);
  }

  getData(): RuleItem {
    return this.item;
  }

  private get name(): string {
    const { type, value } = this.item;
    // A plain limit of 8 reads "8倍". 0 is left out and shows its own title, as "0倍" would make no
    // sense.
    if (this.group.typeName === CAP && type === 'unit' && value !== 0) return `${value}倍`;
    return readTitle(this.item).name || (type === 'range' ? '自定义' : '');
  }

  /** What is chosen from its list, if it has one. */
  private get listed(): string {
    const { type, curvalue = '', symbol = '' } = this.item;
    if (!type.startsWith('list')) return '';
    return `${type === 'list' ? curvalue : nameOfChoice(this.item)}${symbol}`;
  }

  private onToggle(): void {
    const { item, group } = this;
    // In a group that keeps a single number, switching off changes nothing; in one that keeps a
    // list, the number is added or removed.
    choose(group, numberOf(item), this.node.requireComponent(Option).isChecked);
    if (item.dependent || item.notfiy) msgCenter.notify(NotifyEvent.FRIEND_ROOM_TOGGLE_CHANGE, item);
  }

  private step(direction: 1 | -1): void {
    const { item, group } = this;
    const { minimum = 0, maximum = 0, step = 1 } = item;
    const last = numberOf(item);
    // A limit of 8 with step 1 goes to 16 or 4; any other number of 8 with step 2 goes to 10 or 6.
    const next = group.typeName === CAP ? last * 2 ** (direction * step) : last + direction * step;
    // A step out of range is dropped and not cut to the limit: with a maximum of 10, doubling 8
    // leaves it at 8.
    if (next < minimum || next > maximum) return;
    // Asked before the value changes, because the group knows the option by its number. In a list
    // the old number must go out before the new one comes in, or it would stay behind as a choice
    // that no option shows.
    const wasChosen = isChosen(group, last);
    choose(group, last, false);
    item.value = next;
    if (wasChosen) choose(group, next);
    this.setData(item, group);
  }
}
