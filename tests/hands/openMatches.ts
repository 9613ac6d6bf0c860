import { GameUtil } from '../../src/core/defs/GameDef';
import { UIUtil } from '../../src/hall/UIUtil';
import { matchesIn } from '../headless/matches';
import { options } from './options';
import { game, h } from './session';

/** In the lobby, where the match list may be open already. */
export async function openMatches(): Promise<void> {
  if (!h.find('matchview')) {
    // The lobby's mahjong button opens one of them only.
    if (game.button === 'BtnMahjong') UIUtil.showProductView(GameUtil.GameTypeString2Type(options.game));
    else h.tap(game.button);
  }
  await h.until(() => matchesIn(h).length > 0);
  await h.advance(500);
}
