/*
 * Checks `AudioManager` against a fake audio unit that notes the calls it gets in `played`, so the
 * expectations show both what reached the channel and what was held back. Before each test come a
 * new test host, a channel made from the fake class and a manager that reads its switches from
 * storage.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host } from '../host/host';
import { AudioManager } from './AudioManager';
import type { Channel } from './channel/Channel';
import { SDKManager, sdkMgr } from './channel/SDKManager';
import { installTestHost } from './testHost';

let played: string[];
let audio: AudioManager;

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  installTestHost();
  played = [];
  // Notes the kind of call and its first argument; `loop` and `started` leave no trace.
  const note = (what: string) => (name?: unknown) =>
    void played.push(name === undefined ? what : `${what} ${name}`);
  const audioCtrl = {
    playMusic: note('music'),
    pauseMusic: note('pause'),
    resumeMusic: note('resume'),
    playEffect: note('effect'),
    stopAllEffect: note('stop effects'),
  };
  SDKManager.ChannelClassMap[0] = class {
    audioCtrl = audioCtrl;
    init() {}
  } as unknown as new () => Channel;
  sdkMgr.init(0);
  audio = new AudioManager();
  audio.init();
});

test('switches come back after a restart, and music that is off stays off', () => {
  expect([audio.isMusicPause, audio.isEffectPause, audio.sex]).toEqual([false, false, 1]);
  audio.isMusicPause = true;
  audio.isDuanyuPause = true;
  audio.sex = 2;
  const restarted = new AudioManager();
  restarted.init();
  expect([restarted.isMusicPause, restarted.isEffectPause, restarted.isDuanyuPause, restarted.sex]).toEqual([
    true,
    false,
    true,
    2,
  ]);
  restarted.playMusic('a.mp3');
  // One pause comes from the setter, one from `init` of the second manager, which goes through the
  // same setter; `playMusic` adds nothing.
  expect(played).toEqual(['pause', 'pause']);
  host.storage.set('Audio_Key_Music', '');
  restarted.init();
  expect(restarted.isMusicPause).toBe(false);
});

test('music that plays is not started again, unless it was stopped or paused by the program', () => {
  audio.playMusic('a.mp3');
  audio.playMusic('a.mp3');
  audio.stopMusic();
  audio.playMusic('a.mp3');
  audio.pausemusicForNow();
  // The resume keeps the mark of the pause, so the same name starts anew.
  audio.resumeMusicForNow();
  audio.playMusic('a.mp3');
  expect(played).toEqual(['music a.mp3', 'pause', 'music a.mp3', 'pause', 'resume', 'music a.mp3']);
});

test('effects are silent while players talk', () => {
  audio.startFdVoice();
  audio.playEffect('card.mp3');
  audio.stopFdVoice();
  audio.playEffectRandom([]);
  // A list of one name makes the random choice certain.
  audio.playEffectRandom(['card.mp3']);
  expect(played).toEqual(['pause', 'stop effects', 'resume', 'effect card.mp3']);
});

test('an effect that fails is reported, and whoever plays it goes on', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const failure = new Error('no sound device');
  // The getter returns the channel's one unit, so the spy also meets the call made inside
  // `playEffect`.
  vi.spyOn(audio.audioCtrl!, 'playEffect').mockImplementation(() => {
    throw failure;
  });
  audio.playEffect('card.mp3');
  expect(report).toHaveBeenCalledExactlyOnceWith('the sound card.mp3', failure);
});
