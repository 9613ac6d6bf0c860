/*
 * Lets the player switch sounds and table habits. `switches` maps a row's node name to a way of
 * reading and flipping its setting, kept in `audioMgr` or in a stored option. A tap on a row flips
 * its switch, and `initBtnsState` then redraws the whole list, since one setting can change
 * another: turning the dialect off also brings the voice back to 1. The same redraw runs whenever
 * the window is enabled.
 */
import { audioMgr } from '../../../../core/AudioManager';
import type { Kept } from '../../../../core/kept';
import { largeDiscards, twoTapDiscard } from '../../../../core/mahjongOptions';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { UIUtil } from '../../../../hall/UIUtil';
import { onTap } from '../../../../hall/util/onTap';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { askRules } from '../../flow/askRules';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { onTaps } from '../optionalParts';

interface Switch {
  isOn(): boolean;
  flip(): void;
}

/**
 * Reads the option at each call, so two switches made from one option agree.
 */
const stored = (option: Kept<boolean>): Switch => ({
  isOn: () => option.value,
  flip() {
    option.value = !option.value;
  },
});

/**
 * Keys are the names of the nodes under `select`; a row without an entry here would throw when the
 * window is drawn.
 */
const switches: Readonly<Record<string, Switch>> = {
  yinyue: {
    isOn: () => !audioMgr.isMusicPause,
    flip() {
      audioMgr.isMusicPause = !audioMgr.isMusicPause;
      const player = MahjongSoundProxy.Instance;
      player.playBg(player.getBgPath());
    },
  },
  yinxiao: {
    isOn: () => !audioMgr.isEffectPause,
    flip() {
      audioMgr.isEffectPause = !audioMgr.isEffectPause;
    },
  },
  fangyan: {
    isOn: () => !audioMgr.isFangyanPause,
    flip() {
      audioMgr.isFangyanPause = !audioMgr.isFangyanPause;
      UIUtil.setSoundDialect();
    },
  },
  rensheng: {
    isOn: () => audioMgr.sex === 1,
    // From 1 it goes to 2 only while the dialect is on; from 2, or with the dialect off, it goes
    // to 1.
    flip: () => setSex(audioMgr.isFangyanPause || audioMgr.sex !== 1 ? 1 : 2),
  },
  duanyu: {
    // Not negated like the sounds above: the switch is on when the interaction is blocked.
    isOn: () => audioMgr.isDuanyuPause,
    flip() {
      audioMgr.isDuanyuPause = !audioMgr.isDuanyuPause;
    },
  },
  fangdaxianshi: stored(largeDiscards),
  doubleclick: {
    ...stored(twoTapDiscard),
    /** What the other way of touching has begun would stay: a raised tile, and what it would leave. */
    flip() {
      stored(twoTapDiscard).flip();
      askRules({ requestId: MahjongClientReqDef.MJE_REQ_CANCEL });
    },
  },
};

function setSex(sex: number): void {
  audioMgr.sex = sex;
  UIUtil.setSex();
}

/** Sounds and habits of the mahjong table. Each change holds at once. */
@component('GameSetting')
@useBind
export class GameSetting extends BaseWindow {
  @bindPath('content/mid/select') private select!: Node;
  @bindPath('content/mid/selecttxt') private captions!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onTaps(this, ['mask', 'content/btn_close'], this.hide);
    // Both pictures of a row answer, as one of the two is hidden at a time.
    for (const row of this.select.children)
      for (const state of row.children) onTap(this, state, () => this.onSelect(row.name));
  }

  override onEnable(): void {
    super.onEnable();
    this.initBtnsState();
  }

  private onSelect(row: string): void {
    switches[row]!.flip();
    this.initBtnsState();
  }

  private initBtnsState(): void {
    const type = gameSystemMgr.curGameSystem?.gameData?.gameType;
    const hasDialect =
      type !== undefined && ProjectDef.games.some((game) => game.gameType === type && game.supportDialect);
    // Only some games have a man's voice, and only in their dialect.
    const hasMan = type !== undefined && ProjectDef.isHasManDialect(type) && !audioMgr.isFangyanPause;
    // This runs before the rows are read, so the voice row already shows the corrected value. It
    // also applies without a table, as `hasMan` is false then.
    if (!hasMan && audioMgr.sex !== 1) setSex(1);
    for (const row of this.select.children) {
      const isOn = switches[row.name]!.isOn();
      row.child('state1').active = isOn;
      row.child('state2').active = !isOn;
    }
    // Caption and switch are hidden together, which keeps the two grids in step.
    for (const name of ['fangyan', 'rensheng'])
      for (const column of [this.select, this.captions]) column.child(name).active = hasDialect;
  }
}
