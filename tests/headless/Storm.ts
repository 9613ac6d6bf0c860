import type { Server } from '../../server/Server';
import type { Fault } from '../../server/wire/faults';
import type { Random } from '../../src/cards/deck';
import type { FileStorm } from './FileStorm';

/** Of all messages, those to which something happens. */
const SHARE = 0.07;

/** What may happen to a message: it comes late, twice, broken or never, or the line goes with it. */
const mishaps = [
  'delay',
  'stall',
  'repeat',
  'empty',
  'brokenJson',
  'badPacket',
  'errorFrame',
  'lose',
  'drop',
] as const;
const onConnect = ['drop', 'lose', 'delay'] as const;
/** Of all lines, those whose first answer takes long, as when a phone's radio wakes up. */
const SLOW_SHARE = 0.2;
/** What ends a match. The result is still to be loaded then. */
const lastWords = ['cproto.RestAck', 'cproto.StageOverAck', 'cproto.FDResultAck'];
/** As the server gives them; 9999 is none of them. */
const codes = [1, 1000, 1006, 1008, 2000, 2001, 2002, 2003, 2013, 2019, 2031, 9999];

/** How the services may be for a while: slow, out of order, closed, or each with a mind of its own. */
const moods: readonly Fault[] = [
  { delay: 'service', ms: 3000 },
  { repeat: 'service' },
  { unheard: 'cproto.LoginAck', ms: 2000 },
  { refuse: 'cproto.LoginAck', code: 2001, message: '服务器维护中' },
  { refuse: 'cproto.ActsListAck', code: 401, message: 'unauthorized' },
  { drop: 'handshake' },
];

/** Bad weather on the line between client and server. */
export class Storm {
  isOn = false;
  /** Neither a line nor a file can be had. */
  isNetworkAway = false;
  /** The network goes with the end of the next match. */
  isEndInDanger = false;
  /** The request that the server is answering. */
  private request = '';

  constructor(
    private readonly server: Server,
    private readonly files: FileStorm,
    private readonly random: Random,
    private readonly note: (what: string) => void,
  ) {
    const { handle, faults } = server;
    server.handle = (line, route, body, id) => {
      this.request = body.record('req').messageName;
      handle.call(server, line, route, body, id);
      this.request = '';
    };
    const { pass } = faults;
    faults.pass = (moment, line, send) => {
      if (this.isOn && moment === 'handshake' && random() < SLOW_SHARE)
        server.fault({ delay: moment, ms: this.int(7500) });
      else if (this.isOn && random() < SHARE) this.strike(moment as `${string}.${string}`);
      if (this.isEndInDanger && lastWords.includes(moment)) this.endBadly();
      pass.call(faults, moment, line, send);
    };
  }

  /** The weather is fine again; what is late still comes. */
  end(): void {
    this.isOn = false;
    this.server.faults.clear();
  }

  /** Now, and perhaps the client isn't let in again at once, or isn't told that the line is dead. */
  cutLine(): void {
    if (this.random() < 0.2) {
      this.note('the line is dead, and nobody says so');
      this.server.fault({ stall: 'now', ms: 3_600_000 });
      return;
    }
    const refusals = this.random() < 0.4 ? 1 + this.int(7) : 0;
    this.note(`the line is cut, and the next ${refusals} connections are refused`);
    this.server.fault({ drop: 'now' });
    if (refusals > 0) this.server.fault({ drop: 'connect', times: refusals });
  }

  /** Some notice it only when somebody signs in. */
  changeMood(): void {
    const mood = moods[this.int(moods.length)]!;
    this.note(`from now on ${JSON.stringify(mood)}`);
    this.server.fault({ ...mood, times: 300 });
    if (this.random() < 0.5) this.server.fault({ drop: 'now' });
  }

  private endBadly(): void {
    this.isEndInDanger = false;
    const [wait, ms] = [this.int(3000), this.int(60_000)];
    this.note(`the match ends; ${wait} ms later the network goes for ${ms} ms`);
    this.isNetworkAway = true;
    this.server.later(wait, () => {
      this.server.fault({ drop: 'connect', times: 1000 });
      this.server.fault({ drop: 'now' });
      this.files.cut(ms);
    });
    this.server.later(wait + ms, () => {
      this.server.faults.clear();
      this.isNetworkAway = false;
    });
  }

  private strike(moment: `${string}.${string}`): void {
    // Who has named the other players before has let him in.
    const isLetIn = moment === 'cproto.EnterGameAck' && this.server.habits.playersBeforeEntry;
    const isAnswer = !isLetIn && moment === this.request.replace(/Req$/, 'Ack');
    const kinds = (moment as string) === 'connect' ? onConnect : isAnswer ? [...mishaps, 'refuse'] : mishaps;
    const kind = kinds[this.int(kinds.length)]!;
    const ms = this.int(9000);
    this.note(`${kind} ${moment}${['delay', 'stall'].includes(kind) ? ` for ${ms} ms` : ''}`);
    const code = codes[this.int(codes.length)]!;
    this.server.fault({ [kind as 'refuse']: moment, ms, code, message: '出错了' });
  }

  private int(below: number): number {
    return Math.floor(this.random() * below);
  }
}
