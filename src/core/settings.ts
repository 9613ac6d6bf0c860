/**
 * What differs from build to build, taken from the environment or an `.env` file:
 * `VITE_SERVER_URL=wss://...`. An empty setting switches its feature off.
 */
const env: Record<string, string | boolean | undefined> = import.meta.env ?? {};

/** All that may be set: a build refuses whatever else it's given. */
export const names = new Set<string>();

function text(name: string, fallback = ''): string {
  names.add(`VITE_${name}`);
  return String(env[`VITE_${name}`] ?? fallback);
}
const flag = (name: string): boolean => text(name) === 'true';
const picture = (name: string) => ({ url: text(name), id: text(`${name}_ID`) });
/** A fallback that a released build must never come with. */
const local = (fallback: string): string => (env.PROD ? '' : fallback);

export const settings = {
  /** What players read aloud to customer service: a number of its own for each release. */
  version: text('VERSION', '1.0.21.9'),
  /** Empty: the host that the page came from, path "/ws". */
  serverUrl: text('SERVER_URL'),
  /** "env_test" shows diagnostic displays in the hall and on the mahjong table. */
  environment: text('ENVIRONMENT', 'env_product'),
  /** Off silences the console for the whole run; on, players see the buttons of developers. */
  openLog: flag('OPEN_LOG'),
  /** Run as the development channel, whatever the platform. */
  isDevelop: flag('DEVELOP'),
  /** Where error lines are posted, whether they are logged or not. */
  errorWebhook: text('ERROR_WEBHOOK'),

  /** Shared by all guest accounts. */
  guestPassword: text('GUEST_PASSWORD', local('123456')),
  /** 16 characters. */
  chatKey: text('CHAT_KEY', 'F7C2A95D-1E8B3D4'),
  /** 8 characters; the server gives the other half. */
  cipherKeyPrefix: text('CIPHER_KEY_PREFIX', local('devcards')),

  /** The first screens must name who holds the rights, and the publication's numbers. */
  rightsLine: text('RIGHTS_LINE', local('著作权人：本地开发版')),
  registrationLine: text('REGISTRATION_LINE', local('出版物号：本地开发版 登记号：本地开发版')),
  contactAddress: text('CONTACT_ADDRESS', local('help@example.com')),

  /** Both end in "/". */
  headIconUrl: text('HEAD_ICON_URL'),
  tmpHeadIconUrl: text('TMP_HEAD_ICON_URL'),
  /** Base address of the built-in avatars, for pages outside the program. */
  avatarUrl: text('AVATAR_URL'),
  /** Host of the pictures of products that are sold for money. */
  productImageHost: text('PRODUCT_IMAGE_HOST'),
  /** Host that recorded voice messages are uploaded to. */
  uploadHost: text('UPLOAD_HOST'),

  /**
   * Pictures on shared cards, each with the id that the platform gave it after its review, as in
   * `VITE_SHARE_INVITE_PICTURE` and `VITE_SHARE_INVITE_PICTURE_ID`. Without one the platform takes the screen.
   */
  sharePictures: {
    base: picture('SHARE_PICTURE'),
    invite: picture('SHARE_INVITE_PICTURE'),
    friendRoom: picture('SHARE_ROOM_PICTURE'),
    redPacket: picture('SHARE_RED_PACKET_PICTURE'),
    menu: picture('SHARE_MENU_PICTURE'),
  },

  /** The platform's ids of the videos that are watched for a reward. The trial platform plays one for any id. */
  adUnits: {
    luckyWheel: text('AD_LUCKY_WHEEL', local('trial')),
    luckySign: text('AD_LUCKY_SIGN', local('trial')),
    mealCheckin: text('AD_MEAL_CHECKIN', local('trial')),
    sevenDaySign: text('AD_SEVEN_DAY_SIGN', local('trial')),
    newUserGift: text('AD_NEW_USER_GIFT', local('trial')),
    redPacket: text('AD_RED_PACKET', local('trial')),
  },

  /** The fishing game: its gate and its page. */
  fishGateHost: text('FISH_GATE_HOST'),
  fishGameUrl: text('FISH_GAME_URL'),
  /** Mini program that the lobby's mahjong button opens. */
  mahjongAppId: text('MAHJONG_APP_ID'),
};
