import { type Body, messageName } from '../connection/envelope';

/**
 * These can't truly follow themselves: somebody else has to play in between. But a seat may draw twice or get the same tip
 * twice, the server may say again that it plays for a seat, and what rule sets add nobody knows here.
 */
const alternating = /^pb(mj)?\.(?!MJ(Draw|Tip)Ack)/;

/**
 * Knows what a table's server says twice running. Whatever else reads like an earlier message is news, such as the same
 * card from the other deck. A question may come again at any time: its id tells.
 */
export class Repeats {
  private last = '';

  has(ack: Body): boolean {
    const name = messageName(ack);
    // Some servers count from 0, and may leave that out.
    if ('requestid' in ack || name.endsWith('RequestAck')) return false;
    const { last } = this;
    this.last = JSON.stringify(ack);
    return this.last === last && alternating.test(name);
  }
}
