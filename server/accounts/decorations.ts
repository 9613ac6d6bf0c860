import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Handlers } from './Call';

enum State {
  Owned = 1,
  Worn = 2,
}

export const decorations: Handlers = {
  'cproto.DecoInfoReq': ({ account, sent, answer }) => {
    const category = sent.number('category');
    const items = (account.decorations[category] ?? []).map((id) => ({
      id,
      category,
      is_default: id === 1,
      sort: id,
      state: account.equipped[category] === id ? State.Worn : State.Owned,
      expire_at: 0,
    }));
    answer(message('cproto.DecoInfoAck', { items }));
  },
  'cproto.EquipDecoReq': ({ account, sent, answer }) => {
    const [id, category] = [sent.number('deco_id'), sent.number('category')];
    if (!account.decorations[category]?.includes(id)) throw new Refusal(Code.NotAllowed, '还没有这件装扮');
    const equipped = { ...account.equipped, [category]: id };
    answer(message('cproto.EquipDecoAck', { equipped }));
    account.equipped = equipped;
  },
  'cproto.UnequipDecoReq': ({ account, sent, answer }) => {
    delete account.equipped[sent.number('category')];
    answer(message('cproto.UnequipDecoAck', { equipped: account.equipped }));
  },
};
