/*
 * Seats one headless client at a mahjong table and checks what the views show, and what they
 * report, as time is moved on by hand. The client is opened once while the module loads, so the
 * tests share a table and its record, and those that alter the player count, the dealer or the
 * window put them back. Instead of waiting for the server, the tests raise messages on the message
 * centre or call a view directly. Callbacks and messages that come back land in one list of
 * strings, which is compared before and after a stretch of time.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { GameMsgEvents } from '../../src/core/defs/GameMsgEvents';
import { HoldMsg, Side, TileSuit } from '../../src/core/defs/MahjongDef';
import { MahjongEventDef as Event } from '../../src/core/defs/MahjongEventDef';
import { NotifyEvent } from '../../src/core/defs/NotifyEvent';
import { assets } from '../../src/engine/assets';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Sprite } from '../../src/engine/sprite';
import { RoundStartView } from '../../src/games/mahjong/view/deal/RoundStartView';
import { EffectManager } from '../../src/games/mahjong/view/effects/EffectManager';
import { MahjongLocalEffectIds } from '../../src/games/mahjong/view/effects/MahjongCommonEffectDef';
import { MahjongEffectDef as Effect } from '../../src/games/mahjong/view/effects/MahjongEffectDef';
import { ScoreAction } from '../../src/games/mahjong/view/effects/ScoreAction';
import { TableClock } from '../../src/games/mahjong/view/furniture/TableClock';
import { FixmissingView } from '../../src/games/mahjong/view/missing/FixmissingView';
import { MissingIconAnim } from '../../src/games/mahjong/view/missing/MissingIconAnim';
import { msgQueue } from '../../src/net/queue/MsgQueue';
import { HaebPlayView } from '../../src/rulesets/mjhaeb/HaebPlayView';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { joinFirstMatch } from './matches';

/** A table at the own player's turn. Nothing further reaches it. */
const { h, server, scene } = await openClient({ seed: 4 });
await scene('hallScene', 30_000);
const honours = [769, 785, 801, 817, 1025, 1041, 1057];
// Has to come before the match is joined, as it lays down the hands of the next table. Seat 0
// deals and holds fourteen tiles, so the first question goes to the own player.
server.next('mjhaeb', {
  banker: 0,
  hands: [
    [1, 1, 17, 33, 49, 257, 273, 289, 513, 529, 545, 561, 561, 65],
    [1, 769, ...honours, 385, 337],
  ],
});
await joinFirstMatch(h, 'BtnMahjong');
// The request id appears with the first question. The queue is held after that, as a hold placed
// sooner could keep the question from the record that the tests work on.
await h.until(() => haebSystem.gameData?.getActionRequestId(), 20_000);
await h.advance(500);
msgQueue.pauseMsg(HoldMsg.HOLD_BIT_GAME_START);

const data = haebSystem.gameData!;
const heard: string[] = [];
/**
 * Serves as nothing but the owner of the subscriptions, so that one `offAll` drops them together.
 * One left over would write into the next test's list.
 */
const listener = {};
/**
 * Logs the bare name for a message without payload, otherwise the name and the payload as JSON: a
 * payload of 5 under the name 'free' becomes 'free 5'.
 */
const note = (event: string | Event, name: string) =>
  msgCenter.on(event, listener, (payload: unknown) =>
    heard.push(payload === undefined ? name : `${name} ${JSON.stringify(payload)}`),
  );
beforeEach(() => {
  heard.length = 0;
});
afterEach(() => msgCenter.offAll(listener));

const shown = (parent: Node) => parent.children.filter(({ active }) => active).map(({ name }) => name);
const places = (nodes: readonly Node[]) =>
  nodes.filter(({ active }) => active).map(({ name, x, y }) => `${name} ${Math.round(x)},${Math.round(y)}`);

describe('effects', () => {
  const manager = h.get('effectManager').requireComponent(EffectManager);
  const play = (effect: number, side = Side.SIDE_BOTTOM) =>
    manager.playEffectBySide(effect, side, () => heard.push('end'));

  // The two numbers bracket the end of each effect. With 900 and 960 nothing may be heard after
  // 900 ms; then 960 - 900 + 100 = 160 ms more pass, so the end has to fall between 900 and 1060
  // ms.
  test.each([
    ['a claim glides by', Effect.EFFECT_PENG, 900, 960],
    ['the name of a win stays longer', Effect.EFFECT_QI_DUI, 1400, 1480],
    ['an animation plays to its end', MahjongLocalEffectIds.EF_FAN_ShiSanYao, 1700, 2000],
  ])('%s', async (_, effect, before, after) => {
    play(effect);
    await h.advance(before);
    expect(heard).toEqual([]);
    await h.advance(after - before + 100);
    expect([heard, manager.node.children]).toEqual([['end'], []]);
  });

  test('it is over at once where there is nothing to play, and when the table is cleared', async () => {
    h.expectError(/fails as asked/);
    h.fail('spine/ddc', 9);
    play(MahjongLocalEffectIds.EF_FAN_QuanQiuRen);
    expect(heard).toEqual(['end']);
    play(MahjongLocalEffectIds.EF_FAN_DaDiaoChe);
    await h.until(() => heard.length === 2, 60_000);
    play(Effect.EFFECT_GANG);
    // Clearing cuts the running effect short but still reports its end, the third in the list, so
    // whoever waits for the callback goes on. The two seconds afterwards would bring a second
    // report to light.
    manager.resetEffectManager();
    await h.advance(2000);
    expect([heard, manager.node.children]).toEqual([['end', 'end', 'end'], []]);
  });

  test('only the own player sees light behind a rare win', async () => {
    const scales = (side: Side) => {
      play(MahjongLocalEffectIds.EF_FAN_QingJinGouGou, side);
      const all = manager.node.children[0]!.children.map(({ scale }) => scale);
      manager.resetEffectManager();
      return all;
    };
    expect([scales(Side.SIDE_BOTTOM), scales(Side.SIDE_LEFT)]).toEqual([[1.6, 1.6], [1]]);
  });
});

describe('scores', () => {
  const float = new ScoreAction(h.get('effect/scoreAction', { hidden: true }));
  // One text for each score view: that of its first child that is shown, or an empty string when
  // none is, as with a change of 0.
  const texts = () =>
    float.scoreViews_.map((view) => shown(view).map((name) => h.text(view.getChildByName(name)!))[0] ?? '');

  test('they float past, and new ones take the place of those that still float', async () => {
    float.addScoreLabel([10, -10, 0, 0]);
    float.start(() => heard.push('first'));
    await h.advance(500);
    expect([texts(), Math.round(float.scoreViews_[0]!.x)]).toEqual([['+10', '-10', '', ''], -430]);
    // New labels end the running flight at once, which is why 'first' is heard before `start` is
    // called again. The second flight has to last longer than 1250 ms and be over by 1400.
    float.addScoreLabel([0, 0, 5, -5]);
    expect(heard).toEqual(['first']);
    float.start(() => heard.push('second'));
    await h.advance(1250);
    expect([texts(), heard]).toEqual([['', '', '+5', '-5'], ['first']]);
    await h.advance(150);
    expect([texts(), heard]).toEqual([
      ['', '', '', ''],
      ['first', 'second'],
    ]);
  });

  test('they are told by seat, float beside whoever sits there, and hold the table up no longer', async () => {
    note(GameMsgEvents.GAME_LOCK_MSG, 'hold');
    note(GameMsgEvents.GAME_UNLOCK_MSG, 'free');
    msgCenter.notify(Event.MJE_SCORE_CHANGE, { scores: [30, -10, -12, -8] } as never);
    await h.advance(300);
    // Scores come in order of seats, while the views are indexed by side. Here seats 0 to 3 sit at
    // the bottom, right, opposite and left, so the -10 of seat 1 has to be found at the right.
    const beside = [Side.SIDE_BOTTOM, Side.SIDE_RIGHT, Side.SIDE_OPPOSITE, Side.SIDE_LEFT];
    expect(beside.map((side) => texts()[side])).toEqual(['+30', '-10', '-12', '-8']);
    await h.advance(1500);
    expect(heard).toEqual([`hold ${HoldMsg.HOLD_BIT_SCORE_CHANGE}`, `free ${HoldMsg.HOLD_BIT_SCORE_CHANGE}`]);
  });

  test('at a small table nobody sits opposite', () => {
    // The record is shared, so the count goes back to 4 below; otherwise the following tests would
    // run at a table of three.
    data.setPlayerCnt(3);
    float.addScoreLabel([1, 1, 1, 1]);
    expect(float.scoreViews_.map(({ active }) => active)).toEqual([true, false, true, true]);
    data.setPlayerCnt(4);
    float.reset();
  });
});

describe('the deal', () => {
  const view = h.get('roundStart').requireComponent(RoundStartView);
  const deal = () => {
    const sorted = data.getSelfPlayerInfo()!.getHand().getTiles();
    note(GameMsgEvents.GAME_UNLOCK_MSG, 'free');
    msgCenter.on(Event.MJE_CLIENT_REQUEST_ACTION, listener, ({ step }) => heard.push(`${step}`));
    view.playDispatchAnim(true, { unsorted: sorted.map(({ id }) => id!).reverse(), sorted }, () =>
      heard.push('end'),
    );
  };
  // Steps 1 to 4 are the deal proper; the 0, the release of the tiles and the callback close it.
  // `whole.slice(4)` is that closing part alone, which has to come even if the deal is hidden, cut
  // off or can't be loaded, so that the table isn't left held.
  const whole = ['1', '2', '3', '4', '0', `free ${HoldMsg.HOLD_BIT_TIDY_TILES}`, 'end'];

  test('four steps, and the table goes on within three seconds', async () => {
    const signs = () =>
      h.get('handView_3').children.map((tile) => tile.getChildByName('tingSign')!.activeInHierarchy);
    const before = signs();
    // Guards the comparison further down: if no tile bore the sign beforehand, two lists of
    // `false` would agree and prove nothing.
    expect(before).toContain(true);
    deal();
    await h.advance(2400);
    expect(heard).toEqual(whole);
    expect(signs()).toEqual(before);
    await h.advance(500);
    expect(uiManager.hasInView('fanpaiview.prefab')).toBe(false);
  });

  test('nobody waits for a deal that is gone', async () => {
    deal();
    await h.advance(100);
    uiManager.hideByName('fanpaiview.prefab');
    await h.advance(4500);
    expect(heard).toEqual(whole.slice(4));
  });

  test('a table that is recovered shows no deal that has yet to open', async () => {
    deal();
    // Raised right after the deal, before its view has opened. The closing part is expected
    // without any time passing, and the 300 ms after it show that the view doesn't open late.
    msgCenter.notify(NotifyEvent.HIDE_FANPAI_LAYER);
    expect(heard).toEqual(whole.slice(4));
    await h.advance(300);
    expect([heard, uiManager.hasInView('fanpaiview.prefab')]).toEqual([whole.slice(4), false]);
  });

  test('without its files the tiles lie there at once', async () => {
    h.expectError(/fails as asked/);
    h.fail('spine/face_1_fanpai', 99);
    // The tests above have already loaded this file. Unless the loaded copy is released, the deal
    // could use it and the failure set up here would have no effect.
    const file = (await import('../../src/assets/AssetManager')).assetManager.getAsset(
      'face_1_fanpai.json',
      'skeleton',
    );
    assets.release(file!);
    deal();
    await h.advance(4500);
    expect(heard).toEqual(whole.slice(4));
    h.fail('spine/face_1_fanpai', 0);
  });
});

describe('the exchange of three', () => {
  const layer = h.get('exchangeLayer', { hidden: true });
  const piles = ['meChangeTileImg', 'leftChangeTileImg', 'oppChangeTileImg', 'rightChangeTileImg'];
  const pilesNow = () => places(piles.map((name) => layer.getChildByName(name)!));

  test('the player confirms what he has picked', async () => {
    uiSystem.openUI('exchangeview.prefab', { notUseLoading: true });
    await h.until(() => h.find('btn_exchange'));
    msgCenter.on(Event.MJE_CLIENT_REQUEST_ACTION, listener, ({ requestId }) =>
      heard.push(`asks ${requestId}`),
    );
    h.tap('btn_exchange');
    msgCenter.notify(Event.MJE_VIEW_ENABLE_EXCHANGE_BTN, { isExchange: true });
    h.tap('btn_exchange');
    expect(heard).toEqual([`asks ${Event.MJE_REQ_EXCHANGE_SELECT}`]);
    uiManager.hideByName('exchangeview.prefab');
  });

  test('the tiles go round, and the player sees what he gets before the table goes on', async () => {
    note(GameMsgEvents.GAME_UNLOCK_MSG, 'free');
    note(Event.MJE_VIEW_EXCHANGE_ANIM_END, 'end');
    for (const seat of [0, 1, 2, 3])
      msgCenter.notify(Event.MJE_EXCHANGE_SELECTE_OVER, { seat, isRecovery: false });
    await h.advance(200);
    // Each entry is a name and a place, split at the blank later so that places alone are
    // compared. With exchange type 1 the own pile ends where the left one lay, the left where the
    // opposite one lay, and so on round.
    const homes = pilesNow();
    expect(homes).toHaveLength(4);
    data.setExchangeNewTileIds([1, 17, 33]);
    msgCenter.notify(Event.MJE_EXCHANGE_RESULT, { exchangetype: 1 });
    await h.advance(600);
    // Everybody's lie where the next player's lay.
    expect(pilesNow().map((pile) => pile.split(' ')[1])).toEqual(
      [1, 2, 3, 0].map((i) => homes[i]!.split(' ')[1]),
    );
    await h.advance(500);
    expect(shown(layer.getChildByName('exchangedTiles')!)).toEqual(['0', '1', '2']);
    expect(heard).toEqual([]);
    await h.advance(500);
    expect(heard).toEqual(['end', `free ${HoldMsg.HOLD_BIT_EXCHANGE_RESULT}`]);
    expect(layer.active).toBe(false);
  });
});

test('while all players choose no clock runs; then the dealer has his turn', () => {
  const clock = h.get(TableClock);
  const face = () => [
    textOf(clock.child('countdown')),
    ...clock.children.filter((quarter) => quarter.getChildByName('focus')?.active).map(({ name }) => name),
  ];
  const dealer = data.getDealerSeat();
  // The dealer becomes the seat after the own one, whatever that is, so the lit quarter has to be
  // the right one and can't be mistaken for the own turn.
  data.setDealerSeat((data.selfSeat + 1) % 4);
  msgCenter.notify(Event.MJE_FIXMISSING);
  expect(face()).toEqual(['']);
  msgCenter.notify(Event.MJE_FIXMISSING_RESULT);
  expect(face()).toEqual(['7', `${Side.SIDE_RIGHT}`]);
  data.setDealerSeat(dealer);
});

describe('the missing suit', () => {
  const open = async () => {
    uiSystem.openUI('fixmissingview.prefab', { notUseLoading: true });
    await h.until(() => h.find('btn_wan'));
    msgCenter.on(Event.MJE_CLIENT_REQUEST_ACTION, listener, ({ color }) => heard.push(`without ${color}`));
  };

  test('who gives up many tiles is asked; then he waits for the others', async () => {
    await open();
    h.get('fixmissingview').requireComponent(FixmissingView).refreshBtnState(); // as a rule set may
    // The first tap brings up just the warning and sends nothing. The second sends the suit and
    // takes the button away, and the view is gone once the result arrives.
    h.tap('btn_wan');
    expect([heard, h.find('bg_tips')?.active]).toEqual([[], true]);
    h.tap('btn_wan');
    expect([heard, h.find('btn_wan')]).toEqual([[`without ${TileSuit.TILE_SUIT_WAN}`], null]);
    msgCenter.notify(Event.MJE_FIXMISSING_RESULT);
    expect(uiManager.hasInView('fixmissingview.prefab')).toBe(false);
  });

  test('each suit flies to its player', async () => {
    const icons = h.get('layermissing').addComponent(MissingIconAnim);
    icons.onInit();
    icons.initData(false);
    icons.setMissingIcon(Side.SIDE_LEFT, 2);
    icons.playMissingAnimation(Side.SIDE_LEFT, (side) => heard.push(`there ${side}`));
    await h.advance(1300);
    expect([heard, places(icons.node.children)]).toEqual([['there 0'], ['missing0 -556,100']]);
    expect(icons.node.children[0]!.requireComponent(Sprite).frame).toBeTruthy();

    // They stay at the heads when the window changes.
    icons.initData(true);
    // Offset of each icon from its avatar in world coordinates: an icon at 134,78 by a head at
    // 100,100 gives '34,-22'. Being relative, the same strings have to hold at both window sizes.
    const fromHeads = () =>
      [0, 1, 2, 3].map((side) => {
        const [icon, head] = [`missing${side}`, `character${side}/avatar`].map((name) =>
          h.get(name).toWorld({ x: 0, y: 0 }),
        );
        return [icon!.x - head!.x, icon!.y - head!.y].map(Math.round).join();
      });
    const seated = ['34,-22', '38,-22', '-34,-22', '30,-15'];
    expect(fromHeads()).toEqual(seated);
    h.resize(844, 390);
    expect(fromHeads()).toEqual(seated);
    h.resize(1280, 720);
    icons.reset();
    expect(shown(icons.node)).toEqual([]);
  });
});

test('the player feels the drawn tile while the table waits', async () => {
  note(GameMsgEvents.GAME_UNLOCK_MSG, 'free');
  note(Event.GAME_MIYAN_ACTION_END, 'end');
  const tile = h.get('handView_3').children.find(({ active }) => active)!;
  msgCenter.notify(Event.GAME_MIYAN_ACTION, { node: tile });
  const before = h.get('miyanfront');
  expect(before.toWorld({ x: 0, y: 0 })).toEqual(tile.toWorld({ x: 0, y: 0 }));
  await h.advance(1000);
  expect([heard, before.active]).toEqual([[`free ${HoldMsg.HOLD_BIT_MIYAN}`, 'end'], false]);
});

test('what a claim costs is seen after its word, and also when the table is left before', async () => {
  const view = h.get('mjhaebScene').requireComponent(HaebPlayView);
  const scores = [0, 2, -2, 0];
  note(Event.MJE_SCORE_CHANGE, 'scores');
  for (const leave of [() => {}, () => view.reset()]) {
    view.onPengTile({ seat: 1, discardSeat: 2, tileid: 1, ting: false });
    // This message is kept back while the claim's word is shown: even the listener registered
    // above hears nothing for 500 ms. Leaving through `view.reset` must still let it through, or
    // the scores would be lost.
    msgCenter.notify(Event.MJE_SCORE_CHANGE, { scores, score_reason: 1 } as never);
    await h.advance(500);
    expect(heard).toEqual([]);
    leave();
    await h.advance(1000);
    // `splice(0)` also empties the log for the second turn. Exactly one entry means that the
    // scores were neither lost nor told twice.
    expect(heard.splice(0)).toHaveLength(1);
  }
});

test('a claim soon after another one lets go the scores of the first alone', async () => {
  const view = h.get('mjhaebScene').requireComponent(HaebPlayView);
  note(Event.MJE_SCORE_CHANGE, 'scores');
  const claim = (seat: number) => {
    view.onPengTile({ seat, discardSeat: 0, tileid: 1, ting: false });
    msgCenter.notify(Event.MJE_SCORE_CHANGE, { scores: [-seat, seat, 0, 0], score_reason: 1 } as never);
  };
  claim(1);
  await h.advance(500);
  claim(2);
  // The claims are 500 ms apart. At 1200 ms one set of scores is out and at 1700 ms both, so the
  // second set waits for its own claim, between 700 and 1200 ms, and doesn't leave with the first.
  await h.advance(700);
  expect(heard).toHaveLength(1);
  await h.advance(500);
  expect(heard).toHaveLength(2);
});

test('what the player was offered is gone when another one has won', async () => {
  // A missing panel reads as nothing offered, so the test first makes sure that a button was there
  // before the other player wins.
  const offered = () => h.find('actionPanel/btns')?.children.some(({ active }) => active) ?? false;
  msgCenter.notify(Event.MJE_SERVER_REQUEST_ACTION, { seat: 0 });
  await h.advance(300);
  expect(offered()).toBe(true);
  const hu_data = [{ seat: 1, gen: 0, multi: 1, hu_types: [], tiles: [] }];
  msgCenter.notify(Event.MJE_ACTION_WIN, { tile: 1, pao_seat: 2, hu_data } as never);
  await h.advance(300);
  expect(offered()).toBe(false);
});
