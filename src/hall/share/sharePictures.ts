/** A picture on the platform's own host, with the id that it gave when it had reviewed it. */
export interface SharePicture {
  url: string;
  id: string;
}

const unset: SharePicture = { url: '', id: '' };

/** Settings of the released build. Without a picture the platform takes one of the screen. */
export const sharePictures = { base: unset, invite: unset, friendRoom: unset, redPacket: unset };
