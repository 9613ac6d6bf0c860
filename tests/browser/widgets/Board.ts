/*
 * Connects the widgets of the board to texts that show what they reported. onLoad attaches the
 * listeners, then start fills the list, the drop-down box and the tabs, and a frame later hands
 * the picture of the rank to the skeleton. Answers go through say, which finds a label by the name
 * of its node, so the names here have to match those in the prefabs. The frame update also drives
 * the shared timer.
 */
import { timer } from '../../../src/core/Timer';
import { Component } from '../../../src/engine/component';
import { findFirst } from '../../../src/engine/find';
import { Label } from '../../../src/engine/label';
import type { Node } from '../../../src/engine/node';
import { Particles } from '../../../src/engine/particles';
import { component } from '../../../src/engine/registry';
import { Sprite } from '../../../src/engine/sprite';
import type { EditBox } from '../../../src/engine/widgets/EditBox';
import { ProgressBar } from '../../../src/engine/widgets/ProgressBar';
import type { Slider } from '../../../src/engine/widgets/Slider';
import { FBOScreenRegionComponent } from '../../../src/ui/capture/FBOScreenRegionComponent';
import { DropDownBox } from '../../../src/ui/forOthers/DropDownBox';
import { RewardEffectFlyUtil } from '../../../src/ui/forOthers/RewardEffectFlyUtil';
import { ScrollLabel } from '../../../src/ui/forOthers/scroll/ScrollLabel';
import { TabControl } from '../../../src/ui/forOthers/TabControl';
import { GridListView } from '../../../src/ui/lists/GridListView';
import { Spine } from '../../../src/ui/skeletons/Spine';

/** Fills the widgets, and says in texts what they were told. */
@component('Board')
export class Board extends Component {
  private tabs!: TabControl;
  private readonly coins = new RewardEffectFlyUtil();
  private readonly pool: Sprite[] = [];
  private clicks = 0;

  override onLoad(): void {
    this.get('start').on('click', () => this.say('clicks', `点了 ${++this.clicks} 次`));
    // Slider and progress bar sit on the same node but are tied together here alone: without this
    // line the handle would move and the bar stay as it was.
    this.get('volume').on('slide', ({ progress, node }: Slider) => {
      node.requireComponent(ProgressBar).progress = progress;
      this.say('share', `音量 ${Math.round(progress * 100)}%`);
    });
    this.get('nickname').on('edit-ended', ({ text }: EditBox) => {
      this.get('marquee').requireComponent(ScrollLabel).string =
        `${text} 进入了大厅，祝您今天手气旺旺，把把都是王炸！`;
    });
    this.get('reward').on('click', () => this.fly());
  }

  override start(): void {
    this.fillList();
    this.fillCities();
    this.fillTabs();
    // A frame later the picture of the rank has been made.
    this.scheduleOnce(() => {
      const spine = this.get('certificate').addComponent(Spine);
      spine.playAnimation('anim_poker_ace.json', 'jiangzhuang', false);
      spine.changeSlot(
        'number_jz',
        this.get('rank').requireComponent(FBOScreenRegionComponent).renderTexture,
      );
    }, 0);
  }

  /**
   * No program runs on this page to move the shared timer on, so the board does it once a frame.
   */
  override update(): void {
    timer._update();
  }

  /** Called by the carousel. */
  onHead({ index }: { index: number }): void {
    // The index counts from 0, so the second head, index 1, is announced as 2.
    this.say('selected', `第 ${index + 1} 位`);
  }

  /**
   * A name that doesn't exist gives null in spite of the type, and fails where the caller uses it.
   */
  private get(name: string): Node {
    return findFirst(this.node, name)!;
  }

  /**
   * Names repeat on the board: the rank has a node called number, and so has a row. Callers that
   * fill a row or an item pass it as below, so that the search stays inside it.
   */
  private say(name: string, text: string, below = this.node): void {
    findFirst(below, name)!.requireComponent(Label).text = text;
  }

  private fillList(): void {
    const list = this.get('list').requireComponent(GridListView);
    list.setCallback((_, index, row) => {
      // The name makes a row findable by its index, as row5 with the number 6. Name and texts are
      // set at each call, so a node that comes back for another index keeps nothing of the old
      // one.
      row.name = `row${index}`;
      this.say('number', `${index + 1}`, row);
      this.say('player', `玩家${1000 + index}`, row);
    });
    list.setTotalCount(10_000);
  }

  private fillCities(): void {
    const box = this.get('city').requireComponent(DropDownBox);
    box.setItemUpdateCallBack((item, city: string) => {
      item.name = city;
      this.say('name', city, item);
    });
    box.setSelectedCallBack((label, city: string) => {
      label!.text = city;
    });
    box.setItemData(['北京', '上海', '广州']);
  }

  private fillTabs(): void {
    this.tabs = new TabControl(this.get('panel'), true);
    for (const tag of ['rules', 'prizes']) {
      const toggle = this.get(tag);
      // The tag serves three times: as the name of the toggle's node, as the key of the tab, and
      // as the file name, rules giving rules.prefab.
      this.tabs.register({ tag, prefabName: `${tag}.prefab`, toggle });
      toggle.on('click', () => this.tabs.selectTag(tag));
    }
    // Without a first choice the panel would stay empty until a click.
    this.tabs.selectTag('rules');
  }

  private fly(): void {
    const { x, y } = this.get('reward');
    const purse = this.get('purse');
    // The purse is 200 wide and stands at 38, so the coins end at -38, 24 units inside its left
    // edge. Reward and purse share a parent, so their positions can be used together.
    const end = { x: purse.x - 76, y: purse.y };
    const parent = this.get('reward').parent!;
    this.get('fountain').requireComponent(Particles).restart();
    const clone = this.get('coin').getComponent(Sprite);
    this.coins.fly({ pool: this.pool, num: 6, clone, start: { x, y }, end, parent });
  }
}
