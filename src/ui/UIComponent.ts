import { Component } from '../engine/component';
import { component } from '../engine/registry';
import type { UIData } from './UIData';

/** Ties a view's node to its record. */
@component('UIComponent')
export class UIComponent extends Component {
  uiData: UIData | null = null;

  override onDestroy(): void {
    this.uiData = null;
  }
}
