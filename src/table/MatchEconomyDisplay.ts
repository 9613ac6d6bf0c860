/*
 * Shows the service fee of a coin table as a line of text in a small bar. `ensureLabel` finds or
 * builds the bar under a parent and returns its label, which `apply` then takes to show or hide
 * the bar and to write the fee. The fee is read from the match records anew whenever the bar is
 * shown.
 */
import { assign } from '../engine/assign';
import { Label } from '../engine/label';
import { Node } from '../engine/node';
import { signDataManager } from '../net/records/SignDataManager';
import { tourneyManager } from '../net/records/TourneyManager';
import { userMatch } from '../net/records/UserMatch';

const NONE = '—';
/** There for those who look for it. */
const quiet = { color: 0xffe9b8, opacity: 255 };

/** The line on a coin table that names its service fee. */
export class MatchEconomyDisplay {
  static shouldShow(): boolean {
    return userMatch.isCoinTable;
  }

  /**
   * The first source that has something wins: the match's own tax text, the sign data, then the
   * tourney's diamonds. Diamonds of 0 count as no fee and give the dash.
   */
  static resolveFeeText(): string {
    const match = userMatch.current;
    if (!match) return NONE;
    const { matchId, gameTypeString, matchTypeString } = match;
    const fee = match.tax.trim() || signDataManager.getMatchFeeDisplay(matchId);
    if (fee) return fee;
    const tourney = tourneyManager.findTourneyByMatchId(gameTypeString, matchTypeString, matchId);
    return tourney && tourney.diamond > 0 ? String(tourney.diamond) : NONE;
  }

  /** Finds or makes the line, hidden until it is applied. */
  static ensureLabel(parent: Node, y = 98, look = quiet): Label {
    // Found by name, so repeated calls reuse one bar instead of stacking new ones.
    const bar = parent.getChildByName('matchEconomyBar') ?? makeBar(parent);
    bar.y = y;
    const text = bar.child('lab');
    assign(text, look);
    return text.requireComponent(Label);
  }

  static apply(label: Label, { visible }: { visible: boolean }): void {
    const bar = label.node.parent;
    if (!bar) return;
    // The text is worked out only for a bar that shows, and a hidden one keeps its old text.
    bar.active = visible && MatchEconomyDisplay.shouldShow();
    if (bar.active) label.text = `服务费：${MatchEconomyDisplay.resolveFeeText()}`;
  }
}

/** Above the table's backgrounds and below everything else. */
function makeBar(parent: Node): Node {
  const bar = new Node('matchEconomyBar');
  const text = new Node('lab');
  assign(text.addComponent(Label), {
    fontSize: 20,
    lineHeight: 24,
    bold: true,
    outline: { color: 0x2f1a15, width: 3 },
  });
  bar.addChild(text);
  assign(bar, { zIndex: -1, active: false });
  parent.addChild(bar);
  // At -3 both backgrounds lie under the bar's -1.
  for (const name of ['crazybg', 'bg']) {
    const background = parent.getChildByName(name);
    if (background) background.zIndex = -3;
  }
  return bar;
}
