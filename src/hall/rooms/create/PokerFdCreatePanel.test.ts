/*
 * Drives the text-only rule panel without a screen, by emitting clicks on nodes found by their
 * texts. Both tests share one panel and one root; each mounts anew, which replaces the rows.
 */
import { expect, test } from 'vitest';
import { GameType } from '../../../core/defs/GameDef';
import { headless } from '../../../engine/headless/headless';
import { Node } from '../../../engine/node';
import { canvas } from '../../../engine/scene';
import { PokerFdCreatePanel } from './PokerFdCreatePanel';

const h = await headless();
const root = new Node('rules');
canvas.addChild(root);
const panel = new PokerFdCreatePanel();
const rows = () => root.children.map(({ name }) => name);
/**
 * Looks the node up at each press, because a choice rebuilds the rows.
 */
const press = (path: string) => root.getChildByPath(path)!.emit('click');

test('what was chosen decides what else is offered, and somebody keeps it', async () => {
  const kept: unknown[] = [];
  const keep = () => kept.push(panel.getPayload().game_count);
  panel.mount(root, GameType.GUANDAN, { levelCardOptions: 1 }, keep);
  expect(rows()).toEqual(['玩法', '搭档', '级牌', '规则']);
  // Brings in the row '局数', so four rows become five. The callback notes 8 rounds now and 12 after
  // the next press.
  press('级牌/固定打2');
  press('局数/12局');
  expect([rows().length, kept]).toEqual([5, [8, 12]]);
});

test('two rules exclude each other', async () => {
  panel.mount(root, GameType.RUNFAST);
  const chosen = () => [panel.getRule().qiangguan, panel.getRule().openwith3];
  press('规则/抢关');
  expect(chosen()).toEqual([true, false]);
  press('规则/开门见3');
  expect(chosen()).toEqual([false, true]);
  press('首出/轮流先出');
  expect(root.getChildByPath('规则/开门见3')).toBeNull();
  await h.advance(20);
});
