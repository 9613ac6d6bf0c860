/*
 * Shows a short text in a bubble at a point of world space. Opening the view runs `_updateUIData`,
 * which sets the text, sizes the background to it and moves the content into place. A touch that
 * ends on the mask hides the view.
 */
import { UILayerType } from '../../core/defs/UIEnum';
import { assign } from '../../engine/assign';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';

interface NodeTips {
  tips: string;
  /** In world space. */
  worldX: number;
  worldY: number;
  offsetX?: number;
  offsetY?: number;
}

/** Around the text. */
const PADDING = { x: 48, y: 32 };
/**
 * Keeps the bubble of a very short text in shape: a width of 8 + 48 = 56 is raised to 60.
 */
const SMALLEST = { width: 60, height: 40 };

/** A bubble beside something that needs a word. Any tap closes it, and does what it would have done without it. */
@component('CommonNodeTipsView')
@useBind
export class CommonNodeTipsView extends BaseView<NodeTips> {
  @bindPath() private mask!: Node;
  @bindPath() private content!: Node;
  @bindPath('content/bg') private bg!: Node;
  @bindPath(Label, 'content/tipsLabel') private tipsLabel!: Label;

  override get layerIndex(): number {
    return UILayerType.eUILT_Max;
  }

  override onLoad(): void {
    super.onLoad();
    this.mask.on('touch-end', this.hide, this);
  }

  override onEnable(): void {
    super.onEnable();
    this._updateUIData();
  }

  override _updateUIData(): void {
    const { tips = '', worldX = 0, worldY = 0, offsetX = 0, offsetY = 0 } = this._data ?? {};
    this.tipsLabel.text = tips;
    // Read after the text is set, since the bubble follows the label's size: 200 by 24 gives 248
    // by 56.
    const { width, height } = this.tipsLabel.node;
    this.bg.width = Math.max(width + PADDING.x, SMALLEST.width);
    this.bg.height = Math.max(height + PADDING.y, SMALLEST.height);
    assign(this.content, this.node.toLocal({ x: worldX + offsetX, y: worldY + offsetY }));
  }
}
