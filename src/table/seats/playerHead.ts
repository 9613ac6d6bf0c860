import { sameId } from '../../core/utils/sameId';
import type { Sprite } from '../../engine/sprite';
import { isRemoteAvatarUrl, setPlayerFigure } from '../../hall/util/heads';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { userinfo } from '../../net/records/UserInfo';

export type HeadOwner = Pick<GamePlayer, 'userId' | 'avatar' | 'figureId'>;

/** A player's picture, the same wherever a table shows him: his record has an address or a built-in head's number. */
export function showPlayerHead({ userId, avatar, figureId }: HeadOwner, sprite: Sprite): void {
  const own = sameId(userId, userinfo.userId) ? userinfo.avatarUrl : '';
  const figureURL = [own, avatar].find(isRemoteAvatarUrl);
  setPlayerFigure(userId, Number(avatar) > 0 ? avatar : figureId, { figureURL }, sprite);
}
