import { mapValues } from 'es-toolkit';
import type { Node } from '../../../../engine/node';
import { formatNickname } from '../../../../hall/util/names';
import { PlayerCards } from '../../../../table/seats/PlayerCards';
import { PokerEmotions } from '../../../../table/seats/PokerEmotions';
import { SeatPanel } from '../../../../table/seats/SeatPanel';
import type { Slot } from '../../../../table/seats/slots';
import { slotOf } from '../../../../table/seats/slots';
import type { TableSeats } from '../../../../table/seats/tableSeats';
import { ddzSystem } from '../../flow/DdzSystem';
import { DdzGamePhase, DdzWinnerRole } from '../../rules/DdzDef';
import type { DdzData } from '../../state/DdzData';
import type { DdzPlayerInfo } from '../../state/DdzPlayerInfo';
import { DdzUiAtlas } from '../DdzUiAtlas';

const names: Record<Slot, string> = { self: 'playerSelf', left: 'playerLeft', right: 'playerRight' };

/** The three seats of a Dou Di Zhu table, drawn from its record. `table`: the node of the table's prefab. */
export class DdzSeats implements TableSeats {
  readonly nodes: Record<Slot, Node>;
  readonly heads: Record<Slot, Node>;
  private readonly panels: Record<Slot, SeatPanel>;
  private readonly cards: PlayerCards;

  /** The landlord's mark is still on its way to him. */
  isFlagFlying = false;
  /** How many cards the others have been dealt so far; null once the record's numbers count. */
  dealt: number | null = null;
  /** The old totals stay until the result of the hand is shown. */
  holdScores = false;
  private hasResults = false;

  constructor(table: Node) {
    this.nodes = mapValues(names, (name) => table.getChildByName(name)!);
    this.panels = mapValues(this.nodes, (node) => node.getComponent(SeatPanel)!);
    this.heads = mapValues(this.panels, (panel) => panel.headIcon);
    this.cards = PlayerCards.over(table, this);
    PokerEmotions.over(table, this);
  }

  get table(): DdzData | null {
    return ddzSystem.ddzData;
  }

  slotOf(seat: number): Slot {
    return this.table ? (slotOf(seat, this.table) as Slot) : 'self';
  }

  private panelOf(seat: number): SeatPanel {
    return this.panels[this.slotOf(seat)];
  }

  /** Who sits there, with what the record says of him. */
  refresh(): void {
    const { table } = this;
    // After a lost connection the others sit down first, and nobody's place is known yet.
    if (!table || table.selfSeat < 0) return;
    for (let seat = 0; seat < table.getPlayerCnt(); seat++) {
      const player = table.getPlayer(seat);
      const panel = this.panelOf(seat);
      if (player && isSeated(player) && table.phase >= DdzGamePhase.Started) this.draw(player, panel, table);
      else panel.clear();
    }
  }

  private draw(player: DdzPlayerInfo, panel: SeatPanel, table: DdzData): void {
    const { seat, isLandlord, doubled, curScores, handCount } = player;
    panel.showPlayer(player, formatNickname(player.nickName.trim(), 7) || `座位${seat}`);
    if (!this.holdScores) panel.showScore(curScores);
    panel.showCount(this.hasResults ? 0 : (this.dealt ?? handCount));
    const isLord = table.lordSeat >= 0 && (isLandlord || seat === table.lordSeat);
    panel.setMark('dzSprite', isLord && !this.isFlagFlying);
    panel.setMark('double', doubled);
  }

  /** Nobody sits anywhere, and nothing is said. */
  clear(): void {
    for (const panel of Object.values(this.panels)) panel.clear();
    this.closeCards();
    this.hasResults = false;
    this.holdScores = false;
    this.isFlagFlying = false;
    this.dealt = null;
  }

  closeCards(): void {
    this.cards.close();
  }

  sayPass(seat: number): void {
    this.say(seat, 'text_buchu', true);
  }

  /** 0: no call. */
  sayCall(seat: number, score: number): void {
    this.say(seat, score > 0 ? `text_${score}fen` : 'text_bujiao');
  }

  sayDouble(seat: number): void {
    this.say(seat, 'jiabei');
  }

  private say(seat: number, words: string, isPass = false): void {
    const turned = this.slotOf(seat) === 'right' ? '_right' : '';
    this.panelOf(seat).say(DdzUiAtlas, `playview_qipao_${words}${turned}.png`, isPass);
  }

  hush(seat: number): void {
    this.panelOf(seat).hush();
  }

  /** At once, or fading after so many seconds. */
  hushAll({ after }: { after?: number } = {}): void {
    for (const panel of Object.values(this.panels)) panel.hush(after);
  }

  /** Calls and doubles are old news once cards are played; passes stay. */
  hushCalls(): void {
    for (const panel of Object.values(this.panels)) panel.hushCall();
  }

  /** What the hand has brought each of them. */
  showResults(winnerRole: number): void {
    this.hasResults = true;
    for (const player of this.table?.playerInfoMap ?? []) {
      const isLord = player.seat === this.table?.lordSeat;
      const hasWon = winnerRole === (isLord ? DdzWinnerRole.Landlord : DdzWinnerRole.Farmer);
      this.panelOf(player.seat).showResult(player.winScores, hasWon && player.winScores >= 0);
    }
  }

  writeTotals(): void {
    this.holdScores = false;
    for (const player of this.table?.playerInfoMap ?? [])
      this.panelOf(player.seat).showScore(player.curScores);
  }
}

/** A record may be there before its player. */
const isSeated = ({ userId, nickName }: DdzPlayerInfo) =>
  !['', '0', '-1'].includes(String(userId).trim()) || nickName.trim() !== '';
