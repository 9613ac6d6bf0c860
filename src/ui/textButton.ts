import { label } from '../engine/label';
import { asset, type NodeSpec, node, ref } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { button } from '../engine/widgets/Button';
import { ink } from './ink';

const inks = { yellow: ink.onYellow, green: ink.onGreen, red: ink.onRed, blue: ink.onBlue };

interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A coloured button with a caption: yellow for the way on, blue for the way back. It's gray while it can't be used. */
export const textButton = (name: string, place: Place, color: keyof typeof inks, text: string): NodeSpec =>
  node(
    name,
    place,
    [
      sprite(`ui_btn_${color}.png`, { type: 'sliced' }),
      button({ caption: ref('text'), disabledFrame: asset('frame', 'ui_btn_gray.png') }),
    ],
    [node('text', { y: 3, color: inks[color] }, [label({ text, fontSize: 32, bold: true })])],
  );
