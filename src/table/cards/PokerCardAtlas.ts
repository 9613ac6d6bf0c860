import { CardSuit } from '../../cards/CardCodec';
import type { SpriteAtlas } from '../../engine/atlas';
import type { SpriteFrame } from '../../engine/spriteFrame';
import { loadPicture } from '../loads';
import { pokerSkinMgr } from '../skins/PokerSkinMgr';
import { UiAtlas } from '../UiAtlas';

const cards = new UiAtlas('module_poker_common', 'img/card');

/** What the equipped card back may bring pictures for: the files to try, in this order. */
const overrides = {
  back: () => [pokerSkinMgr.getBackRes(), 'card_image_back.png'],
  bigJoker: () => [pokerSkinMgr.getJokerRes('big'), 'card_image_Big_joker.png'],
  smallJoker: () => [pokerSkinMgr.getJokerRes('small'), 'card_image_small_joker.png'],
  decoS: () => [pokerSkinMgr.getDecoRes('s')],
  decoH: () => [pokerSkinMgr.getDecoRes('h')],
  decoD: () => [pokerSkinMgr.getDecoRes('d')],
  decoC: () => [pokerSkinMgr.getDecoRes('c')],
  stack: () => [pokerSkinMgr.getStackRes()],
};
type Key = keyof typeof overrides;

/** The pictures of the atlas that they take the place of. */
const replaced: Readonly<Record<string, Key>> = {
  card_back: 'back',
  card_back_1: 'back',
  card_face_joker1: 'bigJoker',
  card_face_joker2: 'smallJoker',
};
const decorations: Readonly<Record<number, Key>> = {
  [CardSuit.Spade]: 'decoS',
  [CardSuit.Heart]: 'decoH',
  [CardSuit.Diamond]: 'decoD',
  [CardSuit.Club]: 'decoC',
};

/** The pictures of one card back. Each has its own record, so what arrives after a change is not mixed in. */
interface Worn {
  id: number;
  frames: Map<Key, SpriteFrame>;
  loading: Promise<void> | null;
}
let worn: Worn = { id: 0, frames: new Map(), loading: null };

/** The pictures that cards are put together from, those of the equipped card back first. */
export class PokerCardAtlas {
  /** Null until it is loaded. */
  static get atlas(): SpriteAtlas | null {
    return cards.atlas;
  }

  static load(): Promise<SpriteAtlas> {
    return cards.load();
  }

  /** Brings the pictures of the card back that is equipped now. Never rejects. */
  static loadOverrides(): Promise<void> {
    const id = pokerSkinMgr.getCurCardBackId();
    if (id !== worn.id) worn = { id, frames: new Map(), loading: null };
    worn.loading ??= loadMissing(worn);
    return worn.loading;
  }

  static getSF(name: string): SpriteFrame | null {
    const key = replaced[name.replace(/\.png$/i, '')];
    return (key && worn.frames.get(key)) ?? cards.getSF(name);
  }

  /** What the card back shows in place of the large suit; null when it has nothing of its own. */
  static getDecoSF(suit: CardSuit): SpriteFrame | null {
    const key = decorations[suit];
    return (key && worn.frames.get(key)) ?? null;
  }

  /** The deck from which cards are dealt; null when the card back has none of its own. */
  static getStackSF(): SpriteFrame | null {
    return worn.frames.get('stack') ?? null;
  }
}

async function loadMissing(skin: Worn): Promise<void> {
  const keys = (Object.keys(overrides) as Key[]).filter((key) => !skin.frames.has(key));
  await Promise.all(
    keys.map(async (key) => {
      for (const file of overrides[key]()) {
        const frame = file && (await loadPicture(file));
        if (frame) {
          skin.frames.set(key, frame);
          return;
        }
      }
    }),
  );
  skin.loading = null;
}
