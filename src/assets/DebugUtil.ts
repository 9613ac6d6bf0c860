import { assets } from '../engine/assets';
import { assign } from '../engine/assign';
import { engine } from '../engine/engine';
import { Label } from '../engine/label';
import { Node } from '../engine/node';
import { canvas } from '../engine/scene';

/** Bytes of a pixel, by the kind of file. Drawn pictures stand for PNG files. */
const pixelBytes: Readonly<Record<string, number>> = { '.png': 4, '.svg': 4, '.jpg': 3 };

/** How much memory the textures take, for the memory watcher and for a readout on the screen. @others */
export class DebugUtil {
  private static isOpen = false;
  private static label: Label | null = null;

  /** Megabytes, cut to two decimals. */
  static getMemory(): number {
    let bytes = 0;
    for (const { width, height, extension } of assets.textures()) {
      bytes += width * height * (pixelBytes[extension] ?? 0);
    }
    return Math.floor((bytes / 1_048_576) * 100) / 100;
  }

  /** Refreshes the readout, if it is switched on. */
  static showMemory(): void {
    if (!DebugUtil.isOpen) return;
    DebugUtil.label ??= makeLabel();
    DebugUtil.label.text = `${DebugUtil.getMemory().toFixed(2)} MB`;
  }

  static openDebug(): void {
    DebugUtil.isOpen = true;
    DebugUtil.showMemory();
    if (DebugUtil.label) DebugUtil.label.node.active = true;
  }

  static closeDebug(): void {
    DebugUtil.isOpen = false;
    if (DebugUtil.label) DebugUtil.label.node.active = false;
  }
}

function makeLabel(): Label {
  const { width, height } = canvas;
  engine.console.warn('DebugUtil', width, height);
  const node = assign(new Node('memory'), {
    width: width - 60,
    height: height - 60,
    x: width / 2 - 30,
    color: 0xff0000,
    zIndex: 250,
  });
  const label = assign(node.addComponent(Label), {
    fontSize: 30,
    overflow: 'shrink',
    align: 'left',
    verticalAlign: 'top',
  });
  canvas.addChild(node);
  return label;
}
