import { expect, test, vi } from 'vitest';
import { CardCodec } from '../../src/cards/CardCodec';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { EventId } from '../../src/core/defs/EventDef';
import { GameType } from '../../src/core/defs/GameDef';
import { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { runfastSystem } from '../../src/games/runfast/flow/RunfastSystem';
import { runfastDeck } from '../../src/games/runfast/rules/deck';
import { runfastAcks } from '../../src/games/runfast/state/runfastAcks';
import { RunfastPlayView } from '../../src/games/runfast/view/RunfastPlayView';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { handleAck } from '../../src/table/flow/acks';
import { HandCards } from '../../src/table/hand/HandCards';
import { holds } from '../../src/table/holds';
import { openClient } from './client';

const { h, scene } = await openClient();
await scene('hallScene', 30_000);
const byLabel = new Map(runfastDeck.map((card) => [CardCodec.shortLabel(card), card]));
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);

const said = async (name: string, fields: object) => {
  handleAck(runfastAcks, runfastSystem.rfData!, {
    '@type': `type.googleapis.com/pb.Runfast${name}`,
    ...fields,
  });
  await h.advance(600);
};

test('lead, follow, pass, settle', async () => {
  const sent: number[][] = [];
  vi.spyOn(runfastSystem, 'sendPlay').mockImplementation((play) => void sent.push([...play]));
  gameSystemMgr.addGameSystemMap(GameType.RUNFAST, runfastSystem);
  runfastSystem.createGameData(1, GameType.RUNFAST);
  const table = new Node('runfastScene.prefab');
  table.addComponent(RunfastPlayView);
  canvas.getChildByName('hallScene')!.active = false;
  canvas.addChild(table);
  await h.until(() => h.find('runfastJdPlayView'), 10_000);
  await said('GameStartAck', { property: '15,20,0,0,0,1,0,1', scores: [1000, 1000, 1000] });
  for (const seat of [0, 1, 2]) Object.assign(runfastSystem.rfData!.ensurePlayer(seat), { userId: 5 + seat });
  await said('DealAck', { seat: 0, hand_cards: cards('♥3 ♦3 ♣3 ♠4 ♥5 ♦5 ♣9 ♠9') });
  await said('PlayRequestAck', { seat: 0, requestid: 3, lead: true, must_heart3: true, timeout_sec: 15 });
  const hand = () => h.get('cardLayer').getComponent(HandCards)!;
  h.tap('btnDiscardTip');
  expect(hand().raised.length).toBeGreaterThan(0);
  h.tap('btnDiscard');
  expect(sent.length).toBe(1);
  await said('PlayAck', { seat: 0, cards: sent[0], card_type: 1 });
  await h.advance(4000);
  expect(hand().nodes.length).toBe(8 - sent[0]!.length);
  await said('PlayRequestAck', { seat: 1, requestid: 4, timeout_sec: 15 });
  await said('PlayAck', { seat: 1, cards: cards('♠2'), card_type: 1 });
  await said('PlayRequestAck', { seat: 0, requestid: 5, can_pass: true, timeout_sec: 15 });
  expect(h.find('btnCannot')).toBeTruthy();
  await h.advance(5500);
  expect(sent[1]).toEqual([]);
  await said('PassAck', { seats: [0] });
  const results = [0, 1, 2].map((seat) => ({
    seat,
    win_scores: seat === 1 ? 8 : -4,
    cur_scores: 1,
    cards: seat === 1 ? [] : cards('♣4'),
  }));
  await said('GameOverAck', { winner_seat: 1, results });
  expect(holds.has('settle')).toBe(true);
  await h.advance(900);
  expect(h.text('playerRight/winScore')).toBe('+8');
  await h.advance(1500);
  expect(holds.has('settle')).toBe(false);

  // The same end, seen after a lost connection.
  runfastSystem.rfData!.isInHistory = true;
  await said('GameOverAck', { winner_seat: 1, results });
  expect(holds.has('settle')).toBe(false);
  runfastSystem.rfData!.isInHistory = false;
  msgCenter.notify(convertMsg2ViewMsg(EventId.HISTORY_END_ACK));
  expect(holds.has('settle')).toBe(true);
});
