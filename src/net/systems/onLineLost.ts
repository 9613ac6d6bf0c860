import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, type NetStateChange, WssState } from '../../core/defs/EventDef';

/** Runs whenever the line breaks or doesn't open: what was asked for on it is never answered. */
export function onLineLost(owner: object, run: () => void): void {
  msgCenter.on(EventId.NET_STATE_CHANGE, owner, ({ param }: NetStateChange) => {
    if (param !== WssState.OPEN) run.call(owner);
  });
}
