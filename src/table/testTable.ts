import art from 'virtual:art';
// Loaded on demand elsewhere, which takes real time; the tests' clock doesn't wait for it.
import '../engine/skeletonData';
import { mapValues } from 'es-toolkit';
import { assetManager } from '../assets/AssetManager';
import { registerTable } from '../assets/bundleTable';
import { installSpriteSetters } from '../assets/sprites/install';
import { CardCodec, CardPoint, CardSuit } from '../cards/CardCodec';
import { headless } from '../engine/headless/headless';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';

/** For the tests of cards and effects: an engine on a virtual clock, with the pictures of the poker tables. */

/** Seconds of each animation, by skeleton file. */
const skeletons: Record<string, Record<string, Record<string, number>>> = {
  module_poker_common: {
    blast: { blast_landmine: 1.45, rocket: 1.58, blast: 3.16 },
    plan: { Plan: 1.6 },
    shunzi: { animation: 1.3 },
    liandui: { other: 1 },
  },
  module_ddz: { Spring01: { chuntian: 2 } },
};

const still = (seconds: number) => ({ bones: { root: { rotate: [{ time: 0 }, { time: seconds }] } } });

installHost(headlessHost());
export const h = await headless({
  readFile: (address) => {
    const [bundle, file] = address.replace('art/', '').split('/');
    const animations = skeletons[bundle!]?.[file!];
    if (!animations) return null;
    const bones = [{ name: 'root' }];
    return JSON.stringify({ skeleton: { spine: '4.3' }, bones, animations: mapValues(animations, still) });
  },
});
assetManager.init();
installSpriteSetters();
registerTable(
  {
    module_poker_common: {
      'prefab/handCard.prefab': () => import('./cards/handCard.prefab'),
      'prefab/disCard.prefab': () => import('./cards/disCard.prefab'),
      'prefab/bottomCard.prefab': () => import('./cards/bottomCard.prefab'),
      'prefab/backCard.prefab': () => import('./cards/backCard.prefab'),
    },
    module_ddz: {},
  },
  mapValues(art, (index, bundle) => ({
    ...index,
    skeletons: Object.fromEntries(
      Object.keys(skeletons[bundle] ?? {}).map((file) => [
        `deps/json/${file}.json`,
        { data: `${bundle}/${file}`, regions: {} },
      ]),
    ),
  })),
);

const suits = { s: CardSuit.Spade, h: CardSuit.Heart, c: CardSuit.Club, d: CardSuit.Diamond };
const points = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k', 'a'];

/** "s10" is the ten of spades; "X" and "x" are the big and the small joker. */
export function card(name: string): number {
  if (name === 'X') return CardCodec.encode(CardSuit.Joker, CardPoint.JokerBig);
  if (name === 'x') return CardCodec.encode(CardSuit.Joker, CardPoint.JokerSmall);
  return CardCodec.encode(suits[name[0] as keyof typeof suits], points.indexOf(name.slice(1)));
}
export const cards = (names: string) => names.split(' ').filter(Boolean).map(card);
