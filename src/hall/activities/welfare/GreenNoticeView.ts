import { component } from '../../../engine/registry';
import { BaseViewEx } from '../../../ui/BaseViewEx';

/** The rules of the house. */
@component('GreenNoticeView')
export class GreenNoticeView extends BaseViewEx {}
