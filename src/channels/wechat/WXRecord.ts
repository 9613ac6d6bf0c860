/*
 * Records the player's voice through the platform's recorder manager. Each start sets the
 * listeners anew and then records in the fixed format. Stopping returns nothing: the file reaches
 * the caller through the `onStop` that was given at the start.
 */
import { engine } from '../../engine/engine';
import { BaseRecord } from '../base/units';
import { weChat } from './platform';

/** Small enough to be sent to the others at the table. */
const format = {
  duration: 10_000,
  sampleRate: 8000,
  numberOfChannels: 1,
  encodeBitRate: 16_000,
  format: 'aac',
  frameSize: 50,
};

export class WXRecord extends BaseRecord {
  private readonly wx = weChat();

  override startRecord(onStop?: (file: unknown) => void, onError?: (error: unknown) => void): void {
    const recorder = this.wx.getRecorderManager();
    // The listeners are set before `start`, so that an early error or stop finds them in place.
    recorder.onError((error) => onError?.(error));
    recorder.onStart(() => engine.console.log('WXRecord', 'started'));
    recorder.onPause(() => engine.console.log('WXRecord', 'paused'));
    recorder.onStop((file) => onStop?.(file));
    recorder.onFrameRecorded(() => {});
    recorder.start(format);
  }

  override stopRecord(): void {
    this.wx.getRecorderManager().stop();
  }
}
