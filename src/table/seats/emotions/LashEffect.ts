import { audioMgr } from '../../../core/AudioManager';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { assign } from '../../../engine/assign';
import { component } from '../../../engine/registry';
import { Skeleton } from '../../../engine/skeleton';
import type { Point } from '../../../engine/transform';
import { tween } from '../../../engine/tween';
import { EmotionEffect, type Throw } from './EmotionEffect';
import { Side, stretch } from './sides';

const { SIDE_LEFT: left, SIDE_OPPOSITE: opposite, SIDE_RIGHT: right, SIDE_BOTTOM: bottom } = Side;
const SECONDS = 2.5;

/** How the file's animations number the seats. */
const number: Readonly<Record<Side, number>> = { [bottom]: 1, [left]: 2, [opposite]: 3, [right]: 4 };

/** The animation of the blow, by who takes it and who strikes. */
const blows: Readonly<Record<Side, Partial<Record<Side, string>>>> = {
  [left]: { [opposite]: 'baozha_42', [right]: 'baozha_42', [bottom]: 'baozha_12' },
  [opposite]: { [left]: 'baozha_13_23', [right]: 'baozha_43', [bottom]: 'baozha_13_23' },
  [right]: { [left]: 'baozha_24', [opposite]: 'baozha_34', [bottom]: 'baozha_14' },
  [bottom]: { [left]: 'baozha_21', [opposite]: 'baozha_41_31', [right]: 'baozha_41_31' },
};

/** How the one who was struck comes back. */
const returns: Readonly<Record<Side, string>> = {
  [left]: 'chuxian_12_32_42',
  [opposite]: 'chuxian_13_23_43',
  [right]: 'chuxian_14_24_34',
  [bottom]: 'chuxian_21_31_41',
};

/** A whip strikes a player off his seat; when it's over he sits there again. */
@component('LashEffect')
export class LashEffect extends EmotionEffect {
  private target: Side | null = null;

  override playEmotion({ fromSide, toSide, startPos, endPos }: Throw): void {
    const blow = blows[toSide][fromSide];
    if (!blow) {
      this.finish();
      return;
    }
    this.target = toSide;
    this.showTarget(false);
    audioMgr.playEffect('lash_e.mp3');
    this.play('out', returns[toSide], endPos);
    this.play('lash', blow, endPos);
    // Its origin lies at the lower edge of the table.
    this.play('dash', `daji_${number[fromSide]}_${number[toSide]}`, { x: 0, y: -360 });
    this.node.child('dash').scaleX = stretch(startPos, endPos);
    tween(this.node)
      .delay(SECONDS)
      .call(() => this.finish())
      .start();
  }

  /** Also when the table closes in the middle of it. */
  override onDisable(): void {
    super.onDisable();
    this.showTarget(true);
  }

  private showTarget(show: boolean): void {
    if (this.target === null) return;
    msgCenter.notify(MahjongEventDef.GAME_CHARACTOR_STATE, { side: this.target, show });
  }

  private play(part: string, animation: string, { x, y }: Point): void {
    const node = this.node.child(part);
    assign(node, { x, y });
    const skeleton = node.getComponent(Skeleton);
    if (skeleton?.animations.includes(animation)) skeleton.setAnimation(0, animation);
  }
}
