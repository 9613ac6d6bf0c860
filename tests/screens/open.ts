import { sceneManager } from '../../src/ui/SceneManager';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { faultsOf } from './faultsOf';
import { type Opening, screens } from './screens';

// In Node and in the page: from the lobby to a screen and back.

export function openingOf(name: string): Opening {
  const opening = screens[name];
  if (opening) return opening;
  throw new Error(`Say in tests/screens/screens.ts how it's opened: '${name}': { data: { ... } },`);
}

/** Where it's seen: itself, or the screen whose page it is. */
export const viewOf = (name: string) => openingOf(name).pageOf ?? (name as ScreenName);

export function open(screen: string): void {
  const name = viewOf(screen);
  const opening = openingOf(name);
  const { data, depsList } = opening;
  if (opening.open) opening.open();
  else uiManager.showInRootAsync({ name, data: { ...data }, depsList, notUseLoading: true });
}

export const isOpen = (name: string): boolean =>
  uiManager.hasInView(viewOf(name)) && (openingOf(name).isReady?.() ?? true);

/** Nothing of a toast that has gone by itself. */
export const nodeOf = (name: string) => uiManager.getNodeByName(viewOf(name));

export function faultsIn(name: string): string[] {
  const node = nodeOf(name);
  return node ? faultsOf(node) : [];
}

export function close(screen: string): void {
  const name = viewOf(screen);
  const opening = openingOf(name);
  if (opening.close) opening.close();
  else uiManager.hideByName(name);
}

export const isInLobby = (): boolean => sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab';
