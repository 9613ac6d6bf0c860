/*
 * Puts a score's text into a label and tints it by win or loss; `signed` adds a plus above zero
 * only.
 */
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';

export const signed = (score: number): string => (score > 0 ? `+${score}` : String(score));

const won = 0xe2401c;
const lost = 0x3d639c;

export function writeScore(node: Node, text: string, isWin: boolean): void {
  node.requireComponent(Label).text = text;
  node.color = isWin ? won : lost;
}
