/*
 * Passes a text and a height on to the label of the child node "fan", which is looked up anew on
 * each call.
 */
import { Component } from '../../../../engine/component';
import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';

/** What a tile pays: "1024倍". @others */
@component('FanCell')
export class FanCell extends Component {
  private get label(): Label {
    return this.node.child('fan', Label);
  }

  setFanStr(text: string): void {
    this.label.text = text;
  }

  setFanPosY(y: number): void {
    this.label.node.y = y;
  }
}
