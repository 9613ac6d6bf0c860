/*
 * Presses the table at the end of a hand and compares the bus messages that follow, in order:
 * "scores" and "none" for the total score shown and hidden, "on" for GAME_UNLOCK_MSG.
 */
import { expect, test } from 'vitest';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { GameMsgEvents } from '../../../../core/defs/GameMsgEvents';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { timer } from '../../../../core/Timer';
import { h, openTable } from '../testTable';
import { TablePress } from './TablePress';

// The press counts as long from 350 ms on, so 300 stays a tap and 400 doesn't.
test.each([
  ['tap leads on to the result', 300, true, ['on']],
  ['long press shows the scores until it ends, and leads nowhere', 400, true, ['scores', 'none']],
  ['long press ends also when the next hand has begun', 400, false, ['scores', 'none']],
])('at the end of a hand a %s', async (_, ms, isStillOver, expected) => {
  const { data } = await openTable('1w');
  const heard: string[] = [];
  msgCenter.on(MahjongEventDef.MJE_SHOW_TOTAL_SCORE, heard, ({ show }) =>
    heard.push(show ? 'scores' : 'none'),
  );
  msgCenter.on(GameMsgEvents.GAME_UNLOCK_MSG, heard, () => heard.push('on'));
  const press = new TablePress();
  data.setResultStage(true);
  press.begin();
  await h.advance(ms);
  timer._update();
  data.setResultStage(isStillOver);
  press.end();
  // Runs past the threshold once more: a timer still pending after end() would add a late
  // "scores".
  await h.advance(400);
  timer._update();
  expect(heard).toEqual(expected);
  msgCenter.offAll(heard);
});
