/** Usage statistics. Nothing collects them yet: the calls mark where a collector would listen. @others */
export class Statistic {
  /**
   * Plain fields, open to any caller; no method here reads them.
   */
  static startloding = 0;
  static enterhall = 0;
  /**
   * The map can be filled but not replaced.
   */
  static readonly history = new Map<string, unknown>();

  /**
   * The rest parameter takes whatever a caller passes, so calls compile with details of any kind
   * and have no effect.
   */
  static record(_event: string, ..._details: unknown[]): void {}
  static recordWithAttatchInfos(..._details: unknown[]): void {}
  static recordExchange(..._details: unknown[]): void {}
  static addStartTime(_name: string, _time = 0): void {}
  /**
   * Times given to `addStartTime` are not kept, so the answer is 0 for every name.
   */
  static getTime(_name: string, _which = 0): number {
    return 0;
  }
  static uploadStatisticData(..._details: unknown[]): void {}
  static sendStartlodingStatistic(..._details: unknown[]): void {}
  static sendEnterHallStatistic(..._details: unknown[]): void {}
  static sendLoadingTime(..._details: unknown[]): void {}
  static sendButtonClick(..._details: unknown[]): void {}
  static sendHandOver(..._details: unknown[]): void {}
  static sendMatchTimeSpan(..._details: unknown[]): void {}
  static sendNewUserMatchTimeSpan(..._details: unknown[]): void {}
  /**
   * With a fixed false, a caller that branches on this goes the same way each time.
   */
  static _chechOnce(): boolean {
    return false;
  }
  static _checkNewUser(): boolean {
    return false;
  }
}

/** Visits of pages and clicks; not collected either. @others */
export class Logger {
  static init(): void {}
  static loggerPage(_page: string, _params: object = {}): void {}
  static loggerClick(_name: string, _params: object = {}): void {}
  static loggerError(..._details: unknown[]): void {}
}

/** @others */
export class YuxLogger {
  static init(): void {}
}
