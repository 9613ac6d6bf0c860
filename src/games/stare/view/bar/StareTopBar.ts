import { Component } from '../../../../engine/component';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { stopTweens, tween } from '../../../../engine/tween';
import { resolveScoreBase } from '../../../../table/flow/scoreBase';
import { ink } from '../../../../ui/ink';
import { STARE_JPQ_KEYS } from '../../rules/StareDef';
import type { StareData } from '../../state/StareData';

/** So few cards to draw are worth a warning. */
const FEW_LEFT = 10;

const tone = { few: 0xffeb7e, plain: 0xffffff, gone: 0x8d7da8 };

/** What the hand is worth, the cards that can still be drawn, and those that nobody has shown yet. */
@component('StareTopBar')
export class StareTopBar extends Component {
  // From the prefab.
  board!: Node;
  baseScore!: Label;
  wall!: Label;
  multiple!: Label;
  recorder!: Node;
  /** The treasure's five cards, face down. */
  treasure!: Node;

  draw(data: StareData): void {
    this.treasure.active = data.isTreasureEnabled;
    this.baseScore.text = String(resolveScoreBase(data.scoreBase));
    this.drawWall(data);
    this.drawMultiple(data);
    this.drawRecorder(data);
  }

  drawWall({ wallRemain }: StareData): void {
    this.wall.text = String(wallRemain);
    this.wall.node.color = wallRemain <= FEW_LEFT ? tone.few : tone.plain;
  }

  /** When it grows, it says so. */
  drawMultiple(data: StareData, treasure = 1): void {
    const { node, text } = this.multiple;
    this.board.active = true;
    const multiple = data.getDisplayMultiple(treasure);
    this.multiple.text = `${multiple}倍`;
    if (!(multiple > Number.parseInt(text, 10))) return;
    stopTweens(node);
    node.scale = 1.7;
    tween(node).to(0.45, { scale: 1 }, 'backOut').start();
  }

  drawRecorder(data: StareData): void {
    this.recorder.active = true;
    for (const key of STARE_JPQ_KEYS) {
      const label = this.recorder.child(String(key), Label);
      const count = data.recorder.count(key);
      label.text = String(count);
      label.node.color = count > 0 ? ink.cream : tone.gone;
    }
  }

  hide(): void {
    for (const part of [this.board, this.recorder, this.treasure]) part.active = false;
  }
}
