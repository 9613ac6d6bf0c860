/*
 * Runs `init` with a delegate whose on_pre_init leaves the resource map null.
 */
import { expect, test } from 'vitest';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';

// Static imports run before this line, so the module that needs a host is imported dynamically
// below.
installHost(headlessHost());
const { init, timer, uiManager } = await import('.');

test('start-up stops where no resource map was recorded, and starts nothing', () => {
  const delegate = {
    resmap: null,
    gameConfig: null,
    on_pre_init: () => {},
    on_init: () => {},
    resize: () => {},
  };
  expect(() => init(delegate)).toThrow('appDelegate中resmap字段必须赋值');
  expect([uiManager.isBusy(), timer.toString()]).toEqual([false, 'callLater:0 handlers:0 pool:0']);
});
