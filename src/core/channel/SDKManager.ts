import { msgCenter } from '../bus/MsgCenter';
import { UIStateType } from '../defs/UIEnum';
import type { Channel } from './Channel';
import type { ChannelID } from './ChannelID';

type ChannelClass = new (id: ChannelID) => Channel;

/** Builds and holds the one channel of the running program. */
export class SDKManager {
  /** Filled by `channels/`, which this folder doesn't know. */
  static readonly ChannelClassMap: Partial<Record<ChannelID, ChannelClass>> = {};

  private held: Channel | null = null;

  /** Absent until start-up has detected it. */
  get channel(): Channel | null {
    return this.held;
  }

  /** @others */
  getChannel(): Channel | null {
    return this.held;
  }

  subscribe(): void {
    msgCenter.on(UIStateType.Open, this, this.onViewOpen);
  }

  /** Replaces the channel; what the old one registered with the platform stays. */
  init(id: ChannelID): void {
    const Class = SDKManager.ChannelClassMap[id];
    if (!Class) throw new Error(`ChannelID ${id} 未注册`);
    const channel = new Class(id);
    channel.init();
    this.held = channel;
  }

  /** A new scene has just replaced an old one: the best moment to free memory. */
  private onViewOpen(view: { prefabName: string }): void {
    if (/[Ss]cene\.prefab/.test(view.prefabName)) this.held?.callGC();
  }
}

export const sdkMgr = new SDKManager();
