import type { Account } from '../../server/accounts/Account';
import type { Items } from '../../server/accounts/Item';
import { tableOf } from '../../server/tables/Table';
import { seededRandom } from '../../src/cards/deck';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { clock, replaceGlobals } from '../../src/engine/headless/clock';
import { pathOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { activityMgr } from '../../src/hall/activities/ActivityMgr';
import { newUserGuideMgr } from '../../src/hall/guide/newUserGuideMgr';
import { userinfo } from '../../src/net/records/UserInfo';
import { accountSystem } from '../../src/net/systems/AccountSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { uiSystem } from '../../src/ui/BaseUISystem';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { isScene } from '../../src/ui/viewPrefabs';
import { isInLobby, open } from '../screens/open';
import type { HeadlessClient } from './client';
import { Diary, difference, lineOf, type Sight, see, topView } from './Diary';
import { touchable } from './touchable';

export interface Door {
  /**
   * What the player taps, from the lobby to the screen. "edit_phone=138" types, and a prefab's name opens what the
   * program opens by itself. A function is what others do meanwhile.
   */
  way: (string | (() => unknown))[];
  /** In place of what a new player has. */
  has?: Items;
  earn?(player: Account): void;
  /** Noon, if nothing is said. */
  hour?: number;
}

interface TourOptions {
  /** The field of the login that says who it is, and how a player signs in by it. */
  key: string;
  signIn(name: string): void;
}

/** Whatever a window is answered with that asks, sells or tells something. */
const AGREE = /^(okBtn|btnPaid|btn_read|btn|commitBtn|BtnLarge)$/;
const LEAVE = /close|back$|mask|return/i;
/** Of buttons that are alike, the first ones. */
const ALIKE = 2;

/**
 * A new player who comes to a screen, presses whatever has the server do something, comes back, and comes again on the
 * next day; and all that he notices.
 */
export class Tour {
  readonly diary: Diary;
  private guests = 0;

  constructor(
    private readonly client: HeadlessClient,
    private readonly options: Partial<TourOptions> = {},
  ) {
    this.diary = new Diary(client.h, client.server);
  }

  /** What he sees and gets, line by line. */
  async take(door: Door): Promise<string> {
    return `\n${(await this.visit(door)).join('\n')}\n`;
  }

  private async visit(door: Door): Promise<string[]> {
    const { diary } = this;
    await this.come(door);
    const first = see()
      .get(diary.screen)!
      .filter((line) => !line.endsWith(':'));
    const today = await this.pressAll(door);
    const evening = see();
    const told = [...first, ...today];
    // A hand that he has left goes on without him, and others don't come to a room again.
    const isOver = today.some((text) => /leads to (?!hall)/.test(text)) || door.way.some(isOthers);
    if (isOver || !(await this.enter(door))) return told;
    told.push(...this.news('opened again', evening));
    await this.sleepUntil(new Date(clock.now).setDate(new Date(clock.now).getDate() + 1), door);
    await this.enter(door);
    const news = this.news('tomorrow', evening, [diary.screen, 'hallScene']);
    if (news.length === 0) return told;
    const known = today.map(gains);
    const tomorrow = await this.pressAll(door);
    return [...told, ...news, ...tomorrow.filter((text) => !known.includes(gains(text)))];
  }

  /** As a new player, who looks like any other. */
  async come(door: Door): Promise<void> {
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
    const { account } = server.accounts.enter(`${key}:${name}`);
    Object.assign(account, { uid: '10001', nickname: '新手10001', avatar: '2' });
    Object.assign(account.items, door.has);
    door.earn?.(account);
    signIn(name);
    await h.until(() => account.connection && userinfo.coin === account.items[1000]);
  }

  /** The line doesn't outlive the night. */
  private async sleepUntil(day: number, { hour = 12 }: Door): Promise<void> {
    await this.goHome();
    const { h, server } = this.client;
    h.hide();
    server.accounts.get('10001').connection?.close();
    clock.skip(new Date(day).setHours(hour, 0, 0, 0) - clock.now);
    h.show();
    await this.diary.rest();
  }

  private async goHome(): Promise<void> {
    const { h, server } = this.client;
    if (gameSystemMgr.curGameSystem) gameSystemMgr.curGameSystem.exitToHallFromGame(true);
    else if (!isInLobby()) uiSystem.openUI(YUX_COMMON_UI.UI_HallScene);
    await h.until(isInLobby, 20_000);
    for (const player of server.accounts.all) tableOf(server, player)?.leave(player);
    // A window that closes may lead back to the one before.
    for (let calm = 0; calm < 2; calm++) {
      await this.diary.rest();
      for (const { prefabName } of uiManager.getViewStack().filter((view) => !isScene(view.prefabName))) {
        uiManager.hideByName(prefabName);
        calm = 0;
      }
    }
  }

  /** Whether the way is still there. */
  private async enter({ way }: Door): Promise<boolean> {
    const { h, server } = this.client;
    await this.goHome();
    Object.assign(server, { random: seededRandom(1) });
    replaceGlobals(1);
    for (const step of way) {
      await this.diary.rest();
      if (isOthers(step)) await step();
      else if (step.endsWith('.prefab')) open(step);
      else if (step.includes('=')) h.type(...(step.split('=') as [string, string]));
      else {
        const node = touchable().find((each) => `/${pathOf(each)}`.endsWith(`/${step}`));
        if (!node) return false;
        h.tap(node);
      }
    }
    await this.diary.rest();
    return true;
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
      const lines = await this.press(button);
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
  private async press(first: Node): Promise<string[]> {
    const { screen } = this.diary;
    const lines: string[] = [];
    let isDeed = false;
    for (let button: Node | undefined = first, indent = ''; button && indent.length < 10; indent += '  ') {
      const { name } = button;
      const { deeds, seen } = await this.diary.tap(button);
      isDeed ||= deeds.length > 0;
      lines.push(
        [`${indent}(${name})`, deeds.join('; ')].filter(Boolean).join(' '),
        ...seen.map((line) => `${indent}    ${line}`),
      );
      const top = topView();
      button = top === screen ? undefined : buttonsOf(top).find((node) => AGREE.test(node.name));
    }
    return isDeed ? lines : [];
  }

  /** What has changed on the screen since then. */
  private news(when: string, before: Sight, views = [this.diary.screen]): string[] {
    const own = (sight: Sight): Sight => new Map(views.map((view) => [view, sight.get(view) ?? []]));
    const news = difference(own(before), own(see()), this.diary.screen);
    return news.length > 0 ? [when, ...news.map((line) => `    ${line}`)] : [];
  }
}

const isOthers = (step: Door['way'][number]) => typeof step === 'function';

/** The same, whatever he had before. */
const gains = (text: string) => text.replace(/\d+ → \d+ /g, '');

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
