/*
 * Lists the screens by the file names of their prefabs: how a test gets from the lobby to each,
 * what it shows, which other states it has and how it is left. An entry without open() or close()
 * is shown and hidden by the view manager with its data; the others go through the program's own
 * functions or first put a made-up table, room or match into its shared records. isReady() may
 * have to be asked several times, as it can push things on by a step, such as a tab or a panel,
 * before it says yes. Methods that read this.data do so when they are called, so they must be
 * called on the opening that holds the wanted data. What open() puts into shared game systems is
 * for close() to take out again, or the next screen would find it.
 */
import type { Account } from '../../server/accounts/Account';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { ActivityId, ActivityStatus } from '../../src/core/defs/ActivityDef';
import { DecoCategory } from '../../src/core/defs/DecoDef';
import { GameType, GameUtil } from '../../src/core/defs/GameDef';
import { Side } from '../../src/core/defs/MahjongDef';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { findOne } from '../../src/engine/headless/lookup';
import { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { DdzData } from '../../src/games/ddz/state/DdzData';
import { TileGenerator } from '../../src/games/mahjong/state/TileGenerator';
import { UsualPlayer } from '../../src/games/mahjong/usual/UsualPlayer';
import { GameInfoHolder } from '../../src/games/mahjong/view/menu/GameInfoHolder';
import { getActPanelAckEventForActivity } from '../../src/hall/activities/ActivityDataService';
import { activityMgr } from '../../src/hall/activities/ActivityMgr';
import { openPokerFdCreatePanel } from '../../src/hall/rooms/openRooms';
import { RoomQuestion } from '../../src/hall/rooms/table/panel/FdRoomDialog';
import { UIUtil } from '../../src/hall/UIUtil';
import { openMall } from '../../src/hall/util/openScreen';
import { MatchInfo } from '../../src/net/records/MatchInfo';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { showZuzhuoView } from '../../src/net/systems/tableOverlays';
import { HaebData } from '../../src/rulesets/mjhaeb/HaebData';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { openLandResult } from '../../src/table/flow/tableViews';
import { ActionPanel } from '../../src/table/panel/ActionPanel';
import { BaseScene } from '../../src/ui/BaseScene';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { sceneManager } from '../../src/ui/SceneManager';
import type { ScreenName } from '../../src/ui/screens';
import { UIHelper } from '../../src/ui/UIHelper';
import { uiManager } from '../../src/ui/UIManagerEx';
import { mahjongTable } from '../headless/mahjongRecord';
import { endOfRoom, enterRoom, inRoom, leaveRoom, type Room, sitDown } from './inRoom';

/** What the player has come to. */
export interface Life {
  /**
   * Faces change this object in place, through having() and owning(), so it has to be set up
   * afresh for a state that shouldn't inherit the changes of another.
   */
  account: Account;
  /** On the clock of his server, in whole hours. */
  hour: number;
  /** He can be shown videos for a reward. */
  hasVideos: boolean;
  /** Whatever is free waits for him. */
  hasGifts: boolean;
}

/** A state of a screen: the fields of its data that differ. Before that the player's life may be changed. */
export type Face = object | ((life: Life) => object);

/** How a screen comes to be seen. All of it runs in Node as well as in the page. */
export interface Opening {
  /** What it shows; the longest texts and largest numbers that it may get. */
  data?: object;
  /** Its other states by their names. What is told of each is what differs from the first one. */
  faces?: Record<string, Face>;
  /**
   * Further prefabs that the view needs, handed to the view manager along with the data. An entry
   * with its own open() gets no such help and has to pass them itself, as 'matchRankView.prefab'
   * does.
   */
  depsList?: string[];
  /** In place of these two: whatever leads there from the lobby. */
  open?(): void;
  /** There is more to see than the open screen: a list has come, the player is asked. */
  isReady?(): boolean;
  /** It is a page of that screen, opened with it. */
  pageOf?: ScreenName;
  /** In place of the view manager's way to close it: leads back to the lobby. */
  close?(): void;
}

/**
 * Stands for a callback that is there but has no effect, which differs from undefined: a tip
 * window without closeBtnCallback is another state. As open and close of the lobby it also keeps
 * the view manager from showing or hiding a screen that is there already.
 */
const nothing = () => {};

/** An activity's window, after the server's panel, with one that has the longest texts and largest numbers. */
const activity = (
  name: ScreenName,
  id: ActivityId,
  data: object = {},
  faces?: Opening['faces'],
): Opening => ({
  data,
  faces,
  // The data isn't passed to the window here. It arrives later by way of isReady(), in the form in
  // which the server's panel would come.
  open() {
    // What an earlier screen has left of this activity has to go first. showPanel() takes any
    // lastUpdateTime but 0 as the sign that the server's panel has come, so an old record would
    // let it answer too early.
    activityMgr.clearActivityData(id);
    uiSystem.openUI(name, { notUseLoading: true });
  },
  // This answer has a side effect: each time it is yes, the made-up panel has just been sent once
  // more. Sending it again does no more than repeat the same payload.
  isReady() {
    return showPanel(id, this.data);
  },
});

/** In place of the server's panel, once that has come. */
function showPanel(id: ActivityId, panelPayload: object = {}): boolean {
  const record = activityMgr.getActivityData(id);
  // As long as the server's panel is outstanding, nothing is sent, since that panel would replace
  // the made-up one when it came. The caller has to ask again.
  if (record.lastUpdateTime === 0) return false;
  // Set before the message goes out, so that whoever hears it and looks at the record finds the
  // activity claimable already.
  record.status = ActivityStatus.CAN_CLAIM_REWARD;
  // Takes the way of a real answer, over the event that belongs to the activity's id, so that the
  // window fills itself with its usual code. Without a payload it gets an empty object.
  msgCenter.notify(getActPanelAckEventForActivity(id), { activity_id: id, panelPayload });
  return true;
}
/**
 * Long enough to need several lines in a window. 'tipScrollWindow.prefab' has it nine times in a
 * row, for a text that has to be scrolled.
 */
const longTip = '您的金币不足，无法进入该场次。请前往商城购买金币，或选择其他更适合您的场次继续游戏。';

/** A coin table of a game, until its player has to decide something. */
const table = (type: GameType, isAsked: () => boolean): Opening => ({
  // Signs up as the player would, and leaves the rest to the game. The match id is the type's
  // number times 100 plus 1, so a type of 3 would give 301, and the server's name is the type's
  // word followed by "-1".
  open() {
    // The exclamation mark relies on every type given to table() having a word; otherwise the
    // server's name would begin with "undefined".
    const word = GameUtil.GameTypeType2String(type)!;
    gameSystem.SignupReq('island', type * 100 + 1, `${word}-1`);
  },
  isReady: isAsked,
  // Leaves by way of the game system that is current at that moment. If no table has been reached
  // yet there may be none, and then nothing is done.
  close: () => gameSystemMgr.curGameSystem?.exitToHallFromGame(true),
});

/** The player's match is a coin table of Dou Di Zhu. */
function enterMatch(): void {
  // The landlord result and the wheel result are opened without a word about the match, so this
  // record has to be in place before them. It stays there after the screen is closed, until
  // another screen replaces or clears it.
  const match = { matchTypeString: 'island', matchId: 701, server_id: 'ddz-1' };
  userMatch.matchinfo = Object.assign(new MatchInfo(), match);
}

/**
 * Reads the table's data anew at each call, as it comes and goes with the table. No table, no
 * request and a request id of 0 all count as not asked.
 */
const isAskedAtMahjong = () => Boolean(mahjongTable.gameData?.currentRequestId);

/**
 * What overMahjong() needs to set the table. A room takes precedence: when there is one, flows has
 * no effect, because enterRoom() makes a table of its own.
 */
interface Shown {
  /** What the window itself is opened with. */
  told?: object;
  /** How often each seat's score has changed. */
  flows?: readonly number[];
  /** The table is one of friends. */
  room?: Room;
}

/** A window over a mahjong table where much has been won and lost. */
const overMahjong = (name: ScreenName, data: Shown = {}, faces?: Record<string, Shown>): Opening => ({
  data,
  faces,
  open() {
    // By default the player's own seat has ten changes, the next two nine and eight, and the last
    // none, so one window shows a long list as well as an empty one.
    const { told, flows = [10, 9, 8, 0], room } = this.data as Shown;
    // Both ways make a table current before the window opens, but in different systems:
    // enterRoom() gives even a mahjong table to ddzSystem, while sitDownAtMahjong() uses
    // haebSystem. This is why close() has to clear both.
    if (room) enterRoom(room);
    else sitDownAtMahjong(flows);
    uiSystem.openUI(name, { notUseLoading: true, data: told });
  },
  close() {
    // The window goes first, while its table is still there; the records are taken away from under
    // it only afterwards.
    uiManager.hideByName(name);
    leaveRoom();
    // leaveRoom() clears ddzSystem alone, so the table that sitDownAtMahjong() has made must be
    // cleared here. With a room there is none of that kind, and the call is made all the same.
    haebSystem.clear();
  },
});

/**
 * Makes a table with one player for each entry of flows, who has as many score changes as the
 * entry says, and makes it current. The index in flows is the seat, and seat 0 is the player
 * himself.
 */
function sitDownAtMahjong(flows: readonly number[]): void {
  const table = new HaebData(501, GameType.MJHAEB);
  const players = flows.map((_, seat) => Object.assign(new UsualPlayer(), { seat }));
  // Object.assign copies the array's indices as keys, so each player is filed under his seat: 0,
  // 1, 2 and, at a table of four, 3.
  Object.assign(table.playerInfoMap_, players);
  table.selfSeat = 0;
  // Must agree with the players just filed. The three flows [1, 2, 3] make a table of three with
  // the seats 0 to 2.
  table.setPlayerCnt(flows.length);
  // Each seat takes these from its own index on, so that the number of payers differs: seat 0 gets
  // all three, seat 1 the opposite and right sides, seat 2 just the right one, seat 3 none.
  const others = [Side.SIDE_LEFT, Side.SIDE_OPPOSITE, Side.SIDE_RIGHT];
  // The reasons count up from 1, so no reason comes twice for a seat. The sign alternates with
  // reason plus seat: seat 0 begins with +12,345,678 and then loses as much. Its ten changes add
  // up to 0, while the nine of seat 1 leave -12,345,678. A seat with 0 flows skips the inner loop.
  for (const [seat, player] of players.entries())
    for (let score_reason = 1; score_reason <= flows[seat]!; score_reason++)
      player.addFlow({
        tile: 1,
        pao_seat: -1,
        ismultpao: false,
        side: others.slice(seat),
        hu_info: null,
        score_reason,
        score: 12_345_678 * ((score_reason + seat) % 2 ? 1 : -1),
      });
  gameSystemMgr.addGameSystemMap(GameType.MJHAEB, haebSystem);
  haebSystem.gameData = table;
  // Comes last, when the system is registered under its type and has its table, so that whoever
  // asks for the current system finds both.
  gameSystemMgr.setCurGameSystem(GameType.MJHAEB);
}

/** A hand of mahjong on its way to the player. */
const dealOf = (count: number) => {
  // The ids go up in steps of 16 from 1 to 129 and start again with the tenth tile. So 14 tiles
  // have the first five ids twice, and 17 tiles have all but the last twice.
  const sorted = TileGenerator.newTilesByTileIds(Array.from({ length: count }, (_, i) => 1 + 16 * (i % 9)));
  // The unsorted hand is a list of ids, the sorted one a list of tiles. map() makes a new array,
  // so reverse() leaves the order of sorted as it is.
  return { isBanker: true, tileData: { unsorted: sorted.map(({ id }) => id!).reverse(), sorted } };
};

/** A tournament with the largest numbers that it may have, while the player sits at a table. */
const stage_info = {
  rank: 10_024,
  player_count: 12_000,
  round: 1,
  rounds: [12_000, 10_240, 960, 240, 3].map((count) => ({ format: 'swiss', count, games: 1 })),
  group: '',
  result: 1,
  remain_tables: 1234,
  win_count: 12,
  lose_count: 11,
  name: '周末斗地主万元大奖赛总决赛',
};

/**
 * Amounts by item id. Every result that names no bonus shares this one object, so a change to it
 * would show in the others too.
 */
const manyPrizes = { 1000: 1_234_567, 1001: 888, 1002: 5, 1003: 120, 2002: 1 };
/**
 * Only a missing bonus is replaced by the many prizes. An empty object is kept, which is how
 * 'without prizes' comes about.
 */
const certified = (rank: number, bonus: object = manyPrizes) => ({
  rank,
  score: 0,
  name: stage_info.name,
  bonus,
});

/**
 * With hand 0 enterRoom() gives nobody a score. The first state leaves seats empty, one of three
 * or two of four; in the second, players equals seats and the room is full.
 */
const waiting = (seats: number): Record<string, Partial<Room>> => ({
  'before the first hand': { players: 2, hand: 0 },
  'all have come': { players: seats, hand: 0 },
});

/**
 * The first pair is the one who has asked, as enterRoom() takes the asking seat from it; seat 0 is
 * the player. A seat that isn't listed hasn't answered. In the last state, seat 1 has asked, seat
 * 2 has refused, and the player still has to answer. Without any of these faces seat 2 asks, seat
 * 1 agrees and the player is asked.
 */
const votes: Record<string, Partial<Room>> = {
  'he has agreed': {
    votes: [
      [1, true],
      [0, true],
    ],
  },
  'he has asked himself': { votes: [[0, true]] },
  'somebody has refused': {
    votes: [
      [1, true],
      [2, false],
    ],
  },
};

/**
 * A side of 0 multiplies every final score to zero. With -1 the signs are turned: of two players
 * the first, who is the player himself, ends with -87,654,321 and the other with +87,654,322.
 */
const totals: Record<string, Partial<Room>> = {
  'all are even': { told: endOfRoom(4, 0) },
  'two players, and another has won': { told: endOfRoom(2, -1) },
};

/** A page of a screen, behind one of its tabs. */
const page = (pageOf: ScreenName, tab: string, name: string, faces?: Opening['faces']): Opening => ({
  pageOf,
  faces,
  // Takes at least two calls unless the page is there from the start: one presses the tab and says
  // no, a later one finds the page. The screen around it must be in view by then, which isOpen()
  // makes sure of before it asks.
  isReady() {
    if (findOne(name, false)) return true;
    const tabs = uiManager.getNodeByName(pageOf)!.getChildByPath('content/yeqian_left')!;
    choose(tabs.getChildByName(tab)!);
    return false;
  },
});

/**
 * Checks the tab and then sends the toggle event itself, with the toggle as its argument, so that
 * those who listen for a press open the page. The state is set first because a listener may read
 * it.
 */
function choose(tab: Node): void {
  const toggle = tab.requireComponent(Toggle);
  toggle.isChecked = true;
  toggle.node.emit('toggle', toggle);
}

/**
 * Kept apart from its entry in the table below, which has an isReady() of its own and calls this
 * one as its first step.
 */
const specialPacks = page('MallView.prefab', 'specialgift', 'activity_special_giftpack');

/**
 * The first packs count as purchased, as many as bought says: with 1 it is the pack with id 1,
 * with 3 all of them.
 */
const bankruptPacks = (bought: number) =>
  [6, 30, 128].map((price_disc, i) => ({
    id: i + 1,
    price_disc,
    items: { 1000: 123_456_789 },
    purchased: i < bought,
  }));

/** What can be worn of a kind: the first is worn, one is owned, one lent, the others can't be had. */
const dress = (tab: string, name: string, category: number): Opening => ({
  pageOf: 'PersonInfoView.prefab',
  faces: {
    'one is lent and worn': having(({ decorations, equipped }) => {
      // The times are counted in whole seconds from the moment the face is applied, so the time
      // left is the same on whichever day the tests run: 5000 seconds for the second piece, 3 days
      // and 2 hours for the third.
      const now = Math.floor(Date.now() / 1000);
      decorations[category] = { 1: 0, 2: now + 5000, 3: now + 3 * 86_400 + 7200 };
      // Must be a piece that decorations has just been given. It takes the place of the one that
      // is worn otherwise.
      equipped[category] = 3;
    }),
  },
  // Goes two tabs deep, one step for each call: first the bag's tab, then, once the bag is there,
  // the tab of the kind, and at last the page itself is found. Each step answers no until then, so
  // the caller has to keep asking.
  isReady() {
    if (findOne(name, false)) return true;
    const bag = findOne('NodeBag', false);
    choose(bag ? findOne(tab, false)! : findOne('yeqian_left/bag', false)!);
    return false;
  },
});

/** The player has come to that. */
const having =
  (change: (account: Account) => void): Face =>
  ({ account }) => {
    // Whatever change returns is dropped, so short arrows that happen to return the account's
    // items or a set will do. The empty object says that the screen's own data stays as it is.
    change(account);
    return {};
  };
/**
 * Adds to what the account has: the amounts named here replace the old ones, and items that aren't
 * named keep theirs. An amount of 0 is therefore written down, not left out.
 */
const owning = (items: Record<string, number>): Face =>
  having((account) => Object.assign(account.items, items));

const at =
  (hour: number, data: object = {}): Face =>
  (life) => {
    // Sets the server's hour before the data is returned, so a face such as 'after lunch' joins
    // both: 13 o'clock, and lunch: 1 in the panel.
    life.hour = hour;
    return data;
  };

/** There are videos to watch. */
const withVideos =
  (data: object): Face =>
  (life) => {
    life.hasVideos = true;
    return data;
  };

/**
 * A face in itself, to be used without a call, unlike withVideos(), which takes the data that
 * differs and returns the face.
 */
const withGifts: Face = (life) => {
  life.hasGifts = true;
  return {};
};

/**
 * The buttons exist before they are offered, so it isn't enough to find the panel. A child counts
 * only if it and all nodes above it are active. Without a panel the answer is no.
 */
const hasButtons = () =>
  findOne(ActionPanel, false)?.children.some(({ activeInHierarchy }) => activeInHierarchy) ?? false;

/**
 * Every prefab of `src/bundles.ts` that the view manager opens, by its file name. Most need nothing but their data:
 *
 *   'tipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing } },
 */
export const screens: Record<string, Opening> = {
  'loginScene.prefab': {
    open: () => uiSystem.openUI(YUX_COMMON_UI.UI_LoginScene),
    // The login is a scene and not a window over the lobby, so the way back is to open the lobby
    // again.
    close: () => uiSystem.openUI(YUX_COMMON_UI.UI_HallScene),
  },
  'AgreementNotice1View.prefab': {},
  'AgreementNotice2View.prefab': {},
  'hallScene.prefab': { open: nothing, close: nothing },
  'matchview.prefab': {
    data: { zone: 'jbc' },
    faces: { tournaments: { zone: 'bsc' } },
    open: () => UIUtil.showProductView(GameType.DDZ),
    // The zone isn't told when the view is opened; it is reached here by its tab, 'toggle_jbc' or
    // 'toggle_bsc'. The tab is pressed only while it isn't checked, so that asking again doesn't
    // start the list anew. An active row in the list then means that it is filled.
    isReady() {
      const tab = findOne(`toggle_${(this.data as { zone: string }).zone}`, false);
      if (tab && !tab.requireComponent(Toggle).isChecked) choose(tab);
      return Boolean(findOne('listbg/list/view/content', false)?.children.some(({ active }) => active));
    },
  },
  'signupView.prefab': {
    // The tournament is looked up when the screen is opened, not when this table is built, because
    // it has to be known to the manager by then. The exclamation mark relies on 705 being among
    // them.
    open: () =>
      UIUtil.showScheduleSignupView({ match_data: tourneyManager.findAnyTourneyByMatchId('ddz', 705)! }),
    // Either button will do, as the face 'signed up' puts the same tournament 705 among the
    // account's signups and so changes which one is to be expected.
    isReady: () => ['btn_signup', 'btn_signout'].some((name) => findOne(`signupView/${name}`, false)),
    faces: { 'signed up': having(({ signups }) => signups.add(705)) },
  },
  'helpPanel.prefab': {
    data: { gameType: GameType.DDZ },
    faces: {
      guandan: { gameType: GameType.GUANDAN },
      'run fast': { gameType: GameType.RUNFAST },
      stare: { gameType: GameType.STARE },
      mahjong: { gameType: GameType.MJHAEB },
    },
    open() {
      // The panel is opened through the program's own function, which takes the game's type alone,
      // so the type has to be picked out of the data of the current face.
      UIUtil.showHelpPanel((this.data as { gameType: GameType }).gameType);
    },
  },
  'restView.prefab': { data: { matchid: 701, serverid: 'ddz-1' } },
  'newUserForceGuideView.prefab': {},

  'devCashier.prefab': { data: { orderId: 'o-1234567', productId: 'sycee_6_328' } },
  'recvAddConfirmView.prefab': {
    data: { item_id: 3101, amount: 1, itemName: '保温杯' },
    faces: { 'a code': { item_id: 2002, itemName: '10元京东卡' } },
  },
  'dragonballexchange.prefab': {},
  'dragonballexchangedetail.prefab': { data: { type: 2, stepAward: 1234.5678 } },
  'modifyNicknameView.prefab': {},
  'DebugView.prefab': {},
  'vipConfigView.prefab': {
    faces: {
      'VIP 3, one reward taken': owning({ 1004: 60, 1006: 1 }),
      'VIP 20': owning({ 1004: 1_200_000, 1006: 2 ** 20 - 1 }),
    },
  },
  'vipDescDetailView.prefab': { faces: { 'VIP 3': owning({ 1004: 60 }) } },
  'honourDetailView.prefab': { faces: { experienced: owning({ 1003: 5000 }) } },
  'PersonInfoView.prefab': {},
  'NodeMine.prefab': page('PersonInfoView.prefab', 'mine', 'NodeMine', {
    experienced: owning({ 1000: 0, 1003: 5000, 1004: 60 }),
  }),
  'NodeBag.prefab': page('PersonInfoView.prefab', 'bag', 'NodeBag', {
    'nothing in it': having((account) => {
      // Replaces all items at once; owning({}) wouldn't do, as it keeps whatever it doesn't name.
      account.items = {};
    }),
    'many prizes': owning({ 2000: 3, 2001: 0, 2002: 12, 3001: 1, 3004: 1 }),
  }),
  'the frames in the bag': dress('frame', 'headBoxPage', DecoCategory.AVATAR_FRAME),
  'the tables in the bag': dress('paizhuo', 'deskPage', DecoCategory.POKER_TABLE),
  'the backs in the bag': dress('paibei', 'tileBackPage', DecoCategory.POKER_TILE_BACK),
  'NodeSetting.prefab': page('PersonInfoView.prefab', 'setting', 'NodeSetting'),
  'NodeGM.prefab': page('PersonInfoView.prefab', 'gm', 'NodeGM'),
  'NodeCoin.prefab': page('MallView.prefab', 'coin', 'NodeCoin', {
    'enough sycee': owning({ 1001: 100_000 }),
  }),
  'NodeSycee.prefab': page('MallView.prefab', 'sycee', 'NodeSycee'),
  'MallView.prefab': {
    open: () => openMall(),
    // The grid can be there before it is fully visible, so it counts from an opacity of 255, which
    // is opaque.
    isReady: () => findOne('GirdLayout', false)?.opacity === 255,
  },
  'CommonAwardTips.prefab': {
    data: { rewards: [1000, 1001, 1002, 2002, 3004].map((dtId) => ({ dtId, cbMount: 123_456_789 })) },
  },
  'RecieveAwardItem.prefab': { data: { dtId: 1000, cbMount: 123_456_789 } },

  'tipWindow.prefab': {
    data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing },
    faces: {
      'nothing to choose': { closeBtnCallback: undefined },
      'a countdown': { isshowtime: true, time: 5 },
    },
  },
  'gameTipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'loginTipWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'tipScrollWindow.prefab': { data: { tips: longTip.repeat(9), title: '规则说明', okBtnCallback: nothing } },
  'toastView.prefab': {
    data: {
      tips: '掼蛋 房号:204861 2-A升级、过A结束、进贡、翻山、失败3次打J、双上升4级、剩10张报牌、双明、表情、记牌器 已复制',
    },
  },
  'loadingWindow.prefab': { open: () => UIHelper.showLoading({ type: 0 }) },
  'connectWaitWindow.prefab': {},
  'connectFailWindow.prefab': { data: { tips: longTip, okBtnCallback: nothing, closeBtnCallback: nothing } },
  'blockEventView.prefab': { open: () => UIHelper.showBlockEventView() },

  'welfareview.prefab': {},
  'welfare_free_coin.prefab': {
    pageOf: 'welfareview.prefab',
    faces: { 'something waits behind each door': withGifts },
    // No tab is pressed for this page, unlike the green notice of the same screen. It is ready
    // with the first entry in its list; a list that is missing or has 0 children gives no.
    isReady: () => Boolean(findOne('welfare_free_coin/content/act', false)?.children.length),
  },
  'welfare_green_notice.prefab': {
    pageOf: 'welfareview.prefab',
    isReady() {
      if (findOne('lbl_notice', false)) return true;
      // As long as the tab hasn't come, the optional calls do nothing, and the next time it is
      // tried again.
      findOne('jkgy', false)?.getComponent(Toggle)?.check();
      return false;
    },
  },
  'welfare_seven_day_sign.prefab': activity(
    'welfare_seven_day_sign.prefab',
    ActivityId.WEEKLY_CHECKIN,
    {
      today_weekday: 4,
      days: [1, 1, 0, 1, 0, 0, 0].map((base) => ({ base, video: base })),
      signed_days: 5,
      milestone_mask: 3,
    },
    {
      'today is done': { days: [1, 1, 0, 1, 0, 0, 0].map((base) => ({ base, video: base })) },
      'a Sunday, nothing signed': { today_weekday: 7, days: [], signed_days: 0, milestone_mask: 0 },
      'today is open': { today_weekday: 5 },
      'today is done but for the video': withVideos({
        days: [1, 1, 0, 1, 0, 0, 0].map((base, day) => ({ base, video: day === 3 ? 0 : base })),
      }),
      'all chests are open': { signed_days: 7, milestone_mask: 15 },
    },
  ),
  'welfare_meal_checkin.prefab': activity(
    'welfare_meal_checkin.prefab',
    ActivityId.MEAL_CHECKIN,
    { lunch: 0, dinner: 0 },
    {
      'at ten': at(10),
      'after lunch': at(13, { lunch: 1 }),
      'in the evening, without lunch': at(20),
      'in the evening, after lunch': at(20, { lunch: 1 }),
      'after dinner': at(21, { lunch: 0, dinner: 1 }),
      'with a video': withVideos({}),
    },
  ),
  'welfare_lucky_sign.prefab': activity(
    'welfare_lucky_sign.prefab',
    ActivityId.LUCKY_SIGN,
    {
      left_count: 2,
      next_action: 'video',
    },
    {
      'the first is free': { left_count: 3, next_action: 'free' },
      'with a video': withVideos({}),
      'none is left': { left_count: 0 },
    },
  ),
  'activity_ice_break_view.prefab': activity(
    'activity_ice_break_view.prefab',
    ActivityId.ICE_BREAKER,
    {
      packages: [{ id: 1, vals: { 1000: 123_456_789 } }],
    },
    { bought: { purchased: true } },
  ),
  'activity_bankrupt_gift.prefab': activity(
    'activity_bankrupt_gift.prefab',
    ActivityId.BANKRUPT_GIFT,
    {
      has_active_package: true,
      remaining_seconds: 10_000,
      packages: bankruptPacks(1),
    },
    {
      'all are bought': { packages: bankruptPacks(3) },
      'too late': { remaining_seconds: 0, trigger_time: 1 },
      'not offered': { has_active_package: false },
    },
  ),
  'activity_special_giftpack.prefab': {
    ...specialPacks,
    data: { packages: [1, 2, 3].map((id) => ({ id, vals: { 1000: 12_345_678 + id }, purchased: id === 2 })) },
    faces: { 'none is sold': { packages: [1, 2, 3].map((id) => ({ id, vals: { 1000: 1000 * id } })) } },
    // The page must be there before the panel is sent, since a message reaches only those who
    // listen already. This is also the one way for the data to get in: open() works with the
    // opening of the mall, whose page this is, and not with this one.
    isReady() {
      if (!specialPacks.isReady!()) return false;
      return showPanel(ActivityId.SPECIAL_GIFTPACK, this.data);
    },
  },
  'activityview.prefab': { faces: { 'something waits on each page': withGifts } },
  'activity_dailytask_view.prefab': activity(
    'activity_dailytask_view.prefab',
    ActivityId.DAILY_TASK,
    {
      tasks: [
        {
          name: '在掼蛋进阶场赢得10局并打出炸弹',
          progress: 7,
          target: 5,
          rewards: { 1000: 1_234_567, 1001: 1234 },
        },
        { name: '完成3局对局', progress: 1, target: 3, rewards: { 1000: 200 } },
        { name: '登录游戏', progress: 1, target: 1, claimed: true, rewards: { 1002: 50, 4711: 1 } },
      ],
    },
    {
      'others, in the same rows': {
        tasks: [
          { name: '分享一次游戏', progress: 0, target: 1, rewards: { 1000: 88 } },
          { name: '完成10局对局', progress: 10, target: 10, claimed: true, rewards: { 1000: 1000 } },
          { name: '登录游戏', progress: 1, target: 1, rewards: { 1002: 50, 1001: 15 } },
        ],
      },
    },
  ),
  'activity_invite_gift.prefab': activity(
    'activity_invite_gift.prefab',
    ActivityId.INVITE_GIFT,
    {
      rewards: [1000, 1002, 2001, 1000, 2002].map((id, i) => ({
        items: { [id]: 1_234_567 },
        got: i === 0,
        available: i === 1,
      })),
      users: ['3', '17', '8'].map((avatar) => ({ avatar, nickname: '爱吃小笼包的大熊猫先生' })),
    },
    {
      'nobody has come': {
        users: [],
        rewards: [1000, 1002, 2001, 1000, 2000].map((id) => ({ items: { [id]: 200 } })),
      },
    },
  ),
  'inviteGiftTipsView.prefab': {},
  'activity_lucky_wheel.prefab': activity(
    'activity_lucky_wheel.prefab',
    ActivityId.LUCKY_WHEEL,
    {
      wheel: [2000, 2001, 1001, 1002, 1000, 1000, 1001, 2002].map((id) => ({
        items: { [id]: id < 2000 ? 123_456 : 1 },
      })),
      prize_records: Array.from({ length: 9 }, () => ({
        nickname: '爱吃小笼包的大熊猫先生',
        items: { 1000: 1_234_567 },
      })),
      goal: 100,
      cur_count: 100,
    },
    {
      'too few hands': { cur_count: 99 },
      'the draw is used': { match_rem: 1 },
      'a draw for a video is left': withVideos({ match_rem: 1 }),
      'all draws are used': withVideos({ match_rem: 1, video_rem: 1 }),
      'nobody has won': { prize_records: [] },
    },
  ),
  'luckyWheelTipsView.prefab': {},
  'activity_piggy_bank.prefab': activity(
    'activity_piggy_bank.prefab',
    ActivityId.PIGGY_BANK,
    {
      target: 12_345_678,
      progress: 12_345_677,
      can_purchase: true,
      current_package: 2,
    },
    {
      full: { progress: 12_345_678 },
      'half full': { target: 10_000, progress: 4000, can_purchase: false, current_package: 1 },
    },
  ),
  'piggyBankExplainView.prefab': {},
  'welfare_red_pocket.prefab': {},
  'welfare_red_pocket_guide.prefab': { data: { send_id: '10002' } },
  'welfare_red_pocket_claim.prefab': {},
  'activity_super_member.prefab': {},
  'activity_super_member_privacy.prefab': {
    data: { showAgreeBtn: true },
    faces: { 'only to read': { showAgreeBtn: false } },
  },
  'activity_new_user_login.prefab': {},
  'newUserGiftView.prefab': {
    // The guide that follows it is none of this screen.
    close() {
      uiManager.hideByName('newUserGiftView.prefab');
      uiManager.hideByName('newUserForceGuideView.prefab');
    },
  },

  'FdCreatePanel.prefab': {
    open: openPokerFdCreatePanel,
    isReady: () => findOne('c1', false) !== null,
  },
  'createroomview.prefab': {},
  'selectgameview.prefab': {},
  'joinroomview.prefab': {},
  'FdRoomView.prefab': inRoom('FdRoomView.prefab', { type: GameType.DDZ, players: 2 }, waiting(3)),
  'RunfastFdRoomView.prefab': inRoom('RunfastFdRoomView.prefab', { type: GameType.RUNFAST }, waiting(3)),
  'GuanDanFdRoomView.prefab': inRoom(
    'GuanDanFdRoomView.prefab',
    { type: GameType.GUANDAN, seats: 4 },
    { ...waiting(4), 'eight hands': { hand: 3, hands: 8 } },
  ),
  'FdRoomPlayerList.prefab': inRoom(
    'FdRoomPlayerList.prefab',
    { type: GameType.GUANDAN, seats: 4 },
    {
      'before the first hand, as the host': { players: 2, hand: 0, host: 0 },
      'before the first hand, as a guest': { players: 2, hand: 0 },
      'nine hands': { hand: 3, hands: 9 },
    },
  ),
  'FdRoomDialog.prefab': inRoom(
    'FdRoomDialog.prefab',
    { type: GameType.DDZ, told: RoomQuestion.Vote },
    {
      'a guest leaves': { told: RoomQuestion.Leave, players: 2, hand: 0 },
      'the last one leaves': { told: RoomQuestion.LeaveLast, players: 1, hand: 0 },
      'the host ends it': { told: RoomQuestion.Dissolve, players: 2, hand: 0, host: 0 },
      'the host ends it between two hands': { told: RoomQuestion.Dissolve, host: 0 },
    },
  ),
  'FdRuleInfo.prefab': inRoom('FdRuleInfo.prefab', { type: GameType.DDZ }),
  'friendinfoview.prefab': inRoom(
    'friendinfoview.prefab',
    { type: GameType.DDZ },
    { 'before the first hand': { hand: 0, hands: 8 } },
  ),
  'FdRoomDissmissView.prefab': inRoom(
    'FdRoomDissmissView.prefab',
    { type: GameType.GUANDAN, seats: 4 },
    votes,
  ),
  'fdchoosedismissview.prefab': inRoom('fdchoosedismissview.prefab', { type: GameType.DDZ }, votes),
  'FdRoomResultNew.prefab': inRoom(
    'FdRoomResultNew.prefab',
    { type: GameType.DDZ, told: endOfRoom(3) },
    {
      'all are even': { told: endOfRoom(3, 0) },
      'not shuffled': { properties: { playmode: 1 } },
      'run fast': { type: GameType.RUNFAST },
      'his own room': { told: { ...endOfRoom(3, -1), OwnerId: '10000003' } },
    },
  ),
  'FdRoomResultGuanDan.prefab': inRoom(
    'FdRoomResultGuanDan.prefab',
    { type: GameType.GUANDAN, seats: 4, told: endOfRoom(4) },
    {
      'the other team has won': { told: endOfRoom(4, -1) },
      'for levels': { properties: { upgrademode: 1 } },
      'for levels, the other team has won': { properties: { upgrademode: 1 }, told: endOfRoom(4, -1) },
      'each for himself': { told: endOfRoom(4, 1, 0) },
    },
  ),
  'friendroomgameview.prefab': inRoom(
    'friendroomgameview.prefab',
    { type: GameType.MJHAEB, seats: 4 },
    {
      ...waiting(4),
      'he is ready': { hand: 0, ready: [0, 2] },
      'others are ready': { hand: 0, ready: [1, 3] },
    },
  ),
  'fdTotalResult.prefab': inRoom('fdTotalResult.prefab', { type: GameType.DDZ, told: endOfRoom(4) }, totals),
  'fdTotalResultView.prefab': inRoom(
    'fdTotalResultView.prefab',
    { type: GameType.DDZ, told: endOfRoom(4) },
    totals,
  ),

  'ddzScene.prefab': table(GameType.DDZ, hasButtons),
  'runfastScene.prefab': table(GameType.RUNFAST, hasButtons),
  'guandanScene.prefab': table(GameType.GUANDAN, hasButtons),
  'stareScene.prefab': table(
    GameType.STARE,
    () => findOne('btn_put', false) !== null || uiManager.hasInView('landResult.prefab'),
  ),
  'mjhaebScene.prefab': table(GameType.MJHAEB, () => isAskedAtMahjong()),
  'MahjongButtonTools.prefab': overMahjong(
    'MahjongButtonTools.prefab',
    {},
    {
      'a room, as its host': { room: { type: GameType.MJHAEB, seats: 4, players: 2, hand: 0, host: 0 } },
      'a room, as a guest': { room: { type: GameType.MJHAEB, seats: 4, players: 2, hand: 0 } },
      'a room in which they play': { room: { type: GameType.MJHAEB, seats: 4, isPlaying: true } },
    },
  ),
  'GameSettingView.prefab': overMahjong('GameSettingView.prefab'),
  'flowView.prefab': overMahjong(
    'flowView.prefab',
    {},
    { 'nothing yet': { flows: [0, 0, 0, 0] }, 'three players': { flows: [1, 2, 3] } },
  ),
  'chatContentPanel.prefab': overMahjong('chatContentPanel.prefab'),
  'fanpaiview.prefab': overMahjong('fanpaiview.prefab', { told: dealOf(14) }),
  'fanpai17view.prefab': overMahjong('fanpai17view.prefab', { told: dealOf(17) }),
  'goodTileView.prefab': overMahjong('goodTileView.prefab', {
    told: { state: 1 | 8 | 256 | 512, tIndex: [] },
  }),
  'dealerview.prefab': overMahjong('dealerview.prefab'),
  'fixmissingview.prefab': overMahjong('fixmissingview.prefab'),
  'exchangeview.prefab': overMahjong('exchangeview.prefab'),
  'GameInfoHolder.prefab': {
    isReady() {
      const holder = findOne('GameInfoHolder', false)!.requireComponent(GameInfoHolder);
      const places = [1, 2, 3, 4, 5, 6, 7].map((position) => ({ position, desc: '100元话费+10大师分' }));
      // The holder has been opened without data, so it is filled here by its own methods, with
      // seven places of the same long text. It is filled again each time it's asked, to the same
      // result.
      holder.refreshWinnerInfoList(places);
      holder.refreshTitle(stage_info.name);
      return true;
    },
  },
  'jipaiqiView.prefab': {
    pageOf: 'mjhaebScene.prefab',
    // Needs two things in turn: the table has to be so far that the player is asked, and then the
    // view is opened over it. The answer stays no until a later call finds it in view.
    isReady() {
      if (uiManager.hasInView('jipaiqiView.prefab')) return true;
      if (isAskedAtMahjong()) uiSystem.openUI('jipaiqiView.prefab', { notUseLoading: true });
      return false;
    },
  },
  'halfLandResult.prefab': {},
  'toastImgView.prefab': { data: { img: 'common_tips_01.png', y: -300, delay: 9 } },
  'toastImgsView.prefab': { data: { imgs: ['common_tips_01.png', 'common_tips_02.png'], y: -300, delay: 9 } },
  'chatNotifyView.prefab': { data: { countDown: 3 } },
  'xuezhanspine.prefab': {},
  'OpenTilesPanel.prefab': {
    data: {
      tileIds: [1, 17, 1025, 561, 289],
      // Goes by the position and not by the tile: the first two of the five ids are hits.
      hitChecker: (_: number, i: number) => i < 2,
      skinName: 'zhaniao',
    },
  },
  'gameLoading.prefab': {},
  'zuZhuo.prefab': {
    open() {
      // An earlier screen may have left its match here, as enterMatch() is not undone when that
      // screen is closed.
      userMatch.matchinfo = null;
      showZuzhuoView();
    },
  },
  'switchMatch.prefab': {},
  'keepSearching.prefab': {},
  'ExitConfirm.prefab': {},
  'trustView.prefab': {},
  'commonNodeTips.prefab': { data: { tips: '点击这里，领取您的新手奖励', worldX: 900, worldY: 300 } },
  'landResult.prefab': {
    data: { score: 1_234_567, bonus: { 1000: 12_000, 1001: 20, 1004: 5 } },
    faces: {
      'lost, with prizes': { score: -1_234_567 },
      'won without prizes': { bonus: null },
      'lost without prizes': { score: -1_234_567, bonus: null },
      'neither won nor lost': { score: 0, bonus: null },
      'nobody knows': { score: null, bonus: null },
    },
    open() {
      const { score, bonus } = this.data as { score: number | null; bonus: Record<string, number> | null };
      const table = new DdzData(701, GameType.DDZ);
      table.selfSeat = 0;
      // Tells an unknown score from a zero. Both leave winScores at 0, but for null isScored is
      // false, and for 0 it is true, a hand that was neither won nor lost.
      table.isScored = score !== null;
      table.ensurePlayer(0).winScores = score ?? 0;
      if (bonus) table.bonusRewards = { '@type': '', cond: 3, bonus_type: 'streak', bonus };
      // openLandResult() is given nothing, so the table and the match both have to be in place
      // before it is called.
      sitDown(table);
      enterMatch();
      openLandResult();
    },
    close() {
      // The view is hidden before its table is taken away. No current system is left behind
      // either, so the next screen doesn't find this hand.
      uiManager.hideByName('landResult.prefab');
      gameSystemMgr.setCurGameSystem(GameType.UNKNOWN);
      ddzSystem.clear();
    },
  },
  'promoteResultWait.prefab': {
    data: { statge_result: { stage_info } },
    faces: {
      'the second round': { statge_result: { stage_info: { ...stage_info, round: 2, rank: 3 } } },
      'the last round': {
        statge_result: { stage_info: { ...stage_info, round: 5, rank: 1, remain_tables: 0 } },
      },
      'he is out': { statge_result: { stage_info: { ...stage_info, round: 3, result: 3 } } },
    },
  },
  'tournamentResult.prefab': {
    data: { result: certified(10_024) },
    faces: {
      'the first': { result: certified(1) },
      'the second': { result: certified(2) },
      'the third': { result: certified(3) },
      'the fourth': { result: certified(4, { 1000: 99_999 }) },
      'without prizes': { result: certified(28, {}) },
    },
    depsList: ['tournamentRewardItem.prefab'],
  },
  'matchRankView.prefab': {
    data: { results: [1, 1, 0, 2, 3, 3, 3, 3, 2, 1] },
    faces: {
      'all play, in the same rows': { results: [0, 0, 0, 0, 0, 0, 0, 0, 0, 0] },
      'all are out': { results: [2, 2, 2, 2] },
    },
    open() {
      const { results } = this.data as { results: number[] };
      // The list is as long as results, with ranks from 10,000 up. The scores go from -6,172,835
      // in the first row through 0 in the sixth to 4,938,268 in the tenth, so both signs and a
      // zero are seen.
      const players = results.map((result, i) => ({
        rank: 10_000 + i,
        uid: `${i}`,
        nickname: i % 2 ? '爱吃小笼包的大熊猫先生' : 'MoonRiver_2024',
        score: 1_234_567 * (i - 5),
        result,
      }));
      const told = convertMsg2ViewMsg('cproto.RankListAck');
      // The ranks go out only when the view has been opened, as it couldn't hear the message
      // before. The player himself is the fourth row, so every face needs at least four results.
      const finishCb = () => msgCenter.notify(told, { players, self: players[3] } as never);
      uiSystem.openUI('matchRankView.prefab', { depsList: ['matchRankItem.prefab'], finishCb });
    },
  },
  'wheelResultView.prefab': {
    open() {
      // Has to come first, as the view is opened without any data about the match.
      enterMatch();
      uiSystem.openUI('wheelResultView.prefab', { notUseLoading: true });
    },
  },
  'matchBegin.prefab': {
    open() {
      // The lobby stands in for a table of four.
      const seats = [-594, 320, 594, -590].map((x, i) => Object.assign(new Node(), { x, y: 294 - 150 * i }));
      for (const seat of seats) canvas.addChild(seat);
      const scene = sceneManager.getCurScenView()!.requireComponent(BaseScene);
      // Puts the method on this one scene object, not on its class, so other scenes keep their
      // own.
      Object.assign(scene, { getCharcterNodes: () => seats });
      const callback = () => {
        // The seats hang on the canvas and not in the view, so they wouldn't go with it; they are
        // destroyed when the view calls back.
        for (const seat of seats) seat.destroy();
      };
      uiSystem.openUI(YUX_COMMON_UI.UI_MatchBegin, { data: { callback } });
    },
  },
};
