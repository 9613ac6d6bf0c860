import { UIViewType } from '../core/defs/UIEnum';
import { PopUpView } from './PopUpView';

/** The base of windows; those of the hall have `BaseViewEx`. */
export abstract class BaseWindow<Data = unknown> extends PopUpView<Data> {
  override getViewType(): UIViewType {
    return UIViewType.Panel;
  }
}
