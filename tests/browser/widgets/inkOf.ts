import { findOne } from '../../../src/engine/headless/lookup';
import { FBOScreenRegionComponent } from '../../../src/ui/widgets/capture/FBOScreenRegionComponent';

/** How many pixels of the picture that a node makes of itself are drawn on. */
export function inkOf(name: string): number {
  const texture = findOne(name, false)?.getComponent(FBOScreenRegionComponent)?.renderTexture;
  return texture?.readPixels().filter((value, i) => i % 4 === 3 && value > 0).length ?? 0;
}
