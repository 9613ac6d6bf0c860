import { LoseType, WinType } from '../rules/RunfastDef';
import type { RunfastData } from './RunfastData';
import type { RunfastPlayerInfo } from './RunfastPlayerInfo';

/** He never came to play a card, and loses double. */
const isClosed = ({ closed, remainCount, putCardCount }: RunfastPlayerInfo, { handCardNum }: RunfastData) =>
  closed || (remainCount > 0 ? remainCount === handCardNum : putCardCount === 0);

/** He led the hand and never came to play again. */
const isReverseClosed = ({ isFirstPut, putCardCount }: RunfastPlayerInfo) => isFirstPut && putCardCount <= 1;

/** Won or lost. */
export const inFigures = (score: number): string => (score > 0 ? `+${score}` : String(score));

/** What a player's score is made of: the cards that were left, what multiplied them, and bombs. */
export function explainScore(player: RunfastPlayerInfo, table: RunfastData): string {
  const { seat, remainCount, closed, settleScores, winScores } = player;
  const { adventureMultiplier: times, letGoSeat } = table;
  const cards = [
    remainCount > 0 ? `剩${remainCount}张牌` : '出完牌',
    times > 1 && `${times}倍`,
    closed && '被关翻倍',
    remainCount > 0 && letGoSeat >= 0 && (letGoSeat === seat ? '包赔' : '免赔'),
  ];
  const text = cards.filter(Boolean).join('，');
  const bombs = winScores - settleScores;
  return bombs === 0 ? text : `${text} ${inFigures(settleScores)}　炸弹 ${inFigures(bombs)}`;
}

/** What the own player has achieved who has won the hand. */
export function getWinType(table: RunfastData): WinType {
  const others = table.playerInfoMap.filter(({ seat }) => seat !== table.selfSeat);
  const closed = others.filter((player) => isClosed(player, table)).length;
  const isReverse = others.some(isReverseClosed);
  if (closed === 2 || (closed === 1 && isReverse)) return WinType.DOUBLE_CLOSE;
  if (closed === 1) return WinType.SINGLE_CLOSE;
  return isReverse ? WinType.REVERSE_CLOSE : WinType.NORMAL;
}

/** How the own player has lost. */
export function getLoseType(table: RunfastData): LoseType {
  const { letGoSeat, selfSeat } = table;
  if (letGoSeat >= 0) return letGoSeat === selfSeat ? LoseType.LET_GO_SELF : LoseType.LET_GO_OTHER;
  const self = table.getSelfPlayer();
  return self && (isClosed(self, table) || isReverseClosed(self)) ? LoseType.CLOSED : LoseType.NORMAL;
}
