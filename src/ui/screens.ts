import type { ComponentSpec, Prefab } from '../engine/prefab';
import type { BaseView } from './BaseView';
import type { OpenRequest } from './UIData';

/**
 * What each screen may be given when it's opened, by its file name. `bundles.ts` adds every prefab, with the data that
 * its view names: `class MallView extends BaseView<{ shopType: ShopType }>`.
 */
export interface Screens {
  // Come with parts of their own. Who brings one enters it in `bundles.ts`; then its line here goes.
  'addHpWindow.prefab': unknown;
  'cdxlFlowView.prefab': unknown;
  'commonPopTips.prefab': unknown;
  'CommonRoundResultView.prefab': unknown;
  'fdchoosedismissview_self.prefab': unknown;
  'fdRoundResultView.prefab': unknown;
  'hzFlowView.prefab': unknown;
  'hzxlRuleView.prefab': unknown;
  'NodeExchange.prefab': unknown;
  'promoteResultWaitNew.prefab': unknown;
  'promoteStartTip.prefab': unknown;
  'reviveView.prefab': unknown;
  'saveConfirm.prefab': unknown;
  'serviceAgreement.prefab': unknown;
  'tingTipView.prefab': unknown;
  'userAgreement.prefab': unknown;
}

export type ScreenName = keyof Screens;

/** How a screen is opened; its name is said apart. */
export type Request<Name extends ScreenName> = Omit<OpenRequest<Screens[Name]>, 'name'>;

/** What the view on a prefab is given, from the prefab's import. */
export type DataOf<Load> = Load extends () => Promise<{ default: Prefab<infer Spec> }>
  ? Spec extends ComponentSpec<infer View>
    ? View extends BaseView<infer Data>
      ? Data
      : never
    : never
  : never;
