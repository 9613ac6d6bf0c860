/*
 * Runs the clock's prefab on the headless engine and checks its countdown and its order of winds.
 * Both tests share one clock, and the second relies on the east side set by the first, which
 * cancel leaves in place.
 */
import { expect, test } from 'vitest';
import { installSpriteSetters } from '../../../../assets/sprites/install';
import { Side, Wind } from '../../../../core/defs/MahjongDef';
import { timer } from '../../../../core/Timer';
import { Component } from '../../../../engine/component';
import { headless } from '../../../../engine/headless/headless';
import { instantiate } from '../../../../engine/instantiate';
import { canvas } from '../../../../engine/scene';
import { headlessHost } from '../../../../host/headless/host';
import { installHost } from '../../../../host/host';
import { TableClock } from './TableClock';
import tableClock from './tableClock.prefab';

class Ticker extends Component {
  /**
   * The clock counts with the shared timer, so frames have to drive that timer for h.advance to
   * make it tick.
   */
  override update(): void {
    timer._update();
  }
}

installHost(headlessHost());
const h = await headless();
installSpriteSetters();
canvas.addComponent(Ticker);
const node = instantiate(tableClock);
canvas.addChild(node);
const clock = node.addComponent(TableClock);
clock.onInit();

test('counts to 0 in about its seconds, finishes once and times out once', async () => {
  const told: string[] = [];
  clock.setOnCountDownListener({
    onCountDownFinish: () => told.push(`finish at ${h.text('countdown')}`),
    onCountDownTimeOut: () => told.push('time out'),
  });
  clock.setWindEast(Side.SIDE_LEFT);
  clock.setCurrentSide(Side.SIDE_BOTTOM);
  clock.setClockStartCount(8);
  clock.start();
  expect(h.text('countdown')).toBe('8');
  // The count starts at 8.5. Five ticks of about 0.945 seconds and three of 1.1 end near 8.03
  // seconds, so nothing is told at 7.9 and the finish is by 8.2.
  await h.advance(7900);
  expect(told).toEqual([]);
  await h.advance(300);
  expect(told).toEqual(['finish at 0']);
  // Several more ticks fall into this time, but only the first below zero may report.
  await h.advance(5000);
  expect(told).toEqual(['finish at 0', 'time out']);
  clock.cancel();
});

test('the winds follow the order of play from the east side', () => {
  const winds = [Side.SIDE_LEFT, Side.SIDE_BOTTOM, Side.SIDE_RIGHT, Side.SIDE_OPPOSITE];
  expect(winds.map((side) => clock.getWindBySide(side))).toEqual([
    Wind.WIND_EAST,
    Wind.WIND_SOUTH,
    Wind.WIND_WEST,
    Wind.WIND_NORTH,
  ]);
});
