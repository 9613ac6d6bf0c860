import { headImgExt } from '../../assets/sprites/remote';
import { sameId } from '../../core/utils/sameId';
import type { Sprite } from '../../engine/sprite';
import { userinfo } from '../../net/records/UserInfo';

type Target = Sprite | null | undefined;
type Id = number | string | null | undefined;

const LAST_HEAD = 83;

const isPositive = (value: unknown): boolean => Number.isFinite(Number(value)) && Number(value) > 0;

/** The number of the built-in head that stands for an id: 1 to 83. */
export function mapHeadId(id: unknown): number {
  return isPositive(id) ? Math.trunc(Number(id)) % (LAST_HEAD + 1) || 1 : 1;
}

export function getHeadUrl(id: unknown, _isSelf: boolean, sprite: Target): void {
  sprite?.setSFAsyncEx(`head_${mapHeadId(id)}.png`);
}

export function isRemoteAvatarUrl(value: unknown): boolean {
  return /^https?:\/\//.test(String(value ?? '').trim());
}

/**
 * False when it's no address. It is another server's, so it decides nothing but where the picture comes from; how it
 * is read depends on `ext`, since such addresses often end in nothing or in another file's extension.
 */
export function showRemoteHead(sprite: Target, address: string | null | undefined, ext = '.jpg'): boolean {
  const isRemote = isRemoteAvatarUrl(address);
  if (isRemote) sprite?.setRemoteSFAsync(address!.trim().replace('http://', 'https://'), ext);
  return isRemote;
}

export function getWxFigure(_userId: Id, address: string | null | undefined, sprite: Target): void {
  showRemoteHead(sprite, address, headImgExt);
}

/**
 * A player's head: the picture that his record has an address of, else a built-in one by figure, else one by his id.
 * The own player's address is known from the login.
 */
export function setPlayerFigure(
  userId: Id,
  figureId: Id,
  info: { figureURL?: string | null } | null | undefined,
  sprite: Target,
): void {
  if (!sprite) return;
  const figureUrl = info?.figureURL;
  const own = sameId(userId, userinfo.userId) ? userinfo.avatarUrl : '';
  const remote = [figureUrl, own].find(isRemoteAvatarUrl);
  if (remote) getWxFigure(userId, remote, sprite);
  else getHeadUrl([figureId, figureUrl, userId].find(isPositive), false, sprite);
}

/** Of a player who waits at a friend room's table. */
export function applyWaitPlayerFigure(
  userId: Id,
  player: { avatar?: string; figureId?: Id; figureid?: Id } | null | undefined,
  sprite: Target,
): void {
  const info = player?.avatar ? { figureURL: player.avatar } : null;
  setPlayerFigure(userId ?? 0, player?.figureId || player?.figureid || 0, info, sprite);
}
