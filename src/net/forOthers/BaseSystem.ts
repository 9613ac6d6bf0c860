/** What a system is derived from that is built apart. */
export abstract class BaseSystem {
  init(): void {}
}
