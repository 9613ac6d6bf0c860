import { component } from '../../engine/registry';
import { GridLayerListView } from '../lists/GridLayerListView';
import { GridListView } from '../lists/GridListView';
import { GridLayerListItem } from './GridLayerListItem';

// The same lists under a second name, by which prefabs of other builds know them.

@component('LordGridListView')
export class LordGridListView extends GridListView {}

@component('LordGridLayerListView')
export class LordGridLayerListView extends GridLayerListView {}

@component('LordGridLayerListItem')
export class LordGridLayerListItem extends GridLayerListItem {}
