/*
 * Takes one headless client through the menus, chat, settings and exits of a mahjong table by
 * tapping nodes by name and waiting until others show. The tests form a chain: the first sits
 * down, the following ones use that table, and the bankrupt player's exit leads to the match list,
 * from which the next test sits down again. The room tests then go on from the match list and from
 * the hall. What the server would say is partly raised on the message centre and partly answered
 * by the harness's own server.
 */
import { expect, test, vi } from 'vitest';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { MahjongEventDef } from '../../src/core/defs/MahjongEventDef';
import { EffectManager } from '../../src/games/mahjong/view/effects/EffectManager';
import { CharacterEmotionDef } from '../../src/hall/defs/CharacterEmotionDef';
import { userMatch } from '../../src/net/records/UserMatch';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { HaebPlayView } from '../../src/rulesets/mjhaeb/HaebPlayView';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { faultsOf } from '../screens/faultsOf';
import { openClient } from './client';
import { Friends } from './friends';
import { joinFirstMatch } from './matches';

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);

/**
 * Prepares the table before joining it, with seat 0 as dealer so that the own player is asked
 * first. It's done when a question is open and the deal's view has gone, as that could lie over
 * the buttons.
 */
async function sitDown(): Promise<void> {
  server.next('mjhaeb', { banker: 0 });
  await joinFirstMatch(h, 'BtnMahjong');
  await h.until(() => haebSystem.gameData?.getActionRequestId() && !h.find('fanpaiview'), 20_000);
}

const shows = (name: string) => h.find(name)?.activeInHierarchy === true;

test('the menu slides in, leads to the settings, and the own turn closes them', async () => {
  await sitDown();
  h.tap('btn_menu');
  await h.until(() => shows('menu_layout'));
  // `shows` can be true while the menu still slides, so the entries get 300 ms to come to rest
  // before one is tapped.
  await h.advance(300);
  h.tap('btn_setting');
  await h.until(() => shows('GameSettingView'));
  await h.until(() => !shows('MahjongButtonTools'));
  msgCenter.notify(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, { seat: 0 });
  await h.advance(300);
  expect(shows('GameSettingView')).toBe(false);
});

test('while the table is pressed it counts the tiles that nobody has seen', async () => {
  // Held down and not tapped, because the count goes away once the finger is lifted, as the end of
  // the test checks.
  const finger = h.touch();
  finger.start({ x: 640, y: 250 });
  await h.advance(800);
  // 136 tiles, less the own 14.
  const totals = h.get('jipaiqiView/container1').children.map((row) => Number(h.text(row.children[0]!)));
  expect(totals.reduce((sum, count) => sum + count)).toBe(122);
  finger.end();
  await h.advance(100);
  expect(shows('jipaiqiView')).toBe(false);
});

test('each phrase is said beside its player, fits its bubble, and goes', async () => {
  const say = (emote_id: number, from_seat: number) =>
    msgCenter.notify(convertMsg2ViewMsg('cproto.EmoteAck'), { emote_id, from_seat, to_seat: -1 } as never);
  const phrases = Object.entries(CharacterEmotionDef.EMOTION_IDS_CHAT1);
  for (const [i, [id, { str }]] of phrases.entries()) {
    // The phrases go round the seats, so the fifth is said by seat 0 again. Seat 0 sits at
    // `character3`, seat 1 at `character2`, and so on down.
    const seat = i % 4;
    say(Number(id), seat);
    await h.advance(100);
    const cell = h
      .get(`character${[3, 2, 1, 0][seat]}`)
      .children.find(({ name }) => name.startsWith('chatCell'))!;
    expect([h.text(cell.child('bg/lab')), faultsOf(cell)]).toEqual([str, []]);
    // After three seconds the bubble has to be destroyed, not just hidden. One left behind could
    // be found in place of that player's next bubble.
    await h.advance(3000);
    expect(cell.isValid).toBe(false);
  }
});

test('the own player says a phrase to the table', async () => {
  h.tap('btnChat');
  await h.until(() => shows('panel/wordNode/word8'));
  h.tap('panel/wordNode/word8');
  await h.until(() => h.find('character3/chatCell1'));
  expect([h.text('character3/chatCell1/bg/lab'), shows('chatContentPanel')]).toEqual(['就这？', false]);
});

test('a mood that the player taps is the one that the table sees, as the rule set has it', async () => {
  // Spied on the prototype because the table's manager exists already. The spy calls through, so
  // the lookup still works while it's recorded.
  const own = vi.spyOn(EffectManager.prototype, 'getEmotionResByEffectId');
  const moods: unknown[] = [];
  msgCenter.on(convertMsg2ViewMsg('cproto.EmoteAck'), moods, (told) => moods.push(told));
  h.tap('btnChat');
  await h.until(() => shows('panel/emojiBtn'));
  h.tap('panel/emojiBtn');
  await h.advance(100);
  h.tap(h.get('panel/emojiNode').children[2]!);
  await h.until(() => moods.length > 0);
  msgCenter.offAll(moods);
  const seat = haebSystem.gameData!.selfSeat;
  expect(moods[0]).toMatchObject({ emote_id: 1003, from_seat: seat, to_seat: seat });
  expect(own).toHaveBeenCalledWith(1003);
});

test('what is switched off in the settings is silent at once, and comes back', async () => {
  h.tap('btn_menu');
  await h.until(() => shows('menu_layout'));
  await h.advance(300);
  h.tap('btn_setting');
  await h.until(() => shows('GameSettingView'));
  await h.advance(300);
  const states: unknown[] = [];
  // The same taps serve both turns: in each row the child that is active is the one to tap, and
  // the tap changes the state to the other. The second turn thus brings music and phrases back for
  // the tests that follow.
  for (const _turn of ['off', 'on']) {
    for (const row of ['yinyue', 'duanyu']) {
      h.tap(h.get(`select/${row}`).children.find(({ active }) => active)!);
      await h.advance(100);
    }
    const phrase = { emote_id: Number(Object.keys(CharacterEmotionDef.EMOTION_IDS_CHAT1)[0]), from_seat: 1 };
    msgCenter.notify(convertMsg2ViewMsg('cproto.EmoteAck'), { ...phrase, to_seat: -1 } as never);
    await h.advance(100);
    states.push([h.music, shows('character2/chatCell2')]);
  }
  expect(states).toEqual([
    [undefined, false],
    ['art/table.mp3', true],
  ]);
  h.tap('GameSettingView/content/btn_close');
  await h.advance(300);
});

test('who comes back to his table sees that the server plays for him', async () => {
  haebSystem.sendTrust(true);
  await h.until(() => shows('trustView'));
  await h.advance(50);
  const tile = h.get('handView_3').children[0]!.child('tileBase').worldBox();
  // World y grows upwards, so the plate has to start above the upper edge of the own tiles and
  // leaves them in view.
  expect(h.get('trustView/bg/plate').worldBox().y).toBeGreaterThan(tile.y + tile.height);
  const table = h.get('mjhaebScene').requireComponent(HaebPlayView);
  // Switching the view off and on stands for leaving the table and coming back; trust isn't asked
  // for again in between.
  table.enabled = false;
  await h.advance(100);
  table.enabled = true;
  await h.until(() => shows('trustView'));
  haebSystem.sendTrust(false);
  await h.until(() => !shows('trustView'));
});

test('the players can meet in the middle before a match, and then sit down', async () => {
  const view = h.get('mjhaebScene').requireComponent(HaebPlayView);
  // Seats are judged by opacity: 0 while the opening animation shows, 255 once it has gone.
  const seats = () => view.getCharacterNodes().map(({ opacity }) => opacity);
  view.doStartAnim();
  await h.until(() => shows('matchBegin'));
  expect(seats()).toEqual([0, 0, 0, 0]);
  await h.until(() => !shows('matchBegin'), 5000);
  expect(seats()).toEqual([255, 255, 255, 255]);
});

test('whoever has lost everything may ask for another hand, or leave, while the others play on', async () => {
  haebSystem.gameData!.getSelfPlayerInfo()!.setBankruptStage(true);
  msgCenter.notify(MahjongEventDef.MJE_BANKRUPT_RESULT, { seat: 0, score: '0' } as never);
  await h.until(() => shows('halfLandResult'));
  expect([shows('character3/bankrupt'), shows('gameInfo/btn_exit')]).toEqual([true, true]);
  await h.advance(500);
  const heard = vi.spyOn(server, 'handle');
  // Who did so in a tournament would lose his place.
  for (const [type, requests] of [
    ['schedule', []],
    ['island', ['cproto.ContinueReq']],
  ] as const) {
    // The calls pile up in the spy, so the order matters: 'schedule' goes first and has to leave
    // the list empty, then 'island' adds the one request. The other way round that request would
    // still be in the list.
    userMatch.current!.matchTypeString = type;
    h.tap('halfLandResult/btns/btn_continue');
    await h.advance(100);
    expect(heard.mock.calls.map(([, , call]) => call.record('req').messageName)).toEqual(requests);
  }
  h.tap('halfLandResult/bg_back/btn_exit');
  await h.until(() => shows('matchview'));
});

test('when the server has let the player go he is led to the match list', async () => {
  await sitDown();
  msgCenter.notify(convertMsg2ViewMsg('cproto.ExitMatchAck'));
  await h.until(() => shows('matchview'));
  await h.advance(500);
});

test('who has made a room can end it from the menu as long as he waits for his friends', async () => {
  h.tap('matchview/topNode/layout/close');
  await scene('hallScene');
  await h.advance(500);
  h.tap('BtnFD');
  await h.until(() => shows('btn_mj'));
  h.tap('btn_mj');
  await h.until(() => shows('createroomview'));
  await h.advance(100);
  h.tap('createroomview/content/btn_create');
  await h.until(() => shows('friendroomgameview'), 20_000);
  await h.advance(1000);
  h.tap('friendroomgameview/friend_node/btn_menu');
  await h.until(() => shows('menu_layout'));
  await h.advance(300);
  const entries = h.get('menu_layout').children.filter(({ active }) => active);
  expect(entries.map(({ name }) => name)).toEqual(['btn_help', 'btn_setting', 'btn_wanfa', 'btn_dismiss']);
  // Read before the room is dismissed, while the record still describes it. Checking that the
  // server knows the room now gives the later wait for its removal a meaning.
  const room = haebSystem.gameData!.roomData!.roomId;
  expect(server.tables.has(room)).toBe(true);
  h.tap('btn_dismiss');
  await h.until(() => shows('tipWindow'));
  await h.advance(500);
  h.tap('tipWindow/okBtn');
  await scene('hallScene');
  await h.until(() => !server.tables.has(room));
});

test('a guest leaves a room, and its owner hears who has gone', async () => {
  const friends = new Friends(h, server);
  const owner = await friends.signIn();
  const number = await friends.open(owner, 'mjhaeb');
  await h.advance(500);
  // Asking for the table by its number is what brings the guest into the friend's room.
  matchSystem.reqQueryTableinfo(number);
  await h.until(() => shows('friendroomgameview') && !shows('loadingWindow'), 20_000);
  await h.advance(1000);
  h.tap('friendroomgameview/friend_node/btn_menu');
  await h.until(() => shows('menu_layout'));
  await h.advance(300);
  h.tap('btn_exit');
  await h.until(() => shows('tipWindow'));
  await h.advance(500);
  h.tap('tipWindow/okBtn');
  await scene('hallScene');
  await h.until(() => owner.names.includes('GameExitAck'));
  // The table outlives the guest's exit, unlike the owner's dismissal in the test above. '10001'
  // is the account of the client under test.
  expect([owner.last('GameExitAck').uid, server.tables.has(number)]).toEqual(['10001', true]);
  await h.advance(1000);
  expect(shows('matchview')).toBe(false); // he didn't come from there
});
