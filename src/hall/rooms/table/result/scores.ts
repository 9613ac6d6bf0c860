import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';

export const signed = (score: number): string => (score > 0 ? `+${score}` : String(score));

/** Cut to tenths of a percent. */
export const rate = (part: number, whole: number): string =>
  whole > 0 ? `${Math.floor((part * 1000) / whole) / 10}%` : '0%';

const won = 0xe2401c;
const lost = 0x3d639c;

export function writeScore(node: Node, text: string, isWin: boolean): void {
  node.getComponent(Label)!.text = text;
  node.color = isWin ? won : lost;
}
