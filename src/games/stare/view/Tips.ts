import { keptSwitch } from '../../../core/kept';
import type { Node } from '../../../engine/node';
import { Sprite } from '../../../engine/sprite';
import { stopTweens, tween } from '../../../engine/tween';
import { userinfo } from '../../../net/records/UserInfo';
import type { DeadHand } from '../rules/deadHand';
import { StarePokerDef } from '../rules/StarePokerDef';
import { StareGameAtlas } from './atlases';

/** Seconds for which a short tip is read. */
const SHORT = 1.5;

/** What a new player is told, each once. */
const guides = {
  mustAnswer: { key: 'sp_guide1', picture: 'starepoker_txt_ngsbxjp.png' },
  oneHigher: { key: 'sp_guide2', picture: 'starepoker_txt_znjdsd1dp.png' },
  bombs: { key: 'sp_guide3', picture: 'starepoker_ts_txt_01.png' },
  wildCards: { key: 'sp_guide4', picture: 'starepoker_ts_txt_02.png' },
} as const;

export type Guide = keyof typeof guides;
/** Each player for himself. */
const isTold = (key: string) => keptSwitch(`${key}${userinfo.userId}`, false, { on: '2', off: '1' });

const dead: Record<DeadHand, string> = {
  [StarePokerDef.INVALID_TYPE_ALL_LAIZI]: 'starepoker_prompt_xianggong_laizi.png',
  [StarePokerDef.INVALID_TYPE_ALL_MIN]: 'starepoker_prompt_xianggong_min3.png',
};

/** The sentences over the own hand. */
export class Tips {
  private readonly short: Node;
  private readonly baoPei: Node;
  private readonly guides: readonly Node[];
  /** Keys of those that are being read. */
  private reading: string[] = [];

  constructor(table: Node) {
    this.short = table.child('node_handcard/tip');
    this.baoPei = table.child('node_handcard/baoPeiTip');
    this.guides = table.child('guide').children;
  }

  /** The raised cards are no play, or none that beats the last one. */
  showError(): void {
    showShortly(this.short, 'starepoker_takeout_card_error_prompt.png');
  }

  /** Why the turn passes by itself. */
  showCannot(reason: DeadHand | null): void {
    showShortly(this.short, reason ? dead[reason] : 'stare_cannot.png');
  }

  /** The next player is nearly out, and a lead that helps him is paid by who made it. */
  showBaoPei(): void {
    showShortly(this.baoPei, 'starepoker_txt_bp.png');
  }

  /** The first of these that the player hasn't been told yet, at the first or second place. */
  guide(place: 0 | 1, wanted: readonly Guide[]): void {
    const news = wanted.map((name) => guides[name]).find(({ key }) => !isTold(key).value);
    if (!news) return;
    this.reading.push(news.key);
    show(this.guides[place]!, news.picture);
  }

  /** The player has acted with the guides before his eyes. */
  learnGuides(): void {
    for (const key of this.reading) isTold(key).value = true;
  }

  hide(): void {
    this.reading = [];
    for (const tip of [this.baoPei, ...this.guides]) hide(tip);
  }

  hideAll(): void {
    this.hide();
    hide(this.short);
  }
}

function show(tip: Node, picture: string): void {
  StareGameAtlas.apply(tip.requireComponent(Sprite), picture);
  tip.active = true;
}

function showShortly(tip: Node, picture: string): void {
  stopTweens(tip);
  show(tip, picture);
  tween(tip)
    .delay(SHORT)
    .call(() => hide(tip))
    .start();
}

function hide(tip: Node): void {
  stopTweens(tip);
  tip.active = false;
}
