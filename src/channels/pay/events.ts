/** A pack was delivered: lists and panels of activities have changed. */
export const PACK_DELIVERED = 'packDelivered';

/** Something came with a purchase, which keeps it as its `award` until the player has seen it. */
export const AWARD_CAME = 'awardCame';

declare module '../../core/bus/News' {
  interface News {
    [PACK_DELIVERED]: [];
    [AWARD_CAME]: [];
  }
}
