import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { UIUtil } from '../UIUtil';

/** A match may rest or end while its player is in the lobby, where no table shows it. */
export function followMatches(): void {
  msgCenter.on(convertMsg2ViewMsg('cproto.RestAck'), null, (data) =>
    uiSystem.openUI('restView.prefab', { data }),
  );
  msgCenter.on(convertMsg2ViewMsg('cproto.StageOverAck'), null, ({ data }) => {
    if (!sceneManager.isAtTable) UIUtil.showTournamentResultNewView({ result: data.ack });
  });
}
