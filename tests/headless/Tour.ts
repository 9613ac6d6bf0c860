import type { Account } from '../../server/accounts/Account';
import type { Items } from '../../server/accounts/Item';
import { Status } from '../../server/lobby/activities/Activity';
import { tableOf } from '../../server/tables/Table';
import { seededRandom } from '../../src/cards/deck';
import type { ActivityId } from '../../src/core/defs/ActivityDef';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { clock, replaceGlobals } from '../../src/engine/headless/clock';
import type { Node } from '../../src/engine/node';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { activityMgr } from '../../src/hall/activities/ActivityMgr';
import { newUserGuideMgr } from '../../src/hall/guide/newUserGuideMgr';
import { networkMgr } from '../../src/net/connection/NetworkManager';
import { userinfo } from '../../src/net/records/UserInfo';
import { accountSystem } from '../../src/net/systems/AccountSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { uiSystem } from '../../src/ui/BaseUISystem';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { isInLobby } from '../screens/open';
import type { HeadlessClient } from './client';
import { Diary, difference, lineOf, ownLinesOf, type Sight, see, topView } from './Diary';
import { offers } from './offers';
import { touchable } from './touchable';
import { closeWindows, follow, isOthers, type Way } from './ways';

export interface Door {
  way: Way;
  /** In place of what a new player has. */
  has?: Items;
  earn?(player: Account): void;
  /** No other one waits for him, and the dots on buttons and tabs say so. */
  activity?: ActivityId;
  /** Noon, if nothing is said. */
  hour?: number;
}

/** What is to be typed, by field, and the button that sends it. */
export interface Form extends Door {
  fields: Record<string, string>;
  button: string;
}

interface TourOptions {
  /** The field of the login that says who it is, and how a player signs in by it. */
  key: string;
  signIn(name: string): void;
}

/** Whatever a window is answered with that asks, sells or tells something. */
const AGREE = /^(okBtn|btnPaid|btn_read|btn|commitBtn|BtnLarge)$/;
const LEAVE = /close|back$|mask|return/i;
/** The other answers to a window that asks. */
const REFUSE = /close|cancel|refuse|expired/i;
/** A deed that brings nothing. The player tries again, and is patient then. */
export const LEFT_EARLY = 'leaves a video early';
/** Of buttons that are alike, the first ones. */
const ALIKE = 2;

/**
 * A new player who comes to a screen, presses whatever has the server do something, comes back, and comes again on the
 * next day; and all that he notices.
 */
export class Tour {
  readonly diary: Diary;
  private guests = 0;
  /** The windows whose other answers he knows. */
  private readonly refused = new Set<string>();
  /** The buttons that only open something to read. */
  private readonly looks = new Set<string>();
  /** What came of everything that he has pressed on the first day. */
  private today: string[] = [];
  /** The lobby's music alone, wherever he comes from. */
  readonly heardAtHome = new Set<string>();

  constructor(
    private readonly client: HeadlessClient,
    private readonly options: Partial<TourOptions> = {},
  ) {
    this.diary = new Diary(client.h, client.server);
    const { storage } = client.host;
    const clear = storage.clear.bind(storage);
    storage.clear = () => {
      this.diary.deeds.push('forgets all that the device keeps');
      clear();
    };
  }

  /** What he sees and gets, line by line. */
  async take(door: Door): Promise<string> {
    const told = await this.visit(door);
    return `\n${[...told, ...(await this.lookFirst(door))].join('\n')}\n`;
  }

  /** What comes of a form with one slip in it, and at last without any. */
  async fillIn(form: Form): Promise<string> {
    await this.come(form);
    const lines: string[] = [];
    const send = async (slip: Record<string, string>) => {
      const { h } = this.client;
      if (!(await this.enter(form))) await this.come(form);
      for (const [field, text] of Object.entries({ ...form.fields, ...slip })) h.type(field, text);
      const said = await this.diary.rest();
      const { deeds, seen } = await this.diary.tap(h.get(form.button));
      const [first] = seen.filter((line) => !/^(♪|closes|hallScene)/.test(line));
      return [...said, ...deeds, first].filter(Boolean).join('; ');
    };
    for (const [field, right] of Object.entries(form.fields)) {
      const slips = { empty: '', begun: right.slice(0, right.length / 2), 'far too long': right.repeat(9) };
      for (const [name, slip] of Object.entries(slips))
        lines.push(`${field.split('/').at(-1)} ${name}: ${await send({ [field]: slip })}`);
    }
    return `\n${[...lines, `all right: ${await send({})}`].join('\n')}\n`;
  }

  private async visit(door: Door): Promise<string[]> {
    const { diary } = this;
    await this.come(door);
    const first = ownLinesOf(diary.screen);
    first.push(...(await diary.wrongClocks()));
    const today = await this.pressAll(door);
    this.today = today;
    const evening = see();
    const told = [...first, ...today];
    // A hand that he has left goes on without him, and others don't come to a room again.
    const isOver = today.some((text) => /leads to (?!hall)/.test(text)) || door.way.some(isOthers);
    if (isOver || !(await this.enter(door))) return told;
    told.push(...this.news('opened again', evening));
    const woken = await this.sleepUntil(new Date(clock.now).setDate(new Date(clock.now).getDate() + 1), door);
    told.push(...woken.map((line) => `back on the next day: ${line}`));
    await this.enter(door);
    const news = this.news('tomorrow', evening, [diary.screen, 'hallScene']);
    if (news.length === 0) return told;
    const known = today.map(gains);
    const tomorrow = await this.pressAll(door);
    return [...told, ...news, ...tomorrow.filter((text) => !known.includes(gains(text)))];
  }

  /** A curious player has read everything there before he does anything. That makes no difference to what he gets. */
  private async lookFirst(door: Door): Promise<string[]> {
    const looks = [...this.looks];
    const { today } = this;
    if (looks.length === 0 || today.length === 0 || door.way.some(isOthers)) return [];
    await this.goHome();
    // A window that was closed keeps what the player before him has chosen.
    for (const windows of Object.values(uiManager.getNodePoolDic()))
      for (const window of windows.splice(0)) window.destroy();
    await this.come(door);
    for (const line of looks) {
      const button = buttonsOf(this.diary.screen).find((node) => lineOf(node) === line);
      if (button) await this.diary.tap(button);
      await this.enter(door);
    }
    const now = await this.pressAll(door);
    const [then, known] = [now.map(withoutFame), today.map(withoutFame)];
    const news = then.filter((text) => !known.includes(text));
    const gone = known.filter((text) => !then.includes(text)).map((text) => `no more ${text.split('\n')[0]}`);
    return news.length + gone.length > 0 ? ['after a look at everything', ...gone, ...news] : [];
  }

  /** As a new player, who looks like any other. */
  async come(door: Door): Promise<void> {
    this.refused.clear();
    this.looks.clear();
    await this.signIn(door);
    await this.enter(door);
    this.diary.screen = topView();
  }

  private async signIn(door: Door): Promise<void> {
    const { h, server, host } = this.client;
    const { key = 'account', signIn = (name) => accountSystem.LoginReq(name, '') } = this.options;
    await this.sleepUntil(firstMondayOfNextMonth(), door);
    host.storage.clear();
    activityMgr.clearActivityData();
    Object.assign(newUserGuideMgr, { isNewUserGuide: false, isForceGuide: false, isExitGame: false });
    const name = `guest ${++this.guests}`;
    server.accounts.get('10001').uid = name;
    server.activities.statuses.clear();
    for (const id of door.activity ? offers : [])
      if (id !== door.activity) server.activities.statuses.set(id, Status.Done);
    const { account } = server.accounts.enter(`${key}:${name}`);
    Object.assign(account, { uid: '10001', nickname: '新手10001', avatar: '2' });
    Object.assign(account.items, door.has);
    door.earn?.(account);
    await h.until(() => networkMgr.isSignedIn); // the line of the day before comes back first
    signIn(name);
    await h.until(() => account.connection && userinfo.coin === account.items[1000]);
  }

  /** The line doesn't outlive the night. Gives what comes by itself in the morning. */
  private async sleepUntil(day: number, { hour = 12 }: Door): Promise<string[]> {
    await this.goHome();
    const { h, server } = this.client;
    h.hide();
    server.accounts.get('10001').connection?.close();
    clock.skip(new Date(day).setHours(hour, 0, 0, 0) - clock.now);
    h.show();
    const said = await this.diary.rest();
    return topView() === 'hallScene' ? said : [...said, `sees ${topView()}`];
  }

  private async goHome(): Promise<void> {
    const { h, server } = this.client;
    if (gameSystemMgr.curGameSystem) gameSystemMgr.curGameSystem.exitToHallFromGame(true);
    else if (!isInLobby()) uiSystem.openUI(YUX_COMMON_UI.UI_HallScene);
    await h.until(isInLobby, 20_000);
    for (const player of server.accounts.all) tableOf(server, player)?.leave(player);
    await closeWindows(this.diary);
    this.heardAtHome.add(h.music ?? 'silence');
  }

  /** Whether the way is still there. */
  private async enter({ way }: Door): Promise<boolean> {
    const { h, server } = this.client;
    await this.goHome();
    Object.assign(server, { random: seededRandom(1) });
    replaceGlobals(1);
    return follow(way, h, this.diary);
  }

  /** As long as the way there is open, and the screen shows the same page. */
  private async pressAll(door: Door): Promise<string[]> {
    const { screen } = this.diary;
    const told: string[] = [];
    const tried: string[] = [];
    /** Whatever looks otherwise than before is another button; and of those that are alike it's the next one's turn. */
    const isNext = (button: Node, i: number, all: Node[]) => {
      const line = lineOf(button);
      const times = tried.filter((each) => each === line).length;
      const namesakes = tried.filter((each) => each.startsWith(`${button.name}:`));
      return (
        namesakes.length < ALIKE && all.slice(0, i).filter((each) => lineOf(each) === line).length === times
      );
    };
    for (const page = pageOf(screen); pageOf(screen) === page; ) {
      const button = buttonsOf(screen)
        .filter((node) => !node.getComponent(Toggle) && !LEAVE.test(node.name))
        .find(isNext);
      if (!button) break;
      tried.push(lineOf(button));
      const before = see();
      const lines = await this.press(button, door);
      // What has only shown something leaves no trace.
      const isLeft = topView() !== screen || (lines.length === 0 && difference(before, see()).length > 0);
      const isThere = !isLeft || (await this.enter(door));
      if (!isThere) lines.push('there is no way back');
      else if (isLeft && lines.length > 0) lines.push(...this.news('when the player comes back', before));
      if (lines.length > 0) told.push(lines.join('\n'));
      if (!isThere) break;
    }
    return told;
  }

  /** With the windows that it leads to answered. Nothing where the server has nothing to do: see `contents.test.ts`. */
  private async press(first: Node, door: Door): Promise<string[]> {
    const { screen } = this.diary;
    const lines: string[] = [];
    const way: Node[] = [];
    const line = lineOf(first);
    let isDeed = false;
    for (let button: Node | undefined = first, indent = ''; button && indent.length < 10; indent += '  ') {
      const { name } = button;
      way.push(button);
      const { deeds, seen } = await this.diary.tap(button);
      isDeed ||= deeds.length > 0;
      lines.push(
        [`${indent}(${name})`, deeds.join('; ')].filter(Boolean).join(' '),
        ...seen.map((line) => `${indent}    ${line}`),
      );
      if (topView() !== screen) {
        this.looks.add(line);
        const refused = await this.refuse(way, door);
        lines.push(...refused.map((line) => `${indent}  ${line}`));
      }
      const top = topView();
      if (deeds.includes(LEFT_EARLY)) button = touchable().find((node) => node === button);
      else button = top === screen ? undefined : buttonsOf(top).find((node) => AGREE.test(node.name));
    }
    if (!isDeed) return [];
    this.looks.delete(line);
    return [...lines, ...(await this.diary.lookAway())];
  }

  /** Each other answer to a window that asks. Then the player does the same again, and has to be asked again. */
  private async refuse(way: Node[], door: Door): Promise<string[]> {
    const asking = topView();
    const buttons = buttonsOf(asking);
    const answers = buttons.filter((button) => REFUSE.test(button.name));
    const isQuestion = answers.length > 0 && buttons.some(({ name }) => AGREE.test(name));
    if (!isQuestion || this.refused.has(asking)) return [];
    this.refused.add(asking);
    const lines: string[] = [];
    for (const { name } of answers) {
      const { deeds, seen } = await this.diary.tap(buttonsOf(asking).find((button) => button.name === name)!);
      const news = seen.filter((line) => line !== `closes ${asking}` && line !== '♪');
      const told = [...deeds, ...news, ...(await this.diary.lookAway())];
      lines.push(`not (${name}): ${told.join('; ') || 'nothing'}`);
      await this.repeat(way, door);
      if (topView() !== asking) return [...lines, `and isn't asked again, but sees ${topView()}`];
    }
    return lines;
  }

  /** The last step, if its button is still there, or else all of them. */
  private async repeat(way: Node[], door: Door): Promise<void> {
    const last = way.at(-1)!;
    if (touchable().includes(last)) await this.diary.tap(last);
    else {
      const lines = way.map(lineOf);
      await this.enter(door);
      for (const line of lines) {
        const button = touchable().find((node) => lineOf(node) === line);
        if (button) await this.diary.tap(button);
      }
    }
  }

  /** What has changed on the screen since then. */
  private news(when: string, before: Sight, views = [this.diary.screen]): string[] {
    const own = (sight: Sight): Sight => new Map(views.map((view) => [view, sight.get(view) ?? []]));
    const news = difference(own(before), own(see()), this.diary.screen);
    return news.length > 0 ? [when, ...news.map((line) => `    ${line}`)] : [];
  }
}

/** The same, whatever he had before. */
const gains = (text: string) => text.replace(/\d+ → \d+ /g, '');

/** The wheel's last winners are those of all players. */
const withoutFame = (text: string) =>
  text
    .split('\n')
    .filter((line) => !line.includes('抽中'))
    .join('\n');

const buttonsOf = (view: string): Node[] => {
  const node = uiManager.getNodeByName(`${view}.prefab` as ScreenName);
  return node ? touchable(node) : [];
};

/** The page of a screen, by the tabs that are on. */
const pageOf = (view: string) =>
  String((see().get(view) ?? []).filter((line) => line.includes(': ✓')).map((line) => line.split(':')[0]));

/** So that no week or month ends on the next day. */
function firstMondayOfNextMonth(): number {
  const date = new Date(clock.now);
  date.setMonth(date.getMonth() + 1, 1);
  return date.setDate(1 + ((8 - date.getDay()) % 7));
}
