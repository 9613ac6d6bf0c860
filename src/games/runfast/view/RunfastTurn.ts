import { isEqual, sortBy } from 'es-toolkit/compat';
import { showToast } from '../../../net/notices';
import { userMatch } from '../../../net/records/UserMatch';
import { runfastSystem } from '../flow/RunfastSystem';
import { checkPlay, hintsOf, type PlayRefusal, type RunfastTurn as Turn } from '../rules/ownTurn';
import { RunfastGamePhase } from '../rules/RunfastDef';
import type { RunfastData } from '../state/RunfastData';
import type { RunfastTable } from './RunfastTable';

const refusals: Record<PlayRefusal, string> = {
  'lacks heart 3': '首出必须包含红桃3',
  'no pattern': '出牌不合法，请重新选牌',
  'too low': '压不过上家，请重新选牌',
};

/** Seconds until the last hand is played. */
const LAST_PLAY = 0.05;

const isSame = (a: readonly number[], b: readonly number[]) => isEqual(sortBy(a), sortBy(b));

/** What the own player is asked at a Run Fast table, and what he sends. */
export class RunfastTurn {
  private data!: RunfastData;

  constructor(private readonly table: RunfastTable) {
    table.buttons.actions = {
      btnNoDiscard: () => this.pass(),
      btnCannot: () => this.pass(),
      btnDiscardTip: () => table.turn.raiseHint(),
      btnDiscard: () => this.play(),
    };
  }

  /** Shows who thinks, or asks the own player. */
  show(data: RunfastData): void {
    const { turn } = this.table;
    turn.close();
    this.data = data;
    const { phase, decidingSeat: seat, selfSeat, turnSeconds } = data;
    if (phase !== RunfastGamePhase.Playing || seat < 0) return;
    if (seat !== selfSeat) turn.watch(seat, turnSeconds);
    else if (!data.isMyselfTrust()) this.askForPlay(turnSeconds);
  }

  private askForPlay(seconds: number): void {
    const { data, table } = this;
    const { turn, hand, mustPutTip } = table;
    const { lead, canPass, isBigMustPutEnabled: mustPlay, passThinkTime } = data;
    const hints = hintsOf(turnOf(data));
    if (!lead && hints.length === 0) {
      hand.raise([]);
      const thinkTime = mustPlay ? 1 : Math.min(seconds, passThinkTime);
      const timeOut = () => this.pass();
      turn.ask({ buttons: 'groupCannotBtns', seconds: thinkTime, isCalm: true, timeOut });
      return;
    }
    turn.ask({
      buttons: 'groupDiscardBtns',
      hidden: mustPlay || !canPass ? ['btnNoDiscard'] : [],
      seconds,
      spentSeconds: data.spentSeconds,
      playButton: 'btnDiscard',
      hints,
      timeOut: () => this.playBest(),
    });
    if (lead) return;
    if (mustPlay) mustPutTip.show();
    const [only] = hints;
    if (hints.length > 1 || !only || isSame(only, hand.raised)) return;
    if (mustPlay && only.length === data.ownHand.length) this.sendSoon(only);
    else turn.raiseHint();
  }

  /** The last hand, when it may not be held back anyway. It rises when the server has played it. */
  private sendSoon(cards: readonly number[]): void {
    const { question } = this.table.turn;
    this.table.scheduleOnce(() => {
      if (this.table.turn.question === question) this.send(cards);
    }, LAST_PLAY);
  }

  /** The server decides for a friend room's players. */
  private playBest(): void {
    const best = this.table.turn.question?.hints?.[0];
    if (best && !userMatch.isFdTable) this.send(best);
  }

  private play(): void {
    const { raised } = this.table.hand;
    if (raised.length === 0) return;
    const { refusal } = checkPlay(turnOf(this.data), raised);
    if (refusal) showToast(refusals[refusal]);
    else this.send(raised);
  }

  private pass(): void {
    this.send([]);
  }

  private send(cards: readonly number[]): void {
    this.table.turn.close();
    runfastSystem.sendPlay(cards);
  }
}

/** What hints, checks and swipes go by. */
export function turnOf(data: RunfastData): Turn {
  const { lead, lastPlayCards, lastCardType, mustHeart3, isBomb3AEnabled, isShuaiWeiEnabled } = data;
  const handCards = data.ownHand;
  return { handCards, lead, lastPlayCards, lastCardType, mustHeart3, isBomb3AEnabled, isShuaiWeiEnabled };
}
