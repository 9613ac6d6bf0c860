import type { World } from '../World';

/**
 * Neighbours that some services tell in the other order, each a habit of its own: `[first, then]`, as the messages end.
 * No service changes what can't be known before, such as a tile that is taken before it's thrown.
 */
export const swaps = {
  playersBeforeEntry: [/\.EnterGame$/, /\.TablePlayer$/],
  beginsBeforeReady: [/\.GameReady$/, /\.GameBegin$/],
  /** The game's own start, before the match announces it. */
  startsBeforeBegin: [/\.GameBegin$/, /GameStart$/],
  dealsBeforeStart: [/GameStart$/, /(Deal|OpenDoor)$/],
  raisesBeforeDeal: [/Deal$/, /(Multiplier|Adventure)$/],
  turnsBeforeLandlord: [/Landlord$/, /Bottom$/],
  /** The result of a tribute, before the tribute itself. */
  sumsBeforeTribute: [/(Contribute|Return)$/, /(Contribute|Return)Result$/],
  /** The next question, before what it follows. */
  asksBeforePlay: [/(Call|Double|Play|Pass|Draw|Discard|Ting|Chow|Pon)$/, /Request$/],
  asksBeforeReturned: [/(Contribute|Return)Result$/, /Request$/],
  drawsBeforePass: [/Pass$/, /SZDraw$/],
  drawsBeforeDiscard: [/MJ(Discard|Ting)$/, /MJDraw$/],
  paysBeforePlay: [/(Play|Pass|Hu|Kon)$/, /ScoreChange$/],
  resultsBeforePay: [/ScoreChange$/, /MJResult$/],
  opensBeforePlay: [/Play$/, /PartnerHand$/],
  /** Who has let time run out is played for from now on. */
  playsBeforeTrust: [/\.Trust$/, /(Call|Double|Play|Pass|Discard)$/],
  scoresBeforePlay: [/Play$/, /^pb\..*GameOver$/],
  endsBeforeScores: [/^pb.*(GameOver|MJResult)$/, /\.GameOver$/],
  countsBeforeEnd: [/\.GameOver$/, /FDRoundResult$/],
  closesBeforeCount: [/FDRoundResult$/, /FDResult$/],
  restsBeforeTotals: [/\.Items$/, /\.Rest$/],
} satisfies Record<string, readonly [RegExp, RegExp]>;

const rows = Object.entries(swaps) as [keyof typeof swaps, readonly [RegExp, RegExp]][];

/** Neighbours follow one another within so long. */
const AT_ONCE_MS = 1;
/** Of the messages, those that come twice running. */
const TWICE = 0.05;
/** Said twice, it would be two tiles. */
const DRAW = /MJDraw$/;

interface Said {
  name: string;
  send(): void;
}

/** What one client hears unasked, as the service has the habit of telling it. */
export class Telling {
  /** It may change places with the next one. */
  private held: Said | null = null;
  /** What was said last, but for questions. */
  private last: Said | null = null;

  constructor(private readonly world: World) {}

  tell(reply: string, send: () => void): void {
    const said = { name: reply.replace(/Ack$/, ''), send };
    const held = this.release();
    const [first, last] = held && this.swaps(held, said) ? [said, held] : [held, said];
    if (first) this.say(first);
    if (last === held || !this.swaps(last)) {
      this.say(last);
      return;
    }
    this.held = said;
    this.world.later(AT_ONCE_MS, () => this.held === said && this.say(this.release()!));
  }

  private say(said: Said): void {
    const { habits, random } = this.world;
    said.send();
    const isEnd = said.name === 'cproto.HisEnd';
    const again = isEnd ? this.last : said;
    const isTwice = habits.repeatsItself && (isEnd || random() < TWICE);
    if (isTwice && again && !DRAW.test(again.name)) again.send();
    if (!said.name.endsWith('Request')) this.last = said;
  }

  private release(): Said | null {
    const { held } = this;
    this.held = null;
    return held;
  }

  /** Whether these neighbours change places, or `first` may do so with some other. */
  private swaps(first: Said, then?: Said): boolean {
    return rows.some(
      ([habit, [one, other]]) =>
        this.world.habits[habit] && one.test(first.name) && (!then || other.test(then.name)),
    );
  }
}
