import { assetManager } from '../assets/AssetManager';
import { engine } from '../engine/engine';
import { instantiate as instantiatePrefab } from '../engine/instantiate';
import type { Node } from '../engine/node';
import { canvas } from '../engine/scene';

/** Views whose prefab is named so are scenes, of which one is current; all others are panels. */
export function isScene(prefabName: string): boolean {
  return prefabName.toLowerCase().includes('scene.prefab');
}

/** A copy of a loaded prefab. */
export function instantiate(prefabName: string): Node {
  const prefab = assetManager.getAsset(prefabName, 'prefab');
  if (!prefab) throw new Error(`"${prefabName}" isn't loaded`);
  return instantiatePrefab(prefab);
}

/** What must be loaded before the view can show: its prefab, and the further files that the map knows. */
export function getDepResList(prefabName: string, deps: readonly string[] = []): string[] {
  if (!assetManager.getResUnit(prefabName)) throw new Error(`getDepResList prefabName = ${prefabName}`);
  const known = deps.filter((name) => {
    if (assetManager.getResUnit(name)) return true;
    engine.console.error('UIHelper', `getDepResList:${name}`);
    return false;
  });
  return [prefabName, ...known];
}

export function add2Stage(node: Node, parent: Node = canvas): void {
  parent.addChild(node);
}
