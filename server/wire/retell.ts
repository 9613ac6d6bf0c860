import { mapValues, omit } from 'es-toolkit';
import { REQUEST_TYPE_DISCARD_TILE, REQUEST_TYPE_GIVEUP } from '../../src/core/defs/MahjongDef';
import { DdzCardType } from '../../src/games/ddz/rules/DdzDef';
import { GuandanProtoCardType } from '../../src/games/guandan/rules/GuandanDef';
import { StareProtoCardType } from '../../src/games/stare/rules/StareProtoCardType';
import type { Dialect } from './dialect';
import type { Message } from './messages';

type Fields = Readonly<Record<string, unknown>>;

/** The plays that raise the multiplier of a hand, by the message's number for them. */
const bombs: Readonly<Record<string, readonly unknown[]>> = {
  'pb.DdzPlayAck': [DdzCardType.BOMB, DdzCardType.JOKER_BOMB],
  'pb.GuandanPlayAck': [GuandanProtoCardType.BOMB, GuandanProtoCardType.KING_BOMB],
  'pb.SZPlayAck': [StareProtoCardType.BOMB],
};

/** What a server of that dialect says with the same message, or in its place. */
const ways = {
  namesNoOrder: ({ name }, fields) =>
    /NeedPay|CreatePayOrder/.test(name) ? omit(fields, ['order_id', 'product_id']) : fields,

  countsEarly: (_, fields) => (fields.cur_game_count === 0 ? { ...fields, cur_game_count: 1 } : fields),

  namesOnlyRaises: ({ name }, fields) => {
    const isRaise = bombs[name]?.includes(fields.card_type) ?? true;
    // Guandan's clients double it themselves, where bombs count.
    const isKnown = !isRaise || Number(fields.multiple) > 1;
    return isKnown ? omit(fields, ['multiplier', 'multiple', 'bomb_multiplier']) : fields;
  },

  offersPass: ({ name }, fields) => {
    const type = Number(fields.request_type);
    const isClaim = name === 'pbmj.MJRequestAck' && !(type & REQUEST_TYPE_DISCARD_TILE);
    return isClaim ? { ...fields, request_type: type | REQUEST_TYPE_GIVEUP } : fields;
  },

  listsLastFirst: (_, fields) =>
    mapValues(fields, (field, name) => (/results$/.test(name) ? (field as unknown[]).toReversed() : field)),
} satisfies Partial<Record<keyof Dialect, (message: Message, fields: Fields) => object>>;

/** The message as a server of that dialect words it. Clients can know whatever it leaves out. */
export function retell(dialect: Dialect, message: Message): Message {
  let fields = message.fields as Fields;
  for (const way of Object.keys(ways) as (keyof typeof ways)[])
    if (dialect[way]) fields = ways[way](message, fields) as Fields;
  const [seat, ...others] = /^pb.*PassAck$/.test(message.name) ? (fields.seats as number[]) : [];
  if (!dialect.passesByPlay || seat === undefined || others.length > 0) return { ...message, fields };
  return { name: message.name.replace('PassAck', 'PlayAck'), fields: { seat, cards: [] } };
}
