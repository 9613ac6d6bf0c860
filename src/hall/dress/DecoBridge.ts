import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { userinfo } from '../../net/records/UserInfo';
import type { Reply } from '../../net/replies/Schema';
import { decoMgr, type Equipped } from './DecoMgr';
import { faceMgr } from './FaceMgr';

const logins = ['PlayerInfoAck', 'RegisterAck', 'WxLoginAck', 'OppoLoginAck', 'HwLoginAck', 'VivoLoginAck'];

/** Takes what the player wears from the server's messages to the managers. */
export class DecoBridge {
  static init(): void {
    const on = (message: string, method: (ack: never) => void) =>
      msgCenter.on(convertMsg2ViewMsg(`cproto.${message}`), DecoBridge, method);
    for (const message of logins) on(message, DecoBridge._onPlayerInfo);
    on('DecoInfoAck', DecoBridge._onDecoInfo);
    on('EquipDecoAck', DecoBridge._onEquipChange);
    on('UnequipDecoAck', DecoBridge._onEquipChange);
  }

  private static _onPlayerInfo(): void {
    DecoBridge._syncEquipped(userinfo.equipped, false);
  }

  private static _onDecoInfo({ items }: Reply<'cproto.DecoInfoAck'>): void {
    decoMgr.updateItems(items);
  }

  private static _onEquipChange(ack?: Partial<Reply<'cproto.EquipDecoAck'>>): void {
    DecoBridge._syncEquipped(ack?.equipped ?? userinfo.equipped, true);
  }

  private static _syncEquipped(equipped: Equipped | undefined, isTableRefreshed: boolean): void {
    if (!equipped) return;
    decoMgr.updateEquipped(equipped);
    faceMgr.applyEquipped(equipped, isTableRefreshed);
  }
}
