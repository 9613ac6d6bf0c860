/*
 * Checks what a table shows beside the play: the equipped skins, the background and the fee line.
 * Each test gets a fresh table node, but the player's and the match's records are shared and not
 * reset. So the first test, which expects nothing to be equipped at its start, has to run before
 * the others.
 */
import { beforeEach, expect, test } from 'vitest';
import { DecoCategory } from '../core/defs/DecoDef';
import { Graphics } from '../engine/graphics';
import { Node } from '../engine/node';
import { canvas } from '../engine/scene';
import { Sprite } from '../engine/sprite';
import { MatchInfo } from '../net/records/MatchInfo';
import { tourneyManager } from '../net/records/TourneyManager';
import { userinfo } from '../net/records/UserInfo';
import { userMatch } from '../net/records/UserMatch';
import { MatchEconomyDisplay } from './MatchEconomyDisplay';
import { ensurePokerSceneTableBg } from './skins/PokerSceneTableBg';
import { pokerSkinMgr } from './skins/PokerSkinMgr';
import { h } from './testTable';

let table: Node;
beforeEach(() => {
  canvas.destroyAllChildren();
  table = new Node('table');
  canvas.addChild(table);
});

test('the player sees the table and cards that he has equipped, as far as there are pictures', async () => {
  expect([pokerSkinMgr.getStackRes(), await pokerSkinMgr.loadTableSpriteFrame()]).toEqual([null, null]);
  userinfo.equipped = { [DecoCategory.POKER_TABLE]: 2, [DecoCategory.POKER_TILE_BACK]: 3 };
  expect(pokerSkinMgr.getStackRes()).toBe('poker_3_stack_high.png');
  // Time moves on while the picture loads, so a load that waits for the engine can end.
  const [felt] = await Promise.all([pokerSkinMgr.loadTableSpriteFrame(), h.advance(100)]);
  expect(felt?.rect.width).toBe(640);
  // Replaces the whole record, so the table is gone too; back 99 has no skin, which must give null
  // and not a made-up file name.
  userinfo.equipped = { [DecoCategory.POKER_TILE_BACK]: 99 };
  expect([pokerSkinMgr.getStackRes(), pokerSkinMgr.getQiyuPaiSpine()]).toEqual([null, null]);
});

test('a scene without a picture gets plain felt, until it has one', async () => {
  h.resize(1600, 720);
  ensurePokerSceneTableBg(table);
  const ground = table.getChildByName('SceneTableBg')!;
  const shapes = () => ground.requireComponent(Graphics).drawings.flatMap((drawing) => drawing.shapes);
  expect([ground.zIndex, shapes()]).toEqual([-10, [expect.objectContaining({ x: -800, width: 1600 })]]);
  userinfo.equipped = { [DecoCategory.POKER_TABLE]: 2 };
  const [felt] = await Promise.all([pokerSkinMgr.loadTableSpriteFrame(), h.advance(100)]);
  // Set by hand, because the background only looks at the frame its sprite has and loads nothing.
  ground.requireComponent(Sprite).frame = felt;
  ensurePokerSceneTableBg(table);
  // One child: the ground was used again. No shapes: the felt was wiped when the picture took
  // over.
  expect([table.children.length, ground.width, shapes()]).toEqual([1, 1600, []]);
});

// The match's own fee comes first, without its blanks; an empty one falls back to the list's 20,
// and a 0 there counts as unknown.
test.each([
  { where: 'a coin table', type: 'island', tax: ' 500 ', diamond: 0, line: '服务费：500' },
  { where: 'one whose fee the list tells', type: 'island', tax: '', diamond: 20, line: '服务费：20' },
  { where: 'one without a known fee', type: 'island', tax: '', diamond: 0, line: '服务费：—' },
  { where: 'a friend room', type: 'fdtable', tax: '500', diamond: 0, line: null },
])('the fee line at $where', ({ type, tax, diamond, line }) => {
  const match = { matchId: 7, gameTypeString: 'ddz', matchTypeString: type, tax };
  userMatch.startMatchinfo = Object.assign(new MatchInfo(), match);
  // Same id, game and type as the match above, so that the list's entry belongs to it.
  tourneyManager.setTourneys([{ id: 7, game_type: 'ddz', match_type: type, diamond } as never]);
  const label = MatchEconomyDisplay.ensureLabel(table);
  MatchEconomyDisplay.apply(label, { visible: true });
  // Null stands for a hidden label: a friend room shows none, even with a fee of 500 and `visible`
  // set.
  expect(label.node.activeInHierarchy ? label.text : null).toBe(line);
  // Asking again, even with another argument, gives the label that is there and not a second one.
  expect(MatchEconomyDisplay.ensureLabel(table, 130)).toBe(label);
  MatchEconomyDisplay.apply(label, { visible: false });
  expect(label.node.activeInHierarchy).toBe(false);
});
