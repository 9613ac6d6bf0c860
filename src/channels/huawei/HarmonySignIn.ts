/*
 * Signs in on HarmonyOS by starting the login through the shell and then polling for its result.
 * `start` sets a one-shot timer, and `poll` sets the next one only while the answer is empty. An
 * answer or an error ends in the `StoreLogin` unit's success or failure handler.
 */
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { HUAWEI_LOGIN } from '../../host/native/huawei';
import type { NativeBridge } from '../../host/native/shell';
import { readAnswer } from '../readAnswer';
import type { StoreLogin } from '../stores/StoreLogin';

/** Milliseconds. */
const PERIOD = 500;
/**
 * 360 polls at 500 ms give the player about three minutes; the tick after that reports a timeout.
 */
const MAX_POLLS = 360;

declare global {
  /** Of shells that don't show the console. */
  var __rawLog: ((line: string) => void) | undefined;
}

const log = (line: string) => (globalThis.__rawLog ?? engine.console.log)(line);

/** HarmonyOS doesn't call back: it is asked for the player's answer until there is one. */
export class HarmonySignIn {
  private polls = 0;

  start(shell: NativeBridge, unit: StoreLogin): void {
    const answer = shell.call(HUAWEI_LOGIN, 'entry/startLogin', '');
    log(`harmony startLogin -> ${answer?.length ?? 0} characters`);
    if (answer?.startsWith('ERR:')) {
      unit.handleLoginFailure('native', answer);
      return;
    }
    this.polls = 0;
    timer.once(PERIOD, this, this.poll, [shell, unit]);
  }

  private poll(shell: NativeBridge, unit: StoreLogin): void {
    if (!unit.isAsking) return; // it was told in another way
    if (++this.polls > MAX_POLLS) {
      unit.handleLoginFailure('timeout', 'harmony login timeout');
      return;
    }
    try {
      const answer = shell.call(HUAWEI_LOGIN, 'entry/pollResult', '');
      if (answer) this.finish(unit, answer);
      else timer.once(PERIOD, this, this.poll, [shell, unit]);
    } catch (error) {
      // No new timer is set here, so a call that throws ends the polling.
      unit.handleLoginFailure('nativeCall', error instanceof Error ? error.message : String(error));
    }
  }

  private finish(unit: StoreLogin, answer: string): void {
    log('harmony login result received');
    const read = readAnswer(answer);
    // An unreadable answer is passed on whole. A failure whose code is absent, not a number or 0
    // gets -1.
    if (!read) unit.handleLoginFailure('parseResult', answer);
    else if (read('authorizationCode')) unit.handleLoginSuccess(answer);
    else
      unit.handleLoginFailure(read('stage') || 'native', read('error') || answer, Number(read('code')) || -1);
  }
}
