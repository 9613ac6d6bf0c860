import { component } from '../../engine/registry';
import { BaseViewEx } from '../../ui/BaseViewEx';

/** Can only be read and closed. */
@component('RulesView')
export class RulesView extends BaseViewEx {}
