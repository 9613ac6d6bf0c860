import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { errors } from '../../engine/errors';
import { Node } from '../../engine/node';
import { type ComponentMaker, componentByName } from '../../engine/registry';
import { uiSystem } from '../../ui/BaseUISystem';

let hasShownError = false;

/** The first error of a run, where testers see it. */
function showError(error: object): void {
  if (hasShownError) return;
  hasShownError = true;
  uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips: JSON.stringify(error) } });
}

/** For test builds: shows script errors on screen and logs components that are put on a node twice. */
export function initErrorWindow(): void {
  const { addComponent } = Node.prototype;
  assign(Node.prototype, {
    addComponent(this: Node, type: ComponentMaker & string) {
      const made: ComponentMaker | null = typeof type === 'string' ? componentByName(type) : type;
      if (made && this.getComponent(made)) engine.console.error('重复加载控件:', type);
      return addComponent.call(this, type);
    },
  });

  const { report } = errors;
  engine.onError = (error, where) => {
    report(error, where);
    showError({ message: String(error), where });
  };
  // biome-ignore lint/plugin: the page has no such fields yet
  Object.assign(globalThis, {
    /** Called by an app's shell. */
    __errorHandler: (errorMessage: unknown, file: unknown, line: unknown, message: unknown) =>
      showError({ errorMessage, file, line, message }),
    onerror: (message: unknown, url: unknown, line: unknown, column: unknown, errorObj: unknown) =>
      showError({ message, url, line, column, errorObj }),
  });
}
