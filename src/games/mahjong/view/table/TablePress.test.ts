import { expect, test } from 'vitest';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { h, openTable } from '../testTable';
import { TablePress } from './TablePress';

test('at the end of a hand a long press shows the scores until it ends, also when the next hand has begun', async () => {
  const { data } = await openTable('1w');
  const heard: boolean[] = [];
  msgCenter.on(MahjongEventDef.MJE_SHOW_TOTAL_SCORE, heard, ({ show }) => heard.push(show));
  const press = new TablePress();
  const hold = async (ms: number) => {
    data.setResultStage(true);
    press.begin();
    await h.advance(ms);
    timer._update();
    data.setResultStage(false);
    press.end();
  };
  await hold(300);
  await h.advance(300);
  timer._update();
  expect(heard).toEqual([]);
  await hold(400);
  expect(heard).toEqual([true, false]);
  msgCenter.offAll(heard);
});
