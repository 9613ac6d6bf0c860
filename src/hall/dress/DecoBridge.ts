/*
 * Listens for server messages and hands on what they say about decorations; nothing is heard until
 * init has run. Owned items go to decoMgr alone. What is worn goes through _syncEquipped to
 * decoMgr and then to faceMgr, which keeps the skins and may reload the tiles.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import type { Hearer } from '../../core/bus/News';
import { convertMsg2ViewMsg, type ViewMsg } from '../../core/bus/viewMsg';
import { userinfo } from '../../net/records/UserInfo';
import type { Reply, ReplyName } from '../../net/replies/Schema';
import { decoMgr, type Equipped } from './DecoMgr';
import { faceMgr } from './FaceMgr';

const logins = [
  'cproto.PlayerInfoAck',
  'cproto.RegisterAck',
  'cproto.WxLoginAck',
  'cproto.OppoLoginAck',
  'cproto.HwLoginAck',
  'cproto.VivoLoginAck',
] as const;

/** Takes what the player wears from the server's messages to the managers. */
export class DecoBridge {
  static init(): void {
    const on = <Name extends ReplyName>(message: Name, method: Hearer<ViewMsg<Name>>) =>
      msgCenter.on(convertMsg2ViewMsg(message), DecoBridge, method);
    for (const message of logins) on(message, DecoBridge._onPlayerInfo);
    on('cproto.DecoInfoAck', DecoBridge._onDecoInfo);
    on('cproto.EquipDecoAck', DecoBridge._onEquipChange);
    on('cproto.UnequipDecoAck', DecoBridge._onEquipChange);
  }

  private static _onPlayerInfo(): void {
    DecoBridge._syncEquipped(userinfo.equipped, false);
  }

  private static _onDecoInfo({ items }: Reply<'cproto.DecoInfoAck'>): void {
    decoMgr.updateItems(items);
  }

  private static _onEquipChange(ack?: Partial<Reply<'cproto.EquipDecoAck'>>): void {
    // An answer without equipped falls back on the user's record. The true has the table drawn
    // again, which the login messages don't ask for.
    DecoBridge._syncEquipped(ack?.equipped ?? userinfo.equipped, true);
  }

  private static _syncEquipped(equipped: Equipped | undefined, isTableRefreshed: boolean): void {
    // Without this, updateEquipped would take undefined as {} and mark everything as not worn.
    if (!equipped) return;
    decoMgr.updateEquipped(equipped);
    faceMgr.applyEquipped(equipped, isTableRefreshed);
  }
}
