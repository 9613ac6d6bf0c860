import { component } from '../../../engine/registry';
import { ScrollView } from '../../../engine/widgets/ScrollView';

/** A scroll view inside a `ScrollViewOuter`. */
@component('ScrollViewInner')
export class ScrollViewInner extends ScrollView {}
