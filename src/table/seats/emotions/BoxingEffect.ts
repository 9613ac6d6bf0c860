import { assign } from '../../../engine/assign';
import { component } from '../../../engine/registry';
import type { Throw } from './EmotionEffect';
import { SteppedEffect } from './SteppedEffect';
import { Side, stretch } from './sides';

const { SIDE_LEFT: left, SIDE_OPPOSITE: opposite, SIDE_RIGHT: right, SIDE_BOTTOM: bottom } = Side;

/** The fist's way is drawn into the file, one animation for each pair of seats. */
const punches: Readonly<Record<Side, Partial<Record<Side, string>>>> = {
  [bottom]: { [left]: 'a02', [opposite]: 'a01', [right]: 'a00' },
  [right]: { [left]: 'b01', [opposite]: 'b00', [bottom]: 'b02' },
  [opposite]: { [left]: 'c00', [right]: 'c02', [bottom]: 'c01' },
  [left]: { [opposite]: 'd02', [right]: 'd01', [bottom]: 'd00' },
};

/** A fist flies across the table, and bursts at the player it hits. */
@component('BoxingEffect')
export class BoxingEffect extends SteppedEffect {
  override playEmotion(way: Throw): void {
    const { fromSide, toSide, startPos, endPos } = way;
    this.steps = [
      { animation: punches[fromSide][toSide] ?? 'a00', seconds: 0.55, sound: 'emotion_boxing.mp3' },
      { animation: 'qjst_baozha' },
    ];
    this.node.child('step1').scaleX = stretch(startPos, endPos);
    assign(this.node.child('step2'), { x: endPos.x, y: endPos.y - 30 });
    const middle = { x: 0, y: 0 };
    super.playEmotion({ ...way, startPos: middle, endPos: middle });
  }

  protected override checkNeedFlip(): boolean {
    return false;
  }
}
