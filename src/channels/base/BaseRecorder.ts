/**
 * Keeps the state, times and video path of a screen recording, while the recording itself is left
 * to subclasses.
 */
export enum RecorderState {
  Close = 0,
  Open = 1,
}

/** Films the screen. Times in milliseconds. @others */
export class BaseRecorder {
  protected startTime = 0;
  protected endTime = 0;
  private videoPath = '';
  private state = RecorderState.Close;

  start(_options?: object): void {}
  pause(): void {}
  resume(): void {}
  stop(_options?: object): void {}
  recordClip(_options?: object): void {}

  changeState(state: RecorderState): void {
    this.state = state;
  }
  getState(): RecorderState {
    return this.state;
  }
  isOpen(): boolean {
    return this.state === RecorderState.Open;
  }
  isClose(): boolean {
    return this.state === RecorderState.Close;
  }

  /**
   * Subclasses set both times: a start of 2000 and an end of 5500 give 3500.
   */
  getRecorderTime(): number {
    return this.endTime - this.startTime;
  }
  getVideoPath(): string {
    return this.videoPath;
  }
  setVideoPath(path: string): void {
    this.videoPath = path;
  }
  /**
   * Forgets the path alone; state and times stay.
   */
  clear(): void {
    this.videoPath = '';
  }
}
