import { comp, node, type Prefab, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { PokerGameScene } from './PokerGameScene';

/** The prefab of a game's scene. The picture is seen until the component `playView` has mounted the table. */
export const pokerScene = (name: string, playView: string, picture: string): Prefab =>
  prefab(
    name,
    wholeScreen,
    [comp(PokerGameScene, { playView }), fillScreen()],
    [node('tableBackground', { ...wholeScreen, zIndex: -10 }, [sprite(picture), fillScreen()])],
  );
