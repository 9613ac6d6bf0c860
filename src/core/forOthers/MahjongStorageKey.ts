/** Keys of the mahjong table, for `StorageUtil`. Its options are switches in `mahjongOptions.ts`. */
export const MahjongStorageKey = {
  BigDisCardShow: 'BigDisCardShow',
  DoubleClick: 'DoubleClick',
  ChangeDoubleClickTips: 'ChangeDoubleClickTips',
  LongClickTingPaiTips: 'LongClickTingPaiTips',
  DoubleClickTips: 'DoubleClickTips',
  RecallFriendGetdReawardCount: 'RecallFriendGetdReawardCount',
  SpringRace: 'SpringRace',
  VIP_SHOW: 'vip_show',

  /** The two values of an option; an absent one counts as open. */
  ValueOpen: '2',
  ValueClose: '1',
} as const;
