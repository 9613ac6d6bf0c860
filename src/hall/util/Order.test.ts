/*
 * Checks the four ways in which a placed order ends. msgCenter plays the server and the test
 * host's clock is moved by hand, so no row really waits.
 */
import { expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { timer } from '../../core/Timer';
import { installTestHost } from '../../core/testHost';
import { UIHelper } from '../../ui/UIHelper';
import { Order } from './Order';

const clock = installTestHost();
vi.spyOn(UIHelper, 'showLoading').mockImplementation(() => {});
vi.spyOn(UIHelper, 'hideLoading').mockImplementation(() => {});

const hear = (msgType: string) => msgCenter.notify(msgType, { msgType } as never);
const wait = (ms: number) => {
  clock.time += ms;
};

// The silence of 5100 ms is just longer than the 5000 that Order waits.
test.each<[what: string, isLost: boolean, come: () => void]>([
  ['its answer', false, () => hear('cproto.ExchangeAck')],
  ['a refusal', false, () => hear('cproto.ErrorAck')],
  ['a new login', true, () => msgCenter.notify(convertMsg2ViewMsg('cproto.LoginAck'))],
  ['a long silence', true, () => wait(5100)],
])('an order can be placed again after %s; is it lost: %s', (_, isLost, come) => {
  const lost = vi.fn();
  const ask = vi.fn();
  const order = new Order(['cproto.ExchangeAck'], lost);
  for (const _tap of [1, 2]) order.place(ask);
  come();
  timer._update();
  // Two touches make one call of ask, and onLost is called once or not at all, as isLost says.
  expect([ask.mock.calls.length, order.isPlaced, lost.mock.calls.length]).toEqual([1, false, Number(isLost)]);
});
