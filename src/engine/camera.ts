import { Component } from './component';
import { component } from './registry';
import { RenderTexture } from './renderTexture';
import { view } from './view';

/**
 * Takes a picture of its node and what lies below it whenever it is asked to. The screen needs none: it shows all
 * nodes of the group "default". Those of other groups are there for cameras only.
 */
@component('Camera')
export class Camera extends Component {
  /** Half the height of what it sees; 0: as much as the window shows. */
  orthoSize = 0;
  /** Behind the nodes. */
  clearColor = 0;
  /** 0 to 255. */
  clearOpacity = 0;
  target: RenderTexture | null = null;

  render(root = this.node): void {
    const { target, clearColor, clearOpacity } = this;
    if (!target?.width || !target.height) return;
    const height = 2 * this.orthoSize || view.height;
    const width = (height * target.width) / target.height;
    RenderTexture.darkroom?.develop(target, {
      root,
      width,
      height,
      color: clearColor,
      opacity: clearOpacity,
    });
  }
}
