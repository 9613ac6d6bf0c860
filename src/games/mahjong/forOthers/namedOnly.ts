import { component } from '../../../engine/registry';
import { BaseComponent } from '../../../ui/BaseComponent';

// They do nothing: prefabs of rule sets carry their names.

@component('MahjongCommonTingItem')
export class MahjongCommonTingItem extends BaseComponent {}

@component('ResultViewManager')
export class ResultViewManager extends BaseComponent {}

@component('ResultViewTournament')
export class ResultViewTournament extends BaseComponent {}
