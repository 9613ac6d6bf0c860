import { BaseView } from '../../BaseView';

/** A view over a sliding scene; a subclass says how it leads back. */
export abstract class BaseViewScrollTween<Data = unknown> extends BaseView<Data> {
  backToMain(): void {}
}
