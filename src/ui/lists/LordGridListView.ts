import { component } from '../../engine/registry';
import { GridLayerListItem } from './GridLayerListItem';
import { GridLayerListView } from './GridLayerListView';
import { GridListView } from './GridListView';

// The same lists under a second name, by which prefabs of other builds know them.

@component('LordGridListView')
export class LordGridListView extends GridListView {}

@component('LordGridLayerListView')
export class LordGridLayerListView extends GridLayerListView {}

@component('LordGridLayerListItem')
export class LordGridLayerListItem extends GridLayerListItem {}
