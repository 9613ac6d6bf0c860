/*
 * Checks how cards get their pictures, turn over, slide and find their places, using real nodes
 * whose visible parts are read back by picture name. Loaded pictures, the canvas and `userinfo`
 * are shared, so the tests depend on their order. The first creates a card before loading anything
 * and then loads the prefabs and the atlas; later ones build on that and reload only the
 * overrides.
 */
import { expect, test } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { DecoCategory } from '../../core/defs/DecoDef';
import type { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { Sprite } from '../../engine/sprite';
import { userinfo } from '../../net/records/UserInfo';
import type { Slot } from '../seats/slots';
import { card, h } from '../testTable';
import { playedPlace } from './cardRows';
import { PokerCardAtlas } from './PokerCardAtlas';
import { PokerCardNode } from './PokerCardNode';
import { PokerCardPrefabType as Kind, PokerCardPrefab } from './PokerCardPrefab';

/**
 * The pictures `seen` can name; a part showing any other one comes out as undefined.
 */
const files =
  'card_face_holder card_back card_number_b_9 card_number_r_q card_style_spade card_style_heart card_court_heart_q card_face_jok_mini_r card_image_back card_image_Big_joker poker_2_back poker_2_deco_s'.split(
    ' ',
  );

/** What is seen of a card, part by part, by the names of the pictures. */
function seen(node: Node): Record<string, string | undefined> {
  const frameOf = (file: string) =>
    PokerCardAtlas.atlas?.getSpriteFrame(file) ?? assetManager.getAsset(`${file}.png`, 'frame');
  const parts = node.children.filter((part) => part.active && part.opacity > 0);
  // The trailing `&& frameOf(file)` matters where a picture isn't loaded: its missing frame could
  // equal the missing frame of an empty part, which would then be given that name.
  return Object.fromEntries(
    parts.map((part) => [
      part.name,
      files.find((file) => frameOf(file) === part.requireComponent(Sprite).frame && frameOf(file)),
    ]),
  );
}

test('cards can be made before anything is loaded, and get their pictures when they come', async () => {
  const node = PokerCardNode.create(card('s9'));
  canvas.addChild(node);
  expect([node.name, node.width, PokerCardNode.getCard(node)]).toEqual(['card_881', 160, 881]);
  // With one prefab failing, `loadAll` must still finish and `ready` must still become true.
  h.fail('module_poker_common/prefab/disCard');
  await Promise.all([PokerCardPrefab.loadAll(), PokerCardAtlas.load(), h.advance(700)]);
  expect(PokerCardPrefab.ready).toBe(true);
  // This is the node made before the loading, so the pictures have to reach cards that already
  // exist.
  expect(seen(node)).toEqual({
    cardBg: 'card_face_holder',
    cardNum: 'card_number_b_9',
    colorSmall: 'card_style_spade',
    colorBig: 'card_style_spade',
  });
});

// Only the hand card has a `backbg` part to lay over its face; the other two kinds swap the
// picture of `cardBg` itself. `toEqual` also proves that number and colours are gone while the
// card is down.
test.each([
  { kind: Kind.HAND, turned: { cardBg: 'card_face_holder', backbg: 'card_image_back' } },
  { kind: Kind.DISCARD, turned: { cardBg: 'card_image_back' } },
  { kind: Kind.BOTTOM, turned: { cardBg: 'card_image_back' } },
])('a card of kind $kind is turned down and up again', async ({ kind, turned }) => {
  await Promise.all([PokerCardAtlas.loadOverrides(), h.advance(100)]);
  const node = PokerCardNode.create(card('hq'), 1, kind);
  const face = seen(node);
  expect(face).toMatchObject({ cardBg: 'card_face_holder', cardNum: 'card_number_r_q' });
  // The bottom card has no `colorBig` part at all.
  expect(face.colorBig).toBe(kind === Kind.BOTTOM ? undefined : 'card_court_heart_q');
  PokerCardNode.setBack(node, true);
  expect(seen(node)).toEqual(turned);
  PokerCardNode.setBack(node, false);
  expect(seen(node)).toEqual(face);
});

test('a joker is one picture', () => {
  expect(seen(PokerCardNode.create(card('X')))).toEqual({
    cardBg: 'card_face_holder',
    cardNum: 'card_image_Big_joker',
  });
  expect(seen(PokerCardNode.create(card('X'), 1, Kind.BOTTOM))).toEqual({
    cardBg: 'card_face_holder',
    jokerFace: 'card_face_jok_mini_r',
  });
});

test('another card back brings its pictures, and what it lacks stays plain', async () => {
  userinfo.equipped = { [DecoCategory.POKER_TILE_BACK]: 2 };
  // The big joker of this set fails to load, so the joker below must keep its plain picture while
  // the rest changes.
  h.fail('module_poker_common/img/poker_skin/poker_2_joker_big', 4);
  await Promise.all([PokerCardAtlas.loadOverrides(), h.advance(300)]);
  expect(seen(PokerCardNode.create(card('s9'), 1, Kind.BACK))).toEqual({ cardBg: 'poker_2_back' });
  expect(seen(PokerCardNode.create(card('s9')))).toMatchObject({ decorateimg: 'poker_2_deco_s' });
  expect(seen(PokerCardNode.create(card('X'))).cardNum).toBe('card_image_Big_joker');
  expect(PokerCardAtlas.getStackSF()).toBe(assetManager.getAsset('poker_2_stack_high.png', 'frame'));
  // Puts the shared equipment back, and shows that the plain pictures return.
  userinfo.equipped = {};
  await Promise.all([PokerCardAtlas.loadOverrides(), h.advance(100)]);
  expect(seen(PokerCardNode.create(card('s9')))).toMatchObject({ colorBig: 'card_style_spade' });
});

test('a raised card slides up, and stays where it is put meanwhile', async () => {
  const node = PokerCardNode.create(card('s9'));
  // A card outside the scene would jump to its height at once, with no slide to observe.
  canvas.addChild(node);
  PokerCardNode.setSelected(node, true);
  await h.advance(40);
  expect([node.y > 0, node.y < 35]).toEqual([true, true]);
  // Down and up again in mid-slide: the card must still end at 35, not at an offset from where it
  // was caught.
  PokerCardNode.setSelected(node, false);
  PokerCardNode.setSelected(node, true);
  await h.advance(100);
  expect(node.y).toBe(35);
  PokerCardNode.setSelected(node, false);
  // Placed from outside while it slides down; the slide must give way instead of pulling the card
  // back to 0.
  node.y = -200;
  await h.advance(100);
  expect(node.y).toBe(-200);
});

// Cards are 43 apart and rows 52. Eleven own cards start at -5 * 43 = -215. At the sides a row
// holds eight, so card 8 opens the second. On the right the row ends at -54: ten cards start at
// -54 - 7 * 43 = -355, two at -97.
test.each<{ slot: Slot; count: number; places: Record<number, [number, number]> }>([
  { slot: 'self', count: 11, places: { 0: [-215, 0], 10: [215, 0] } },
  { slot: 'left', count: 10, places: { 0: [54, 0], 7: [355, 0], 8: [54, -52] } },
  { slot: 'right', count: 10, places: { 0: [-355, 0], 7: [-54, 0], 8: [-355, -52] } },
  { slot: 'right', count: 2, places: { 0: [-97, 0], 1: [-54, 0] } },
])('a play of $count cards at the $slot', ({ slot, count, places }) => {
  for (const [i, place] of Object.entries(places)) {
    const { x, y } = playedPlace(slot, Number(i), count);
    // The first row's y is -52 * 0, which is -0, and `toEqual` tells that from 0; adding 0 removes
    // the sign.
    expect([x, y + 0]).toEqual(place);
  }
});
