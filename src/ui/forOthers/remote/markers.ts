import { Component } from '../../../engine/component';
import { engine } from '../../../engine/engine';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';

/* Labels for prefabs: they say what kind of remote thing a node shows, and do nothing themselves. */

@component('RemoteSprite', { order: -99 })
export class RemoteSprite extends Component {}

@component('RemoteAtlas', { order: -9999 })
export class RemoteAtlas extends RemoteSprite {
  override onEnable(): void {
    if (!this.node.getComponent(Sprite)) engine.console.error('no sprite comp!', this.node.name);
  }
}

@component('RemoteFont', { order: -99 })
export class RemoteFont extends RemoteSprite {}

@component('RemoteSpine', { order: -99 })
export class RemoteSpine extends RemoteSprite {}

@component('RemoteLabelStyle', { order: -99 })
export class RemoteLabelStyle extends Component {}
