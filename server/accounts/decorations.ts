/*
 * Keeps what players wear and for how long they may. An account has two records by category: the
 * decorations owned, each with the second at which it ends, and the one worn. `lend` writes an end
 * and sets a timer for it, while the handlers list, put on and take off what the records hold.
 */
import type { World } from '../World';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Account } from './Account';
import type { Handlers } from './Call';
import { playerInfo } from './login';

enum State {
  Owned = 1,
  Worn = 2,
}

/** Everybody has it, in each category. */
const PLAIN = 1;

/** Gives something to wear for a while. */
export function lend(account: Account, world: World, category: number, id: number, seconds: number): void {
  // Rounded down to whole seconds, so the timer never fires before that second: lent for 60 s at
  // 1,000,500 ms, it ends at 1060 and the timer runs at 1060.5.
  const until = Math.floor(world.clock.now / 1000) + seconds;
  account.decorations[category]![id] = until;
  world.later(seconds * 1000, () => {
    // Lent again meanwhile, it has a later end, and the timer of that loan will remove it.
    if (account.decorations[category]![id] !== until) return;
    delete account.decorations[category]![id];
    if (account.equipped[category] !== id) return;
    account.equipped[category] = PLAIN;
    account.connection?.send(message('cproto.PlayerInfoAck', playerInfo(account)));
  });
}

export const decorations: Handlers = {
  'cproto.DecoInfoReq': ({ account, sent, answer }) => {
    const category = sent.number('category');
    const items = Object.entries(account.decorations[category] ?? {}).map(([key, expire_at]) => {
      const id = Number(key);
      const state = account.equipped[category] === id ? State.Worn : State.Owned;
      return { id, category, is_default: id === PLAIN, sort: id, state, expire_at };
    });
    answer(message('cproto.DecoInfoAck', { items }));
  },
  'cproto.EquipDecoReq': ({ account, sent, answer }) => {
    const [id, category] = [sent.number('deco_id'), sent.number('category')];
    // Compared with `undefined`, because an end of 0 means owned for good.
    if (account.decorations[category]?.[id] === undefined)
      throw new Refusal(Code.NotAllowed, '还没有这件装扮');
    const equipped = { ...account.equipped, [category]: id };
    answer(message('cproto.EquipDecoAck', { equipped }));
    account.equipped = equipped;
  },
  'cproto.UnequipDecoReq': ({ account, sent, answer }) => {
    // Nothing is worn in that category afterwards, not even the plain one.
    delete account.equipped[sent.number('category')];
    answer(message('cproto.UnequipDecoAck', { equipped: account.equipped }));
  },
};
