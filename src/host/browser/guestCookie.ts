import type { TextStore } from '../host';

/** Seconds: browsers keep no cookie for longer, so each start writes it anew. */
const FOUR_HUNDRED_DAYS = 34_560_000;

const isGuest = (key: string) => key.endsWith('_account_unique_id');

const write = (account: string, seconds: number) => {
  // biome-ignore lint/suspicious/noDocumentCookie: what stands in for it is too young
  document.cookie = `guest_account=${account}; max-age=${seconds}; secure; samesite=none; partitioned`;
};

/**
 * For a page that gets no local storage, as inside a page of another site, or has no room left in it. Browsers may still
 * give it cookies, and keep them apart for each such site. They go out with every request for a file, so there is one
 * only for what a guest would miss most: without his account he is somebody else after each reload.
 */
export const guestCookie: TextStore = {
  get(key) {
    const account = isGuest(key) && /(?:^|; )guest_account=([^;]+)/.exec(document.cookie)?.[1];
    if (!account) return null;
    write(account, FOUR_HUNDRED_DAYS);
    return account;
  },
  set(key, text) {
    if (isGuest(key)) write(text, FOUR_HUNDRED_DAYS);
    if (guestCookie.get(key) !== text) throw new Error('no local storage, or no room in it');
  },
  remove: (key) => isGuest(key) && write('', 0),
  clear: () => write('', 0),
};
