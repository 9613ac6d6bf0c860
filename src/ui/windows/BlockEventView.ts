import { component } from '../../engine/registry';
import { BaseView } from '../BaseView';

/** Keeps every touch from what lies below. */
@component('BlockEventView')
export class BlockEventView extends BaseView {
  override addEvent(): void {}
  override removeEvent(): void {}
}
