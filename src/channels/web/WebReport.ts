import { engine } from '../../engine/engine';

/** Logs the errors of the page that nobody has caught. */
export class WebReport {
  constructor() {
    globalThis.onerror = (...error) => engine.console.error('WebReport', ...error);
    globalThis.onunhandledrejection = ({ reason }) => engine.console.error('WebReport', reason);
  }
}
