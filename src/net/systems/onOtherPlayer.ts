import { sameId } from '../../core/utils/sameId';
import { userinfo } from '../records/UserInfo';
import { onLogin } from './onLogin';

/** Runs when another player signs in than the one before: nothing that was known of that one holds for him. */
export function onOtherPlayer(owner: object, run: () => void): void {
  let last = userinfo.userId;
  onLogin(owner, () => {
    if (sameId(userinfo.userId, last)) return;
    last = userinfo.userId;
    run.call(owner);
  });
}
