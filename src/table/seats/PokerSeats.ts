import { mapValues } from 'es-toolkit';
import type { Node } from '../../engine/node';
import { formatNickname } from '../../hall/util/names';
import type { PokerData } from '../state/PokerData';
import type { PokerPlayer } from '../state/PokerPlayer';
import type { TableLook } from '../TableGame';
import { DrawnSeats } from './DrawnSeats';
import { SeatPanel } from './SeatPanel';
import type { Slot } from './slots';

const names: Record<Slot, string> = { self: 'playerSelf', left: 'playerLeft', right: 'playerRight' };

/** The seats of a table that is made of `TableParts`. */
export class PokerSeats<Player extends PokerPlayer, Data extends PokerData<Player>> extends DrawnSeats<
  Player,
  Data
> {
  readonly nodes: Record<Slot, Node>;
  protected readonly panels: Record<Slot, SeatPanel>;
  /** The hand is over, and nobody counts cards any more. */
  hasResults = false;

  /** `table`: the node of the table's prefab. */
  constructor(
    table: Node,
    data: () => Data | null,
    private readonly look: TableLook<Player, Data>,
  ) {
    super(data);
    this.nodes = mapValues(names, (name) => table.child(name));
    this.panels = mapValues(this.nodes, (node) => node.requireComponent(SeatPanel));
    this.openOver(table);
  }

  protected draw(player: Player, table: Data): void {
    const { seat, curScores } = player;
    const { marks, areCounted } = this.look;
    const panel = this.panelOf(seat);
    panel.showPlayer(player, formatNickname(player.nickName.trim(), 7) || `座位${seat}`);
    if (!this.holdsScores) panel.showScore(table.gameStart ? curScores : null);
    const isCounted = !this.hasResults && (areCounted?.(table) ?? true);
    panel.showCount(isCounted ? this.countOf(player) : 0);
    const shown = marks?.(player, table) ?? {};
    for (const [mark, isOn] of Object.entries(shown)) panel.setMark(mark, isOn);
  }

  override clear(): void {
    super.clear();
    this.hasResults = false;
  }

  /** A bubble; at the right seat, which is mirrored, with the words of `rightPicture`. */
  say(seat: number, picture: string, rightPicture: string, isPass = false): void {
    const isRight = this.slotOf(seat) === 'right';
    this.panelOf(seat).say(this.look.pictures, isRight ? rightPicture : picture, isPass);
  }

  sayPass(seat: number): void {
    const [picture, rightPicture] = this.look.pass;
    this.say(seat, picture, rightPicture, true);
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
  showResults(hasWon: (player: Player) => boolean): void {
    const { table } = this;
    this.hasResults = true;
    if (!table) return;
    for (const player of table.playerInfoMap) {
      const text = this.look.resultText(player, hasWon(player), table);
      this.panelOf(player.seat).showResult(text, hasWon(player));
    }
  }

  /** What a bomb has brought in mid-hand has been seen. */
  hideResults(): void {
    for (const panel of Object.values(this.panels)) panel.hideResult();
  }
}
