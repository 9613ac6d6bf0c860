import { parse } from 'node:path';
import type { Plugin } from 'vite';

/**
 * What PixiJS and the skeleton runtime bring along for other pages. This client has a loader of its own, and draws neither
 * videos nor SVG paths, gradients or clouds of particles.
 */
const unused = [
  'pixi.js/lib/assets/Assets.mjs',
  'pixi.js/lib/spritesheet/init.mjs',
  'pixi.js/lib/rendering/renderers/shared/texture/sources/VideoSource.mjs',
  'pixi.js/lib/scene/graphics/shared/buildCommands/buildArcToSvg.mjs',
  'pixi.js/lib/scene/graphics/shared/fill/FillGradient.mjs',
  'pixi.js/lib/scene/graphics/shared/fill/FillPattern.mjs',
  'pixi.js/lib/scene/graphics/shared/svg/SVGParser.mjs',
  'pixi.js/lib/scene/graphics/shared/svg/parseSVGPath.mjs',
  'pixi.js/lib/scene/particle-container/shared/ParticleBuffer.mjs',
  'pixi.js/lib/unsafe-eval/particle/generateParticleUpdatePolyfill.mjs',
  'spine-canvas/dist/SkeletonRenderer.js',
  'spine-core/dist/SkeletonBinary.js',
  'spine-pixi-v8/dist/assets/AtlasLoader.js',
  'spine-pixi-v8/dist/assets/SkeletonLoader.js',
];

/**
 * Nothing, under the name of its file. `Assets` has a second one, and PixiJS registers some of it: as nothing, too. Whoever
 * begins to use it hears why a build can't.
 */
const nothing = (name: string) => `
  class ${name} {
    static extension = { type: [] };
    constructor() { throw new Error('${name} is left out of builds, see unusedPlugin.ts'); }
  }
  export { ${name}, ${name} as ${name}Class };`;

export function unusedPlugin(): Plugin {
  return {
    name: 'unused',
    apply: 'build',
    load: (id) => (unused.some((file) => id.endsWith(file)) ? nothing(parse(id).name) : null),
  };
}
